using System.Text.RegularExpressions;
using Bake;
using Mollips;

namespace Tests;

public sealed partial class SkeletonSkinTests
{
    [Fact]
    public void Skins_add_up_and_the_later_one_wins()
    {
        SkeletonData data = Resources.Skeleton("creature")!;
        Skin mix = new("mix");
        mix.Add(data.FindSkin("animals/cat")!);
        int entries = mix.Entries.Count, head = data.FindSlot("head");
        mix.Add(data.FindSkin("animals/cat baby")!);
        Assert.Equal(entries, mix.Entries.Count);
        Assert.Equal("creatures/cat-kid/head", mix.Find(head, "head")!.Path);

        // The baby's neck is lower, and goes with its skin.
        Skeleton figure = new(data, "animals/cat");
        Assert.Equal(88, figure.Place(data.FindBone("head")).M32, 0.01f);
        figure.Skin = mix;
        Assert.Equal(66, figure.Place(data.FindBone("head")).M32, 0.01f);

        Skin food = data.FindSkin("food")!;
        Assert.Equal(data.Slots[food.Entries[0].Slot].Picture, food.Entries[0].Picture);
    }

    [Fact]
    public void Every_creature_can_make_every_face_and_be_seen_from_all_sides()
    {
        SkeletonData data = Resources.Skeleton("creature")!;
        string[] optional = ["tail", "tail-tip", "tail-over", "tail-tip-over"];
        Skin cat = data.FindSkin("animals/cat")!;
        foreach (DisplayKVP<AnimalData> creature in CreatureCatalogue.Make().animalDict)
        {
            string name = $"{(creature.Value.type == AnimalData.AnimalType.Bird ? "birds" : "animals")}/{creature.Key}";
            foreach (Skin skin in new[] { data.FindSkin(name)!, data.FindSkin(name + " baby")! })
            {
                Assert.Empty(cat.Entries
                    .Where(entry => !optional.Contains(data.Slots[entry.Slot].Name) && skin.Find(entry.Slot, entry.Picture) is null)
                    .Select(entry => $"{skin.Name}: {entry.Picture}"));
            }

            Assert.NotNull(Resources.Skeleton("egg")!.FindSkin($"eggs/{creature.Key} egg"));
            Assert.DoesNotContain(null, new[] { creature.Value.animalSprite, creature.Value.animalBabySprite, creature.Value.eggSprite });
        }
    }

    [Theory]
    [InlineData("\"bone\":\"root\"", "\"bone\":\"leg\"", "face: there is no bone \"leg\"")]
    [InlineData("\"parent\":\"root\"", "\"parent\":\"hand\"", "arm: its parent \"hand\" must stand before it")]
    [InlineData("\"hand\":{\"rotate\"", "\"paw\":{\"rotate\"", "wave: there is no bone \"paw\"")]
    [InlineData("{\"face\":[[", "{\"mask\":[[", "raise: there is no slot \"mask\"")]
    [InlineData("\"still\":{", "\"still\":{\"turn\":\"up\",", "still: there is no turn \"up\"")]
    [InlineData("\"still\":{", "\"still\":{\"like\":\"fly\",", "still: there is no animation \"fly\"")]
    [InlineData("[0.5,90,\"linear\"]", "[0.5,90,\"lazy\"]", "wave: \"hand\" has a key with the unknown ease \"lazy\"")]
    [InlineData("\"animations\":{", "\"skins\":{\"cat\":{\"drawing\":\"creatures/cat-adult\",\"slots\":{\"face\":{\"calm\":\"calm\"}}}},\"animations\":{",
        "cat: the drawing \"creatures/cat-adult\" has no group \"calm\"")]
    [InlineData("\"animations\":{", "\"skins\":{\"cat\":{\"drawing\":\"creatures/cat-adult\",\"slots\":{\"face\":{\"calm\":\"head\"}}}},\"animations\":{",
        "raise: no skin has a picture \"happy\" for the slot \"face\"")]
    public void A_fault_in_a_skeleton_stops_the_build_with_its_place(string right, string wrong, string reason)
    {
        BakeError fault = Assert.Throws<BakeError>(() => SkeletonSketch.Read(SkeletonSketch.Arm.Replace(right, wrong)));
        Assert.Equal(reason, fault.Message);
        Assert.Matches(@"sketch\.json\(\d+\): error", fault.ToString());
    }

    [Fact]
    public void Every_animation_that_the_game_names_exists()
    {
        SkeletonData data = Resources.Skeleton("creature")!;
        string[] missing = [.. Directory.GetFiles(Path.Combine(Baker.FindRoot(), "game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => AnimationName().Matches(File.ReadAllText(file)).Select(match => match.Groups[1].Value))
            .Distinct().Where(name => data.FindAnimation(name) is null)];
        Assert.Empty(missing);
    }

    [GeneratedRegex("\"([a-z]+/(?:body|face)[A-Z][A-Za-z]*[0-9]*)\"")]
    private static partial Regex AnimationName();
}
