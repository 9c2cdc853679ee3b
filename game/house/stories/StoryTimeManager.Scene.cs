namespace Mollips;

/// <content>What the steps of a story do with the things in it, and how all of that ends.</content>
public sealed partial class StoryTimeManager
{
    /// <summary>Seconds in which somebody without a part fades away.</summary>
    const float LeaveTime = 0.5f;

    static readonly Curve leaving = new(new(0, 0), new(LeaveTime, 1));

    /// <summary>Sounds that a story has begun and that end with it.</summary>
    public readonly List<SoundObject> storyTimeSounds = [];

    /// <summary>Things that a story has made and that go with it.</summary>
    readonly List<SceneObject> createdObjects = [];

    readonly List<Routine> changeRoutines = [];
    readonly Dictionary<int, SkinController<SkeletonRenderer>> skinControllers = [];

    /// <summary>Stands between a thing and the bone that it follows.</summary>
    readonly List<BoneFollower> followers = [];

    /// <summary>What is not to be seen of creatures without a part in the story, and the colour that it had.</summary>
    readonly List<(Renderer Part, Colour Colour)> hiddenParts = [];

    readonly List<GrownAnimal> hiddenAnimals = [];

    /// <summary>Whoever has a part is on the stage.</summary>
    bool isStageSet;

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
    public void ClearScene()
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
        SceneObject spawned = template?.Copy() ?? new SceneObject("NewSpawnedObject");
        spawned.Transform.Position = position;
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
    public void AddSpawnedObjectToCreateObjectsList(SceneObject spawned)
    {
        if (!createdObjects.Contains(spawned)) createdObjects.Add(spawned);
    }

    public void ChangePosition(
        Transform target, Vector3 start, Vector3 end, Curve curve, float time, Action onComplete, Action<float> onProgress)
    {
        Put(target, start);
        Change(target, time, Move, () => Put(target, end), onComplete, onProgress);

        void Move(float share) => Put(target, Vector3.Lerp(start, end, At(curve, share)));
    }

    /// <summary>Angle by angle: from 350 to 10 degrees it is a long way.</summary>
    public void ChangeRotation(
        Transform target, Vector3 start, Vector3 end, Curve curve, float time, Action onComplete, Action<float> onProgress)
    {
        Turn(start);
        Change(target, time, share => Turn(Vector3.Lerp(start, end, At(curve, share))), () => Turn(end), onComplete, onProgress);

        void Turn(Vector3 degrees) => target.Rotation = Angles.FromEuler(degrees);
    }

    public void ChangeScale(
        Transform target, Vector3 start, Vector3 end, Curve curve, float time, Action onComplete, Action<float> onProgress)
    {
        target.LocalScale = start;
        Change(target, time, Grow, () => target.LocalScale = end, onComplete, onProgress);

        void Grow(float share) => target.LocalScale = Vector3.Lerp(start, end, At(curve, share));
    }

    /// <summary>Moves, turns and scales something from where it is.</summary>
    public void AnimateTransform(
        Transform target,
        Vector3 position,
        Vector3 rotation,
        Vector3 scale,
        Curve positionCurve,
        Curve rotationCurve,
        Curve scaleCurve,
        float time,
        Action onComplete,
        Action<float> onProgress)
    {
        Vector3 place = target.Position, angles = target.EulerAngles, size = target.LocalScale;
        angles = new Vector3(Angles.Wrap(angles.X), Angles.Wrap(angles.Y), Angles.Wrap(angles.Z));
        Change(
            target,
            time,
            share => Take(
                Vector3.Lerp(place, position, At(positionCurve, share)),
                Vector3.Lerp(angles, rotation, At(rotationCurve, share)),
                Vector3.Lerp(size, scale, At(scaleCurve, share))),
            () => Take(position, rotation, scale),
            onComplete,
            onProgress);

        void Take(Vector3 to, Vector3 degrees, Vector3 large)
        {
            Put(target, to);
            target.Rotation = Angles.FromEuler(degrees);
            target.LocalScale = large;
        }
    }

    /// <summary>Throws something in an arc.</summary>
    public void ParabolaMove(Transform target, Vector3 end, float height, float time, Action onComplete, Action<float> onProgress)
    {
        Vector3 start = target.Position;
        Change(target, time, Fly, () => Fly(1), onComplete, onProgress);

        void Fly(float share)
        {
            Vector3 place = Vector3.Lerp(start, end, Math.Clamp(share, 0, 1));
            Put(target, place + new Vector3(0, 4 * height * share * (1 - share), 0));
        }
    }

    /// <summary>Fades something with all that hangs on it. The curve is read in seconds, whatever the time.</summary>
    public void AnimateOpacity(
        SceneObject target, float opacity, Curve curve, float time, Action onComplete, Action<float> onProgress)
    {
        List<(Renderer Renderer, Colour Start)> parts = [];
        foreach (Renderer renderer in target.GetAllInChildren<Renderer>())
        {
            if (renderer is IColoured coloured) parts.Add((renderer, coloured.Colour));
        }

        if (time < 0)
        {
            Fade(1);
            onProgress(1);
            onComplete();
        }
        else
        {
            // It counts as done in time even when what it fades is gone.
            Change(Transform, time, share => Fade(At(curve, share * time)), () => Fade(1), onComplete, onProgress);
        }

        void Fade(float share)
        {
            foreach ((Renderer renderer, Colour start) in parts)
            {
                if (renderer != null) ((IColoured)renderer).Colour = start with { A = float.Lerp(start.A, opacity, share) };
            }
        }
    }

    /// <summary>Plays an animation once on a skeleton that is no creature.</summary>
    public void PlayAnimationOnAnimationController(
        ISpineAnimationsController controller, string animation, AnimationTrack track, Action onComplete, Action<float> onProgress)
    {
        float length = controller.SetAnimation(animation, (int)track, loop: false).AnimationEnd;
        Change(Transform, length, static _ => { }, static () => { }, onComplete, onProgress);
    }

    /// <summary>Plays it so many times, at least once.</summary>
    public void PlayLoopAnimationOnAnimationController(
        ISpineAnimationsController controller, string animation, AnimationTrack track, int loopAmount, Action onComplete)
    {
        changeRoutines.Add(Run(Play()));

        IEnumerator<Wait> Play()
        {
            int plays = 0;
            do yield return Wait.Seconds(controller.SetAnimation(animation, (int)track, loop: false).AnimationEnd);
            while (++plays < loopAmount);
            onComplete();
        }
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

    public void DelayedInvoke(float time, Action callback)
    {
        Run(Wake());

        IEnumerator<Wait> Wake()
        {
            yield return Wait.Seconds(time);
            callback();
        }
    }

    /// <summary>Nothing that the story moves, turns or fades does so any longer, and nobody holds anything.</summary>
    void StopScene()
    {
        foreach (Routine change in changeRoutines) change.Stop();
        changeRoutines.Clear();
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
        else AnimateOpacity(animal.Owner, 0, leaving, LeaveTime, PutAway, static _ => { });

        void PutAway()
        {
            foreach (Renderer part in parts)
            {
                if (part != null) part.Enabled = false;
            }
        }
    }

    static float At(Curve curve, float share) => Math.Clamp(curve.At(share), 0, 1);

    /// <summary>Unless somebody has caught it meanwhile and holds it.</summary>
    static void Put(Transform target, Vector3 place)
    {
        if (target.Parent?.Get<BoneFollower>() is null) target.Position = place;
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

    /// <summary>Changes something a little in every frame while it is there.</summary>
    /// <param name="step">Told the share of the time that has passed.</param>
    void Change(Transform target, float time, Action<float> step, Action finish, Action onComplete, Action<float> onProgress)
    {
        changeRoutines.RemoveAll(static routine => !routine.IsRunning);
        changeRoutines.Add(Run(Play()));

        IEnumerator<Wait> Play()
        {
            float elapsed = 0;
            do
            {
                yield return Wait.NextFrame;
                if (target == null) yield break;
                if (time <= 0) break;
                elapsed += Time.Delta;
                onProgress(elapsed / time);
                step(elapsed / time);
            }
            while (elapsed < time);

            finish();
            onProgress(1);
            onComplete();
        }
    }
}
