namespace Mollips.Drawing;

/// <summary>Holds the picture; a book or a canvas lies on it unless the picture gets a frame.</summary>
public sealed class Easel : Component
{
    /// <summary>By what it holds; with the height of the picture's middle over the ledge.</summary>
    static readonly Dictionary<TemplateType, (string[] Parts, float Height)> looks = new()
    {
        [TemplateType.Picture] = (["shadow"], 4.34f),
        [TemplateType.Book] = (["book", "fold"], 4.12f),
        [TemplateType.Canvas] = (["canvas"], 4.1f),
    };

    /// <summary>From back to front; the picture lies at 0.</summary>
    static readonly (string Name, float Depth)[] parts =
        [("legs", 12), ("shadow", 11), ("book", 10), ("canvas", 10), ("fold", -8), ("ledge", -10)];

    public static Easel Build()
    {
        SceneObject easel = new("easel", active: false);
        foreach ((string name, float depth) in parts)
        {
            SceneObject part = new(name, easel);
            part.Transform.LocalPosition = new Vector3(0, 0, depth);
            part.Add(new SpriteRenderer { Sprite = Resources.Sprite("colouring/easel/" + name) });
        }

        return easel.Add<Easel>();
    }

    public void Hold(TemplateType type)
    {
        (string[] shown, float height) = looks[type];
        foreach ((string name, float depth) in parts)
        {
            // Book, canvas and fold are drawn round the middle of the picture.
            bool isOwn = name is "legs" or "ledge", isOnFoot = isOwn || name == "shadow";
            SceneObject part = Owner.Child(name)!;
            part.SetActive(isOwn || shown.Contains(name));
            part.Transform.LocalPosition = new Vector3(0, isOnFoot ? -height : 0, depth);
        }

        Owner.SetActive(true);
    }
}
