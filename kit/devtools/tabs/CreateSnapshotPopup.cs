using Quillotar.SavedDataManager;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>Asks for the name of a new snapshot.</summary>
public sealed class CreateSnapshotPopup : ConsoleDialog
{
    public required TextField input_field { get; init; }

    public required PushButton confirm_button { get; init; }

    /// <summary>Told the name, without blanks at its ends.</summary>
    public required Action<string> ConfirmedEvent { get; init; }

    public static CreateSnapshotPopup Add(SceneObject front, Action<string> confirmed)
    {
        (SceneObject popup, SceneObject contents) = Popup(front, "snapshot name");
        Label(contents, "Freeze all that is saved now, as");
        TextField field = Field(contents, "Name of the snapshot", maxLength: 60);
        SceneObject answers = Line(contents);
        Label(answers);
        PushButton cancel = Button(answers, "Cancel"), confirm = Button(answers, "Freeze");
        CreateSnapshotPopup prompt = popup.Add(new CreateSnapshotPopup { input_field = field, confirm_button = confirm, ConfirmedEvent = confirmed });
        cancel.Clicked = prompt.Cancel;
        confirm.Clicked = prompt.OnConfirmed;
        field.Changed = prompt.OnInputChanged;
        field.Entered = confirm.Press;
        return prompt;
    }

    public void Open()
    {
        input_field.Value = "";
        OnInputChanged("");
        Owner.SetActive(true);
        input_field.BeginEdit();
    }

    public override void Cancel() => Owner.SetActive(false);

    void OnInputChanged(string text) => confirm_button.IsInteractable = GameSnapshotController.IsName(text.Trim());

    void OnConfirmed()
    {
        Owner.SetActive(false);
        ConfirmedEvent(input_field.Value.Trim());
    }
}
