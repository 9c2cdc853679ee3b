using static Mollips.GrownAnimal;

namespace Mollips.Showroom;

/// <summary>Notes when a grown creature stops living: it stands frozen, starves, is held by nobody, or is where nobody can be.</summary>
public sealed class LifeWatch : Component
{
    /// <summary>Seconds in which a living creature does something new.</summary>
    const float Patience = 30;

    /// <summary>Seconds in which a runner has filled any machine, even if kids drink meanwhile, and the laundry is clean.</summary>
    const float LongestRun = 200, LongestWash = 620;

    /// <summary>Seconds in which any story is over.</summary>
    const float LongestStory = 90;

    /// <summary>Seconds in which the hungriest finds the food that lies about.</summary>
    const float LongestHunger = 180;

    /// <summary>How far beside open ground one may stand after a push.</summary>
    const float BesideGround = 0.15f;

    readonly List<Record> records = [];

    /// <summary>The first thing that went wrong, or none.</summary>
    public string? Complaint { get; private set; }

    /// <summary>Warnings and errors are complaints too.</summary>
    public bool MindsErrors { get; init; }

    public void Add(GrownAnimal animal) => records.Add(new Record(animal));

    protected override void OnEnabled() => Log.Written += Note;

    protected override void OnDisabled() => Log.Written -= Note;

    protected override void LateUpdate()
    {
        foreach (Record record in records)
        {
            if (Complaint is null && record.Animal != null) Complaint = record.Look();
        }
    }

    void Note(string text, string trace, LogKind kind)
    {
        if (!MindsErrors || kind == LogKind.Log || Complaint is not null) return;
        Record? named = records.Find(record => record.Animal != null && text.Contains(record.Animal.Owner.Name));
        Complaint = named?.Tell(text) ?? text;
    }

    sealed class Record(GrownAnimal animal)
    {
        readonly Queue<string> diary = [];
        TrackEntry? shown;
        Vector3 place;
        float lastNews, lastFree, lastFed, lastOwnTime;
        ANIMAL_BODY_STATE state;

        public GrownAnimal Animal => animal;

        public string? Look()
        {
            TrackEntry? showsNow = animal.skeletonAnimation.Skeleton.State.Current(0);
            Vector3 now = animal.Transform.Position;
            if (showsNow != shown || animal.bodyState != state || Vector3.Distance(now, place) > 0.1f) Note(showsNow, now);
            if (animal.behaviourState != ANIMAL_BEHAVIOUR_STATE.Manual) lastFree = Time.Now;

            // A story holds its cast and hides the others, who stand still meanwhile.
            if (StoryTimeManager.IsPlaying) lastNews = lastFree = lastFed = Time.Now;
            else lastOwnTime = Time.Now;
            if (Time.Now - lastOwnTime > LongestStory) return Tell("is in a story without end");
            float patience = animal.interactingItem switch
            {
                WashingMachine => LongestWash,
                WheelMachine or MassageChair => LongestRun,
                _ => Patience,
            };
            if (Time.Now - lastNews > patience) return Tell("stands frozen");
            if (Time.Now - lastFree > Patience) return Tell("is held by nobody");
            if (animal.GetNeedValue(ANIMAL_NEEDS.HUNGER) > 0 || !MayEat()) lastFed = Time.Now;
            if (Time.Now - lastFed > LongestHunger) return Tell("starves beside food");
            float above = now.Y - Floor.HeightAt(now.Z);
            Bounds house = HouseController.Instance!.activeAreaConfiner.WorldBounds;
            if (!float.IsFinite(now.X) || now.X < house.Min.X || now.X > house.Max.X) return Tell("has left the house");
            if (now.Z is < Floor.Front or > Floor.Back) return Tell("has left the floor");
            if (above < -0.01f) return Tell("falls through the floor");
            bool isOnFeet = animal.bodyState is ANIMAL_BODY_STATE.Moving or ANIMAL_BODY_STATE.Idle && animal.interactingItem is null;
            if (isOnFeet && above > 0.05f) return Tell("floats in the air");
            return isOnFeet && !Walking.Nearest(now, BesideGround, out _) ? Tell("stands where nobody can walk") : null;
        }

        public string Tell(string what)
        {
            WalkAgent agent = animal.Get<WalkAgent>()!;
            return $"{animal.animalKey} {what} at {Time.Now:0.0} s: {animal.behaviourState}, {animal.bodyState}, "
                + $"{animal.Transform.Position}, action {animal.animalAI.currentAction}, item {animal.interactingItem}, "
                + $"velocity {agent.Velocity} of {agent.DesiredVelocity} to {agent.NextCorner} on the way to {agent.Destination}\n"
                + string.Join('\n', diary);
        }

        bool MayEat()
        {
            if (animal is Kid { readyToGrowUp: true } || animal.behaviourState == ANIMAL_BEHAVIOUR_STATE.Manual) return false;
            foreach (Food food in HouseController.Instance!.foodItems)
            {
                if (food != null && food.CheckAvailability(animal, nameof(Food.GetEaten), checkIntent: true)) return true;
            }

            return false;
        }

        void Note(TrackEntry? showsNow, Vector3 now)
        {
            if (showsNow != shown || animal.bodyState != state)
            {
                if (diary.Count == 12) diary.Dequeue();
                diary.Enqueue($"{Time.Now:0.0} {animal.bodyState} {showsNow?.AnimationName}");
            }

            (shown, place, lastNews, state) = (showsNow, now, Time.Now, animal.bodyState);
        }
    }
}
