namespace Mollips;

/// <summary>All that the steps of a story move, turn, grow, fade or play over some time.</summary>
/// <param name="host">They run on it, and end with it.</param>
public sealed class StoryMotions(Component host)
{
    readonly List<Routine> changeRoutines = [];

    public void ChangePosition(
        Transform target, Vector3 start, Vector3 end, Curve curve, float time, Action onComplete, Action<float> onProgress)
    {
        Put(target, start);
        Change(target, time, Move, () => Put(target, end), onComplete, onProgress);

        void Move(float share) => Put(target, Vector3.Lerp(start, end, At(curve, share)));
    }

    /// <summary>Angle by angle: from 350 to 10 degrees it is a long way.</summary>
    public void ChangeRotation(
        Transform target, Vector3 start, Vector3 end, Curve curve, float time, Action onComplete, Action<float> onProgress)
    {
        Turn(start);
        Change(target, time, share => Turn(Vector3.Lerp(start, end, At(curve, share))), () => Turn(end), onComplete, onProgress);

        void Turn(Vector3 degrees) => target.Rotation = Angles.FromEuler(degrees);
    }

    public void ChangeScale(
        Transform target, Vector3 start, Vector3 end, Curve curve, float time, Action onComplete, Action<float> onProgress)
    {
        target.LocalScale = start;
        Change(target, time, Grow, () => target.LocalScale = end, onComplete, onProgress);

        void Grow(float share) => target.LocalScale = Vector3.Lerp(start, end, At(curve, share));
    }

    /// <summary>Moves, turns and scales something from where it is.</summary>
    public void AnimateTransform(
        Transform target,
        Vector3 position,
        Vector3 rotation,
        Vector3 scale,
        Curve positionCurve,
        Curve rotationCurve,
        Curve scaleCurve,
        float time,
        Action onComplete,
        Action<float> onProgress)
    {
        Vector3 place = target.Position, angles = target.EulerAngles, size = target.LocalScale;
        angles = new Vector3(Angles.Wrap(angles.X), Angles.Wrap(angles.Y), Angles.Wrap(angles.Z));
        Change(
            target,
            time,
            share => Take(
                Vector3.Lerp(place, position, At(positionCurve, share)),
                Vector3.Lerp(angles, rotation, At(rotationCurve, share)),
                Vector3.Lerp(size, scale, At(scaleCurve, share))),
            () => Take(position, rotation, scale),
            onComplete,
            onProgress);

        void Take(Vector3 to, Vector3 degrees, Vector3 large)
        {
            Put(target, to);
            target.Rotation = Angles.FromEuler(degrees);
            target.LocalScale = large;
        }
    }

    /// <summary>Throws something in an arc.</summary>
    public void ParabolaMove(Transform target, Vector3 end, float height, float time, Action onComplete, Action<float> onProgress)
    {
        Vector3 start = target.Position;
        Change(target, time, Fly, () => Fly(1), onComplete, onProgress);

        void Fly(float share)
        {
            Vector3 place = Vector3.Lerp(start, end, Math.Clamp(share, 0, 1));
            Put(target, place + new Vector3(0, 4 * height * share * (1 - share), 0));
        }
    }

    /// <summary>Fades something with all that hangs on it. The curve is read in seconds, whatever the time.</summary>
    public void AnimateOpacity(
        SceneObject target, float opacity, Curve curve, float time, Action onComplete, Action<float> onProgress)
    {
        List<(Renderer Renderer, Colour Start)> parts = [];
        foreach (Renderer renderer in target.GetAllInChildren<Renderer>())
        {
            if (renderer is IColoured coloured) parts.Add((renderer, coloured.Colour));
        }

        if (time < 0)
        {
            Fade(1);
            onProgress(1);
            onComplete();
        }
        else
        {
            // It counts as done in time even when what it fades is gone.
            Change(host.Transform, time, share => Fade(At(curve, share * time)), () => Fade(1), onComplete, onProgress);
        }

        void Fade(float share)
        {
            foreach ((Renderer renderer, Colour start) in parts)
            {
                if (renderer != null) ((IColoured)renderer).Colour = start with { A = float.Lerp(start.A, opacity, share) };
            }
        }
    }

    /// <summary>Plays an animation once on a skeleton that is no creature.</summary>
    public void PlayAnimationOnAnimationController(
        ISpineAnimationsController controller, string animation, AnimationTrack track, Action onComplete, Action<float> onProgress)
    {
        float length = controller.SetAnimation(animation, (int)track, loop: false).AnimationEnd;
        Change(host.Transform, length, static _ => { }, static () => { }, onComplete, onProgress);
    }

    /// <summary>Plays it so many times, at least once.</summary>
    public void PlayLoopAnimationOnAnimationController(
        ISpineAnimationsController controller, string animation, AnimationTrack track, int loopAmount, Action onComplete)
    {
        changeRoutines.Add(host.Run(Play()));

        IEnumerator<Wait> Play()
        {
            int plays = 0;
            do yield return Wait.Seconds(controller.SetAnimation(animation, (int)track, loop: false).AnimationEnd);
            while (++plays < loopAmount);
            onComplete();
        }
    }

    /// <summary>All of them stop where they are, and nobody is told.</summary>
    public void Stop()
    {
        foreach (Routine change in changeRoutines) change.Stop();
        changeRoutines.Clear();
    }

    static float At(Curve curve, float share) => Math.Clamp(curve.At(share), 0, 1);

    /// <summary>Unless somebody has caught it meanwhile and holds it.</summary>
    static void Put(Transform target, Vector3 place)
    {
        if (target.Parent?.Get<BoneFollower>() is null) target.Position = place;
    }

    /// <summary>Changes something a little in every frame while it is there.</summary>
    /// <param name="step">Told the share of the time that has passed.</param>
    void Change(Transform target, float time, Action<float> step, Action finish, Action onComplete, Action<float> onProgress)
    {
        changeRoutines.RemoveAll(static routine => !routine.IsRunning);
        changeRoutines.Add(host.Run(Play()));

        IEnumerator<Wait> Play()
        {
            float elapsed = 0;
            do
            {
                yield return Wait.NextFrame;
                if (target == null) yield break;
                if (time <= 0) break;
                elapsed += Time.Delta;
                onProgress(elapsed / time);
                step(elapsed / time);
            }
            while (elapsed < time);

            finish();
            onProgress(1);
            onComplete();
        }
    }
}
