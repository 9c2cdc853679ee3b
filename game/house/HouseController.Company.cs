namespace Mollips;

/// <content>Who is near whom, and that somebody is where the player looks.</content>
public sealed partial class HouseController
{
    /// <summary>Seconds in which the player has looked at one place without anybody there.</summary>
    float lonelyTime;

    float lastView;

    /// <summary>When somebody may tell the player of its hunger; not as soon as the player comes home.</summary>
    float nextPlea = Time.Now + 60;

    IEnumerable<GrownAnimal> GrownAnimals =>
        animalList.Values.Where(static animal => animal != null).Select(static animal => animal.Get<GrownAnimal>()).OfType<GrownAnimal>();

    /// <summary>How far to the side of a view's middle one is still seen well.</summary>
    public static float SightRange => MathF.Max(Camera.Main!.Extents().X - 1, 1);

    public static bool IsInSight(float x) => MathF.Abs(x - Camera.Main!.Transform.Position.X) < SightRange;

    /// <summary>How many others are in one view with a place, or soon will be.</summary>
    public int CountCompany(float x, Animal? newcomer = null)
    {
        int count = 0;
        foreach (SceneObject other in animalList.Values)
        {
            if (other != newcomer?.Owner && MathF.Abs(GoalOf(other).X - x) < SightRange) count++;
        }

        return count;
    }

    /// <summary>Nobody else is where the player looks, and this one may go there.</summary>
    public bool IsMissed(GrownAnimal animal)
    {
        Vector3 view = Camera.Main!.Transform.Position;
        return CountCompany(view.X, animal) == 0 && CheckHouseAreaAccessibility(animal, view);
    }

    /// <summary>Now and then one grown creature, where the player looks, may say that it is hungry. Meanwhile all play on.</summary>
    /// <returns>False when it has to wait.</returns>
    public bool HearPlea(Adult hungry)
    {
        const float Pause = 240;
        if (Time.Now < nextPlea || !IsInSight(hungry.Transform.Position.X)) return false;
        nextPlea = Time.Now + Pause;
        TutorialManager.Instance?.ShowFridgeHint(hungry, isAsked: false);
        return true;
    }

    /// <summary>How far to the right of a place the nearest creature is; less than 0 to the left, infinite when there is none.</summary>
    public float WayToNearestAnimal(float x)
    {
        float way = float.PositiveInfinity;
        foreach (SceneObject animal in animalList.Values)
        {
            float other = animal.Transform.Position.X - x;
            if (MathF.Abs(other) < MathF.Abs(way)) way = other;
        }

        return way;
    }

    /// <summary>Whoever stands about before a thing that the hand points at goes on at once.</summary>
    public void MakeRoomFor(Transform thing)
    {
        const float Aside = 2;
        foreach (GrownAnimal animal in GrownAnimals)
        {
            Vector3 place = animal.Transform.Position;
            bool isBefore = place.Z < thing.Position.Z && MathF.Abs(place.X - thing.Position.X) < Aside;
            if (!isBefore || animal.bodyState != GrownAnimal.ANIMAL_BODY_STATE.Idle || !animal.HasTime()) continue;
            animal.GetInterrupted(instant: true, null);
            animal.ChangeBodyState(GrownAnimal.ANIMAL_BODY_STATE.None);
        }
    }

    /// <summary>
    /// When the player has been alone for a moment, the nearest one that has time looks for something to do there. Whoever plays stops only
    /// after a while, and whoever was put to work never.
    /// </summary>
    void KeepPlayerCompany()
    {
        const float Patience = 4, Still = 0.01f;
        if (Camera.Main is not { } camera) return;
        float view = camera.Transform.Position.X;
        bool isAlone = MathF.Abs(view - lastView) < Still && CountCompany(view) == 0 && !StoryTimeManager.IsPlaying;
        lastView = view;
        lonelyTime = isAlone ? lonelyTime + Time.Delta : 0;
        if (lonelyTime >= Patience) CallSomebody(view);
    }

    void CallSomebody(float view)
    {
        const float LongPatience = 8;
        GrownAnimal? guest = GrownAnimals.Where(animal => MayLeave(animal) && IsMissed(animal))
            .MinBy(animal => MathF.Abs(animal.Transform.Position.X - view));
        if (guest is null) return;
        lonelyTime = 0;

        // It may be at the edge of the picture: from a toy it gets down by itself.
        bool isOnToy = guest.interactingItem is not null;
        guest.GetInterrupted(instant: !isOnToy, null);

        // Whoever stands about decides only after that.
        if (!isOnToy) guest.ChangeBodyState(GrownAnimal.ANIMAL_BODY_STATE.None);

        // Whoever jumps on or off a toy lands first: else it would take off anew in the air.
        bool MayLeave(GrownAnimal animal) => animal is not Kid { readyToGrowUp: true } && !animal.animalAI.IsInNeed
            && animal.bodyState != GrownAnimal.ANIMAL_BODY_STATE.Jumping
            && (animal.HasTime() || (animal.animalAI.IsAtPlay && lonelyTime > LongPatience));
    }

    /// <summary>
    /// The first look of a day falls on whoever is nearest, wherever in the house they were left, or on the door where one will call.
    /// Whoever comes home from a game looks where they looked before, and the one that was away with them comes in there
    /// and stays for a moment.
    /// </summary>
    void MeetSomebody()
    {
        const float Visible = 6, Welcome = 5;
        if (CameraController.Instance is not { } view) return;
        Transform camera = view.currentActiveCam.Transform;
        float x = camera.Position.X;
        if (view.isBackWhereItWas)
        {
            List<string> travellers = MinigameManager.Instance?.GetTravellingMollips() ?? [];
            GrownAnimal? companion = GrownAnimals.FirstOrDefault(
                animal => travellers.Contains(animal.GetAnimalKey()) && CheckHouseAreaAccessibility(animal, camera.Position));
            if (companion is null) return;

            if (companion.interactingItem is null)
            {
                companion.GetInterrupted(instant: true, null);
                companion.Transform.Position = FindSpot(companion, x);
                companion.IdleInPlace(loop: false, Welcome, callback: null);
                return;
            }

            // Whoever was at work is so again, and somebody else comes. An only one is looked at.
            bool isInSight = MathF.Abs(companion.Transform.Position.X - x) < SightRange;
            if (isInSight || GrownAnimals.Any(animal => animal != companion)) return;
        }

        float way = minigameDoors.Find(static door => door.IsNextOnFirstDays) is { } door
            ? door.Transform.Position.X - x
            : WayToNearestAnimal(x);
        if (MathF.Abs(way) > Visible && float.IsFinite(way)) camera.Position += new Vector3(way, 0, 0);
    }
}
