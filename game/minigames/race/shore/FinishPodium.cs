namespace Mollips.PetsRacing;

/// <summary>Takes in those who finish: they leap ashore, run to the podium and climb onto the step of their place.</summary>
public sealed class FinishPodium : Component
{
    public const int Places = 3;

    const float RunSpeed = 3, RunAnimationSpeed = 2, TimeToCelebrate = 2;

    /// <summary>How much nearer than the land runners are: nobody hides the player.</summary>
    const float PlayerNear = -1, RivalNear = -0.6f;

    /// <summary>Half the height of the view, and half the width that shows all steps and prizes.</summary>
    const float ViewHeight = 3.9f, LeastWidth = 4;

    /// <summary>For the first, second and third.</summary>
    public required CurrencyAmount[][] winCurrencies;

    public required SoundItem[] runningSounds;
    public required SoundItem winAudioClip;
    public required Transform[] podiumPlaces, prizePlaces;
    public required Template prizeTemplate;

    /// <summary>Shows behind the first.</summary>
    public required SceneObject winPopUp;

    public required Collider2D jumpOnPlatformCollider, jumpOnPodiumCollider;
    public required VirtualCamera vCam;
    public required Transform winnerPodium;

    readonly List<FinishedMollip> finishedMollips = [];

    /// <summary>That of the next one to finish, from 0.</summary>
    public int currentPlace { get; private set; }

    public void OnFinish(Mollip mollip)
    {
        FinishedMollip record = new(mollip, currentPlace);
        finishedMollips.Add(record);
        if (currentPlace < Places) JumpOnFinishPlatform(record);
        currentPlace++;
    }

    /// <summary>Looks at the player from now on.</summary>
    public void ActivateCam(bool active, PlayerMollip player)
    {
        vCam.Owner.SetActive(active);
        vCam.Follow = player.Transform;
    }

    protected override void Start() => SpawnPrizes();

    protected override void Update()
    {
        vCam.Size = MathF.Max(ViewHeight, LeastWidth / Screen.Aspect);
        foreach (FinishedMollip record in finishedMollips)
        {
            if (record.IsRunning) RunToPodium(record);
        }
    }

    static Vector2 ClosestPoint(Collider2D area, Vector3 to) =>
        Vector2.Clamp(to.XY(), area.WorldBounds.Min.XY(), area.WorldBounds.Max.XY());

    void JumpOnFinishPlatform(FinishedMollip record)
    {
        Mollip mollip = record.Mollip;
        if (mollip.currentPlatform is { } platform) platform.moveSpeed /= 2;
        mollip.RemoveFromPlatform();
        mollip.animationsController.LookAt(Vector3.Zero);
        if (GameManager.Instance!.debugWin)
        {
            mollip.Transform.Position = podiumPlaces[0].Position;
            StartRunning(true);
            return;
        }

        float near = mollip is PlayerMollip ? PlayerNear : RivalNear;
        Vector3 ashore = ClosestPoint(jumpOnPlatformCollider, mollip.Transform.Position).At(near);
        mollip.animationsController.JumpTo(
            ashore, JumpLandingType.Instant, localSpace: false, StartRunning, () => mollip.Shadow.ShowShadow(true));

        void StartRunning(bool hasLanded)
        {
            if (!hasLanded) return;
            record.IsRunning = true;
            mollip.finishPodium = this;
            mollip.animationsController.EnableUpdate(false);
            mollip.animationsController.SetWalkSpeed(RunAnimationSpeed, RunAnimationSpeed);
            mollip.animationsController.UpdateWalking();
        }
    }

    void RunToPodium(FinishedMollip record)
    {
        const float Close = 0.05f;
        Transform at = record.Mollip.Transform;
        Vector2 way = ClosestPoint(jumpOnPodiumCollider, at.Position) - at.Position.XY();
        float left = way.Length(), step = RunSpeed * Time.Delta;
        if (left > MathF.Max(Close, step) && !GameManager.Instance!.debugWin)
        {
            at.Position += (way * (step / left)).At(0);
            return;
        }

        record.IsRunning = false;
        record.Mollip.animationsController.SetWalkSpeed(0, 0);
        JumpOnFinishPodium(record);
    }

    void JumpOnFinishPodium(FinishedMollip record)
    {
        Mollip mollip = record.Mollip;
        mollip.Shadow.ShowShadow(false);
        Vector3 step = podiumPlaces[record.Place].Position with { Z = mollip.Transform.Position.Z };
        mollip.animationsController.JumpTo(
            step, JumpLandingType.Instant, localSpace: false, Celebrate, () => mollip.Shadow.ShowShadow(true));

        void Celebrate(bool hasLanded)
        {
            if (!hasLanded) return;
            mollip.animationsController.SetEmotion(Emotion.Positive);
            mollip.animationsController.PlayWinAnimation(record.Place);
            if (mollip is not PlayerMollip) return;
            LookAtPodium();
            SoundManager.Play(winAudioClip);
            if (record.Place == 0) ShowRays();
            Run(WaitForNextButton());
        }
    }

    /// <summary>Glides there from the player.</summary>
    void LookAtPodium()
    {
        const float Seconds = 0.8f;
        Framing framing = vCam.Framing!;
        Vector3 from = vCam.Transform.Position - winnerPodium.Position, to = new(0, 1.1f, 0);
        vCam.Follow = winnerPodium;
        framing.Offset = from;
        Tween.Value(vCam, 0, 1, Seconds, share => framing.Offset = Vector3.Lerp(from, to, share)).Ease(Ease.SineInOut);
    }

    /// <summary>They spring up and turn as long as anybody will look.</summary>
    void ShowRays()
    {
        const float GrowingTime = 0.35f, DegreesPerSecond = 12, Seconds = 3600;
        Transform rays = winPopUp.Transform[0];
        winPopUp.SetActive(true);
        rays.LocalScale = Vector3.Zero;
        Tween.Scale(rays, 1, GrowingTime).Ease(Ease.BackOut);
        Tween.TurnBy(rays, DegreesPerSecond * Seconds, Seconds);
    }

    IEnumerator<Wait> WaitForNextButton()
    {
        yield return Wait.Seconds(TimeToCelebrate);
        GameManager game = GameManager.Instance!;
        game.winUI.onFinishOpening += game.ReadyToLeave;
        game.winUI.Open();
    }

    /// <summary>Lays out what can be won: places that nobody can take get nothing.</summary>
    void SpawnPrizes()
    {
        const float Step = 0.7f, InFront = -0.1f;
        for (int place = 0; place < winCurrencies.Length && place <= GameManager.Instance!.GetEnemyCount(); place++)
        {
            int count = 0;
            foreach (CurrencyAmount prize in winCurrencies[place])
            {
                for (int i = 0; i < prize.amount; i++)
                {
                    SceneObject icon = prizeTemplate.Copy(prizePlaces[place].Position + new Vector3(Step * count++, 0, InFront));
                    icon.Transform.SetParent(Transform);
                    icon.Get<SpriteRenderer>()!.Sprite = prize.currency.Sprite;
                }
            }
        }
    }
}
