namespace Mollips.StickerBook;

/// <summary>Stands out of the book beside its page, with a picture of what is on it.</summary>
public sealed class PageTab : Component
{
    const float FirstHeight = 190, Step = 106;

    /// <summary>By <see cref="UnlockRequirement"/>.</summary>
    public required SceneObject[] pictures;

    public void Show(int page, UnlockRequirement content)
    {
        Owner.At(0, FirstHeight - (page * Step));
        for (int i = 0; i < pictures.Length; i++) pictures[i].SetActive(i == (int)content);
    }
}
