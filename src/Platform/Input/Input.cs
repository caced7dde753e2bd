using System.Numerics;
using System.Text;

namespace Stage;

/// <summary>
/// Mouse, fingers and keys as they are in this tick. Nothing is too quick to be seen: what is pressed and released between two ticks is
/// down in one and up in the next.
/// </summary>
public static class Input
{
    private static Queue<InputEvent> _coming = [];
    private static List<Finger> _fingers = [new(0)];
    private static HashSet<Key> _held = [];
    private static List<Key> _pressed = [];
    private static List<Key> _released = [];
    private static List<Key> _typed = [];
    private static StringBuilder _text = new();

    /// <summary>The mouse, which is always there.</summary>
    public static Finger Mouse => _fingers[0];

    /// <summary>The mouse first, then the fingers that touch or were lifted in this tick.</summary>
    public static IReadOnlyList<Finger> Fingers => _fingers;

    /// <summary>How far the wheel turned since the last tick; up is above 0, a notch is 1.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>When the mouse or a finger last moved, pressed or let go, in seconds of the stage's own time.</summary>
    public static float LastPointedAt { get; private set; } = float.NegativeInfinity;

    /// <summary>What the player typed since the last tick.</summary>
    public static string Text { get; private set; } = "";

    /// <summary>The keys pressed since the last tick, in order; one that is held comes again and again.</summary>
    public static IReadOnlyList<Key> TypedKeys => _typed;

    public static bool HasShift => IsDown(Key.Shift);

    /// <summary>The key for copying and the like.</summary>
    public static bool HasCommand => IsDown(OperatingSystem.IsMacOS() ? Key.Command : Key.Control);

    public static bool IsDown(Key key) => _held.Contains(key);

    public static bool WasPressed(Key key) => _pressed.Contains(key);

    public static bool WasReleased(Key key) => _released.Contains(key);

    /// <summary>A host reports what happened; the next tick sees it.</summary>
    public static void Report(in InputEvent what) => _coming.Enqueue(what);

    /// <summary>Lifts all fingers and keys, since their release may never be reported: the window lost the player's attention.</summary>
    public static void ReleaseAll()
    {
        foreach (var finger in _fingers)
            if (finger.IsDown) Report(new(InputEventKind.Release, finger.Id, finger.Position));
        foreach (var key in _held) Report(new(InputEventKind.KeyUp, Key: key));
    }

    /// <summary>Begins a tick.</summary>
    internal static void Advance()
    {
        _fingers.RemoveAll(static f => f is { IsMouse: false, IsDown: false });
        foreach (var finger in _fingers)
        {
            finger.PreviousPosition = finger.Position;
            finger.WasPressed = finger.WasReleased = false;
        }

        _pressed.Clear();
        _released.Clear();
        _typed.Clear();
        Wheel = default;
        while (_coming.TryPeek(out var next) && Take(next)) _coming.Dequeue();
        Text = _text.Length > 0 ? _text.ToString() : "";
        _text.Clear();
    }

    /// <summary>False if it has to wait for the next tick, and all that came after it.</summary>
    private static bool Take(in InputEvent what)
    {
        switch (what.Kind)
        {
            case InputEventKind.KeyDown:
                if (_released.Contains(what.Key)) return false;
                if (_held.Add(what.Key)) _pressed.Add(what.Key);
                _typed.Add(what.Key);
                return true;
            case InputEventKind.KeyRepeat:
                _typed.Add(what.Key);
                return true;
            case InputEventKind.KeyUp:
                if (_pressed.Contains(what.Key)) return false;
                if (_held.Remove(what.Key)) _released.Add(what.Key);
                return true;
            case InputEventKind.Letter:
                if (Rune.IsValid(what.Letter)) _text.Append(new Rune(what.Letter).ToString());
                return true;
            case InputEventKind.Wheel:
                Wheel += what.Position;
                return true;
            default:
                return Take(what, FingerOf(what));
        }
    }

    private static bool Take(in InputEvent what, Finger finger)
    {
        if (what.Kind == InputEventKind.Press && finger.WasReleased || what.Kind == InputEventKind.Release && finger.WasPressed) return false;
        // Who moves on at once has pressed and let go where he was, not where he is now.
        if (what.Kind == InputEventKind.Move && (finger.WasPressed || finger.WasReleased) && finger.Position != what.Position) return false;
        if (what.Kind != InputEventKind.Move || finger.Position != what.Position) LastPointedAt = StageClock.UnscaledNow;
        finger.Position = what.Position;
        if (what.Kind == InputEventKind.Press && !finger.IsDown)
        {
            (finger.IsDown, finger.WasPressed, finger.PressPosition, finger.PressTime) = (true, true, what.Position, StageClock.UnscaledNow);
            if (!finger.IsMouse) finger.PreviousPosition = what.Position;
        }
        else if (what.Kind == InputEventKind.Release && finger.IsDown)
        {
            (finger.IsDown, finger.WasReleased) = (false, true);
        }

        return true;
    }

    private static Finger FingerOf(in InputEvent what)
    {
        foreach (var finger in _fingers)
            if (finger.Id == what.Finger) return finger;
        var made = new Finger(what.Finger) { Position = what.Position, PreviousPosition = what.Position };
        _fingers.Add(made);
        return made;
    }
}
