namespace Mollips.Shows;

/// <summary>
/// A trick for one creature, in time with the tune of the theatre: drums roll from beat 12 on, the surprise comes at 16, and at 20 the star
/// has to be on the boards, to bow.
/// </summary>
public abstract class Act : Component
{
    /// <summary>In seconds.</summary>
    public const float Beat = 60 / 128f;

    /// <summary>Of the theatre.</summary>
    const int InFront = 2;

    float begin;

    /// <summary>Of the star, such as "animals/cat".</summary>
    public required string Skin { get; init; }

    public Puppet Star { get; private set; } = null!;

    public Speaker Speaker { get; private set; } = null!;

    /// <summary>So high above the stage that no window shows it.</summary>
    protected float OutOfSight => Owner.GetInParents<Canvas>()!.Owner.RectTransform.Size.Y;

    /// <summary>Small pictures fly on any part of the theatre.</summary>
    public static Effect Burst(SceneObject parent, Template effect, float x, float y)
    {
        SceneObject place = Controls.Element(effect.Name, parent, Vector2.Zero).At(x, y, scale: 100);
        Effect[] parts = [.. effect.Copy(place).GetAllInChildren<Effect>()];
        foreach (Effect part in parts) part.SortingOrder = InFront;
        return parts[0];
    }

    public void Begin()
    {
        begin = Time.Now;
        Run(Play());
    }

    protected abstract IEnumerator<Wait> Play();

    protected override void Wake()
    {
        Speaker = Owner.GetInParents<Speaker>()!;
        Star = Invite(Skin, 0);
    }

    /// <summary>Waits for a beat of the tune.</summary>
    protected Wait Until(float beat) => Wait.Seconds(begin + (beat * Beat) - Time.Now);

    /// <summary>Somebody comes on the stage.</summary>
    /// <param name="skin">With " baby" at its end it is a little one.</param>
    protected Puppet Invite(string skin, float x, float size = 1.5f)
    {
        Puppet puppet = Puppet.Build(Owner, skin, x, size);
        puppet.figure.Skeleton.State.EventReached += (_, told) => Speaker.Answer(told);
        return puppet;
    }

    /// <summary>The skin of a baby, of another kind than the star.</summary>
    protected string LittleOne()
    {
        string skin;
        do skin = Programme.AnySkin();
        while (skin == Skin);
        return skin + " baby";
    }

    /// <summary>A thing from the drawings of the game, held at its point 0,0.</summary>
    protected Transform Bring(string picture, float x, float y, float size = 1)
    {
        SceneObject thing = Controls.Element(picture, Owner, Vector2.Zero).At(x, y, size);
        Image.Draw(thing, Resources.Sprite(picture)).TakesPointer = false;
        return thing.Transform;
    }

    /// <summary>As large as it sits on a head, held by its middle.</summary>
    protected Transform BringHat(string name, float x, float y, float size = 0.42f) => Bring($"hats/{name}/{name}", x, y, size);

    /// <summary>Small pictures fly.</summary>
    protected Effect Burst(Template effect, float x, float y) => Burst(Owner, effect, x, y);

    /// <summary>Flies in an arc into a paw of the star, and then goes along with it. It has to belong to the star's figure.</summary>
    protected void Hand(Transform thing, bool toRight, float high, float beats)
    {
        const float Evening = 24;
        Vector3 from = thing.LocalPosition;
        Tween.Cancel(thing.Owner);
        Tween.Value(thing, 0, Evening, Evening * Beat, beat =>
        {
            float share = MathF.Min(1, beat / beats);
            thing.LocalPosition = Vector3.Lerp(from, toRight ? Star.RightPaw : Star.LeftPaw, share) + Arc(high, share);
        });
    }

    /// <summary>Flies in an arc.</summary>
    protected static TweenHandle Throw(Transform thing, float x, float y, float high, float beats)
    {
        Vector3 from = thing.LocalPosition, to = new(x, y, 0);
        return Tween.Value(thing, 0, 1, beats * Beat, share => thing.LocalPosition = Vector3.Lerp(from, to, share) + Arc(high, share));
    }

    static Vector3 Arc(float high, float share) => new(0, 4 * high * share * (1 - share), 0);
}
