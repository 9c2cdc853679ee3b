namespace Mollips;

/// <summary>Builds the window in which minigames are chosen, and its little stages for whoever else offers games.</summary>
public static class MinigameWindowTemplate
{
    static readonly Vector2 PanelSize = new(306, 228);

    /// <summary>By <see cref="Minigame"/>: who plays there, how, and how large.</summary>
    static readonly (string Drawing, string Skin, string Movement, float Size)[] stages =
    [
        ("race", "animals/cat", "movement/bodyRightRun01", 0.46f),
        ("drawing", "birds/owl baby", "storytime/bodyLeftPaint01", 0.5f),
        ("hats", "animals/dragon", "", 0.6f),
        ("golf", "animals/bunny baby", "reactions/bodyFrontWin02", 0.46f),
        ("jumper", "birds/owl", "jump/bodyFrontJump01", 0.5f),
        ("constructor", "animals/cat baby", "reactions/bodyFrontWin05", 0.44f),
    ];

    public static MinigamePopUpUI Build(SceneObject parent)
    {
        const int Columns = 3;
        const float StepX = 352, StepY = 262, FirstRow = 98;
        SceneObject window = Controls.SignPanel(parent, "ui/button-minigames", new Vector2(1150, 632)).At(0, -50);
        List<MinigamePanelUI> panels = [.. Enum.GetValues<Minigame>().Select(minigame => BuildPanel(window, minigame))];
        for (int i = 0; i < panels.Count; i++)
        {
            panels[i].At(((i % Columns) - 1) * StepX, FirstRow - (i / Columns * StepY));
            panels[i].Owner.Add(new UIButtonScaler { ScaleMin = 0.95f, idleAnimationTime = 1, idleScaleMin = 1.1f });
        }

        MinigamePopUpUI choice = window.Add(new MinigamePopUpUI { minigamePanels = panels, uiClickSound = Sounds.Effect("ui_button_big") });
        Controls.CloseButton(window, choice.Close);
        return choice;
    }

    public static MinigamePanelUI BuildPanel(SceneObject parent, Minigame minigame)
    {
        (string drawing, string skin, string movement, float size) = stages[(int)minigame];
        SceneObject panel = Controls.Element(drawing, parent, PanelSize);
        Image.Draw(panel, Resources.Sprite("ui/minigames/frame/frame"));
        Artwork? parts = Resources.Drawing("ui/minigames/" + drawing);
        Image scene = Image.Draw(panel, parts?.Sprite("scene"));
        SceneObject life = Controls.Element("life", panel, Vector2.Zero), locked = Controls.Element("locked", panel, Vector2.Zero);
        Vector2 feet = (parts?.Mark("figure") ?? default) * 100;
        SceneObject figure = Controls.Element("figure", life, Vector2.Zero).At(feet.X, feet.Y, size);
        SkeletonGraphic picture = figure.Add(new SkeletonGraphic("creature", skin) { TakesPointer = false });
        Skeleton player = picture.Skeleton;
        if (minigame == Minigame.Drawing)
        {
            new SkinController<SkeletonGraphic>(picture).ActivateSlotSkin(new("object", "storytime objects", "paintbrush"));
        }

        if (movement != "") player.State.Set((int)AnimationTrack.TrackBody, movement, loop: true);
        else player.State.Set((int)AnimationTrack.TrackFace, "emotions/facePositive02", loop: true);
        if (parts?.Sprite("front") is { } front) Image.Draw(life, front).TakesPointer = false;
        Image closed = Image.Draw(locked, Resources.Sprite("ui/story-sign/lock")).At(0, 0, scale: 1.15f);
        closed.TakesPointer = false;
        panel.Add(new Rattle { IsClosed = () => locked.IsActive, Lock = closed.Transform, Sound = Sounds.Effect("ui_refuse") });
        return panel.Add(new MinigamePanelUI
        {
            minigame = minigame,
            minigameButton = panel.Add(new Button()),
            image = scene,
            life = life,
            locked = locked,
        });
    }
}
