namespace Mollips;

/// <summary>The list of those who made the game; it always opens at its top.</summary>
public sealed class CreditsTabUI : Component
{
    public required ScrollView scrollRect;

    /// <summary>Names the game, and below it the libraries that lie beside the program, as the notices there do.</summary>
    public static CreditsTabUI Build(SceneObject parent, Vector2 size)
    {
        SceneObject view = Controls.Element("credits", parent, size), list = Controls.Element("list", view, size with { Y = 0 });
        list.Add(new StackLayout { IsVertical = true });
        list.Add(new SizeFitter { Width = false });
        AddLine("Mollips", "is made with");
        string notices = Path.Combine(AppContext.BaseDirectory, "notices.txt");
        foreach (string line in File.Exists(notices) ? File.ReadLines(notices).TakeWhile(static line => line != "") : [])
        {
            string[] parts = line.Split(": ");
            AddLine(parts[0], parts[1]);
        }

        return view.Add(new CreditsTabUI { scrollRect = view.Add(new ScrollView { Content = list.RectTransform }) });

        void AddLine(string name, string role)
        {
            SceneObject line = Controls.Element(name, list, new Vector2(size.X, 92));
            Text nameText = Controls.Write(line, new Vector2(0, 0.06f), name, 32, Controls.Ink);
            nameText.Transform.LocalScale = new Vector3(MathF.Min(1, size.X / nameText.PreferredSize.X));
            line.Add(new CreditLine { nameText = nameText, roleText = Controls.Write(line, new Vector2(0, -0.26f), role, 24, Controls.TealDeep) });
        }
    }

    protected override void OnEnabled() => scrollRect.NormalizedPosition = scrollRect.NormalizedPosition with { Y = 1 };
}
