using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>Reads from the head of a script what the house has to know of the story.</summary>
public static class StoryHead
{
    public static (string Key, StoryTimeScriptableObject Story) Read(Script script)
    {
        string key = "";
        StoryTimeScriptableObject story = new();
        List<StoryTimeRequirement> requirements = [], actors = [];
        int adults = 0;
        foreach (Script.Heading line in script.Head)
        {
            switch (line.Word)
            {
                case "story": key = line.Text; break;
                case "cast": actors.AddRange(Actors(line).Select(static actor => Need(StoryTimeRequirementType.Animal, $"{(int)actor.Stage}{actor.Key}"))); break;
                case "adults": adults = (int)ScriptValue.Number(line.Line, line.Text); break;
                case "after": requirements.Add(Need(StoryTimeRequirementType.StoryTime, line.Text)); break;
                case "item": requirements.Add(Need(StoryTimeRequirementType.Item, line.Text)); break;
                case "wait": requirements.Add(Need(StoryTimeRequirementType.TimeOut, line.Text)); break;
                case "sign": story.hintPos = Place(line); break;
                case "rewards": story.rewardPos = Place(line); break;
                case "gives": story.reward = [.. line.Parts.SelectMany(part => Rewards(line.Line, part.Split(' ')))]; break;
                case "price": story.price = [.. line.Parts.Select(part => Price(line.Line, part))]; break;
                case "hidden": story.isLive = false; break;
                default: throw new ScriptError(line.Line, $"the head knows no \"{line.Word}\"");
            }
        }

        // Those who play are among them.
        const string AnyAdult = "4any";
        int others = adults - actors.Count(static actor => GetStage(actor) == AnimalStage.Adult);
        actors.AddRange(Enumerable.Repeat(Need(StoryTimeRequirementType.Animal, AnyAdult), Math.Max(0, others)));
        story.requirements = [.. requirements, .. actors];
        return (key, story);

        static AnimalStage GetStage(StoryTimeRequirement actor) => StoryTimeManager.GetAnimalStage(actor.value);

        static StoryTimeRequirement Need(StoryTimeRequirementType type, string value) => new(type, value);
    }

    /// <summary>Who plays whom: "A cat adult, B any kid".</summary>
    public static IEnumerable<(string Name, string Key, AnimalStage Stage)> Actors(Script.Heading cast)
    {
        foreach (string actor in cast.Parts)
        {
            string[] words = actor.Split(' ');
            if (words.Length < 3 || !Enum.TryParse(words[^1], ignoreCase: true, out AnimalStage stage))
            {
                throw new ScriptError(cast.Line, $"\"{actor}\" should be a name, a creature and its stage");
            }

            yield return (words[0], string.Join(' ', words[1..^1]), stage);
        }
    }

    static Vector3 Place(Script.Heading line) => StoryValues.PlaceInHouse(ScriptPlace.Read(line.Line, line.Text.Split(' ')));

    /// <summary>"3 star" are three stars, each by itself.</summary>
    static IEnumerable<StoryTimePrice> Rewards(int line, string[] words) => words.Length == 2
        ? Enumerable.Repeat(new StoryTimePrice(new CurrencyItem(words[1]), 1), (int)ScriptValue.Number(line, words[0]))
        : throw new ScriptError(line, "a reward is a number and a currency");

    static StoryTimePriceRequirement Price(int line, string text)
    {
        string[] words = text.Split(' ');
        return words[0] switch
        {
            "drawing" => Crafted(0),
            "hat" => Crafted(1),
            "film" => new StoryTimePriceRequirement(StoryTimePriceRequirementType.Ad, ""),
            _ when words.Length == 2 => new StoryTimePriceRequirement(StoryTimePriceRequirementType.Currency, $"{words[1]}/{words[0]}"),
            _ => throw new ScriptError(line, $"nobody can pay \"{text}\""),
        };

        StoryTimePriceRequirement Crafted(int kind) =>
            new(StoryTimePriceRequirementType.CraftedItem, words.Length == 1 ? $"{kind}" : $"{kind}|{words[1]}|{words[^1] == "used-up"}");
    }
}
