using System.Globalization;
using Quillotar.Utils.Debug.Console;

namespace Mollips;

/// <summary>
/// A bench for one creature. The chosen button says what it does with the pointer: look at it, run on the spot, jump to it and sleep
/// there, or talk to a partner.
/// </summary>
public sealed class TestScript : Component
{
    /// <summary>Speed gained in a second, and how near is near enough.</summary>
    const float acceleration = 0.1f, threshold = 0.05f;

    const float SleepSeconds = 30;

    static readonly AttachmentData brush = new("object", "storytime objects", "paintbrush");

    readonly List<Graphic> overInterface = [];
    SkinController<SkeletonRenderer> skinController = null!;
    CurrentActionSet set;
    Emotion currentEmotion;
    Direction talkDir;
    float changeAmount;
    int dialogItemIndex;
    bool startNewDialog;

    enum CurrentActionSet
    {
        Looking,
        Walking,
        JumpingSleeping,
        Dialog,
    }

    public required SleepController sleepController { get; init; }
    public required JumpingController jumpingController { get; init; }
    public required EyeController eyeController { get; init; }
    public required LookController lookController { get; init; }
    public required WalkController walkController { get; init; }
    public required EmotionController emotionController { get; init; }
    public required DialogController dialogController { get; init; }
    public required DialogController dialogPartner { get; init; }

    /// <summary>Passes by while it walks.</summary>
    public required Transform background { get; init; }

    public required Slider currentSpeed { get; init; }
    public required Slider targetSpeed { get; init; }

    /// <summary>Follows the pointer.</summary>
    public required Transform debugCircle { get; init; }

    /// <summary>In the order of the ways to behave.</summary>
    public required PushButton[] modeButtons { get; init; }

    public required PushButton[] emotionButtons { get; init; }
    public required DialogReferenceAsset dialogAsset { get; init; }

    Transform Creature => dialogController.Transform;

    bool IsBusy => sleepController.IsSleeping || jumpingController.isJumping;

    public void SetLook()
    {
        Choose(CurrentActionSet.Looking);
        End(sleepController, walkController, dialogController);
        HidePartner();
        currentSpeed.Value = 0;
    }

    public void SetWalk()
    {
        Choose(CurrentActionSet.Walking);
        End(sleepController, eyeController, lookController, dialogController);
        HidePartner();
    }

    public void SetSleep()
    {
        Choose(CurrentActionSet.JumpingSleeping);
        End(eyeController, lookController, walkController, emotionController, dialogController);
        HidePartner();
        currentSpeed.Value = 0;
    }

    public void SetDialog()
    {
        const float Distance = 5;
        Choose(CurrentActionSet.Dialog);
        dialogPartner.Owner.SetActive(true);
        talkDir = (Direction)Chance.Range(0, 2);
        dialogPartner.Transform.Position = Creature.Position + new Vector3(talkDir == Direction.Left ? -Distance : Distance, 0, 0);
        startNewDialog = true;
        End(sleepController, walkController, eyeController, lookController);
        currentSpeed.Value = 0;
    }

    public void SetEmotion(int index)
    {
        currentEmotion = (Emotion)index;
        Mark(emotionButtons, index);
    }

    public void ActivateSkin(string name) => skinController.SwapActiveSkin(name);

    public void ActivateAttachment() => skinController.ActivateSlotSkin(brush);

    public void DeactivateAttachment() => skinController.DeactivateSlotSkin(brush);

    public void ReloadScene() =>
        SceneTransitionManager.Instance?.LoadScene(Scenes.ActiveName == "TestScene" ? "TestSceneCopy" : "TestScene");

    protected override void Start()
    {
        dialogPartner.Init();
        walkController.Init();
        sleepController.Init();
        lookController.Init();
        emotionController.Init();
        dialogController.Init();
        jumpingController.Init();
        SetLook();
        SetEmotion(0);
        skinController = new SkinController<SkeletonRenderer>(dialogController.Get<SkeletonRenderer>()!);
    }

    protected override void Update()
    {
        debugCircle.Position = Camera.Main!.FromScreen(Input.Pointer.Position.At(0)) with { Z = -1 };
        bool isTapped = Input.Pointer.IsReleased && !IsOverInterface();
        switch (set)
        {
            case CurrentActionSet.Looking: Look(); break;
            case CurrentActionSet.Walking: Walk(); break;
            case CurrentActionSet.JumpingSleeping when isTapped: JumpOrWake(); break;
            case CurrentActionSet.Dialog when !IsBusy: Talk(isTapped); break;
        }
    }

    static void End(params ReadOnlySpan<IEndable> controllers)
    {
        foreach (IEndable controller in controllers) controller.End(instant: false, null);
    }

    static void Mark(PushButton[] buttons, int chosen)
    {
        for (int i = 0; i < buttons.Length; i++) buttons[i].State = i == chosen ? ConsoleControls.Green : Colour.White;
    }

    bool IsOverInterface()
    {
        RayCaster.FindHits(Input.Pointer.Position, overInterface);
        return overInterface.Count > 0;
    }

    void Choose(CurrentActionSet chosen)
    {
        set = chosen;
        Mark(modeButtons, (int)chosen);
    }

    void HidePartner()
    {
        if (!dialogPartner.Owner.IsActive) return;
        End(dialogPartner);
        dialogPartner.Owner.SetActive(false);
    }

    void Look()
    {
        emotionController.UpdateEmotions(currentEmotion);
        if (IsBusy) return;
        eyeController.LookAt(debugCircle.Position);
        lookController.RotateAt(debugCircle.Position);
    }

    void Walk()
    {
        const float Pace = 1.5f;
        emotionController.UpdateEmotions(currentEmotion);
        if (IsBusy) return;
        background.Position -= new Vector3(currentSpeed.Value * Pace * Time.Delta, 0, 0);
        walkController.UpdateMovementAnimation(targetSpeed.Value, currentSpeed.Value);
        float missing = targetSpeed.Value - currentSpeed.Value;
        if (MathF.Abs(missing) <= threshold)
        {
            changeAmount = 0;
            return;
        }

        currentSpeed.Value += MathF.CopySign(MathF.Min(changeAmount, MathF.Abs(missing)), missing);
        changeAmount += acceleration * Time.Delta;
    }

    /// <summary>It jumps to the pointer, sleeps there and jumps back; a tap wakes it.</summary>
    void JumpOrWake()
    {
        if (sleepController.IsSleeping) End(sleepController);
        if (IsBusy) return;
        Vector3 home = Creature.Position;
        Jump(debugCircle.Position, JumpLandingType.Instant, hasLanded =>
        {
            if (!hasLanded) return;
            SleepData sleep = new(Time.UnixNow, Time.UnixNow + (long)SleepSeconds);
            sleepController.StartSleepFor(sleep, Creature.Position.X > home.X ? Direction.Right : Direction.Left, (isComplete, share) =>
            {
                Log.Info(string.Create(CultureInfo.InvariantCulture, $"completed {share * 100}% of sleep, {isComplete}"));
                Jump(home, JumpLandingType.Slide, null);
            });
        });
    }

    void Jump(Vector3 to, JumpLandingType landing, Action<bool>? landed) =>
        jumpingController.JumpTo(to, time: -1, height: -1, landing, jumpInLocalSpace: false, landed, null);

    /// <summary>Each stage begins when the one before is over. A tap ends a stage at once, and begins a talk that is over anew.</summary>
    void Talk(bool isTapped)
    {
        if (startNewDialog) dialogItemIndex = 0;
        startNewDialog = false;
        DialogStage[] stages = dialogAsset.Dialog.stages;
        if (!dialogController.IsPlaying && dialogItemIndex < stages.Length)
        {
            DialogItem[] items = stages[dialogItemIndex++].items;
            float time = Chance.Range(3f, 6f);
            dialogController.ParticipateInDialog(items[0], talkDir, time, null);
            dialogPartner.ParticipateInDialog(items[1], talkDir == Direction.Left ? Direction.Right : Direction.Left, time, null);
        }
        else if (isTapped && dialogController.IsPlaying)
        {
            dialogController.End(instant: true, null);
            dialogPartner.End(instant: true, null);
        }
        else if (isTapped)
        {
            startNewDialog = true;
        }
    }
}
