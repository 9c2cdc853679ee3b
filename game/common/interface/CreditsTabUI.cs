namespace Mollips;

/// <summary>What parents may want to know, and below it who made what the game is made with. It always opens at its top.</summary>
public sealed class CreditsTabUI : Component
{
    const float Small = 0.75f;

    public required ScrollView scrollRect;

    /// <summary>The libraries are those that lie beside the program, as the notices there name them.</summary>
    public static CreditsTabUI Build(SceneObject parent, Vector2 size)
    {
        SceneObject view = Controls.Element("credits", parent, size), list = Controls.Element("list", view, size with { Y = 0 });
        list.Add(new StackLayout { IsVertical = true });
        list.Add(new SizeFitter { Width = false });
        AddLine("Mollips", "a game for young children");
        AddLine("It saves by itself", "so your child can stop at any time");
        AddLine("F11 fills the whole screen", "and Escape gives it back");
        AddLine("Made with", "the work of many others", Small);
        string notices = Path.Combine(AppContext.BaseDirectory, "notices.txt");
        foreach (string line in File.Exists(notices) ? File.ReadLines(notices).TakeWhile(static line => line != "") : [])
        {
            string[] parts = line.Split(": ");
            AddLine(parts[0], parts[1], Small);
        }

        return view.Add(new CreditsTabUI { scrollRect = view.Add(new ScrollView { Content = list.RectTransform }) });

        void AddLine(string name, string role, float scale = 1)
        {
            SceneObject line = Controls.Element(name, list, new Vector2(size.X, 92 * scale));
            Text nameText = Controls.Write(line, new Vector2(0, 0.06f * scale), name, 32 * scale, Controls.Ink);
            nameText.MostWidth = size.X;
            Text roleText = Controls.Write(line, new Vector2(0, -0.26f * scale), role, 24 * scale, Controls.TealDeep);
            line.Add(new CreditLine { nameText = nameText, roleText = roleText });
        }
    }

    protected override void OnEnabled() => scrollRect.NormalizedPosition = scrollRect.NormalizedPosition with { Y = 1 };
}
