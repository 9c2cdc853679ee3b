using Engine;

namespace Mollips;

/// <summary>Lets the covers of a bed lie flat until somebody sleeps under them.</summary>
public sealed class BedCovers : Component
{
    public required Bed bed;

    /// <summary>One for each place.</summary>
    public required SpriteRenderer[] covers;

    public required Sprite?[] flat, full;

    protected override void Update()
    {
        for (int i = 0; i < covers.Length; i++)
        {
            bool isInUse = bed.sleepSlots[i].activeAnimal is { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Sleeping };
            Sprite? look = isInUse ? full[i] : flat[i];
            if (covers[i].Sprite == look) continue;
            covers[i].Sprite = look;
            covers[i].Transform.LocalScale = new Vector3(1, isInUse ? 0.6f : 1.3f, 1);
            Tween.Scale(covers[i].Transform, Vector3.One, 0.3f).Ease(Ease.BackOut);
        }
    }
}
