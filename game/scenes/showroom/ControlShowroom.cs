using Engine;

namespace Mollips.Showroom;

/// <summary>Buttons, counters, bubbles and a panel, all of which answer to taps.</summary>
static class ControlShowroom
{
    static readonly Colour teal = Colour.Parse("#2A8E8C");

    public static void Build()
    {
        Stage.Camera();
        new SceneObject("events").Add<EventSystem>();
        SceneObject canvas = Controls.Canvas("canvas");
        SceneObject sheet = Controls.Element("sheet", canvas, Vector2.Zero);
        sheet.RectTransform.AnchoredPosition = new Vector2(-800, 450);
        Image.Draw(sheet, Resources.Sprite("showroom/cards/ground")).TakesPointer = false;

        Buttons(sheet);
        Counters(sheet);
        Panel(sheet);
    }

    static void Buttons(SceneObject sheet)
    {
        Place(Controls.RoundButton(sheet, "ui/button-home"), 140, 150);
        Button calling = Place(Controls.RoundButton(sheet, "ui/button-home"), 500, 150);
        calling.Owner.Child("glow")!.SetActive(true);
        Controls.Write(sheet, new Vector2(1.4f, -2.5f), "rest", 24, teal);
        Controls.Write(sheet, new Vector2(5, -2.5f), "calling", 24, teal);
        Place(Controls.PillButton(sheet, "Play"), 190, 352);
    }

    static void Counters(SceneObject sheet)
    {
    }

    static void Panel(SceneObject sheet)
    {
        Drawing panel = Resources.Drawing("ui/panel")!;
        SceneObject holder = Controls.Element("panel", sheet, Vector2.Zero);
        holder.RectTransform.AnchoredPosition = new Vector2(690, -70);
        holder.Transform.LocalScale = new Vector3(1.45f);
        foreach (Sprite part in panel.Shown) Image.Draw(holder, part);
        Controls.Write(holder, panel.Mark("label") ?? default, "Who is hungry?", 42, Controls.Milk, Colour.Parse("#D9752E"));
    }

    static T Place<T>(T element, float x, float y) where T : Component
    {
        element.Owner.RectTransform.AnchoredPosition = new Vector2(x, -y);
        return element;
    }
}
