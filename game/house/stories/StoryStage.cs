namespace Mollips;

/// <summary>Who and what belongs to the story that plays: all that it brings along, and whoever must not be seen meanwhile.</summary>
public sealed class StoryStage(StoryMotions motions)
{
    /// <summary>Seconds in which somebody without a part fades away.</summary>
    const float LeaveTime = 0.5f;

    static readonly Curve leaving = new(new(0, 0), new(LeaveTime, 1));

    /// <summary>Sounds that a story has begun and that end with it.</summary>
    public readonly List<SoundObject> storyTimeSounds = [];

    /// <summary>Things that a story has made and that go with it.</summary>
    readonly List<SceneObject> createdObjects = [];

    readonly Dictionary<int, SkinController<SkeletonRenderer>> skinControllers = [];

    /// <summary>Stands between a thing and the bone that it follows.</summary>
    readonly List<BoneFollower> followers = [];

    /// <summary>What is not to be seen of creatures without a part in the story, and the colour that it had.</summary>
    readonly List<(Renderer Part, Colour Colour)> hiddenParts = [];

    readonly List<GrownAnimal> hiddenAnimals = [];

    /// <summary>Whoever has a part is on the stage.</summary>
    bool isStageSet;

    /// <summary>Bubbles, clocks of eggs and closed boxes have no part in any story.</summary>
    public static void ShowThingsInTheWay(bool show)
    {
        ItemManager items = ItemManager.Instance!;
        foreach (HatchableBox box in items.activeHatchableBoxList.Concat(items.activeStickerBoxList))
        {
            if (box != null) box.Owner.SetActive(show);
        }

        foreach (DisplayKVP<AnimalData> entry in AnimalManager.Instance!.Data.animalDict)
        {
            Animal? animal = HouseController.Instance?.GetAnimalObject(entry.Key)?.Get<Animal>();
            if (animal is Egg egg)
            {
                if (show) egg.SetShowTimer();
                else egg.SetHideTimer();
            }
            else if (!show && animal is Baby baby)
            {
                baby.FallSilent();
            }
            else if (!show && animal is Kid)
            {
                animal.HideBubble(instant: false, null);
            }
        }
    }

    /// <summary>Whoever has no part would stand in the way, wherever the camera goes.</summary>
    public void HideOthers(IReadOnlyCollection<Animal> cast)
    {
        isStageSet = true;
        foreach (DisplayKVP<AnimalData> entry in AnimalManager.Instance!.Data.animalDict)
        {
            GrownAnimal? animal = HouseController.Instance?.GetAnimalObject(entry.Key)?.Get<GrownAnimal>();
            if (animal == null || cast.Contains(animal)) continue;

            // Who sleeps or works belongs to the house, unless the story wants the thing for itself.
            bool isAtWork = (animal.interactingItem is PoweredMachine || animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Sleeping)
                && animal.animalAI.currentAction is not ObjectOfInterest { manualDisable: true };
            if (isAtWork || animal.behaviourState != GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI) continue;
            animal.GetInterrupted(instant: true, null);

            // It may have sat on something.
            animal.animalMotor.StandOnFloor();
            Hide(animal, atOnce: true);
        }
    }

    /// <summary>Whoever was asleep or at work when the story began, and is free now, leaves the stage too.</summary>
    public void Dismiss(GrownAnimal animal)
    {
        if (isStageSet && !hiddenAnimals.Contains(animal)) Hide(animal, atOnce: false);
    }

    /// <summary>All that the story has brought along leaves the house, its sounds too.</summary>
    public void Clear()
    {
        foreach (SceneObject created in createdObjects)
        {
            if (created != null) created.Destroy();
        }

        foreach (SoundObject sound in storyTimeSounds)
        {
            if (sound != null) sound.Stop();
        }

        foreach ((Renderer part, Colour colour) in hiddenParts)
        {
            if (part == null) continue;
            part.Enabled = true;
            if (part is IColoured coloured) coloured.Colour = colour;
        }

        foreach (GrownAnimal animal in hiddenAnimals)
        {
            if (animal == null) continue;
            animal.ActivateShadow(true);
            animal.EnableDisableNavmeshAgent(true);
        }

        foreach (RoomData room in HouseController.Instance?.rooms ?? []) room.LetSunIn(true);
        isStageSet = false;
        hiddenParts.Clear();
        hiddenAnimals.Clear();
        createdObjects.Clear();
        storyTimeSounds.Clear();
        skinControllers.Clear();
    }

    /// <param name="template">None makes an empty object.</param>
    /// <param name="rotation">In degrees.</param>
    /// <param name="scale">1, 1, 1 leaves the template's own.</param>
    public SceneObject SpawnObject(Template? template, Vector3 position, Vector3 rotation, Vector3 scale)
    {
        SceneObject spawned = template?.Copy(position) ?? new SceneObject("NewSpawnedObject") { Transform = { Position = position } };
        spawned.Transform.Rotation = Angles.FromEuler(rotation);
        if (Vector3.DistanceSquared(scale, Vector3.One) >= 1e-10f) spawned.Transform.LocalScale = scale;
        createdObjects.Add(spawned);
        return spawned;
    }

    /// <summary>Also something that the story has not made.</summary>
    public void DespawnObject(SceneObject spawned)
    {
        createdObjects.Remove(spawned);
        if (spawned != null) spawned.Destroy();
    }

    /// <summary>It goes when the story ends.</summary>
    public void Adopt(SceneObject spawned)
    {
        if (!createdObjects.Contains(spawned)) createdObjects.Add(spawned);
    }

    public void SwapSkin(SkeletonRenderer skeleton, string skin) => SkinsOf(skeleton).SwapActiveSkin(skin);

    public void ActivateAttachment(SkeletonRenderer skeleton, AttachmentData data) => SkinsOf(skeleton).ActivateSlotSkin(data);

    public void DeactivateAttachment(SkeletonRenderer skeleton, AttachmentData data) => SkinsOf(skeleton).DeactivateSlotSkin(data);

    /// <summary>Puts something on a bone, which takes it along from now on.</summary>
    public void AddFollower(SkeletonRenderer skeleton, SceneObject follower, string bone, Vector3 offset)
    {
        RemoveFollower(follower);
        SceneObject parent = new($"BoneFollowerParent_{follower.Name}", follower.Transform.Parent?.Owner);
        BoneFollower link = parent.Add(new BoneFollower { Skeleton = skeleton, Bone = bone });
        link.Follow();
        follower.Transform.SetParent(parent.Transform);
        follower.Transform.LocalPosition = offset;
        followers.Add(link);
    }

    /// <summary>Leaves it where the bone has carried it.</summary>
    public void RemoveFollower(SceneObject follower)
    {
        if (follower.Transform.Parent?.Get<BoneFollower>() is { } link) LetGo(link);
    }

    /// <summary>Nothing that the story moves, turns or fades does so any longer, and nobody holds anything.</summary>
    public void Stop()
    {
        motions.Stop();
        foreach (BoneFollower follower in followers.ToArray()) LetGo(follower);
    }

    void Hide(GrownAnimal animal, bool atOnce)
    {
        animal.EnableDisableNavmeshAgent(false);
        animal.ActivateShadow(false);
        hiddenAnimals.Add(animal);
        Renderer[] parts = [.. animal.Owner.GetAllInChildren<Renderer>().Where(static part => part.Enabled)];
        foreach (Renderer part in parts) hiddenParts.Add((part, part is IColoured coloured ? coloured.Colour : Colour.White));
        if (atOnce) PutAway();
        else motions.AnimateOpacity(animal.Owner, 0, leaving, LeaveTime, PutAway, static _ => { });

        void PutAway()
        {
            foreach (Renderer part in parts)
            {
                if (part != null) part.Enabled = false;
            }
        }
    }

    void LetGo(BoneFollower link)
    {
        followers.Remove(link);
        if (link == null) return;
        Transform between = link.Transform;
        while (between.ChildCount > 0) between[0].SetParent(between.Parent);
        link.Owner.Destroy();
    }

    SkinController<SkeletonRenderer> SkinsOf(SkeletonRenderer skeleton)
    {
        int id = skeleton.Owner.InstanceId;
        if (!skinControllers.TryGetValue(id, out SkinController<SkeletonRenderer>? skins))
        {
            skinControllers[id] = skins = new SkinController<SkeletonRenderer>(skeleton);
        }

        return skins;
    }
}
