using Quillotar.Logging;
using Quillotar.SavedDataManager.Data;
using static Quillotar.SavedDataManager.GameSnapshotController;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>Asks for name and password at the snapshot service. Neither is kept.</summary>
public sealed class LoginForm : Component
{
    public required TextField username_input { get; init; }

    public required TextField password_input { get; init; }

    public required Text info_message { get; init; }

    public event Action? LoggedInEvent;

    public static LoginForm Add(SceneObject parent)
    {
        SceneObject column = Column(parent, "login"), fields = Grid(column);
        LoginForm form = column.Add(new LoginForm
        {
            username_input = Field(fields, "User name"),
            password_input = Field(fields, "Password"),
            info_message = Label(column),
        });
        form.username_input.Next = form.password_input;
        form.password_input.IsSecret = true;
        form.password_input.Entered = Button(fields, "Log in", form.OnSubmitForm).Press;
        column.SetActive(false);
        return form;
    }

    /// <param name="message">Why somebody has to log in.</param>
    public void Show(Message message)
    {
        Owner.SetActive(true);
        SetInfoText(message);
    }

    protected override void OnEnabled() => Clear();

    protected override void OnDisabled() => Clear();

    void Clear()
    {
        ResetInputFields();
        SetInfoText(new Message("", Message.Type.Info));
    }

    void ResetInputFields() => password_input.Value = username_input.Value = "";

    void SetInfoText(Message message) => (info_message.Value, info_message.Colour) = (message.text, message.GetTextColor());

    void OnSubmitForm() => Run(Submit());

    IEnumerator<Wait> Submit()
    {
        SetInfoText(new Message("Authenticating...", Message.Type.Info));
        if (string.IsNullOrWhiteSpace(username_input.Value) || string.IsNullOrWhiteSpace(password_input.Value))
        {
            SetInfoText(new Message("Username/password cannot be empty.", Message.Type.Error));
            yield break;
        }

        Task<LoginResponse?> login = Authenticate(username_input.Value, password_input.Value);
        yield return login;
        string? status = login.Result?.status;
        if (status == ResponseCodes.STATUS_SUCCESS)
        {
            SetInfoText(new Message("Authenticated successfully.", Message.Type.Success));
            LoggedInEvent?.Invoke();
            yield return Wait.Seconds(0.5f);
            Owner.SetActive(false);
            yield break;
        }

        if (status == ResponseCodes.STATUS_FAILED) ResetInputFields();
        else if (login.Result is not null) VexaLogger.LogWarning("Unhandled login response with status: " + status);
        SetInfoText(new Message(
            login.Result is null ? "Failed communicating with server."
            : status == ResponseCodes.STATUS_FAILED ? "Authentication failed."
            : "Unhandled response from server.",
            Message.Type.Error));
    }
}
