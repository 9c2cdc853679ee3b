using Quillotar.SavedDataManager;
using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>The snapshots of one kind: freezes what is saved, brings it back, deletes it. Whatever destroys something asks first.</summary>
public sealed class ContentSavedData : Component
{
    readonly List<SavedDataSnapshotEntry> entries = [];

    public enum SortByParameter
    {
        Name,
        Date,
    }

    public enum SortByOrder
    {
        ASC,
        DSC,
    }

    public static Template Local { get; } = Tab("Saved Data", static tab => Add(tab, SnapshotStorageType.Local));

    public static Template Online { get; } = Tab("Saved Data Online", static tab => Add(tab, SnapshotStorageType.Online));

    public required SnapshotStorageType storage_type { get; init; }

    /// <summary>Holds the rows.</summary>
    public required SceneObject snapshots_group { get; init; }

    public required Text info_text { get; init; }

    public required DropDown sort_parameter_dropdown { get; init; }

    public required DropDown sort_order_dropdown { get; init; }

    /// <summary>Only for what lies on a server.</summary>
    public required LoginForm? login_screen { get; init; }

    /// <summary>Asks for the name of a new snapshot, in front of the whole console.</summary>
    CreateSnapshotPopup create_snapshot_popup => field ??= CreateSnapshotPopup.Add(Owner.GetInParents<Canvas>()!.Owner, OnSaveSnapshot);

    protected override void Wake()
    {
        login_screen?.LoggedInEvent += CreateSnapshotEntries;
        sort_parameter_dropdown.Changed = sort_order_dropdown.Changed = _ => Sort();
    }

    protected override void OnEnabled()
    {
        GameSnapshotController.MessageEvent += OnReceivedMessage;
        GameSnapshotController.OnSnapshotDeletedEvent += OnSnapshotDeleted;
        GameSnapshotController.FailedCommunicatingWithServerEvent += OnFailedCommunicatingWithServer;
        GameSnapshotController.NotAuthenticatedActionEvent += OnNotAuthenticated;
        bool isOpen = login_screen is null || GameSnapshotController.HasSessionToken;
        login_screen?.Owner.SetActive(!isOpen);
        if (isOpen) CreateSnapshotEntries();
    }

    protected override void OnDisabled()
    {
        GameSnapshotController.MessageEvent -= OnReceivedMessage;
        GameSnapshotController.OnSnapshotDeletedEvent -= OnSnapshotDeleted;
        GameSnapshotController.FailedCommunicatingWithServerEvent -= OnFailedCommunicatingWithServer;
        GameSnapshotController.NotAuthenticatedActionEvent -= OnNotAuthenticated;
        DestroySnapshotEntries();
    }

    static void Add(SceneObject tab, SnapshotStorageType kind)
    {
        LoginForm? login = kind == SnapshotStorageType.Online ? LoginForm.Add(tab) : null;
        SceneObject buttons = Grid(tab);
        PushButton save = Button(buttons, "New snapshot"), refresh = Button(buttons, "Refresh");
        PushButton? reset = kind == SnapshotStorageType.Local ? Button(buttons, "Reset game") : null;
        SceneObject line = Line(tab);
        Text information = Label(line);
        Label(line, "Sort by", PaleInk);
        DropDown parameter = DropDown(line, Enum.GetNames<SortByParameter>()), direction = DropDown(line, Enum.GetNames<SortByOrder>());
        parameter.SetSilently((int)SortByParameter.Date);
        direction.SetSilently((int)SortByOrder.DSC);
        ContentSavedData content = tab.Add(new ContentSavedData
        {
            storage_type = kind,
            snapshots_group = List(tab),
            info_text = information,
            sort_parameter_dropdown = parameter,
            sort_order_dropdown = direction,
            login_screen = login,
        });
        save.Clicked = () => content.create_snapshot_popup.Open();
        refresh.Clicked = content.OnRefreshEntriesClicked;
        reset?.Clicked = content.OnResetClicked;
    }

    static void Ask(string question, string answer, Action confirmed) =>
        DebugConsole.instance!.console.popup.Present(question, "Cancel", answer, null, confirmed);

    void CreateSnapshotEntries() => Run(Refresh());

    IEnumerator<Wait> Refresh()
    {
        Task<List<GameSnapshot>> snapshots = GameSnapshotController.GetSnapshots(storage_type);
        yield return snapshots;
        DestroySnapshotEntries();
        foreach (GameSnapshot snapshot in snapshots.Result)
        {
            SavedDataSnapshotEntry entry = SavedDataSnapshotEntry.Add(snapshots_group, snapshot);
            entry.LoadButton.Clicked = () => Ask(
                $"Load '{snapshot.name}' snapshot? The game starts again with it, and what is saved now is gone.",
                "Load",
                () => GameSnapshotController.Load(snapshot));
            entry.DeleteButton.Clicked = () => Ask(
                $"Delete '{snapshot.name}' snapshot?", "Delete", () => GameSnapshotController.RemoveSnapshot(snapshot));
            entries.Add(entry);
        }

        Sort();
    }

    void DestroySnapshotEntries()
    {
        foreach (SavedDataSnapshotEntry entry in entries) entry.Owner.Destroy();
        entries.Clear();
    }

    void Sort()
    {
        bool isByName = sort_parameter_dropdown.Value == (int)SortByParameter.Name;
        int direction = sort_order_dropdown.Value == (int)SortByOrder.ASC ? 1 : -1;
        entries.Sort((one, other) => direction * (isByName
            ? string.Compare(one.snapshot.name, other.snapshot.name, StringComparison.CurrentCultureIgnoreCase)
            : Nullable.Compare(one.snapshot.creation_date, other.snapshot.creation_date)));
        foreach (SavedDataSnapshotEntry entry in entries) entry.Transform.SetAsLast();
    }

    void OnSaveSnapshot(string name)
    {
        bool isTaken = storage_type == SnapshotStorageType.Local
            ? GameSnapshotController.GetLocalSnapshot(name) is not null
            : entries.Exists(entry => entry.snapshot.name == name);
        if (isTaken) Ask($"Replace '{name}' snapshot?", "Replace", () => Run(Save()));
        else Run(Save());

        IEnumerator<Wait> Save()
        {
            ResetInfoText();
            yield return GameSnapshotController.CreateSnapshot(name, storage_type);
            CreateSnapshotEntries();
        }
    }

    void OnResetClicked() => Ask("Reset the game? It starts again as on the first day, and what is saved now is gone.", "Reset", () =>
    {
        ResetInfoText();
        GameSnapshotController.ResetSavedData();
    });

    void OnRefreshEntriesClicked()
    {
        ResetInfoText();
        CreateSnapshotEntries();
    }

    void SetInfoText(string text, Colour colour) => (info_text.Value, info_text.Colour) = (text, colour);

    void ResetInfoText() => info_text.Value = "";

    void OnReceivedMessage(GameSnapshotController.Message message) => SetInfoText(message.text, message.GetTextColor());

    void OnSnapshotDeleted(GameSnapshot snapshot)
    {
        if (snapshot.storage_type != storage_type) return;
        SetInfoText($"Deleted '{snapshot.name}' snapshot", Green);
        CreateSnapshotEntries();
    }

    void OnFailedCommunicatingWithServer()
    {
        if (login_screen is not null) SetInfoText("Failed communicating with server.", Red);
    }

    void OnNotAuthenticated(GameSnapshotController.Message message) => login_screen?.Show(message);
}
