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
        SceneObject button = Element(drawing[(drawing.LastIndexOf('/') + 1)..], parent, new Vector2(96));
        return Assemble(button, Resources.Drawing(drawing), clicked);
    }

    /// <summary>A long button with a word on it.</summary>
    public static Button PillButton(SceneObject parent, string label, Action? clicked = null)
    {
        Drawing? parts = Resources.Drawing("ui/button-pill");
        Button button = Assemble(Element(label, parent, new Vector2(216, 96)), parts, clicked);
        Vector2 baseLine = parts?.Mark("label") ?? default;
        Write(button.Face!.Owner, baseLine, label, 42, Milk, Colour.Parse("#2A8E8C"));
        Write(button.Pale!, baseLine, label, 42, Colour.Parse("#E9B892"));
        return button;
    }

    /// <summary>Lets a button ask to be pressed: it glows and breathes.</summary>
    public static void Call(Button button, bool calls = true)
    {
        UIButtonScaler scaler = button.Get<UIButtonScaler>()!;
        scaler.idleAnimationTime = 1;
        scaler.idleScaleMin = scaler.ScaleMax * 1.1f;
        if (scaler.idleAnimationEnabled = calls) scaler.StartIdleAnimation();
        else scaler.DisableIdleAnimation();
        if (button.Owner.Child("glow") is not { } glow) return;
        Tween.Cancel(glow);
        glow.SetActive(calls);
        if (calls) Tween.Alpha(glow.Get<Image>()!, 0.4f, 1).Ease(Ease.SineInOut).BackAndForth();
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

    static Button Assemble(SceneObject button, Drawing? parts, Action? clicked)
    {
        if (parts?.Sprite("glow") is { } glow) Image.Draw(button, glow).Owner.SetActive(false);
        Image.Draw(button, parts?.Sprite("base"));
        SceneObject face = Element("face", button, button.RectTransform.Size);
        SceneObject pale = Element("pale", button, button.RectTransform.Size);
        pale.SetActive(false);
        Image.Draw(pale, parts?.Sprite("base.pale"));
        foreach (string part in (string[])["face", "icon"])
        {
            if (parts?.Sprite(part) is { } picture) Image.Draw(face, picture);
            if (parts?.Sprite(part + ".pale") is { } paleOne) Image.Draw(pale, paleOne);
        }

        button.Add(new UIButtonScaler { ScaleMin = 0.96f });
        return button.Add(new Button { Face = face.RectTransform, Pale = pale, Clicked = clicked });
    }
}
