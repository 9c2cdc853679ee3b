using Mollips;

namespace Robot;

/// <summary>What a child can do in the house with its fingers. It sees where things are, and tries again when somebody is in the way.</summary>
public static class Hands
{
    public static bool IsInLight => HatchingUI.Instance is { isOpen: true } or { isMoving: true };

    static HouseController House => HouseController.Instance!;

    /// <summary>Scrolls the house until a place is in the middle part of the screen, and no button lies over it.</summary>
    public static void Show(Vector3 place)
    {
        for (int tries = 0; tries < 60 && !(IsInMiddle(OnScreen(place)) && IsFree(OnScreen(place))); tries++)
        {
            float middle = Screen.Width / 2, way = Math.Clamp(middle - OnScreen(place).X, -middle * 0.8f, middle * 0.8f);

            // Whatever lies under the finger moves instead of the house: then another place may do.
            float height = Screen.Height * (0.08f + (tries % 4 * 0.025f));
            Drag(new Vector2(middle - (way / 2), height), new Vector2(middle + (way / 2), height));
            Wait(0.5f);
        }
    }

    static bool IsFree(Vector2 point)
    {
        List<Graphic> buttons = [];
        RayCaster.FindHits(point, buttons);
        return buttons.Count == 0;
    }

    public static Vector3 Middle(Animal animal) => animal.skeletonAnimation.WorldBounds.Centre;

    /// <summary>Goes there and taps it.</summary>
    public static void TapAt(Func<Vector3> place)
    {
        Show(place());
        Tap(OnScreen(place()));
    }

    /// <summary>Carries an adult to a place and lets it go there.</summary>
    /// <returns>Whether it could be caught.</returns>
    public static bool Carry(Animal animal, Func<Vector3> to)
    {
        for (int tries = 0; tries < 20; tries++)
        {
            Show(Middle(animal));
            Vector2 finger = OnScreen(Middle(animal));
            Finger.Carry(finger, finger -= new Vector2(0, 60));
            if (animal is GrownAnimal { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Dragging })
            {
                Bring(finger, to);
                return true;
            }

            Input.Ended(1, finger);
            Wait(1);
        }

        return false;
    }

    /// <summary>From the machine, or one that has been pulled out before and lies on the floor.</summary>
    public static void GiveBottle(Animal animal)
    {
        WaitFor("milk", 40, static () => House.babyFoodMachine!.GetActiveBottleCount() > 0 || House.GetBabyFoodOnGround() is not null);
        Vector3 bottle = House.GetBabyFoodOnGround()?.Position ?? House.babyFoodMachine!.Get<SkeletonRenderer>()!.BonePosition("bottle 1");
        Show(bottle);
        Vector2 finger = OnScreen(bottle + new Vector3(0, 0.3f, 0));
        Finger.Carry(finger, finger += new Vector2(0, 60));
        Bring(finger, () => Middle(animal));
    }

    /// <summary>Opens a box as soon as there is a token for it, and takes out what it holds.</summary>
    public static void Open(HatchableBox box)
    {
        // Somebody may stand before it, and stays while it is petted: a child tries again after two seconds, then after ever longer.
        for (int tenths = 0, next = 0; tenths < 400 && !IsInLight; tenths++)
        {
            if (tenths == next)
            {
                TapAt(() => box is StickerBox ? box.spriteRenderer!.WorldBounds.Centre : box.GetStarPosition()!.Position);
                next = (2 * next) + 20;
            }

            Wait(0.1f);
        }

        TapInLight();
    }

    /// <summary>Taps until whatever is in the light has come out.</summary>
    public static void TapInLight()
    {
        WaitFor("the light", 10, static () => HatchingUI.Instance is { isOpen: true });
        for (int taps = 0; IsInLight && taps < 12; taps++)
        {
            TapLight();
            Wait(1);
        }

        WaitFor("the end of the light", 10, static () => !IsInLight);
    }

    /// <summary>By its cross, or by a tap beside it where it has none.</summary>
    public static void Close(UserInterfaceBase window)
    {
        Button? cross = window.Owner.GetAllInChildren<Button>().Find(static button => button.Owner.Name == "button-close");
        Tap(cross is null ? new Vector2(Screen.Width * 0.03f, Screen.Height / 2) : OnScreen(cross.Transform.Position));
        Wait(1);
    }

    public static void TapLight() => Tap(new Vector2(Screen.Width / 2, Screen.Height / 2));

    static bool IsInView(Vector2 point) => point.X > Screen.Width * 0.05f && point.X < Screen.Width * 0.95f;

    public static bool IsInMiddle(Vector2 point) => point.X > Screen.Width * 0.22f && point.X < Screen.Width * 0.78f;

    /// <summary>Holds what it carries at the edge of the screen until the house has moved on far enough, and lets go over the place.</summary>
    static void Bring(Vector2 finger, Func<Vector3> to)
    {
        const int AtTheEnd = 45, Settled = 10;
        float view = 0;
        for (int frames = 0, still = 0, there = 0; frames < 900 && there < Settled; frames++)
        {
            Vector2 goal = OnScreen(to());
            still = Camera.Main!.Transform.Position.X == view ? still + 1 : 0;
            view = Camera.Main.Transform.Position.X;
            bool isInView = IsInMiddle(goal) || (still > AtTheEnd && IsInView(goal));
            if (!isInView) goal = new Vector2(Screen.Width * (goal.X > Screen.Width / 2 ? 0.9f : 0.1f), 500);
            there = isInView && Vector2.Distance(finger, goal) < 20 ? there + 1 : 0;
            Vector2 way = goal - finger;
            finger += way.Length() > 40 ? Vector2.Normalize(way) * 40 : way;
            Input.Moved(1, finger);
            Step();
        }

        Input.Ended(1, finger);
        Wait(0.2f);
    }
}
