using Quillotar;

namespace Mollips.Showroom;

/// <summary>Plays a story in the house, as it is when the story can be played, with the creatures that it asks for.</summary>
static class StoryShowroom
{
    /// <summary>Who plays when it may be anybody.</summary>
    static readonly string[] others = ["cat", "bunny", "owl", "dragon"];

    public static void Build(string name)
    {
        SavedData.Init();
        StoryTimeManagerData catalogue = StoryTimeManagerData.Instance ?? StoryLibrary.MakeCatalogue();
        DisplayKVP<StoryTimeScriptableObject> entry = StoryLibrary.Read(name)!;
        (string key, StoryTimeScriptableObject story) = (entry.Key, entry.Value);

        // The rehearsal is no part of the book.
        if (!catalogue.StoryTimeExists(key)) catalogue.storyTimeDict.Insert(0, entry);
        catalogue.Enable();
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", story.requirements.Length == 1 ? 4 : 6);
        int number = StoryTimeManager.ParseStoryNumberFromKey(key);
        IEnumerable<int> progress = Enumerable.Range(1, catalogue.storyTimeDict.Count).Select(other => other < number ? 1 : 0);
        SavedData.SetString("Story_Played", string.Join('|', progress));
        SavedData.SetInt("ST_con", StoryTimeDataConverter.CURRENT_VERSION);
        foreach (string opened in (string[])
            [GlobalConstants.MILK_MACHINE_TAG, GlobalConstants.NURSERY_LAMP_TAG, "living_room_2_television"])
        {
            SavedData.SetString(opened + "_unlocked", "1");
        }

        Queue<string> free = new(others.Where(creature => !Array.Exists(story.requirements, need => need.value.EndsWith(creature))));
        foreach (StoryTimeRequirement need in story.requirements)
        {
            if (need.type == StoryTimeRequirementType.Item) SavedData.SetString(need.value + "_unlocked", "1");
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
