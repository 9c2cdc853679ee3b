using System.Text.RegularExpressions;
using Engine;
using Look;
using Mollips;
using Mollips.Showroom;
using Quillotar;
using Robot;
using static Mollips.AnimalManager;

namespace Bench;

/// <summary>Whether all twelve creatures live on for a whole day in the house with everything unpacked, and what they use there.</summary>
static partial class HouseLifeBench
{
    /// <summary>What the process is called with that lives through one day, before its seed and hours.</summary>
    public const string Day = "house-life-day";

    const int Seeds = 20, Hours = 8;

    /// <summary>
    /// The shares of all the time they play with furniture between which each piece lies. Who is hungry or tired has no choice.
    /// </summary>
    const float LeastLoved = 0.005f, MostLoved = 0.25f;

    /// <summary>Seconds of a frame, and of the child's look at one place.</summary>
    const float Step = 0.1f, LookEvery = 30;

    /// <summary>What a day tells in its lines: a word, a tab, how often, a tab, and what.</summary>
    const string Fault = "fault", Use = "use", Logged = "log", View = "view", KidIs = "kid", Hungry = "hungry";

    public static Measurement Life()
    {
        Dictionary<(string Word, string What), int> told = [];
        Parallel.For(1, Seeds + 1, OtherProcess.Some, seed =>
        {
            string[] lines = Start(seed);
            lock (told)
            {
                foreach (string[] parts in lines.Select(static line => line.Split('\t', 3)))
                {
                    (string, string) key = (parts[0], parts[2]);
                    told[key] = told.GetValueOrDefault(key) + int.Parse(parts[1]);
                }
            }
        });

        int faults = Print(Fault).Length;
        Print(Logged);
        Print(View);
        Print(KidIs);
        (string Piece, int Times)[] uses = Print(Use);
        if (uses is []) return new Measurement("nobody lives at all", "all live on", false);
        float sum = uses.Sum(static use => use.Times);
        (string most, int often) = uses[0];
        (string least, int rarely) = uses[^1];
        return new Measurement(
            $"{faults} of {Seeds} seeds fail, {most} {often / sum:P0} of the time, {least} {rarely / sum:P1}",
            $"all live on, each piece {LeastLoved:P1} to {MostLoved:P0}",
            faults == 0 && often <= MostLoved * sum && rarely >= LeastLoved * sum);

        (string What, int Times)[] Print(string word)
        {
            (string What, int Times)[] found =
            [
                .. told.Where(line => line.Key.Word == word).Select(static line => (line.Key.What, line.Value))
                    .OrderByDescending(static line => line.Value),
            ];
            float all = found.Sum(static line => line.Times);
            foreach ((string what, int times) in found) Console.WriteLine($"{word} {times,8} {times / all,7:P1} {what}");
            return found;
        }
    }

    /// <summary>The process that lives through one day.</summary>
    public static int Live(int seed, int hours)
    {
        Dictionary<string, int> log = [], uses = [], views = [], kids = [];
        Log.Written += (text, _, kind) =>
        {
            if (kind != LogKind.Log) Count(log, Particular().Replace(text.ReplaceLineEndings(" "), "*"));
        };
        FreshGame.Begin(seed);
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", (int)TutorialManager.TutorialStageProgress.FeedFirstBaby);
        HouseBench.Furnish();
        List<string> keys = [.. CreatureCatalogue.Make().animalDict.Select(static creature => creature.Key)];
        for (int i = 0; i < keys.Count; i++)
        {
            SavedData.SetInt(AnimalPrefix + keys[i], (int)(i % 4 == 3 ? AnimalStage.Kid : AnimalStage.Adult));
        }

        Scenes.Load("House");
        for (int i = 0; i < 10; i++) World.Step(Step);
        LifeWatch watch = new SceneObject("watch").Add<LifeWatch>();
        List<GrownAnimal> family = [.. keys.Select(static key => HouseController.Instance!.GetAnimalObject(key)!.Get<GrownAnimal>()!)];
        foreach (GrownAnimal animal in family) watch.Add(animal);
        foreach (ObjectOfInterest thing in BehaviourSelector.GetSurroundingActions(family[0]))
        {
            if (MayBeChosen(thing)) uses[thing.interestObject.Name] = 0;
        }

        for (int step = 0; step < hours * 3600 / Step && watch.Complaint is null; step++)
        {
            World.Step(Step);
            FeedKids(family);
            if (step % (int)(LookEvery / Step) == 0) Count(views, LookAround());
            for (int i = 0; i < family.Count; i++)
            {
                if (family[i] is Kid { readyToGrowUp: true } grown) watch.Add(family[i] = Follow(grown));
                GrownAnimal animal = family[i];
                if (animal is Kid) Count(kids, StateOf(animal));
                bool plays = animal.animalAI.currentAction is ObjectOfInterest { objectType: OOI_TYPE.GENERIC };
                if (plays && animal.interactingItem is { } item) Count(uses, item.Name);
            }
        }

        if (watch.Complaint is { } complaint) Console.WriteLine($"{Fault}\t1\tseed {seed}: {complaint.ReplaceLineEndings("; ")}");
        foreach ((string text, int times) in log) Console.WriteLine($"{Logged}\t{times}\t{text}");
        foreach ((string text, int times) in views) Console.WriteLine($"{View}\t{times}\t{text}");
        foreach ((string text, int times) in kids) Console.WriteLine($"{KidIs}\t{times}\t{text}");
        foreach ((string piece, int times) in uses) Console.WriteLine($"{Use}\t{times}\t{piece}");
        return 0;
    }

    static string StateOf(GrownAnimal kid) =>
        kid.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Sleeping ? "asleep" : kid.GetNeedValue(ANIMAL_NEEDS.HUNGER) > 0 ? "fed" : Hungry;

    /// <summary>The child goes somewhere else. Whether somebody is there, or which room seems empty.</summary>
    static string LookAround()
    {
        HouseController house = HouseController.Instance!;
        Bounds open = house.activeAreaConfiner.WorldBounds;
        float x = Chance.Range(open.Min.X + HouseController.SightRange, open.Max.X - HouseController.SightRange);
        LookAt(x);
        bool isLively = MathF.Abs(house.WayToNearestAnimal(x)) < HouseController.SightRange;
        return isLively ? "somebody in sight" : "nobody in " + house.rooms.Find(room => room.Spans(x))?.GetRoomKey();
    }

    static void LookAt(float x)
    {
        Transform view = CameraController.Instance!.currentActiveCam.Transform;
        view.Position = view.Position with { X = x };
    }

    /// <summary>What the most bored do not walk a step for is for the child's hand.</summary>
    static bool MayBeChosen(ObjectOfInterest thing) => thing.objectType == OOI_TYPE.GENERIC
        && thing.baseScore + thing.parameterChanges.Sum(static change => change.value) > BehaviourSelector.MIN_FALLBACK_UTILITY;

    /// <summary>For every kid that is awake and hungry the child pulls a bottle off the machine and lays it on the floor.</summary>
    static void FeedKids(List<GrownAnimal> family)
    {
        HouseController house = HouseController.Instance!;
        if (house.babyFoodMachine is not { activeFoodItems: > 0 } machine) return;
        int hungry = family.Count(static animal => animal is Kid && StateOf(animal) == Hungry);
        if (hungry <= house.foodItems.Count(static food => food != null)) return;
        LookAt(machine.Transform.Position.X);
        Finger.Wait(0.2f);
        Vector2 bottle = Finger.OnScreen(machine.Get<SkeletonRenderer>()!.BonePosition("bottle 1") + new Vector3(0, 0.3f, 0));
        Finger.Drag(bottle, bottle - new Vector2(60, 250));
    }

    /// <summary>There are always kids in this house: a new one comes for each that is ready to grow.</summary>
    static Kid Follow(Kid grown)
    {
        SavedData.DeleteKey(Baby.GrowthCyclePrefix + grown.animalKey);
        return (Kid)HouseController.Instance!.SpawnKid(grown.animalKey, grown.Transform.Position);
    }

    static void Count(Dictionary<string, int> counts, string what) => counts[what] = counts.GetValueOrDefault(what) + 1;

    static string[] Start(int seed)
    {
        (string[] lines, int code) = OtherProcess.Run(Day, $"{seed}", $"{Hours}");
        return code == 0 ? lines : [.. lines, $"{Fault}\t1\tseed {seed} ends with {code}"];
    }

    /// <summary>Who it is about, and all figures.</summary>
    [GeneratedRegex(@"\w+(?=_(KID|ADULT))|-?\d+(\.\d+)?")]
    private static partial Regex Particular();
}
