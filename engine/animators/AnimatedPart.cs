namespace Engine;

/// <summary>One property of one object in the hands of an <see cref="Animator"/>. Held only while a state animates it.</summary>
sealed class AnimatedPart(SceneObject target, Animated what, Track?[] tracks)
{
    bool isHeld;
    Vector4 rest, from, now;
    object? restStep, nowStep;

    /// <param name="state">Whose track it follows; a state without one lets it go back to rest.</param>
    /// <param name="share">How far the blend from the former state has come, up to 1.</param>
    public void Follow(int state, float time, float share)
    {
        if (target.IsDestroyed) return;
        Track? track = tracks[state];
        if (track is null && (!isHeld || share >= 1))
        {
            Release();
            return;
        }

        bool isNew = !isHeld;
        if (isNew) Hold();
        if (what is Animated.Picture or Animated.Activity)
        {
            object? step = track is null ? restStep : track.StepAt(time);
            if (isNew || !ReferenceEquals(step, nowStep)) Write(nowStep = step);
            return;
        }

        Vector4 value = track?.At(time) ?? Track.Neutral(what);
        if (share < 1) value = Vector4.Lerp(from, value, share);
        if (isNew || value != now) Write(now = value);
    }

    /// <summary>The next state begins where the present one is.</summary>
    public void BeginBlend() => from = isHeld ? now : Track.Neutral(what);

    /// <summary>Puts it back as it was before.</summary>
    public void Release()
    {
        if (!isHeld) return;
        isHeld = false;
        if (target.IsDestroyed) return;
        if (what is Animated.Picture or Animated.Activity) Write(restStep);
        else Write(Track.Neutral(what));
    }

    void Hold()
    {
        isHeld = true;
        Transform transform = target.Transform;
        switch (what)
        {
            case Animated.Place: rest = new Vector4(transform.LocalPosition, 0); break;
            case Animated.Angle: rest = new Vector4(transform.LocalAngle); break;
            case Animated.Size: rest = new Vector4(transform.LocalScale, 0); break;
            case Animated.Colour: rest = target.Get<IColoured>()?.Colour.ToVector() ?? Vector4.One; break;
            case Animated.Picture: restStep = target.Get<SpriteRenderer>()?.Sprite; break;
            case Animated.Activity: restStep = target.IsActive; break;
        }
    }

    void Write(Vector4 value)
    {
        Transform transform = target.Transform;
        switch (what)
        {
            case Animated.Place: transform.LocalPosition = (rest + value).AsVector3(); break;
            case Animated.Angle: transform.LocalAngle = rest.X + value.X; break;
            case Animated.Size: transform.LocalScale = (rest * value).AsVector3(); break;
            case Animated.Colour when target.Get<IColoured>() is { } coloured: coloured.Colour = new Colour(rest * value); break;
        }
    }

    void Write(object? step)
    {
        if (step is bool active) target.SetActive(active);
        else if (target.Get<SpriteRenderer>() is { } renderer) renderer.Sprite = (Sprite?)step;
    }
}
