namespace Quillotar.Utils.Debug.Console;

/// <summary>Asks yes or no before something that cannot be taken back.</summary>
public sealed class ConfirmationDialogPopup : ConsoleDialog
{
    Action? on_cancel, on_confirm;

    public required Text label { get; init; }

    public required Text cancel_label { get; init; }

    public required Text confirm_label { get; init; }

    public void Present(string question, string cancel, string confirm, Action? onCancel, Action? onConfirm)
    {
        label.Value = question;
        cancel_label.Value = cancel;
        confirm_label.Value = confirm;
        (on_cancel, on_confirm) = (onCancel, onConfirm);
        Owner.SetActive(true);
    }

    public override void Cancel() => Answer(on_cancel);

    public void Confirm() => Answer(on_confirm);

    /// <summary>Hidden first, since the answer may ask the next question.</summary>
    void Answer(Action? answer)
    {
        on_cancel = on_confirm = null;
        Owner.SetActive(false);
        answer?.Invoke();
    }
}
