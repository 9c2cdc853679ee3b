namespace Mollips;

/// <summary>What a machine wears, and single pictures of it that are shown or hidden.</summary>
public sealed class BFMSkinController : SkinController<SkeletonRenderer>
{
    /// <summary>Mistakes of the calling code, in words that nobody overlooks in a long log.</summary>
    const string ShownTwice = "aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa", HiddenTwice = "zzzzzzzzzzzzzzzzzzzzzzzzzzzzzz";

    readonly SkeletonRenderer machine;
    readonly List<AttachmentData> loadedAttachments = [], unloadedAttachments = [];

    public BFMSkinController(SkeletonRenderer machine)
        : base(machine)
    {
        this.machine = machine;
    }

    public void LoadSlotSkin(AttachmentData newAttachment)
    {
        unloadedAttachments.Remove(newAttachment);
        if (loadedAttachments.Contains(newAttachment))
        {
            Log.Error(ShownTwice);
            return;
        }

        loadedAttachments.Add(newAttachment);
        machine.Skeleton.Show(newAttachment.slotName, newAttachment.attachmentName);
    }

    public void UnloadSlotSkin(AttachmentData newAttachment)
    {
        loadedAttachments.Remove(newAttachment);
        if (unloadedAttachments.Contains(newAttachment))
        {
            Log.Error(HiddenTwice);
            return;
        }

        unloadedAttachments.Add(newAttachment);
        machine.Skeleton.Show(newAttachment.slotName, null);
    }
}
