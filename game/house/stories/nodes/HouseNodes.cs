namespace Mollips;

/// <summary>Finds a piece of furniture by its tag. An unknown one leaves nothing to read.</summary>
public sealed class GetHouseItemByTag : BaseUnit
{
    public ValueInput<string> ItemTagInput { get; private set; } = null!;

    public ValueOutput<ItemBase> ItemBaseOutput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ItemTagInput = AddValueInput<string>("Item Tag");
        ItemBaseOutput = AddValueOutput<ItemBase>("ItemBase");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        if (ItemManager.Instance!.activeItemDict.TryGetValue(ItemTagInput.Read(flow), out ItemBase? item)) ItemBaseOutput.Write(flow, item);
        return OnComplete;
    }
}

/// <summary>Finds the nearest piece of furniture of a class.</summary>
public sealed class GetHouseItemObjectUnit : BaseUnit
{
    public ValueInput<Vector3> PositionInput { get; private set; } = null!;

    public ValueInput<Type> ExplicitTypeInput { get; private set; } = null!;

    public ValueOutput<SceneObject> ItemOutput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PositionInput = AddValueInput("Position", Vector3.Zero);
        ExplicitTypeInput = AddValueInput("Explicit Type", typeof(ItemBase));
        ItemOutput = AddValueOutput<SceneObject>("Item");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        Type type = ExplicitTypeInput.Read(flow);
        ItemBase item = HouseController.Instance!.GetItemAtPos(PositionInput.Read(flow), type)
            ?? throw new GraphError($"there is no {type.Name} in the house");
        ItemOutput.Write(flow, item.Owner);
        return OnComplete;
    }
}

/// <summary>A step for one piece of furniture, which it passes over when that is not there.</summary>
public abstract class HouseItemUnit : BaseUnit
{
    public ValueInput<string> ItemTagInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ItemTagInput = AddValueInput<string>("Item Tag");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        if (ItemManager.Instance!.activeItemDict.GetValueOrDefault(ItemTagInput.Read(flow)) is { } item) Change(item.Owner);
        return OnComplete;
    }

    protected abstract void Change(SceneObject item);
}

/// <summary>Nobody uses a piece of furniture any more, and whoever does leaves it.</summary>
public sealed class LockHouseItem : HouseItemUnit
{
    protected override void Change(SceneObject item) => Uses.Lock(item);
}

/// <summary>Creatures may use it again.</summary>
public sealed class UnlockHouseItem : HouseItemUnit
{
    protected override void Change(SceneObject item) => Uses.Unlock(item);
}

/// <summary>A step for something that creatures use.</summary>
public abstract class ObjectOfInterestUnit : BaseUnit
{
    public ValueInput<SceneObject> ObjectInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ObjectInput = AddValueInput<SceneObject>("Object");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        Change(ObjectInput.Read(flow));
        return OnComplete;
    }

    protected abstract void Change(SceneObject thing);
}

/// <summary>Nobody uses a thing any more, and whoever does leaves it.</summary>
public sealed class LockObjectOfInterest : ObjectOfInterestUnit
{
    protected override void Change(SceneObject thing) => Uses.Lock(thing);
}

/// <summary>Creatures may use it again.</summary>
public sealed class UnlockObjectOfInterest : ObjectOfInterestUnit
{
    protected override void Change(SceneObject thing) => Uses.Unlock(thing);
}

/// <summary>An adult uses a thing as stories do. The story goes on when it is done with it, whatever came of it.</summary>
public sealed class InteractWithObjectOfInterestStoryTimeUnit : BaseUnit
{
    public ValueInput<Adult> AnimalInput { get; private set; } = null!;

    public ValueInput<ObjectOfInterest> ObjectInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        AnimalInput = AddValueInput<Adult>("Animal");
        ObjectInput = AddValueInput<ObjectOfInterest>("Object");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        base.Enter(flow);
        ObjectInput.Read(flow).StartStorytimeObjectInteraction(AnimalInput.Read(flow), _ => OnActionComplete());
        return null;
    }
}

/// <summary>Hangs the drawing that the player has given for the story. Without it the frame stays empty, but can be used.</summary>
public sealed class AddDrawingToSlotStoryTimeUnit : BaseUnit
{
    public ValueInput<int> PictureIndexInput { get; private set; } = null!;

    public ValueInput<int> SlotIndexInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PictureIndexInput = AddValueInput("Picture Index", 0);
        SlotIndexInput = AddValueInput("Slot Index", 0);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        int id = StoryTimeManager.Instance!.Gifts.GivenAt(PictureIndexInput.Read(flow)), slot = SlotIndexInput.Read(flow);
        HouseDrawingsController? frames = HouseDrawingsController.Instance;
        if (id < 0) frames?.LockSlot(slot, locked: false);
        else frames?.AddDrawingToSlot(slot, id, isUserInteracting: false, unlockSlot: true, cameraMove: false, OnAddDrawing: null);
        return OnComplete;
    }
}

/// <summary>Takes a drawing out of sight that hangs where the story is about to hang another. It is there again when the story ends.</summary>
public sealed class BareDrawingSlotStoryTimeUnit : BaseUnit
{
    public ValueInput<int> SlotIndexInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        SlotIndexInput = AddValueInput("Slot Index", 0);
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        HouseDrawingsController.Instance?.GetSlotByIndex(SlotIndexInput.Read(flow))?.ShowSlot(show: false, ignoreDrawing: false);
        return OnComplete;
    }
}

/// <summary>Brings the drawing that the player has given for the story.</summary>
public sealed class GetSelectedPictureStoryTimeUnit : BaseUnit
{
    public ValueInput<int> PictureIndexInput { get; private set; } = null!;

    public ValueInput<Vector3> PositionInput { get; private set; } = null!;

    public ValueInput<Vector3> RotationInput { get; private set; } = null!;

    public ValueInput<bool> IsActiveInput { get; private set; } = null!;

    public ValueOutput<SceneObject> PictureOutput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PictureIndexInput = AddValueInput("Picture Index", 0);
        PositionInput = AddValueInput("Position", Vector3.Zero);
        RotationInput = AddValueInput("Rotation", Vector3.Zero);
        IsActiveInput = AddValueInput("Is Active", true);
        PictureOutput = AddValueOutput<SceneObject>("Picture");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        SceneObject picture = StoryTimeManager.Instance!.Gifts.InstantiateFakePicture(
            PositionInput.Read(flow), RotationInput.Read(flow), PictureIndexInput.Read(flow));
        picture.SetActive(IsActiveInput.Read(flow));
        PictureOutput.Write(flow, picture);
        return OnComplete;
    }
}

/// <summary>Lets the sun shine into a room, or keeps it out until the story ends.</summary>
public sealed class LetSunInStoryTimeUnit : BaseUnit
{
    public ValueInput<bool> ActiveInput { get; private set; } = null!;

    public ValueInput<Vector3> PositionInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        ActiveInput = AddValueInput("Active", true);
        PositionInput = AddValueInput<Vector3>("Position");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        bool shines = ActiveInput.Read(flow);
        float x = PositionInput.Read(flow).X;
        HouseController.Instance!.rooms.Find(room => room.Spans(x))?.LetSunIn(shines);
        return OnComplete;
    }
}

/// <summary>The floor below or above a place.</summary>
public sealed class GetGroundPositionStoryTimeUnit : BaseUnit
{
    public ValueOutput<Vector3> PositionOutput { get; private set; } = null!;

    public ValueInput<Vector3> PositionInput { get; private set; } = null!;

    protected override void Definition()
    {
        base.Definition();
        PositionOutput = AddValueOutput<Vector3>("Position");
        PositionInput = AddValueInput<Vector3>("Position");
    }

    protected override ControlOutput? Enter(Flow flow)
    {
        Vector3 place = PositionInput.Read(flow);
        PositionOutput.Write(flow, place with { Y = Floor.HeightAt(place.Z) });
        return OnComplete;
    }
}

static class Uses
{
    public static void Lock(SceneObject thing)
    {
        foreach (ObjectOfInterest use in thing.GetAllInChildren<ObjectOfInterest>()) use.LockAction(null);
    }

    public static void Unlock(SceneObject thing)
    {
        foreach (ObjectOfInterest use in thing.GetAllInChildren<ObjectOfInterest>()) use.UnlockAction(null);
    }
}
