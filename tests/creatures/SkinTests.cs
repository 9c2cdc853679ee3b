using Mollips;

namespace Tests;

public sealed class SkinTests : FreshWorld
{
    [Fact]
    public void An_egg_shows_its_latest_crack_and_loses_it_again()
    {
        SkeletonRenderer egg = new SceneObject("egg").Add(new SkeletonRenderer("egg", "eggs/cat egg"));
        SkinController<SkeletonRenderer> skins = new(egg);
        int slot = egg.Skeleton.Data.FindSlot("crack");
        AttachmentData first = new("eggs/egg cracks", "crack", "crack1"), second = first with { attachmentName = "crack2" };
        skins.ActivateSlotSkin(first);
        skins.ActivateSlotSkin(second);
        Skin cracks = egg.Skeleton.Data.FindSkin("eggs/egg cracks")!;
        Assert.Same(cracks.Find(slot, "crack2"), egg.Skeleton.Skin!.Find(slot, "crack1"));
        skins.DeactivateAllSlotSkins();
        Assert.Null(egg.Skeleton.Skin!.Find(slot, "crack1"));
    }

    [Fact]
    public void A_skin_or_picture_that_does_not_exist_changes_nothing()
    {
        SkeletonRenderer cat = new SceneObject("cat").Add(new SkeletonRenderer("creature", "animals/cat"));
        SkinController<SkeletonRenderer> skins = new(cat);
        Skin? before = cat.Skeleton.Skin;
        skins.SwapActiveSkin("animals/unicorn");
        Assert.Same(before, cat.Skeleton.Skin);
        skins.ActivateSlotSkin(new AttachmentData("object", "storytime objects", "trumpet"));
        Assert.Equal(before!.Entries.Count, cat.Skeleton.Skin!.Entries.Count);
    }

    /// <summary>What it wears is a mix by then, which no data knows.</summary>
    [Fact]
    public void Whoever_dresses_a_creature_next_leaves_it_its_body()
    {
        SkeletonRenderer cat = new SceneObject("cat").Add(new SkeletonRenderer("creature", "animals/cat"));
        int pictures = cat.Skeleton.Skin!.Entries.Count;
        AttachmentData muffin = new("food", "food", "muffin");
        for (int meals = 0; meals < 3; meals++)
        {
            SkinController<SkeletonRenderer> skins = new(cat);
            skins.ActivateSlotSkin(muffin);
            Assert.True(cat.Skeleton.Skin.Entries.Count > pictures);
            skins.DeactivateSlotSkin(muffin);
            Assert.Equal(pictures, cat.Skeleton.Skin.Entries.Count);
        }
    }
}
