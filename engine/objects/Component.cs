namespace Engine;

/// <summary>One ability of a scene object. The callbacks stand here in the order of a life.</summary>
public abstract class Component : Destroyable
{
    SceneObject? owner;
    Transform? transform;
    bool isEnabled = true;
    bool isMarked;

    protected Component() => Kind = ComponentKind.Of(GetType());

    public SceneObject Owner => owner ?? throw new InvalidOperationException($"{GetType().Name} is on no object yet.");

    public Transform Transform => transform ?? Owner.Transform;

    public override string Name
    {
        get => owner?.Name ?? "";
        set => Owner.Name = value;
    }

    public bool Enabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value) return;
            isEnabled = value;
            if (HasWoken) RefreshLive();
        }
    }

    /// <summary>It has woken, is enabled, and its object is active in the hierarchy.</summary>
    public bool IsActiveAndEnabled { get; private set; }

    internal ComponentKind Kind { get; }

    internal bool HasWoken { get; private set; }

    internal bool HasStarted { get; private set; }

    internal bool IsListed { get; set; }

    internal List<Routine>? Routines { get; set; }

    internal override bool IsMarked => IsDestroyed || isMarked || (owner is not null && owner.IsMarked);

    /// <summary>Once, as soon as the object is active in the hierarchy.</summary>
    protected internal virtual void Wake() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Once, before the first physics step, update or late update.</summary>
    protected internal virtual void Start() { }

    protected internal virtual void PhysicsStep() { }

    protected internal virtual void Update() { }

    protected internal virtual void LateUpdate() { }

    /// <summary>Between the updates and the late updates, after the tweens: whatever moves by itself goes on.</summary>
    internal virtual void Animate() { }

    /// <summary>Who does so first: animators 0, skeletons 1, what follows their bones 2, effects 3.</summary>
    internal virtual int AnimateOrder => 0;

    /// <summary>The renderer of this object is drawn by a camera again.</summary>
    protected internal virtual void OnVisible() { }

    protected internal virtual void OnInvisible() { }

    /// <summary>The solid collider of its body begins to touch another one.</summary>
    protected internal virtual void OnCollisionBegin(Collision hit) { }

    /// <summary>In every later step in which they still touch.</summary>
    protected internal virtual void OnCollisionStay(Collision hit) { }

    /// <summary>A collider begins to overlap a trigger of this object, or this object's collider another trigger, whoever moved.</summary>
    protected internal virtual void OnTriggerEnter(Collider other) { }

    protected internal virtual void OnTriggerStay(Collider other) { }

    /// <summary>The 2D body of this object runs into something.</summary>
    protected internal virtual void OnCollisionBegin(Collision2D hit) { }

    /// <summary>The same with 2D colliders.</summary>
    protected internal virtual void OnTriggerEnter(Collider2D other) { }

    protected internal virtual void OnTriggerStay(Collider2D other) { }

    /// <summary>The primary pointer went down, and this object's collider is the frontmost one under it.</summary>
    protected internal virtual void OnPressed() { }

    /// <summary>The pointer that went down on this object was let go on it.</summary>
    protected internal virtual void OnTapped() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>Calls by name, as clips and delayed calls make them: override with a switch over nameof(...).</summary>
    public virtual void Call(string method) => Log.Error($"{GetType().Name} on \"{Name}\" has no call named \"{method}\".");

    /// <summary>Calls a method by name after so much game time, also when the object is inactive by then.</summary>
    public void CallLater(string method, float seconds) => DelayedCalls.Add(this, method, seconds);

    public T? Get<T>() where T : class => Owner.Get<T>();

    /// <summary>Starts a routine: it runs up to its first wait inside this call and ends with this component.</summary>
    public Routine Run(IEnumerator<Wait> steps) => Engine.Routines.Run(this, steps);

    public void StopAllRoutines()
    {
        if (Routines is null) return;
        for (int i = Routines.Count - 1; i >= 0; i--) Routines[i].Stop();
    }

    /// <summary>Takes this component off its object at the end of the frame; <c>Owner.Destroy()</c> takes the whole object.</summary>
    public void Destroy()
    {
        if (IsDestroyed || isMarked) return;
        isMarked = true;
        Lifecycle.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        isMarked = true;
        Retire();
        Bury();
        IsDestroyed = true;
        owner?.Forget(this);
    }

    internal void Attach(SceneObject to)
    {
        if (owner is not null) throw new InvalidOperationException($"{this} is on an object already.");
        owner = to;
        transform = this as Transform ?? to.Transform;
    }

    internal void BecomeActive()
    {
        if (!HasWoken)
        {
            HasWoken = true;
            try { Wake(); }
            catch (Exception e) { Log.Exception(e, this, nameof(Wake)); }
        }

        RefreshLive();
    }

    internal void RefreshLive()
    {
        bool live = isEnabled && HasWoken && !IsDestroyed && Owner.IsActiveInHierarchy;
        if (live == IsActiveAndEnabled) return;
        IsActiveAndEnabled = live;
        if (!live)
        {
            try { OnDisabled(); }
            catch (Exception e) { Log.Exception(e, this, nameof(OnDisabled)); }
            return;
        }

        Lifecycle.Enlist(this);
        try { OnEnabled(); }
        catch (Exception e) { Log.Exception(e, this, nameof(OnEnabled)); }
    }

    internal void BeginStart()
    {
        HasStarted = true;
        try { Start(); }
        catch (Exception e) { Log.Exception(e, this, nameof(Start)); }
    }

    /// <summary>First half of an end: "disabled", and its routines stop.</summary>
    internal void Retire()
    {
        if (IsActiveAndEnabled)
        {
            IsActiveAndEnabled = false;
            try { OnDisabled(); }
            catch (Exception e) { Log.Exception(e, this, nameof(OnDisabled)); }
        }

        StopAllRoutines();
    }

    /// <summary>Second half: "destroyed". References read as none only when all that goes with it has been told.</summary>
    internal void Bury()
    {
        if (!HasWoken) return;
        try { OnDestroyed(); }
        catch (Exception e) { Log.Exception(e, this, nameof(OnDestroyed)); }
    }
}
