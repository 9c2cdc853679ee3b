namespace Mollips;

/// <summary>
/// Moves the camera through the house: six ways to look at it, of which one is live, with zoom, offset and shake. It moves last in a frame,
/// and tells when it has.
/// </summary>
public sealed class CameraController : Component
{
    /// <summary>How far the cameras see while a window covers the house.</summary>
    public const float UI_FAR_CLIP_PLANE = 10;

    const float ASPECT_RATIO_FLOAT_TOLERANCE = 0.01f;

    /// <summary>Windows up to this much wider than planned still keep the planned width.</summary>
    const float StillPlanned = 1.05f;

    /// <summary>Order of <see cref="vCamList"/>.</summary>
    internal const int Standard = 0, Follow = 1, Group = 2, StoryFollow = 3, StoryGroup = 4, Scroll = 5;

    const float targetAspectRatio = 16f / 9;

    /// <summary>Shows what the live virtual camera sees; it waits for this component to say when.</summary>
    public required CameraBrain brain;

    /// <summary>
    /// The player's own view; one that follows what is carried; one for several such things; the same two for stories; and one that is
    /// sent somewhere.
    /// </summary>
    public required List<VirtualCamera> vCamList;

    /// <summary>What the cameras for several things look at.</summary>
    public TargetGroup? targetGroup;

    /// <summary>Half the height of the widest and of the closest view.</summary>
    public float maxZoomOut = 4.5f, maxZoomIn = 2;

    public float currentZoom, zoomTarget;

    /// <summary>The way of every zoom and offset.</summary>
    readonly Curve lerpCurve = Curve.EaseInOut;

    /// <summary>How strong a shake is over its time.</summary>
    readonly Curve defaultShakeCurve = new(new(0, 0, 8, 8), new(0.15f, 1), new(1, 0));

    readonly Glide zooming, offsetting;
    TweenHandle scrolling;
    Routine? shaking;
    Vector3 currentOffset, offsetTarget;
    Transform? anchorTransform;
    OriginalCameraParams originalCameraParams;
    (float Width, float Height) originalSTFollowDeadzone;
    float cachedAspect, cachedFarClipPlane, savedFarClipPlane;
    bool cameraResizedFlag;

    public CameraController()
    {
        zooming = new Glide(this);
        offsetting = new Glide(this);
    }

    public delegate void CameraPosUpdatedEvent();

    /// <summary>The camera has been moved for this frame: what is dragged follows now.</summary>
    public static event CameraPosUpdatedEvent? OnCameraUpdate;

    public static CameraController? Instance { get => field.Living(); private set; }

    public VirtualCamera currentActiveCam { get; private set; } = null!;

    /// <summary>The player has been in the house before in this run, and looks where they looked then.</summary>
    public bool isBackWhereItWas { get; private set; }

    /// <summary>It has come nearer than the player's own view.</summary>
    public bool IsClose => currentZoom < maxZoomOut - 0.01f;

    /// <summary>Where the main camera stood at the end of its last move.</summary>
    public Vector3 lastCameraPos { get; private set; }

    /// <summary>A place just beyond the left edge of the view, for those who come in.</summary>
    public static Vector3 GetPosOnLeft() =>
        Camera.Main is { } camera ? new(camera.FromViewport(Vector3.Zero).X - 2, camera.Transform.Position.Y, 0) : default;

    public static Vector3 GetPosOnRight() =>
        Camera.Main is { } camera ? new(camera.FromViewport(Vector3.One).X + 2, camera.Transform.Position.Y, -0.1f) : default;

    /// <param name="currentPosition">It begins where the player looks now.</param>
    public void ActivateCam(VirtualCamera camera, bool currentPosition)
    {
        VirtualCamera? former = brain.Live;
        if (currentPosition) camera.Transform.Position = brain.Transform.Position;
        camera.Owner.SetActive(true);
        if (former is not null && former != camera)
        {
            // What fingers carry rides along: with a camera that is off it would stop living.
            while (former.Transform.ChildCount > 0) former.Transform[0].SetParent(camera.Transform);
            former.Owner.SetActive(false);
        }

        currentActiveCam = camera;
        camera.Far = cachedFarClipPlane;
        const float CarryOn = 0.5f;
        if (zooming.IsRunning) StartZoom(zoomTarget, CarryOn, null);
        else ApplyZoom(currentZoom);
        if (offsetting.IsRunning) StartOffset(offsetTarget, CarryOn, null);
        else ApplyOffset(currentOffset);
    }

    /// <summary>Back to the player's own view, fully zoomed out.</summary>
    public void SwapToStandardCam(bool currentPosition)
    {
        if (brain.Live != vCamList[Standard]) ActivateCam(vCamList[Standard], currentPosition);
        if (currentZoom != maxZoomOut && !(zooming.IsRunning && zoomTarget == maxZoomOut)) Zoom(1, 1, null);
        if (currentOffset.LengthSquared() >= 1e-10f && !(offsetting.IsRunning && offsetTarget == Vector3.Zero))
        {
            Offset(Vector3.Zero, 1, null);
        }
    }

    public void SwapToFollowCam(Transform target, bool currentPosition)
    {
        SwapTo(Follow, target, currentPosition);
        vCamList[Follow].Get<CameraHysteresis>()?.WaitForHand(target);
    }

    public void SwapToGroupCam(IReadOnlyList<Transform> targets, bool currentPosition) => SwapToGroup(Group, targets, currentPosition);

    public void SwapToSTFollowCam(Transform target, bool currentPosition) => SwapTo(StoryFollow, target, currentPosition);

    public void SwapToSTGroupCam(IReadOnlyList<Transform> targets, bool currentPosition) =>
        SwapToGroup(StoryGroup, targets, currentPosition);

    public void RemoveFromFollowGroup(Transform target) => targetGroup?.Remove(target);

    public void ClearTargetGroup() => targetGroup?.Clear();

    public List<Transform> GetTargetGroupMembers() => targetGroup?.List() ?? [];

    /// <summary>
    /// The player has looked away from what a finger carries: the camera follows again once that comes back into its zone.
    /// </summary>
    public void LockFollowCamera() => vCamList[Follow].Get<CameraHysteresis>()?.DeactivateDeadZone();

    /// <param name="zoom">0 is the closest view, 1 the widest.</param>
    public void Zoom(float zoom, float duration, Action? callback) => StartZoom(ZoomSize(zoom), duration, callback);

    public void Offset(Vector3 offset, float duration, Action? callback) => StartOffset(offset, duration, callback);

    public void Shake(float amplitude, float frequency, float duration, Curve? curve, Action? callback)
    {
        Log.Warning("Shake will move outside the confiner!");
        shaking?.Stop();
        shaking = Run(Play());

        IEnumerator<Wait> Play()
        {
            if (brain.Live?.Noise is { } noise)
            {
                noise.Frequency = frequency;
                for (float time = 0; time < duration; time += Time.Delta)
                {
                    noise.Amplitude = amplitude * Math.Clamp((curve ?? defaultShakeCurve).At(time / duration), 0, 1);
                    yield return Wait.NextFrame;
                }

                noise.Amplitude = noise.Frequency = 0;
            }

            callback?.Invoke();
        }
    }

    /// <summary>Zooms towards a place of a story and keeps it in the middle meanwhile.</summary>
    public void ZoomStorytime(float zoom, float duration, Vector3 anchorPosition, Action? callback)
    {
        anchorTransform ??= new SceneObject("ST Zoom Anchor").Transform;
        anchorTransform.Position = anchorPosition;
        SwapToSTFollowCam(anchorTransform, true);
        Framing? framing = currentActiveCam.Framing;
        (float width, float height) = (framing?.DeadZoneWidth ?? 0, framing?.DeadZoneHeight ?? 0);
        SetDeadZone(framing, 0, 0);
        StartZoom(ZoomSize(zoom), duration, () =>
        {
            SetDeadZone(framing, width, height);
            callback?.Invoke();
        });
    }

    /// <summary>Moves the view under a finger that went from one point of the screen to another; its confiner keeps it in the house.</summary>
    public void Push(Vector2 from, Vector2 to)
    {
        if (Camera.Main is not { } camera) return;
        float way = camera.FromScreen(from.At(0)).X - camera.FromScreen(to.At(0)).X;
        currentActiveCam.Transform.Position += new Vector3(way, 0, 0);
    }

    public void InstantMoveCamera(Vector3 position)
    {
        if (currentActiveCam == null) Log.Error("The view stays where it is: none of the house's cameras is active.");
        else currentActiveCam.Transform.Position = position with { Z = -10 };
    }

    /// <summary>Looks at somebody from near, then goes back until the whole height of the house shows.</summary>
    public void PullBackFrom(Vector3 face)
    {
        const float Aside = 2, LookTime = 1.4f, WayBack = 2;
        float x = Math.Clamp(currentActiveCam.Transform.Position.X, face.X - Aside, face.X + Aside);
        InstantMoveCamera(face with { X = x });
        Zoom(0, 0, () => Zoom(0, LookTime, () => Zoom(1, WayBack, null)));
    }

    /// <summary>A story has ended: its camera follows as before.</summary>
    public void RevertSTFollowCamTransposer() =>
        SetDeadZone(vCamList[StoryFollow].Framing, originalSTFollowDeadzone.Width, originalSTFollowDeadzone.Height);

    /// <summary>The areas of the house have changed.</summary>
    public void InvalidateConfinerCaches()
    {
        foreach (VirtualCamera camera in vCamList) camera.Confiner?.Forget();
    }

    /// <summary>Cuts the house off behind a window that covers the screen.</summary>
    public void HideHouse()
    {
        if (currentActiveCam.Far != UI_FAR_CLIP_PLANE) savedFarClipPlane = currentActiveCam.Far;
        SetFarClipPlane(UI_FAR_CLIP_PLANE);
    }

    public void ShowHouse()
    {
        if (savedFarClipPlane != 0) SetFarClipPlane(savedFarClipPlane);
    }

    /// <summary>Shows the player somebody, who may run on meanwhile; touches are off on the way.</summary>
    public void ScrollTo(Transform target, Action? onScrollEnd, float time) =>
        ScrollBy(Tween.MoveX(vCamList[Scroll].Transform, target, time), onScrollEnd);

    /// <summary>Shows the player another place; touches are off on the way.</summary>
    public void ScrollTo(Vector3 position, Action? onScrollEnd, float time) =>
        ScrollBy(Tween.MoveX(vCamList[Scroll].Transform, position.X, time), onScrollEnd);

    /// <summary>Closes a window and goes to what it speaks of, if that is there.</summary>
    public void ShowInstead(UserInterfaceBase window, Transform? target)
    {
        const float ScrollTime = 1.5f;
        if (target is null) return;

        // In this order: a window that closes lets the world take touches, and none may stop the camera on its way.
        window.Close();
        ScrollTo(target, null, ScrollTime);
    }

    protected override void Wake()
    {
        if (Instance is not null)
        {
            Destroy();
            return;
        }

        Instance = this;
        brain.Refresh();
        currentActiveCam = brain.Live ?? vCamList[Standard];
        cachedFarClipPlane = currentActiveCam.Far;
        lastCameraPos = brain.Transform.Position;
        if (vCamList.Count > StoryFollow && vCamList[StoryFollow].Framing is { } framing)
        {
            originalSTFollowDeadzone = (framing.DeadZoneWidth, framing.DeadZoneHeight);
        }
    }

    protected override void Start()
    {
        brain.IsManual = true;
        brain.Refresh();
        if (GameManager.Instance?.GetSavedCameraPosition(out Vector3 position) == true)
        {
            currentActiveCam.Transform.Position = position;
            isBackWhereItWas = true;
        }

        originalCameraParams = new OriginalCameraParams(brain.Get<Camera>()!.Size, maxZoomIn, maxZoomOut);
        currentZoom = maxZoomOut;
    }

    protected override void LateUpdate()
    {
        Camera camera = brain.Get<Camera>()!;
        bool isNewShape = MathF.Abs(camera.Aspect - cachedAspect) > ASPECT_RATIO_FLOAT_TOLERANCE;
        if (isNewShape)
        {
            ResizeCameras();

            // Before the view is kept inside them: it would not come back from where old ones push it.
            HouseController.Instance?.FitAreas();
        }

        brain.Refresh();
        OnCameraUpdate?.Invoke();
        if (isNewShape) FitHouse(camera);
        lastCameraPos = camera.Transform.Position;
    }

    void SetFarClipPlane(float newValue)
    {
        foreach (VirtualCamera camera in vCamList) camera.Far = newValue;
        cachedFarClipPlane = newValue;
    }

    void ScrollBy(TweenHandle move, Action? onScrollEnd)
    {
        TouchControls.Instance?.EnableTouches(false);
        ActivateCam(vCamList[Scroll], true);
        scrolling = move.Ease(Ease.QuadraticInOut).Then(() =>
        {
            // Unless it is on its way to yet another place.
            if (scrolling == move) Arrive();
            onScrollEnd?.Invoke();
        });

        void Arrive()
        {
            brain.Refresh();

            // A hand that has taken something on the way keeps the view that follows it.
            if (currentActiveCam == vCamList[Scroll]) SwapToStandardCam(true);

            // A window that has opened on the way keeps them off.
            if (UIManager.Instance?.GetActiveWindow() is null) TouchControls.Instance?.EnableTouches(true);
        }
    }

    static void SetDeadZone(Framing? framing, float width, float height)
    {
        if (framing is null) return;
        framing.DeadZoneWidth = width;
        framing.DeadZoneHeight = height;
    }

    float ZoomSize(float zoom) => maxZoomIn + (Math.Clamp(zoom, 0, 1) * (maxZoomOut - maxZoomIn));

    void SwapTo(int index, Transform target, bool currentPosition)
    {
        vCamList[index].Follow = target;

        // The live one may have jumped in this very frame, which the main camera does not know yet.
        bool beginsAtLive = currentPosition && index != Follow;
        if (beginsAtLive && brain.Live is { } live) vCamList[index].Transform.Position = live.Transform.Position;
        ActivateCam(vCamList[index], currentPosition && !beginsAtLive);
    }

    void SwapToGroup(int index, IReadOnlyList<Transform> targets, bool currentPosition)
    {
        if (targetGroup is not null)
        {
            targetGroup.Clear();
            foreach (Transform target in targets) targetGroup.Add(target);
        }

        SwapTo(index, targetGroup?.Transform ?? targets[0], currentPosition);
    }

    void StartZoom(float size, float duration, Action? callback)
    {
        zoomTarget = size;

        // As shares of the widest view, which is another one as soon as the window changes its shape.
        float from = currentZoom / maxZoomOut, to = size / maxZoomOut;
        zooming.Start(duration, share => ApplyZoom(float.Lerp(from, to, share) * maxZoomOut), callback);
    }

    void StartOffset(Vector3 offset, float duration, Action? callback)
    {
        offsetTarget = offset;
        Vector3 from = currentOffset;
        offsetting.Start(duration, share => ApplyOffset(Vector3.Lerp(from, offset, share)), callback);
    }

    /// <summary>Also for a group, whose camera would choose the size by itself.</summary>
    void ApplyZoom(float size)
    {
        currentZoom = currentActiveCam.Size = size;
        if (currentActiveCam.Framing is { } framing) framing.MinimumSize = framing.MaximumSize = size;
    }

    void ApplyOffset(Vector3 offset)
    {
        currentOffset = offset;
        if (currentActiveCam.Framing is { } framing) framing.Offset = offset;
    }

    /// <summary>A narrow window keeps the planned width and shows more above and below; a wide one keeps the planned height.</summary>
    void ResizeCameras()
    {
        float aspect = Screen.Aspect, share = aspect / targetAspectRatio;
        cachedAspect = aspect;
        if (share >= StillPlanned && !cameraResizedFlag) return;
        float shrink = share <= StillPlanned ? share : 1, closeness = currentZoom / maxZoomOut, target = zoomTarget / maxZoomOut;
        foreach (VirtualCamera camera in vCamList) camera.Size = originalCameraParams.OrthoSize / shrink;
        maxZoomOut = originalCameraParams.MaxZoomOut / shrink;
        maxZoomIn = originalCameraParams.MaxZoomIn / shrink;

        // A story that shows something from near goes on doing so.
        ApplyZoom(maxZoomOut * closeness);
        zoomTarget = maxZoomOut * target;
        cameraResizedFlag = true;
    }

    /// <summary>The house reaches the edges of the widest view, also while a story looks at something from near.</summary>
    void FitHouse(Camera camera)
    {
        (Vector3 place, float size) = (camera.Transform.Position, camera.Size);
        camera.Transform.Position = place with { Y = HouseController.Instance?.GetRoomHeigthMiddle() ?? place.Y };
        camera.Size = maxZoomOut;
        ViewShape.TellChange();
        (camera.Transform.Position, camera.Size) = (place, size);
    }

    /// <summary>Sizes for the planned shape of the window.</summary>
    readonly record struct OriginalCameraParams(float OrthoSize, float MaxZoomIn, float MaxZoomOut);

    /// <summary>A change of the view over some time. A new one takes the place of the last, whose callback then never comes.</summary>
    sealed class Glide(CameraController camera)
    {
        Routine? routine;

        public bool IsRunning => routine is { IsRunning: true };

        /// <param name="show">Told the share of the way, 1 at the end.</param>
        public void Start(float duration, Action<float> show, Action? callback)
        {
            routine?.Stop();
            Routine started = camera.Run(Play());

            // One without duration is over by now, and its callback may have begun the next.
            if (started.IsRunning) routine = started;

            IEnumerator<Wait> Play()
            {
                for (float time = Time.Delta; time < duration; time += Time.Delta)
                {
                    show(Math.Clamp(camera.lerpCurve.At(time / duration), 0, 1));
                    yield return Wait.NextFrame;
                }

                show(1);
                routine = null;
                callback?.Invoke();
            }
        }
    }
}
