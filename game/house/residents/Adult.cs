namespace Mollips;

/// <summary>A creature that has grown up.</summary>
public sealed class Adult : GrownAnimal
{
    /// <summary>Seconds in which it walks away through a door.</summary>
    const float LeavingTime = 1.5f;

    public override void Init(string animalKey)
    {
        base.Init(animalKey);
        SetNeedValue(ANIMAL_NEEDS.ENERGY, 100);
        SetNeedValue(ANIMAL_NEEDS.HUNGER, 100);
        CalculateChangeValue();
        if (dialogController?.GetBubble() is { } bubble) bubble.dialogClick.onClickEvent += this.Answer;
    }

    public override string GetAnimalKey() => animalKey;

    /// <summary>Springs up from a kid's size and shows itself, before it does anything else.</summary>
    public void Celebrate()
    {
        Get<DepthScaler>()?.SpringUp(CreatureParts.KidSize / CreatureParts.AdultSize, Growth.SpringTime);
        IdleInPlace(loop: false, idlingDuration: 0, callback: null, begin: "reactions/bodyFrontShop01");
    }

    public override void WalkTo(
        Vector3 target, Action<bool>? callback, bool animate = true, bool staticPosition = true, float movementSpeed = -1)
    {
        target.Y = Floor.HeightAt(target.Z);
        if (HouseController.Instance!.CheckHouseAreaAccessibility(this, target))
        {
            base.WalkTo(target, callback, animate, staticPosition, movementSpeed);
        }
        else
        {
            callback?.Invoke(false);
        }
    }

    /// <summary>Eats what it holds in its paws; whoever gave the food takes it away again.</summary>
    public override void EatFood(string foodKey, Action? callback)
    {
        ActivateAttachment(new AttachmentData("food", "food", foodKey));
        base.EatFood(foodKey, callback);
    }

    public override void OnDragEnd(Vector3 touchPos)
    {
        if (!TryRelease()) return;
        grip.Arrive(touchPos);
        SlotHint? mark = DropIn.FindMark(this, touchPos);
        SceneObject? under = DropIn.FindUnder(this, mark);
        ANIMAL_BEHAVIOUR_STATE restored = RestoreBehaviour();
        if (MayUseItems(restored) && Use(under is null ? DropIn.Below(this) : DropIn.Best(under, this))) return;
        if (MayUseDoors(restored) && grip.HasCarried && LeaveThroughDoor(mark)) return;
        FallToFloor();
    }

    /// <summary>Goes along into the minigame at whose door it was dropped.</summary>
    bool LeaveThroughDoor(SlotHint? mark)
    {
        if ((mark?.Owner.GetInParents<DoorLoadMinigame>() ?? FindDoorBehind()) is not { minigameUnlocked: true } door) return false;
        if (!door.CanDragMollipOnSlot()) return false;
        door.OnDragMollipOnSlot(animalKey);

        // It leads nowhere now.
        if (door.CanDragMollipOnSlot()) return false;
        if (Get<DepthScaler>() is { } scaler) scaler.Enabled = false;
        Tween.Scale(Transform, Vector3.Zero, LeavingTime);
        return true;
    }

    DoorLoadMinigame? FindDoorBehind() =>
        Query.Ray(
            Transform.Position, Vector3.UnitZ, float.PositiveInfinity, 1 << GameLayers.BackgroundRaycastable, triggers: true, out Hit hit)
            ? hit.Object.Get<DoorLoadMinigame>()
            : null;
}
