namespace Mollips;

/// <summary>One picture to put on a skeleton.</summary>
/// <param name="skin">Holds the variants of one slot.</param>
/// <param name="slotName">Says for people which slot it is; without one the whole skin is put on.</param>
/// <param name="attachmentName">The variant to show.</param>
public readonly record struct AttachmentData(string skin, string slotName, string attachmentName)
{
    public override string ToString() => skin + "_" + attachmentName;
}
