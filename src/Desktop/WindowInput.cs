using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>
/// Watches the window's mouse and keyboard, and reports to the stage what changed. A finger on a touch screen moves the mouse: that is how
/// desktop systems hand it on.
/// </summary>
internal sealed class WindowInput
{
    private static readonly (KeyboardKey Theirs, Key Ours)[] Keys = [.. AllKeys()];

    private readonly QuickClicks _clicks = new();
    private Vector2 _mouse;
    private bool _isDown;

    /// <summary>When the mouse last moved over the window or pressed there.</summary>
    public long LastTouched { get; private set; }

    /// <summary>Takes in what the system has to say.</summary>
    public void Watch()
    {
        do
        {
            _clicks.HoldBack();
            Raylib.PollInputEvents();
            WatchMouse();
            WatchKeys();
        }
        while (_clicks.LetGo());
    }

    private void WatchMouse()
    {
        Raylib.SetMouseScale(1, 1); // the library's own fits an enlarged display only until the window gets another size
        var place = ToPixels(Raylib.GetMousePosition());
        var isDown = (bool)Raylib.IsMouseButtonDown(MouseButton.Left);
        if (place != _mouse || isDown) LastTouched = Stopwatch.GetTimestamp();
        if (place != _mouse) Input.Report(new(InputEventKind.Move, 0, _mouse = place));
        if (isDown != _isDown) Input.Report(new(isDown ? InputEventKind.Press : InputEventKind.Release, 0, _mouse));
        _isDown = isDown;
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) Input.Report(new(InputEventKind.Wheel, Position: wheel));
    }

    private static void WatchKeys()
    {
        // Each press is there, also of a key that is up again.
        while ((KeyboardKey)Raylib.GetKeyPressed() is var pressed and not KeyboardKey.Null)
        {
            if (Array.Find(Keys, key => key.Theirs == pressed) is not { Ours: not Key.None and var ours }) continue;
            Input.Report(new(InputEventKind.KeyDown, Key: ours));
            if (!Raylib.IsKeyDown(pressed)) Input.Report(new(InputEventKind.KeyUp, Key: ours));
        }

        foreach (var (theirs, ours) in Keys)
        {
            if (Raylib.IsKeyPressedRepeat(theirs)) Input.Report(new(InputEventKind.KeyRepeat, Key: ours));
            if (Raylib.IsKeyReleased(theirs)) Input.Report(new(InputEventKind.KeyUp, Key: ours));
        }

        while (Raylib.GetCharPressed() is var letter and > 0) Input.Report(new(InputEventKind.Letter, Letter: letter));
    }

    /// <summary>The system counts from the upper left, on a Mac in larger steps than pixels.</summary>
    private static Vector2 ToPixels(Vector2 place)
    {
        var (width, height) =
            OperatingSystem.IsMacOS() ? (Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) : (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var scale = Screen.Size / new Vector2(Math.Max(1, width), Math.Max(1, height));
        return new(place.X * scale.X, Screen.Height - place.Y * scale.Y);
    }

    private static IEnumerable<(KeyboardKey, Key)> AllKeys()
    {
        for (var i = 0; i < 26; i++) yield return (KeyboardKey.A + i, Key.A + i);
        for (var i = 0; i < 10; i++) yield return (KeyboardKey.Zero + i, Key.Digit0 + i);
        for (var i = 0; i < 12; i++) yield return (KeyboardKey.F1 + i, Key.F1 + i);
        yield return (KeyboardKey.Space, Key.Space);
        yield return (KeyboardKey.Enter, Key.Enter);
        yield return (KeyboardKey.KpEnter, Key.Enter);
        yield return (KeyboardKey.Escape, Key.Escape);
        yield return (KeyboardKey.Tab, Key.Tab);
        yield return (KeyboardKey.Backspace, Key.Backspace);
        yield return (KeyboardKey.Insert, Key.Insert);
        yield return (KeyboardKey.Delete, Key.Delete);
        yield return (KeyboardKey.Left, Key.Left);
        yield return (KeyboardKey.Right, Key.Right);
        yield return (KeyboardKey.Up, Key.Up);
        yield return (KeyboardKey.Down, Key.Down);
        yield return (KeyboardKey.Home, Key.Home);
        yield return (KeyboardKey.End, Key.End);
        yield return (KeyboardKey.PageUp, Key.PageUp);
        yield return (KeyboardKey.PageDown, Key.PageDown);
        yield return (KeyboardKey.LeftShift, Key.Shift);
        yield return (KeyboardKey.RightShift, Key.Shift);
        yield return (KeyboardKey.LeftControl, Key.Control);
        yield return (KeyboardKey.RightControl, Key.Control);
        yield return (KeyboardKey.LeftAlt, Key.Alt);
        yield return (KeyboardKey.RightAlt, Key.Alt);
        yield return (KeyboardKey.LeftSuper, Key.Command);
        yield return (KeyboardKey.RightSuper, Key.Command);
    }
}
