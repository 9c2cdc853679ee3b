using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Fingers, mouse and keys as they are in this frame. The window, or a test, reports what happens; it counts from the next frame on.
/// A finger or the mouse goes down or up only once a frame: a tap that is shorter than a frame is seen going down in one
/// and up in the next, and no quick tap is lost.
/// </summary>
public static partial class Input
{
    static readonly List<Report> reports = [];
    static readonly List<Touch> touches = [];
    static readonly List<long> fingers = [];
    static readonly List<(int Finger, Vector2 Place)> moves = [];
    static string typed = "";
    static int held, pressed, released, keys;
    static bool isTaken, hasMouseMoved;

    enum Act
    {
        Begin,
        Move,
        End,
        Cancel,
        MouseMove,
        Press,
        Release,
        Lose,
        Scroll,
        Key,
    }

    /// <summary>
    /// Fingertips that come down within so many seconds mean the same, once. On a slow machine the second one may be seen only a frame later.
    /// </summary>
    public static double TogetherTime => Math.Max(0.1, 1.01 * Time.UnscaledDelta);

    public static ReadOnlySpan<Touch> Touches => isTaken ? default : CollectionsMarshal.AsSpan(IsMultiTouch ? touches : leading);

    /// <summary>Nothing touches the screen, and no button is down or has just gone up.</summary>
    public static bool IsAtRest => touches.Count == 0 && (held | pressed | released) == 0;

    /// <summary>While false, only the finger that leads is seen.</summary>
    public static bool IsMultiTouch { get; set; } = true;

    public static Vector2 MousePosition { get; private set; }

    /// <summary>Notches of the wheel in this frame; y up.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>What has been typed in this frame; "\b" takes the last sign back, "\t" is Tab, and "\n" Enter.</summary>
    public static string Typing { get; internal set; } = "";

    /// <summary>Somebody waits for it: where there is no keyboard, one appears on the screen.</summary>
    public static bool WantsTyping { get; set; }

    /// <summary>Something in front of the game closes at Escape; else that leaves the full screen.</summary>
    public static bool WantsEscape { get; set; }

    public static PrimaryPointer Pointer { get; private set; }

    /// <summary>Where the pointer has been in this frame, its present place last: a quick finger draws a line, not dots.</summary>
    public static void FindWay(List<Vector2> into)
    {
        into.Clear();
        foreach ((int finger, Vector2 place) in moves)
        {
            if (finger == primaryFinger) into.Add(place);
        }

        if (into.Count == 0 || into[^1] != Pointer.Position) into.Add(Pointer.Position);
    }

    public static bool IsHeld(MouseButton button) => !isTaken && (held & Bit(button)) != 0;

    /// <summary>It went down in this frame.</summary>
    public static bool IsPressed(MouseButton button) => (pressed & Bit(button)) != 0;

    /// <summary>It went up in this frame.</summary>
    public static bool IsReleased(MouseButton button) => (released & Bit(button)) != 0;

    /// <summary>The window has lost the mouse while a button was down: that is an end, but no click.</summary>
    public static bool IsMouseLost { get; private set; }

    /// <summary>It went down in this frame.</summary>
    public static bool IsPressed(Key key) => (keys & (1 << (int)key)) != 0;

    /// <param name="finger">The device's own number for the finger, whatever it is.</param>
    /// <param name="position">In screen points from the lower left, as everywhere here.</param>
    public static void Began(long finger, Vector2 position) => Begin(new Report(Act.Begin, finger, position));

    public static void Moved(long finger, Vector2 position) => reports.Add(new Report(Act.Move, finger, position));

    public static void Ended(long finger, Vector2 position) => reports.Add(new Report(Act.End, finger, position));

    public static void Canceled(long finger, Vector2 position) => reports.Add(new Report(Act.Cancel, finger, position));

    public static void MouseMoved(Vector2 position) => reports.Add(new Report(Act.MouseMove, 0, position));

    public static void MousePressed(MouseButton button, Vector2 position) => Begin(new Report(Act.Press, (int)button, position));

    public static void MouseReleased(MouseButton button, Vector2 position) => reports.Add(new Report(Act.Release, (int)button, position));

    public static void Scrolled(Vector2 notches) => reports.Add(new Report(Act.Scroll, 0, notches));

    public static void KeyPressed(Key key) => reports.Add(new Report(Act.Key, (int)key, Vector2.Zero));

    public static void Typed(string text) => typed += text;

    /// <summary>The window has lost the pointer: whatever fingers and buttons hold is let go, since nobody will report it.</summary>
    public static void LetGo()
    {
        foreach (long finger in fingers) reports.Add(new Report(Act.Cancel, finger, touches[fingers.IndexOf(finger)].Position));
        for (int i = reports.Count - 1; i >= 0; i--)
        {
            if (reports[i] is { Act: Act.Begin } begun) reports.Add(begun with { Act = Act.Cancel });
        }

        foreach (MouseButton button in Enum.GetValues<MouseButton>()) reports.Add(new Report(Act.Lose, (int)button, MousePosition));
    }

    /// <summary>For what lies above the whole game: whoever asks later in this frame finds fingers, mouse and keys at rest.</summary>
    public static void Take()
    {
        isTaken = true;
        pressed = released = keys = 0;
        Wheel = Vector2.Zero;
        moves.Clear();
        Pointer = new PrimaryPointer(Pointer.Position, false, false, false);
    }

    /// <summary>Takes the snapshot of a new frame.</summary>
    internal static void Advance()
    {
        isTaken = IsMouseLost = false;
        pressed = released = keys = 0;
        Wheel = Vector2.Zero;
        (Typing, typed) = (typed, "");
        moves.Clear();
        for (int i = touches.Count - 1; i >= 0; i--)
        {
            if (IsOver(touches[i]))
            {
                if (touches[i].FingerId == primaryFinger) primaryFinger = -1;
                touches.RemoveAt(i);
                fingers.RemoveAt(i);
            }
            else
            {
                touches[i] = touches[i] with { Phase = TouchPhase.Stationary };
            }
        }

        int waiting = 0;
        for (int i = 0; i < reports.Count; i++)
        {
            if (!Take(reports[i])) reports[waiting++] = reports[i];
        }

        reports.RemoveRange(waiting, reports.Count - waiting);
        Pointer = FindPointer();
    }

    internal static void Reset()
    {
        isTaken = IsMouseLost = false;
        reports.Clear();
        moves.Clear();
        touches.Clear();
        leading.Clear();
        eager.Clear();
        fingers.Clear();
        held = pressed = released = keys = 0;
        primaryFinger = -1;
        lastBegin = 0;
        tapEnd = answered = double.NegativeInfinity;
        tapBegin = welcomed = 0;
        IsMultiTouch = true;
        Typing = typed = "";
        WantsTyping = WantsEscape = false;
        MousePosition = Wheel = Vector2.Zero;
        Pointer = default;
    }

    /// <summary>A hand that taps faster than the frames come skips a tap, or it would be answered later and later.</summary>
    static void Begin(Report report)
    {
        const int MostWaiting = 3;
        if (reports.Count(other => (other.Act, other.Number) == (report.Act, report.Number)) < MostWaiting) reports.Add(report);
    }

    static int Bit(MouseButton button) => 1 << (int)button;

    /// <summary>False when its turn comes only in the next frame.</summary>
    static bool Take(Report report)
    {
        switch (report.Act)
        {
            case Act.Scroll:
                Wheel += report.Position;
                return true;
            case Act.Key:
                keys |= 1 << (int)report.Number;
                return true;
            case Act.MouseMove or Act.Press or Act.Release or Act.Lose:
                if ((pressed | released) != 0) return false;
                MousePosition = report.Position;
                if (report.Act == Act.Press) moves.RemoveAll(static move => move.Finger == -1);
                moves.Add((-1, report.Position));
                int bit = 1 << (int)report.Number;
                if (report.Act == Act.Press) pressed = bit & ~held;
                if (report.Act is Act.Release or Act.Lose) released = bit & held;
                if (pressed != 0) NoteTap(report.Position);
                hasMouseMoved = pressed == 0 && (hasMouseMoved || Vector2.Distance(report.Position, tapPlace) > Straying);
                if (released != 0) tapEnd = Time.RealNow;
                IsMouseLost = released != 0 && (report.Act == Act.Lose || (IsDrumming && !hasMouseMoved));
                held = (held | pressed) & ~released;
                return true;
            default:
                return TakeFinger(report);
        }
    }

    static bool TakeFinger(Report report)
    {
        int index = fingers.IndexOf(report.Number);
        if (index < 0)
        {
            if (report.Act != Act.Begin) return true;
            int id = FreeId();
            fingers.Add(report.Number);
            touches.Add(new Touch(id, report.Position, TouchPhase.Began));
            NoteBegin(id, report.Position);
            return true;
        }

        Touch touch = touches[index];
        if (touch.Phase is TouchPhase.Began or TouchPhase.Ended or TouchPhase.Canceled) return false;

        // A fingertip that has just come down beside it still finds it there.
        bool isJoined = lastBegin == Time.RealNow && lastBegin - rests[touch.FingerId].Since < TogetherTime;
        if (isJoined && report.Act is Act.End or Act.Begin) return false;

        // A finger that begins while it is down has lost its end: that comes first.
        TouchPhase phase = report.Act switch
        {
            Act.Move => touch.Phase == TouchPhase.Moved || touch.Position != report.Position ? TouchPhase.Moved : TouchPhase.Stationary,
            Act.End when !IsIdle(touch.FingerId) => TouchPhase.Ended,
            _ => TouchPhase.Canceled,
        };
        if (report.Act == Act.End) tapEnd = Time.RealNow;
        if (report.Act is Act.Move or Act.End) moves.Add((touch.FingerId, report.Position));
        if (report.Act == Act.Move) NoteMove(touch.FingerId, report.Position);
        touches[index] = touch with { Phase = phase, Position = report.Act == Act.Begin ? touch.Position : report.Position };
        return report.Act != Act.Begin;
    }

    static int FreeId()
    {
        int id = 0;
        while (Find(id) >= 0) id++;
        return id;
    }

    static int Find(int fingerId)
    {
        for (int i = 0; i < touches.Count; i++)
        {
            if (touches[i].FingerId == fingerId) return i;
        }

        return -1;
    }

    static bool IsOver(Touch touch) => touch.Phase is TouchPhase.Ended or TouchPhase.Canceled;

    readonly record struct Report(Act Act, long Number, Vector2 Position);
}
