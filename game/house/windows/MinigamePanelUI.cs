using Quillotar;

namespace Mollips;

/// <summary>A little stage for each minigame: somebody plays there, or it lies in the dark behind a lock.</summary>
public sealed class MinigamePanelUI : Component
{
    /// <summary>For developers: 1 when every minigame is open.</summary>
    public const string AllUnlockedKey = "MINIGAMES_UNLOCKED";

    static readonly Colour asleep = new(0, 0.3f, 0.6f, 0.3f);

    public required Minigame minigame;
    public required Button minigameButton;
    public required Image image;

    /// <summary>What only an open stage shows, and only a locked one.</summary>
    public required SceneObject life, locked;

    /// <summary>It is locked.</summary>
    public bool active { get; private set; }

    public static bool IsOpen(Minigame minigame) =>
        MinigameManager.Instance?.GetMinigameState(minigame) == MinigameState.Unlocked || SavedData.ReadInt(AllUnlockedKey) == 1;

    public void ActivateMinigameLock(bool active)
    {
        this.active = active;
        minigameButton.IsInteractable = !active;
        image.Colour = active ? asleep : Colour.White;
        life.SetActive(!active);
        locked.SetActive(active);
    }
}
