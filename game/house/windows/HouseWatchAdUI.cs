using Quillotar;

namespace Mollips;

/// <summary>A bag of stars for an ad: a tap on the star bar opens it, where there are ads.</summary>
public sealed class HouseWatchAdUI : UserInterfaceBase
{
    public const int StarsForAd = 25;

    const float Rise = 50, Growth = 1.6f;

    public required RectTransform bagTransform;
    public required Button watchAdButton;
    public SoundItem? uiClickSound;

    Vector3 restingPlace;

    public delegate void OnOpenEvent();

    public delegate void OnCloseEvent();

    public static event OnOpenEvent? OnOpen;

    public static event OnCloseEvent? OnClose;

    public static HouseWatchAdUI? Instance { get => field.Living(); private set; }

    /// <summary>The theatre takes its time before it plays for stars again.</summary>
    public static bool HasShow => AdServices.CanShowAd(AdLocation.KEYWORD_REWARD_COINS, skipNoFill: true);

    public override void Open()
    {
        if (!HasShow || !MayOpen()) return;

        base.Open();
        OnOpen?.Invoke();
        Tween.Cancel(bagTransform.Owner);
        bagTransform.LocalPosition = restingPlace;
        bagTransform.LocalScale = Vector3.One;
        Tween.MoveLocalY(bagTransform, restingPlace.Y + Rise, 2).BackAndForth();
        Tween.Scale(bagTransform, Growth, 2.5f).BackAndForth();
        PlayUIClickSound();
    }

    public override void Close()
    {
        base.Close();
        OnClose?.Invoke();
        PlayUIClickSound();
        GoogleAnalytics.TrackPageview("House");
    }

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
        restingPlace = bagTransform.LocalPosition;
        watchAdButton.Clicked += OnClickEvent;
        bagTransform.Owner.Add(new Button { Clicked = OnClickEvent });
    }

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    void OnClickEvent()
    {
        PlayUIClickSound();

        // First: a window that closes gives the world its touches back.
        Close();
        Adverts.Watch(AdLocation.KEYWORD_REWARD_COINS, "currency_bar", static () => CurrencyManager.Instance?.AddCoins(StarsForAd, Vector3.Zero));
    }

    void PlayUIClickSound() => SoundManager.Play(uiClickSound);
}
