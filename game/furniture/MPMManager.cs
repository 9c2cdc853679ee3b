using Engine;

namespace Mollips;

/// <summary>Knows which creatures run in which machines.</summary>
public sealed class MPMManager : Component
{
    public static MPMManager? Instance { get => field == null ? null : field; private set; }

    /// <summary>A story borrows the creature: its machine stands still until then.</summary>
    public void TryLockAnimal(string animalKey) { }

    protected override void Wake() => Instance = this;
}
