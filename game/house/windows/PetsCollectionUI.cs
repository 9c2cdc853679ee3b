using Quillotar;

namespace Mollips;

/// <summary>All creatures, those still to be found among them. A tap on somebody who lives here leads to them.</summary>
public sealed class PetsCollectionUI : UserInterfaceBase
{
    const float ScrollTime = 1.5f;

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

    public static PetsCollectionUI? Instance { get => field == null ? null : field; private set; }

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

        // In this order: a window that closes lets the world take touches, and none may stop the camera on its way.
        Close();
        CameraController.Instance?.ScrollTo(animal.Transform, null, ScrollTime);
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

        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    void PlayUIClickSound() => SoundManager.Play(uiClickSound);
}
