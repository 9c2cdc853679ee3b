namespace Engine;

/// <content>
/// One finger leads until it ends, or until another one does something while it lies still: it may belong to the hand that holds the
/// screen.
/// </content>
public static partial class Input
{
    /// <summary>Screen points that a finger strays while it lies still, and seconds after which one that has moved does so again.</summary>
    const float Straying = 25, RestingTime = 2;

    static readonly Dictionary<int, Rest> rests = [];

    /// <summary>Fingers that may lead, as they have just gone down or first moved soon after, and where they went down.</summary>
    static readonly List<(int Finger, Vector2 Place)> eager = [];

    /// <summary>The finger that leads; in the frame in which another one takes over, both.</summary>
    static readonly List<Touch> leading = [];

    static int primaryFinger = -1;
    static double lastBegin;

    static void NoteBegin(int finger, Vector2 place)
    {
        lastBegin = Time.RealNow;

        // Its number may have been another finger's until now.
        eager.RemoveAll(one => one.Finger == finger);
        eager.Add((finger, place));
        rests[finger] = new Rest(place, lastBegin, HasMoved: false);
        NoteTap(place);
    }

    static void NoteMove(int finger, Vector2 place)
    {
        Rest rest = rests[finger];
        if (Vector2.Distance(place, rest.Place) <= Straying) return;
        if (!rest.HasMoved && rest.Seconds < RestingTime) eager.Add((finger, rest.Place));
        rests[finger] = new Rest(place, Time.RealNow, HasMoved: true);
    }

    /// <summary>It has only lain there while others played, or is one tap too many: when it lifts it means nothing.</summary>
    static bool IsIdle(int finger)
    {
        Rest rest = rests[finger];
        return (rest.Seconds > RestingTime && lastBegin > rest.Since) || (!rest.HasMoved && IsTooMuch(rest.Since));
    }

    static PrimaryPointer FindPointer()
    {
        int index = Find(primaryFinger);
        leading.Clear();
        if (index >= 0) leading.Add(touches[index]);
        if (index < 0 || !IsOver(touches[index]))
        {
            bool isFree = index < 0 || rests[primaryFinger] is { HasMoved: false } or { Seconds: > RestingTime };
            int next = eager.FindIndex(static one =>
                one.Finger != primaryFinger && Find(one.Finger) is var at and >= 0 && !IsOver(touches[at]));
            if (isFree && next >= 0) Lead(eager[next]);
            eager.Clear();
        }

        if (leading.Count == 0)
        {
            return new PrimaryPointer(
                MousePosition, IsPressed(MouseButton.Left), IsHeld(MouseButton.Left), IsReleased(MouseButton.Left));
        }

        Touch touch = leading[^1];
        return new PrimaryPointer(touch.Position, touch.Phase == TouchPhase.Began, !IsOver(touch), IsOver(touch));
    }

    /// <summary>It begins where it went down, however far it has come.</summary>
    static void Lead((int Finger, Vector2 Place) next)
    {
        if (leading.Count > 0) leading[0] = leading[0] with { Phase = TouchPhase.Canceled };
        leading.Add(new Touch(next.Finger, next.Place, TouchPhase.Began));
        moves.RemoveAll(move => move.Finger == next.Finger);
        primaryFinger = next.Finger;
    }

    /// <summary>Where a finger lies still, since when, and whether it has moved before.</summary>
    readonly record struct Rest(Vector2 Place, double Since, bool HasMoved)
    {
        public double Seconds => Time.RealNow - Since;
    }
}
