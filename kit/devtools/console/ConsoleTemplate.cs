using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>Builds the console in front of everything else.</summary>
public static class ConsoleTemplate
{
    /// <summary>Height of the strip that shows in any case.</summary>
    const float Head = 76;

    const float Side = 12;

    /// <param name="tabs">In the order of their buttons.</param>
    public static void Build(SceneObject root, IReadOnlyList<(string Name, Template Template)> tabs)
    {
        SceneObject holder = new("console", root);
        SceneObject front = new("canvas", holder, active: false, rect: true);
        Canvas canvas = front.Add(new Canvas { Plane = CanvasPlane.Overlay, SortingOrder = 1000, ReferenceSize = new Vector2(924, 900) });
        front.Add<RayCaster>();

        SceneObject container = new("container", front, active: false, rect: true);
        container.RectTransform.Stretch();
        container.Add(new Image { Colour = Colour.Clear });

        DebugErrorText error = DebugErrorText.Add(container);
        SceneObject window = new("window", container, active: false, rect: true);
        window.RectTransform.Stretch();
        window.Add(new Image { Sprite = Sprite.Plain, Colour = Back });
        SceneObject area = new("tabs", window, rect: true);
        area.RectTransform.Stretch(left: Side, right: Side, top: Head + Gap);
        SceneObject menu = new("menu", area, rect: true);
        menu.Add(new GridLayout { Spacing = 4, Alignment = Vector2.UnitY });
        PutAbove(menu, 88);

        SceneObject head = new("head", container, rect: true);
        head.Add(new Image { Sprite = Sprite.Plain, Colour = Plate });
        PutAbove(head, Head);
        head.Add(new StackLayout { FillsWidth = true, Spacing = Gap, Padding = new Vector2(Side, 0), Alignment = new Vector2(0, 0.5f) });
        Text information = Label(head, colour: PaleInk);
        information.Size = 18;
        PushButton show = Button(head, "Tabs"), clear = Button(head, "Clear alarm");

        TextField field = Field(front, "Type a command, or help");
        field.GoesOn = true;
        field.Owner.SetActive(false);
        RectTransform place = field.Owner.RectTransform;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.Zero, Vector2.UnitX, new Vector2(0.5f, 0));
        (place.OwnSize, place.AnchoredPosition) = (new Vector2(-2 * Side, LineHeight), new Vector2(0, 4));

        Console console = window.Add(new Console
        {
            navigationMenu = menu,
            tabArea = area,
            warningImage = clear.Lamp,
            popup = AddQuestion(front),
        });
        show.Clicked = console.ShowHideButtons;
        clear.Clicked = () =>
        {
            console.ClearIndicator();
            DebugErrorText.Close();
        };
        holder.Add<ActionButton>();
        holder.Add(new DebugConsole
        {
            canvas = canvas,
            consoleContainer = container,
            console = console,
            input_field = field,
            txtGameInfo = information,
            error_text = error,
            tabs = tabs,
        });
    }

    internal static ConsoleButton AddTabButton(SceneObject menu, string name)
    {
        SceneObject button = Element("Button-" + name, menu, Vector2.Zero);
        Image plate = AddPlate(button, Raised);
        SceneObject label = new("label", button, rect: true);
        label.RectTransform.Stretch(left: 2, right: 2);
        Text text = label.Add(new Text { Value = name, Size = 15, Colour = Ink, Wraps = true, TakesPointer = false });
        Image mark = Picture(button, "dot", Colour.White, new Vector2(14));
        mark.TakesPointer = false;
        mark.RectTransform.Anchor = mark.RectTransform.Pivot = Vector2.One;
        mark.RectTransform.AnchoredPosition = new Vector2(-3, -3);
        mark.Owner.SetActive(false);
        return button.Add(new ConsoleButton { Button = button.Add(new PushButton { Plate = plate, Label = text, Lamp = mark }) });
    }

    static ConfirmationDialogPopup AddQuestion(SceneObject front)
    {
        (SceneObject popup, SceneObject contents) = Popup(front, "question");
        Text question = Label(contents);
        SceneObject answers = Line(contents);
        Label(answers);
        PushButton cancel = Button(answers, ""), confirm = Button(answers, "");
        ConfirmationDialogPopup dialog = popup.Add(new ConfirmationDialogPopup
        {
            label = question,
            cancel_label = cancel.Label,
            confirm_label = confirm.Label,
        });
        (cancel.Clicked, confirm.Clicked) = (dialog.Cancel, dialog.Confirm);
        return dialog;
    }

    /// <summary>As wide as its parent, at the upper edge.</summary>
    static void PutAbove(SceneObject element, float height)
    {
        RectTransform place = element.RectTransform;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.UnitY);
        (place.OwnSize, place.AnchoredPosition) = (new Vector2(0, height), Vector2.Zero);
    }
}
