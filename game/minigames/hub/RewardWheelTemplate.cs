namespace Mollips;

/// <summary>Builds the reward wheel of the games that have boosters.</summary>
public static class RewardWheelTemplate
{
    static readonly Template sector = new("sector", BuildSector);

    /// <param name="makeWindow">Puts the game's own window round the wheel.</param>
    public static T Build<T>(SceneObject screen, Func<SpinningWheel, T> makeWindow) where T : UserInterfaceBase
    {
        SceneObject holder = Controls.Element("reward wheel", screen, Vector2.Zero).At(0, 46);

        // The window itself opens to a size of 1.
        SceneObject body = Controls.Element("wheel", holder, Vector2.Zero).At(0, 0, scale: 1.1f);
        Artwork? parts = Resources.Drawing("ui/wheel");
        Image.Draw(body, parts?.Sprite("glow"));
        Image.Draw(body, parts?.Sprite("back"));
        SceneObject sectors = Controls.Element("sectors", body, Vector2.Zero);
        Image.Draw(body, parts?.Sprite("front"));
        SceneObject arrow = Controls.Element("arrow", body, Vector2.Zero);
        Image.Draw(arrow, parts?.Sprite("arrow"));
        Image.Draw(body, parts?.Sprite("hub"));
        return holder.Add(makeWindow(body.Add(new SpinningWheel
        {
            arrow = arrow.RectTransform,
            wheelPartTemplate = sector,
            sectors = sectors,
            chosenParticle = Controls.AddEffect(body, Effects.Celebration, 15),
            spinningSound = Sounds.Effect("wheel_spin"),
        })));
    }

    static SceneObject BuildSector()
    {
        SceneObject part = new("sector", rect: true);
        Artwork? parts = Resources.Drawing("ui/wheel");
        Image disc = Image.Draw(part, parts?.Sprite("sector"));
        disc.FillsRound = true;
        Image.Draw(part, parts?.Sprite("spoke"));
        SceneObject end = Controls.Element("end", part, Vector2.Zero);
        Image.Draw(end, parts?.Sprite("spoke"));
        Image icon = Controls.Element("icon", part, Vector2.Zero).Add<Image>();
        part.Add(new SpinningWheelPart
        {
            indicatorTransform = icon.RectTransform,
            indicatorImage = icon,
            wheelImage = disc,
            endSpoke = end.Transform,
        });
        return part;
    }
}
