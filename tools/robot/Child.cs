using Mollips;
using Mollips.StickerBook;

namespace Robot;

/// <summary>
/// Plays the whole game as children do: it opens what glitters, cares for whoever calls, goes through the doors, and now and then just
/// looks for stars or gives somebody work. It knows nothing but what shows on the screen, and goes on from whatever it finds.
/// </summary>
public sealed class Child
{
    readonly Random random;

    /// <summary>How much it likes each game.</summary>
    readonly Dictionary<Minigame, float> likes;

    /// <summary>How busily it collects; others look on, and play for the sake of it. Any few seeds in a row have some of each kind.</summary>
    readonly float eagerness;

    DateTime nextLookAtJar, nextLookAtBook, nextLookAtHats;

    public Child(int seed)
    {
        random = new Random(seed);
        eagerness = 0.5f + (seed * 0.618f % 1);
        likes = Enum.GetValues<Minigame>().ToDictionary(static game => game, _ => Between(0.5f, 1.5f));
    }

    /// <summary>What it does now, in words, for whoever looks for a fault.</summary>
    public string Doing { get; private set; } = "";

    /// <summary>Whoever drops somebody on a door leaves the house.</summary>
    static bool IsAtHome => Scenes.ActiveName == SceneTransitionManager.HOUSE_SCENE_NAME;

    static HouseController House => HouseController.Instance!;

    static StoryTimeManager Stories => StoryTimeManager.Instance!;

    static int Tokens => CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Token);

    static IEnumerable<Animal> Family => AnimalManager.Instance!.GetUnlockedAnimals()
        .Select(static key => House.GetAnimalObject(key)?.Get<Animal>()).OfType<Animal>();

    /// <summary>Somebody wants to hatch, to grow or to drink, or there is a token for something that glitters.</summary>
    static bool IsCalled => Family.Any(static animal => IsReady(animal) || (IsHungry(animal) && HasMilk))
        || (Tokens > 0 && FindTreats().Count > 0);

    static bool HasMilk =>
        House.babyFoodMachine is { IsActiveAndEnabled: true, activeFoodItems: > 0 } || House.GetBabyFoodOnGround() is not null;

    static bool HasHats => CraftedItemsManager.Instance!.GetFreeCraftedItemsCount(ItemType.Hat, default) > 0;

    /// <summary>One thing after the other, until the time is over or there is nothing left to discover.</summary>
    /// <exception cref="TimeoutException">Nothing that it tries succeeds any more.</exception>
    public void Play(float minutes)
    {
        const int Patience = 5;
        List<string> failures = [];
        for (DateTime end = Time.UtcNow.AddMinutes(minutes); Time.UtcNow < end;)
        {
            try
            {
                DoSomething();
                failures.Clear();
            }
            catch (TimeoutException e)
            {
                Log.Info($"The child {Doing} in vain: {e.Message}");
                failures.Add($"{Doing}: {e.Message}");
                if (failures.Count == Patience) throw new TimeoutException(string.Join('\n', failures), e);
                if (!IsAtHome) Games.GoHome();
            }
        }
    }

    void DoSomething()
    {
        if (SceneTransitionManager.Instance is { IsTransitionActive: true })
        {
            Do("waits for a scene", static () => WaitFor(static () => !SceneTransitionManager.Instance!.IsTransitionActive));
            return;
        }

        if (!IsAtHome)
        {
            Minigame open = Enum.GetValues<Minigame>().Single(static game => MinigameManager.SceneOf(game) == Scenes.ActiveName);
            Do($"plays {open}", () => Games.Play(open));
        }
        else if (Hands.IsInLight) Do("opens what is in the light", Hands.TapInLight);
        else if (Stories.isStoryTimePlaying || Stories.isStoryTimeStarting) Do("watches a story", Watch);
        else if (UIManager.Instance!.GetActiveWindow() is { } window) Do($"closes {window.Name}", () => Hands.Close(window));
        else if (ItemManager.Instance!.activeStickerBoxList.Find(static box => box != null) is { } letter)
        {
            Do("opens a letter", () => Hands.Open(letter));
        }
        else if (Tokens > 0 && FindTreats() is { Count: > 0 } treats) Spend(treats);
        else if (!Care()) PlayAbout();
    }

    void Do(string what, Action action)
    {
        Doing = what;
        action();
    }

    static void Watch() => WaitFor(static () => !Stories.isStoryTimePlaying && !Stories.isStoryTimeStarting, atMost: 120);

    /// <summary>Boxes and signs that glitter, and how much a child wants each.</summary>
    static List<(float Wish, string Name, Action Open)> FindTreats() =>
    [
        .. ItemManager.Instance!.activeHatchableBoxList.Where(static box => box.isActive)
            .Select(static box => (box is EggBox ? 2f : 1, "opens a present", (Action)(() => Hands.Open(box)))),
        .. Stories.ActiveStoryTimes.Select(static key => HintManager.Instance!.GetStoryHint(key)).OfType<StorytimeHint>()
            .Where(static sign => sign.IsShown).Select(static sign => (4f, "begins " + sign.StKey, (Action)(() => Begin(sign)))),
    ];

    static void Begin(StorytimeHint sign)
    {
        Hands.TapAt(() => sign.Transform.Position);
        WaitFor(static () => !Stories.isStoryTimeStarting, 15);
        if (Stories.isStoryTimePlaying) Watch();
    }

    void Spend(List<(float Wish, string Name, Action Open)> treats)
    {
        Toy(Between(5, 25));
        (float _, string name, Action open) = Choose(treats, static treat => treat.Wish);
        Do(name, open);
    }

    /// <summary>Helps whoever wants to hatch or to grow, and feeds whoever asks for milk.</summary>
    bool Care()
    {
        if (Family.FirstOrDefault(IsReady) is { } ready)
        {
            Do($"helps {ready.Owner.Name}", () => Hands.TapAt(() => Hands.Middle(ready)));
            Wait(2);
            return true;
        }

        if (Family.FirstOrDefault(IsHungry) is not { } hungry) return false;
        if (HasMilk)
        {
            Do($"feeds {hungry.Owner.Name}", () => Hands.GiveBottle(hungry));
            Wait(3);
            return true;
        }

        return House.babyFoodMachine is { IsActiveAndEnabled: true, MPMSlot.activeAnimal: null } machine && GiveWork(machine);
    }

    static bool IsReady(Animal animal) => animal switch
    {
        Egg egg => egg.GetTimer()?.IsDone() ?? true,
        Baby baby => baby.readyToGrowUp,
        Kid kid => kid.readyToGrowUp,
        _ => false,
    };

    static bool IsHungry(Animal animal) => animal switch
    {
        Baby baby => baby.state == BabyAnimal.State.AskingForFood,
        Kid kid => kid.GetNeedValue(ANIMAL_NEEDS.HUNGER) < 60,
        _ => false,
    };

    void PlayAbout()
    {
        DoorLoadMinigame[] open = [.. House.minigameDoors.Where(static door => door.minigameUnlocked)];
        DoorLoadMinigame? first = open.FirstOrDefault(static door => !MinigameManager.Instance!.IsMinigameBeenPlayed(door.minigame));
        if (first is not null) Visit(first);
        else if (open.Length > 0 && random.NextSingle() < 0.3f + (0.2f * eagerness)) Visit(Choose(open, door => likes[door.minigame]));
        else Toy(Between(100, 260));
    }

    void Visit(DoorLoadMinigame door)
    {
        Doing = $"goes to {door.minigame}";
        Hands.TapAt(() => door.Transform.Position + new Vector3(0, 1.5f, 0));
        for (int tenths = 0; tenths < 50 && IsAtHome; tenths++) Wait(0.1f);
    }

    /// <summary>Looks about, and now and then finds a star or gives somebody work.</summary>
    void Toy(float seconds)
    {
        Doing = "plays about";
        for (DateTime end = Time.UtcNow.AddSeconds(seconds); Time.UtcNow < end && IsAtHome && !Hands.IsInLight;)
        {
            CollectibleReward? star = House.collectibleRewards.Find(static reward => reward != null);
            if (star is not null && random.NextSingle() < 0.4f * eagerness) Hands.TapAt(() => star.Transform.Position);
            else if (random.NextSingle() < 0.06f * eagerness) FindWork();
            else if (Time.UtcNow > nextLookAtJar && random.NextSingle() < 0.15f * eagerness) LookAtJar();
            else if (Time.UtcNow > nextLookAtBook && random.NextSingle() < 0.15f * eagerness) LookAtBook();
            else if (Games.LikesShows && CurrencySlider.Instance!.GetCoinsButton is { IsActiveInHierarchy: true } sign) WatchForStars(sign);
            else if (Time.UtcNow > nextLookAtHats && HasHats && random.NextSingle() < 0.15f * eagerness) GiveHat();
            else LookAbout();
            Wait(Between(5, 20));

            // A child has something in hand, and does not come running at once.
            if (IsAtHome && IsCalled && random.NextSingle() < 0.4f) break;
        }
    }

    void LookAbout()
    {
        Bounds lit = House.activeAreaConfiner.WorldBounds;
        Vector3 place = new(Between(lit.Min.X + 4, lit.Max.X - 4), 1, 0);
        Hands.Show(place);
        if (ItemManager.Instance!.activeItemDict.Values.Where(static item => item != null && item.Owner.IsActiveInHierarchy)
            .MinBy(item => MathF.Abs(item.Transform.Position.X - place.X)) is { } toy)
        {
            Tap(OnScreen(toy.Transform.Position + Vector3.UnitY));
        }
    }

    void LookAtJar()
    {
        nextLookAtJar = Time.UtcNow.AddMinutes(10);
        if (HouseUI.Instance!.shopButton is not { IsActiveInHierarchy: true } button) return;
        Tap(OnScreen(button.Transform.Position));
        Wait(2);
        if (ShopUI.Instance is not { isOpen: true } shop) return;
        if (shop.freeRewardButton.Owner.IsActive) Tap(OnScreen(shop.freeRewardButton.Transform.Position));
        Wait(2);
        Hands.Close(shop);
    }

    static void WatchForStars(SceneObject sign)
    {
        Tap(OnScreen(sign.Transform.Position));
        Wait(2);
        if (HouseWatchAdUI.Instance is not { isOpen: true } window) return;
        Tap(OnScreen(window.watchAdButton.Transform.Position));
        Games.WatchShow();
        Wait(2);
    }

    /// <summary>On its last page some stickers wait for a show.</summary>
    void LookAtBook()
    {
        nextLookAtBook = Time.UtcNow.AddMinutes(10);
        if (StickerBookPopUp.Instance is not { stickerButton.IsActiveInHierarchy: true } book) return;
        Tap(OnScreen(book.stickerButton.Transform.Position));
        Wait(1);
        Games.Press("button-previous");
        Wait(1);
        if (book.stickerHolderList.Find(static place => place.adLockImage.IsActiveInHierarchy) is { } place)
        {
            Tap(OnScreen(place.Transform.Position));
            Games.WatchShow();
            Wait(2);
        }

        Hands.Close(book);
    }

    /// <summary>To whoever is beside the shelf.</summary>
    void GiveHat()
    {
        nextLookAtHats = Time.UtcNow.AddMinutes(10);
        Doing = "gives somebody a hat";
        HatLedge ledge = Scenes.Find<HatLedge>()!;
        Hands.TapAt(() => ledge.Transform.Position + Vector3.UnitY);
        Wait(1);
        if (!ledge.shelf.isOpen) return;
        Animal? friend = Family.OfType<Adult>().FirstOrDefault(static adult => Hands.IsInMiddle(OnScreen(Hands.Middle(adult))));
        MovingUIInventoryItem? hat = ledge.shelf.itemsHolder.Owner.GetInChildren<MovingUIInventoryItem>();
        if (friend is not null && hat is not null) Drag(OnScreen(hat.Transform.Position), OnScreen(Hands.Middle(friend)));
        Wait(1);
        Hands.Close(ledge.shelf);
    }

    void FindWork()
    {
        foreach (PoweredMachine machine in ItemManager.Instance!.activeItemDict.Values.OfType<PoweredMachine>())
        {
            if (machine is BabyFoodMachine or Fridge or { MPMSlot.activeAnimal: not null } or { Owner.IsActiveInHierarchy: false }) continue;
            GiveWork(machine);
            return;
        }
    }

    bool GiveWork(PoweredMachine machine)
    {
        Adult? adult = Family.OfType<Adult>().FirstOrDefault(static adult => adult.interactingItem is not PoweredMachine);
        if (adult is null) return false;
        Doing = $"takes {adult.Owner.Name} to {machine.Name}";
        return Hands.Carry(adult, () => machine.MPMSlot.PlaceOn(machine.Transform, machine.Get<SkeletonRenderer>()));
    }

    float Between(float least, float most) => least + ((most - least) * random.NextSingle());

    T Choose<T>(IReadOnlyList<T> all, Func<T, float> wish)
    {
        float left = random.NextSingle() * all.Sum(wish);
        return all.First(one => (left -= wish(one)) <= 0 || ReferenceEquals(one, all[^1]) || one!.Equals(all[^1]));
    }
}
