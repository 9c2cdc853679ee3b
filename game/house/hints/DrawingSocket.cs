namespace Mollips;

/// <summary>A place on the sign of a story that asks for a drawing. While the player has none, a tap leads to the colouring book.</summary>
public sealed class DrawingSocket : Tappable
{
    public required StorytimeHint sign;
    public required SpriteRenderer picture;
    public required SoundItem? clickSound;

    bool isMissing;

    /// <summary>Wins over the sign, which lies below it.</summary>
    public override int GetPriority() => sign.GetPriority() - 1;

    public void Refresh(StoryTimeScriptableObject? story)
    {
        Owner.SetActive(StoryGifts.CountDrawings(story) > 0);
        isMissing = story is not null && !StoryGifts.CanGive(story);
        picture.Sprite = Resources.Sprite(isMissing ? "ui/story-sign/drawing.missing" : "ui/story-sign/drawing");
    }

    /// <summary>Home again, the player is at this story.</summary>
    protected override void OnTap(Vector3 finger)
    {
        if (isMissing && MinigamePanelUI.IsOpen(Minigame.Drawing))
        {
            SoundManager.Play(clickSound);
            string errand = $"{sign.StKey};{(int)TemplateType.Picture}";
            MinigameManager.Instance?.LoadMinigame(Minigame.Drawing, errand, didMinigameRestart: false);
        }
        else
        {
            sign.OnHintPress();
        }
    }
}
