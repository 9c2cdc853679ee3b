using Engine;

namespace Mollips;

/// <summary>Builds the controls of our windows from their drawings in assets/art/ui.</summary>
public static class Controls
{
    public static readonly Colour Milk = Colour.Parse("#FFFDF8"), Ink = Colour.Parse("#4A2A55");

    /// <summary>A canvas that fingers reach, in front of the main camera and above the house.</summary>
    public static SceneObject Canvas(string name)
    {
        SceneObject holder = new(name, rect: true) { Layer = Layers.UI };
        Canvas canvas = holder.Add(new Canvas { SortingLayer = SortingLayers.ForeGround });
        holder.Add<RayCaster>();
        holder.Add(new UIScaler { scaler = canvas });
        return holder;
    }

    /// <summary>A round button with a picture on it; <paramref name="drawing"/> such as "ui/button-home".</summary>
    public static Button RoundButton(SceneObject parent, string drawing, Action? clicked = null)
    {
        Drawing? parts = Resources.Drawing(drawing);
        SceneObject button = Element(drawing[(drawing.LastIndexOf('/') + 1)..], parent, new Vector2(96));
        if (parts?.Sprite("glow") is { } glow) Image.Draw(button, glow).Owner.SetActive(false);
        Image.Draw(button, parts?.Sprite("base"));
        SceneObject face = Element("face", button, new Vector2(96));
        Image.Draw(face, parts?.Sprite("face"));
        Image.Draw(face, parts?.Sprite("icon"));
        return Press(button, face, clicked);
    }

    /// <summary>A long button with a word on it.</summary>
    public static Button PillButton(SceneObject parent, string label, Action? clicked = null)
    {
        Drawing? parts = Resources.Drawing("ui/button-pill");
        SceneObject button = Element(label, parent, new Vector2(216, 96));
        Image.Draw(button, parts?.Sprite("base"));
        SceneObject face = Element("face", button, new Vector2(216, 74));
        Image.Draw(face, parts?.Sprite("face"));
        Write(face, parts?.Mark("label") ?? default, label, 42, Milk, Colour.Parse("#2A8E8C"));
        return Press(button, face, clicked);
    }

    /// <summary>A word in the middle over a point of its base line, which is given in units as the marks of drawings are.</summary>
    public static Text Write(SceneObject parent, Vector2 baseLine, string value, float size, Colour colour, Colour? shadow = null)
    {
        SceneObject holder = Element(value, parent, Vector2.Zero);
        Text text = holder.Add(new Text { Value = value, Size = size, Colour = colour, Shadow = shadow, TakesPointer = false });
        holder.Transform.LocalPosition = new Vector3((baseLine * 100) + new Vector2(0, text.MiddleHeight), 0);
        return text;
    }

    public static SceneObject Element(string name, SceneObject parent, Vector2 size)
    {
        SceneObject element = new(name, parent, rect: true);
        element.RectTransform.Size = size;
        return element;
    }

    static Button Press(SceneObject button, SceneObject face, Action? clicked)
    {
        button.Add(new UIButtonScaler { ScaleMin = 0.96f });
        return button.Add(new Button { Face = face.RectTransform, Clicked = clicked });
    }
}
