namespace Mollips.Showroom;

/// <summary>
/// One creature, large, with all that it can do: the arrows step through its movements, the others through faces and skins.
/// </summary>
sealed class AnimationShowroom : Component
{
    readonly SkeletonData data = Resources.Skeleton("creature")!;
    readonly List<string> movements = [], faces = ["emotions/faceEmpty01"], skins = [];
    SkeletonRenderer? figure;
    Text? movementName, faceName;
    int movement, face, skin;

    public static void Build()
    {
        Stage.Camera(y: 1.45f, size: 2.1f);
        SceneObject floor = new("floor");
        floor.Add(new AnimationShowroom());
    }

    protected override void Start()
    {
        foreach (SkeletonAnimation animation in data.Animations.OrderBy(animation => animation.Name))
        {
            if (animation.Turn >= 0) movements.Add(animation.Name);
            else if (animation.Name.StartsWith("emotions/") && animation.Name != faces[0]) faces.Add(animation.Name);
        }

        skins.AddRange(data.Skins.Where(s => s.Name.StartsWith("animals/") || s.Name.StartsWith("birds/")).Select(s => s.Name));
        SceneObject creature = new("creature", Owner);
        creature.Transform.LocalScale = new Vector3(CreatureParts.AdultSize);
        figure = creature.Add(new SkeletonRenderer(data, skins[0]));
        SceneObject shadow = new("shadow", Owner);
        shadow.Transform.LocalPosition = new Vector3(0, 0, 0.01f);
        shadow.Add(new SpriteRenderer { Sprite = Resources.Sprite("creatures/shadow/shadow") });

        new SceneObject("events").Add<EventSystem>();
        SceneObject canvas = Controls.Canvas();
        movementName = Controls.Write(canvas, new Vector2(0, 3.6f), "movement", 42, Controls.Ink);
        faceName = Controls.Write(canvas, new Vector2(0, 3), "face", 32, Controls.Ink);
        AddButton(canvas, "Back", -620, 0, () => movement--);
        AddButton(canvas, "Next", 620, 0, () => movement++);
        AddButton(canvas, "Side", -620, -120, LookFromOtherSide);
        AddButton(canvas, "Face", 620, -120, () => face++);
        AddButton(canvas, "Skin", 620, -240, () => skin++);
        AddButton(canvas, "Again", -620, -240, () => { });
        Play();
    }

    void AddButton(SceneObject canvas, string label, float x, float y, Action step)
    {
        Button button = Controls.PillButton(canvas, label, () =>
        {
            step();
            Play();
        });
        button.Owner.RectTransform.AnchoredPosition = new Vector2(x, y);
    }

    void LookFromOtherSide()
    {
        string name = movements[movement];
        string other = name.Contains("Left") ? name.Replace("Left", "Right") : name.Replace("Right", "Left");
        movement = Math.Max(movements.IndexOf(other), movement * (movements.Contains(other) ? 0 : 1));
    }

    void Play()
    {
        movement = (movement + movements.Count) % movements.Count;
        string name = movements[movement], faceShown = faces[face % faces.Count], worn = skins[skin % skins.Count];
        if (figure!.Skeleton.Skin?.Name != worn) figure.Skeleton.Skin = data.FindSkin(worn);
        figure.Skeleton.State.Set(0, name, data.FindAnimation(name)!.Loops);
        figure.Skeleton.State.Set(2, faceShown, loop: true);
        movementName!.Set(name);
        faceName!.Set($"{faceShown}, {worn}");
    }
}
