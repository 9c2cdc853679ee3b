using Quillotar;

namespace Mollips;

/// <summary>All creatures, those still to be found among them. A tap on somebody who lives here leads to them.</summary>
public sealed class PetsCollectionUI : UserInterfaceBase
{
    public required Template eggTemplate;

    /// <summary>Lays out the cells.</summary>
    public required RectTransform content;

    public Colour lockedEggColor = Colour.Parse("#BCACF2");
    public SoundItem? uiClickSound;

    readonly Dictionary<string, EggUI> animalEggs = [];

    public delegate void OnOpenEvent();

    public delegate void OnCloseEvent();

    public static event OnOpenEvent? OnOpen;

    public static event OnCloseEvent? OnClose;

    public static PetsCollectionUI? Instance { get => field.Living(); private set; }

    public override void Open()
    {
        if (IsBusy) return;
        GoogleAnalytics.TrackPageview(isOpen ? "House" : "Pets Collection");
        bool opens = !isOpen;
        base.Open();
        if (opens) OnOpen?.Invoke();
        else OnClose?.Invoke();
        foreach (EggUI cell in animalEggs.Values) cell.UpdateEggSprite();
    }

    public override void Close()
    {
        base.Close();
        OnClose?.Invoke();
        GoogleAnalytics.TrackPageview("House");
    }

    /// <summary>Goes to a creature of the house; one that is not there yet has no place to go to.</summary>
    public void InternalOnClickEgg(string animalKey)
    {
        if (HouseController.Instance?.GetAnimalObject(animalKey) is not { } animal) return;
        PlayUIClickSound();
        CameraController.Instance?.ShowInstead(this, animal.Transform);
    }

    /// <summary>Goes to an egg whose turn it is; the others have to wait.</summary>
    public void ShowEgg(string animalKey)
    {
        EggBox? box = ItemManager.Instance?.GetEggBox(animalKey);
        if (box is { isSelected: true }) CameraController.Instance?.ShowInstead(this, box.Transform);
    }

    public void UpdateEgg(string animalKey) => animalEggs.GetValueOrDefault(animalKey)?.UpdateEggSprite();

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
    }

    protected override void Start()
    {
        foreach (DisplayKVP<AnimalData> animal in AnimalManager.Instance?.Data.animalDict ?? [])
        {
            SceneObject holder = eggTemplate.Copy(content.Owner);
            EggUI cell = holder.Get<EggUI>()!;
            cell.animalKey = animal.Key;
            cell.petsCollectionUI = this;
            animalEggs.Add(animal.Key, cell);
            cell.UpdateEggSprite();
            holder.Get<Button>()!.Clicked = () => InternalOnClickEgg(animal.Key);
        }

        // However many there are, two rows hold them: then all become a little smaller.
        GridLayout rows = content.Owner.Get<GridLayout>()!;
        int usual = rows.Columns;
        rows.Columns = Math.Max(usual, (animalEggs.Count + 1) / 2);
        content.LocalScale = new Vector3((float)usual / rows.Columns);
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    void PlayUIClickSound() => SoundManager.Play(uiClickSound);
}
