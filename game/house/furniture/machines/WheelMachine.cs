namespace Mollips;

/// <summary>A machine that an adult drives by running in its wheel. A display counts down to the next thing that it makes.</summary>
public abstract class WheelMachine : PoweredMachine
{
    const int TimerTrack = 0;

    public required MachineDisplay display;
    public SoundItem? wheelActive, wheelStopping;

    SoundObject? wheelActiveSO;
    Routine? runningCoroutine;
    bool isTurning;

    /// <summary>Of the lamps that show how strong the runner is.</summary>
    protected abstract int PowerTrack { get; }

    /// <summary>The wheel's own animations, without "active" and "off" at their end.</summary>
    protected abstract (int Track, string Name) Wheel { get; }

    /// <summary>Who came by itself goes on after a restart, too.</summary>
    protected virtual bool RemembersWalkers => true;

    protected AnimationState Figure => skeletonAnimation!.Skeleton.State;

    public override void ActivateMPM(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        if (!TryTake(animal, onComplete)) return;
        Vector3 wheel = PlaceOf(MPMSlot);
        if (animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging)
        {
            MPMSlot.originalAnimalPos = WayOut;
            animal.DropInto(wheel, success => Arrive(animal, success, isRemembered: true), speed: 50);
            return;
        }

        // A walk that was broken off far from any floor ends here.
        if (MPMSlot.originalAnimalPos == Vector3.Zero) MPMSlot.originalAnimalPos = WayOut;
        StepIn(animal, wheel, success => Arrive(animal, success, RemembersWalkers));
    }

    /// <summary>Takes the runner off the wheel: at once, or with a jump.</summary>
    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        if (MPMSlot.activeAnimal == animal)
        {
            if (!instant)
            {
                Jump(animal, InFront(1), success =>
                {
                    // A story may stop it once more on its way. Only one that something else has taken without a word is lost.
                    bool isLost = MPMSlot.activeAnimal == animal && animal.interactingItem != this;
                    if (!success && isLost) Log.Error($"{Name}: {animal.GetAnimalKey()} could not jump off the wheel.");
                    End(animal, false);
                    callback?.Invoke();
                });
                return;
            }

            End(animal, false);
        }

        callback?.Invoke();
    }

    protected override void Update()
    {
        base.Update();
        if (MPMSlot.activeAnimal is { } runner && runner.interactingItem != this) Lose(runner);
    }

    /// <summary>Whole seconds until the next thing is made; a strong runner needs fewer.</summary>
    protected int CalculateTimeForNextItem()
    {
        const int AloneTime = 15;
        return MPMSlot.activeAnimal is { } runner ? (255 - (15 * runner.GetParamValue(ANIMAL_PARAMS.SLOW_FAST))) / 16 : AloneTime;
    }

    /// <summary>Somebody has walked to the wheel.</summary>
    protected virtual void StepIn(GrownAnimal animal, Vector3 wheel, Action<bool> then) => Jump(animal, wheel, then);

    /// <summary>Somebody runs: the machine makes the first thing.</summary>
    protected abstract void BeginWork();

    /// <summary>Sets wheel, lamps and display going.</summary>
    protected void StartRunning(GrownAnimal animal)
    {
        isTurning = true;
        animal.PlayAnimation("movement/bodyRightRun01", loop: true, AnimationTrack.TrackBody);
        Figure.Set(TimerTrack, "track 0 timer up", loop: false);
        Figure.Set(PowerTrack, $"track {PowerTrack} Mollip power {animal.GetParamValue(ANIMAL_PARAMS.SLOW_FAST)}", loop: false);
        Figure.Set(Wheel.Track, Wheel.Name + " active", loop: true);
        if (wheelActiveSO == null) wheelActiveSO = SoundManager.Play(Transform, wheelActive, loop: true);
        BeginWork();
    }

    /// <summary>
    /// Makes something when its time is over. The saved timer tells a later visit how far it was; it stays until the next one begins, so
    /// that nothing is lost when the game is closed between them.
    /// </summary>
    protected void Produce(Action make)
    {
        int seconds = CalculateTimeForNextItem();
        TimerManager.Instance!.AddTimer(TimerKey, TimeSpan.FromSeconds(seconds), TimerAddRule.OverrideTime, out _).StartTimer();
        CountDown(seconds, make);
    }

    /// <summary>One run is one long period: it goes on after a restart, and while the computer sleeps.</summary>
    protected void ProduceOnce(int seconds, Action then)
    {
        Timer timer = ResumeTimer(seconds);
        CountDown((int)timer.GetTimeLeft(), then, timer);
    }

    protected void CountDown(int seconds, Action then, Timer? timer = null) => runningCoroutine = Run(TimerFor(seconds, then, timer));

    protected virtual void OnSecondPassed() { }

    /// <summary>The runner is out.</summary>
    /// <param name="isDone">It had stayed to the end of the work.</param>
    protected virtual void OnLeft(bool isDone) { }

    /// <summary>The wheel stands still.</summary>
    protected virtual void OnStopped() { }

    /// <summary>The work is done: the runner jumps out.</summary>
    protected void Leave()
    {
        MPMManager.Instance?.ReleaseEntry(MPMSlot.activeAnimal?.GetAnimalKey());
        JumpOut();
    }

    /// <summary>The same where the runner is paid only when it is out: until then the machine remembers whom it owes.</summary>
    protected void JumpOut()
    {
        if (MPMSlot.activeAnimal is { } animal) Jump(animal, MPMSlot.originalAnimalPos, success => End(animal, success));
    }

    protected void End(GrownAnimal animal, bool success)
    {
        // Whoever was taken away has ended already.
        if (MPMSlot.activeAnimal != animal) return;
        MPMManager.Instance?.ReleaseEntry(animal.GetAnimalKey());
        runningCoroutine?.Stop();
        OnLeft(success);
        MPMSlot.End(success);
        if (success) StopMPMAnimation();
        else Run(RunOut());
    }

    void Arrive(GrownAnimal animal, bool success, bool isRemembered)
    {
        if (MPMSlot.activeAnimal != animal) return;
        if (!success)
        {
            End(animal, false);
            return;
        }

        if (isRemembered) MPMManager.Instance?.RecordEntry(this, animal);
        StartRunning(animal);
    }

    /// <summary>Something else has taken the runner without a word.</summary>
    void Lose(GrownAnimal runner)
    {
        MPMManager.Instance?.ReleaseEntry(runner.GetAnimalKey());
        MPMSlot.activeAnimal = null;
        runningCoroutine?.Stop();
        StopMPMAnimation();
    }

    /// <summary>A wheel that is left in full run turns on for a moment.</summary>
    IEnumerator<Wait> RunOut()
    {
        yield return Wait.Seconds(1.5f);
        StopMPMAnimation();
    }

    void StopMPMAnimation()
    {
        if (!isTurning || MPMSlot.activeAnimal is not null) return;
        isTurning = false;
        display.Hide();
        Figure.Set(TimerTrack, "track 0 timer down", loop: false);
        Figure.Set(PowerTrack, $"track {PowerTrack} Mollip power off", loop: false);
        Figure.Set(Wheel.Track, Wheel.Name + " off", loop: true);
        if (wheelActiveSO != null) wheelActiveSO.Stop();
        SoundManager.Play(Transform, wheelStopping);
        OnStopped();
    }

    IEnumerator<Wait> TimerFor(int seconds, Action then, Timer? timer)
    {
        for (long left = seconds; left > 0; left = Math.Min(left - 1, timer?.GetTimeLeft() ?? left))
        {
            display.Show(left);
            yield return Wait.Seconds(1);
            OnSecondPassed();
        }

        display.Show(0);
        then();
    }
}
