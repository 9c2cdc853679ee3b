namespace Mollips.JumperV3;

/// <summary>Builds what lies on leaves: a picture that hovers over its shadow.</summary>
static class ItemTemplates
{
    const float Height = 0.86f, Hover = 0.12f, ShadowHeight = 0.16f, StarSize = 1.3f, StarStep = 0.3f;

    /// <summary>All items of a kind share theirs, so that many at once sound like few.</summary>
    static readonly SoundItem starPicked = MakePickupSound("coin_pick"), boosterPicked = MakePickupSound("coin_pick"),
        tokenPicked = MakePickupSound("token_pick"), advertPicked = MakePickupSound("token_pick");

    static readonly StateMachine hovering = new StateMachine().State(
        "hovers", new Motion(1, loops: true).Move("picture", (0, 0, 0), (0.5f, 0, Hover), (1, 0, 0)));

    public static Template Star { get; } = Make("star", static (picture, shadow, reach) =>
    {
        int[] places = [-1, 0, 1];
        SpriteRenderer[] stars = [.. places.Select(i => AddPicture(picture, null, JumperOrder.Items, i * StarStep, -0.01f * i))];
        foreach (SpriteRenderer star in stars) star.Transform.LocalScale = new Vector3(StarSize);
        return new CurrencyItem
        {
            picture = picture,
            shadow = shadow,
            circleCollider2D = reach,
            currencies = stars,
            shadows = [.. places.Select(i => AddShadow(shadow, i * StarStep))],
            collectSound = starPicked,
        };
    });

    public static Template Booster { get; } = Make("booster", static (picture, shadow, reach) =>
    {
        AddShadow(shadow, 0);
        return new BoosterItem
        {
            picture = picture,
            shadow = shadow,
            circleCollider2D = reach,
            border = AddPicture(picture, null, JumperOrder.Borders),
            icon = AddPicture(picture, null, JumperOrder.Items),
            collectSound = boosterPicked,
        };
    });

    public static Template Token { get; } = Make("token", static (picture, shadow, reach) =>
    {
        AddShadow(shadow, 0);
        return new BoosterTokenItem
        {
            picture = picture,
            shadow = shadow,
            circleCollider2D = reach,
            icon = AddPicture(picture, "token", JumperOrder.Items),
            collectSound = tokenPicked,
        };
    });

    public static Template Advert { get; } = Make("advert", static (picture, shadow, reach) =>
    {
        AddShadow(shadow, 0);
        AddPicture(picture, "advert.border", JumperOrder.Borders);
        AddPicture(picture, "advert", JumperOrder.Items);
        return new AdItem
        {
            picture = picture,
            shadow = shadow,
            circleCollider2D = reach,
            collectSound = advertPicked,
        };
    });

    static SoundItem MakePickupSound(string name) => Sounds.Effect(name, minDelay: 0.3f);

    static Template Make(string name, Func<SceneObject, SceneObject, CircleCollider2D, PlatformItem> build) => new(name, () =>
    {
        SceneObject item = new(name);
        SceneObject picture = new("picture", item);
        picture.Transform.LocalPosition = new Vector3(0, Height, 0);
        SceneObject shadow = new("shadow", item);
        shadow.Transform.LocalPosition = new Vector3(0, ShadowHeight, 0);
        CircleCollider2D reach = item.Add(new CircleCollider2D { Centre = new Vector2(0, Height), Radius = 0.4f, IsTrigger = true });
        PlatformItem component = build(picture, shadow, reach);
        item.Add(new Animator(hovering));
        item.Add(component);
        return item;
    });

    static SpriteRenderer AddShadow(SceneObject parent, float x) => AddPicture(parent, "shadow", JumperOrder.ItemShadows, x);

    /// <param name="part">None for a picture that changes.</param>
    static SpriteRenderer AddPicture(SceneObject parent, string? part, JumperOrder order, float x = 0, float z = 0)
    {
        SceneObject picture = new(part ?? "icon", parent);
        picture.Transform.LocalPosition = new Vector3(x, 0, z);
        Sprite? sprite = part is null ? null : Resources.Sprite("jumper/items/" + part);
        return picture.Add(new SpriteRenderer { Sprite = sprite, SortingOrder = (int)order });
    }
}
