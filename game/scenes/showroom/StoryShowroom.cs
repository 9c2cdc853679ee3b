using Quillotar;

namespace Mollips.Showroom;

/// <summary>Plays a story in the house, as it is when the story can be played, with the creatures that it asks for.</summary>
static class StoryShowroom
{
    /// <summary>Who plays when it may be anybody.</summary>
    static readonly string[] others = ["cat", "bunny", "owl", "dragon"];

    public static void Build(string name)
    {
        StoryTimeManagerData catalogue = StoryLibrary.MakeCatalogue();
        (string key, StoryTimeScriptableObject story) = catalogue.storyTimeDict
            .Where(entry => entry.Value.flowName == name).Select(static entry => (entry.Key, entry.Value)).First();
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", story.requirements.Length == 1 ? 4 : 6);
        int number = StoryTimeManager.ParseStoryNumberFromKey(key);
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Range(1, catalogue.storyTimeDict.Count).Select(n => n < number ? 1 : 0)));
        SavedData.SetInt("ST_con", StoryTimeDataConverter.CURRENT_VERSION);
        SavedData.SetString(GlobalConstants.MILK_MACHINE_TAG + "_unlocked", "1");
        Queue<string> free = new(others);
        foreach (StoryTimeRequirement need in story.requirements)
        {
            if (need.type != StoryTimeRequirementType.Animal) continue;
            string creature = StoryTimeManager.GetAnimalKey(need.value);

            // More may have to live in the house than play.
            if (creature == "any" && !free.TryDequeue(out creature!)) continue;
            SavedData.SetInt("Unlocked_Animal_" + creature, (int)StoryTimeManager.GetAnimalStage(need.value));
        }

        HouseScene.Build();
        new SceneObject("curtain").Add(new Opener { Story = key });
    }

    /// <summary>Begins the story as soon as everybody is in the house.</summary>
    sealed class Opener : Component
    {
        public required string Story { get; init; }

        protected override void Wake() => HouseController.OnHouseControllerLoad += Open;

        protected override void OnDestroyed() => HouseController.OnHouseControllerLoad -= Open;

        void Open() => StoryTimeManager.Instance!.InitStoryTime(Story, null, isTest: false);
    }
}
