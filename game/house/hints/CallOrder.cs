namespace Mollips;

/// <summary>
/// One thing at a time calls the player, and here stands which. First comes what the hand points at, unless that is only an offer beyond
/// the edge of the screen; the first story is more than that. Then a baby that asks for milk is heard alone; then come a letter in view,
/// somebody new, that offer, the stars in the shop, and a door in view. While all that can be seen is quiet, a mark at the edge of the
/// screen may lead on.
/// </summary>
public sealed class CallOrder : Component
{
    ICaller? caller;

    /// <summary>The last one that has led to a window. The player may have closed that at once: now others go first.</summary>
    ICaller? answered;

    public static CallOrder? Instance { get => field.Living(); private set; }

    public bool MayLeadOn { get; private set; }

    static bool IsWindowOpen => UIManager.Instance?.GetActiveWindow() is not null;

    protected override void Wake() => Instance = this;

    protected override void Update()
    {
        (ICaller? next, MayLeadOn) = Choose();
        if (next == caller) return;
        if (IsWindowOpen) answered = caller;
        if (caller is Component former && !former.IsMarked()) caller.CallPlayer(false);
        caller = next;
        caller?.CallPlayer(true);
    }

    (ICaller? Caller, bool MayLeadOn) Choose()
    {
        if (HintManager.Instance is { AreHidden: true } || IsWindowOpen) return (null, false);
        ActionHint? hand = ActionHintManager.Instance?.GetActiveHint();
        bool isSeen = hand is not null && HouseController.IsInSight(hand.GetPosition().X);
        if (hand is not null && (isSeen || !hand.IsOffer || hand.Caller is TutorialStoryTimeHint)) return (hand.Caller, !isSeen);
        if (HouseController.Instance?.IsBabyAsking() == true) return (null, false);
        if (FindLetter() is { } letter) return (letter, false);
        ICaller? next = FindNewcomer();
        if (next is not null && next != answered) return (next, false);
        if (hand is not null) return (hand.Caller, true);
        next = FindGift();
        if (next is null || next == answered) next = FindDoor();
        return (next, next is null);
    }

    static StickerBox? FindLetter() => ItemManager.Instance?.activeStickerBoxList.Find(static letter =>
        letter != null && HouseController.IsInSight(letter.Transform.Position.X));

    /// <summary>The egg in the nursery, or else the button that leads to it.</summary>
    static ICaller? FindNewcomer()
    {
        if (HouseController.Instance?.petsCollectionHint is not { HasEgg: true } nest) return null;
        if (ItemManager.Instance?.HasOfferInView() == true) return null;
        return HouseController.IsInSight(nest.Transform.Position.X) ? nest : PetsHint.Instance;
    }

    /// <summary>The stars in the shop.</summary>
    static ICaller? FindGift() => CurrencySlider.Instance is { HasGift: true } shop ? shop : null;

    /// <summary>One that has just opened goes first.</summary>
    static DoorLoadMinigame? FindDoor()
    {
        List<DoorLoadMinigame>? doors = HouseController.Instance?.minigameDoors;
        return doors?.Find(static door => door is { CanBeSeen: true, IsNew: true }) ?? doors?.Find(static door => door.CanBeSeen);
    }
}
