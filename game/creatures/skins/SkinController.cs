namespace Mollips;

/// <summary>What a skeleton wears: a mix of skins, and single pictures on top.</summary>
public class SkinController<T> where T : class, ISkeletonView
{
    readonly T skeletonAnimation;

    /// <summary>The skins of the mix, one over the other. The lowest may be a mix itself, which has no name in the data.</summary>
    readonly List<Skin> currentActiveSkins = [];

    readonly List<AttachmentData> activeAttachments = [];
    Skin currentActiveSkin = new("");

    public SkinController(T skeleton)
    {
        skeletonAnimation = skeleton;
        if ((skeleton.Skeleton.Skin ?? skeleton.Skeleton.Data.DefaultSkin) is { } skin) currentActiveSkins.Add(skin);
    }

    public void AddActiveSkin(string skin)
    {
        if (Find(skin) is not { } found) return;
        currentActiveSkin = new Skin(skin);
        if (skeletonAnimation.Skeleton.Skin is { } worn) currentActiveSkin.Add(worn);
        currentActiveSkin.Add(found);
        currentActiveSkins.Add(found);
        Show();
    }

    /// <summary>Wears this skin alone; one that is in the mix already changes nothing.</summary>
    public void SwapActiveSkin(string skin)
    {
        if (Find(skin) is not { } found) return;
        currentActiveSkin = new Skin(skin);
        currentActiveSkin.Add(found);
        currentActiveSkins.Clear();
        currentActiveSkins.Add(found);
        Show();
    }

    public void ActivateSlotSkin(AttachmentData newAttachment)
    {
        if (activeAttachments.Contains(newAttachment))
        {
            Log.Info("attachment already active!");
            return;
        }

        activeAttachments.Add(newAttachment);
        LoadAttachments();
    }

    public void DeactivateSlotSkin(AttachmentData newAttachment)
    {
        if (activeAttachments.Remove(newAttachment)) LoadAttachments();
    }

    public void DeactivateAllSlotSkins()
    {
        activeAttachments.Clear();
        LoadAttachments();
    }

    /// <summary>
    /// The skin of one attachment: the chosen variant stands under the name of the first, which is what the slot asks for.
    /// </summary>
    static Skin? Load(SkeletonData data, AttachmentData wanted)
    {
        if (data.FindSkin(wanted.skin) is not { Entries.Count: > 0 } source) return null;
        Skin skin = new("loadSkin");
        skin.Add(source);
        if (wanted.slotName == "" || wanted.attachmentName == "") return skin;
        Attachment? chosen = null;
        foreach (Skin.Entry entry in source.Entries)
        {
            if (entry.Picture == wanted.attachmentName) chosen = entry.Attachment;
        }

        if (chosen is null) return null;
        Skin.Entry first = source.Entries[0];
        skin.Set(first.Slot, first.Picture, chosen);
        return skin;
    }

    /// <summary>Puts the whole mix together anew.</summary>
    void LoadAttachments()
    {
        SkeletonData data = skeletonAnimation.Skeleton.Data;
        currentActiveSkin = new Skin("newSkin");
        foreach (Skin skin in currentActiveSkins) currentActiveSkin.Add(skin);
        foreach (AttachmentData attachment in activeAttachments)
        {
            if (Load(data, attachment) is { } skin) currentActiveSkin.Add(skin);
            else Log.Warning($"The skeleton \"{data.Name}\" has nothing to show for \"{attachment}\".");
        }

        Apply();
    }

    /// <summary>The skin, unless it is worn already or does not exist.</summary>
    Skin? Find(string skin)
    {
        if (currentActiveSkins.Exists(worn => worn.Name == skin)) return null;
        Log.Info($"Loading {skin} skin");
        return skeletonAnimation.Skeleton.Data.FindSkin(skin);
    }

    void Show()
    {
        if (activeAttachments.Count > 0) LoadAttachments();
        else Apply();
    }

    void Apply()
    {
        Skeleton skeleton = skeletonAnimation.Skeleton;
        skeleton.Skin = currentActiveSkin;
        skeleton.ToRest();
        skeleton.State.Apply();
    }
}
