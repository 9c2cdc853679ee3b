namespace Quillotar.Utils.Debug.Console;

/// <summary>Shows what is chosen; a click opens the list of all that can be.</summary>
public sealed class DropDown : Component
{
    SceneObject? list;
    int value;

    public required PushButton Button { get; init; }

    public required IReadOnlyList<string> Options { get; init; }

    /// <summary>Told the new choice, unless it was set with <see cref="SetSilently"/>.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>Which of the options, from 0.</summary>
    public int Value
    {
        get => value;
        set
        {
            if (this.value == value) return;
            SetSilently(value);
            Changed?.Invoke(value);
        }
    }

    public void SetSilently(int newValue)
    {
        value = newValue;
        Button.Value = Options[value];
    }

    protected override void Wake() => Button.Clicked = Open;

    protected override void OnDisabled() => Close();

    /// <summary>The list hangs below the button, in front of everything; a press beside it closes it.</summary>
    void Open()
    {
        SceneObject front = Owner.GetInParents<Canvas>()!.Owner;
        list = new SceneObject("choices", front, rect: true);
        list.RectTransform.Stretch();
        list.Add(new Image { Colour = Colour.Clear });
        list.Add(new Cover { Pressed = Close });
        SceneObject choices = ConsoleControls.Column(list);
        ConsoleControls.AddPlate(choices, ConsoleControls.Back);
        choices.RectTransform.Pivot = Vector2.UnitY;
        choices.RectTransform.OwnSize = new Vector2(Owner.RectTransform.Size.X, 0);
        Rect place = Owner.RectTransform.Rect;
        choices.Transform.Position = Transform.ToWorld(new Vector3(place.X, place.Y - 4, 0));
        for (int i = 0; i < Options.Count; i++)
        {
            int option = i;
            PushButton choice = ConsoleControls.Button(choices, Options[i], () =>
            {
                Close();
                Value = option;
            });
            choice.IsChosen = i == value;
        }
    }

    void Close()
    {
        if (list != null) list.Destroy();
        list = null;
    }

    sealed class Cover : Component, IPointerPress
    {
        public required Action Pressed { get; init; }

        public void OnPointerDown(PointerEvent pointer) => Pressed();

        public void OnPointerUp(PointerEvent pointer) { }
    }
}
