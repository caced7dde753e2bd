using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The window library only knows whether a button is down now: who presses and lets go between two looks, as touchpads and remote desktops do,
/// has done nothing. So it is given one press or release at a time; those that follow wait in their queue until the next look. Elsewhere than
/// under X, it gets them all at once.
/// </summary>
internal sealed unsafe class QuickClicks
{
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;

    private static bool _hasPassed;

    private readonly Stack<Event> _waiting = [];
    private nint? _display;

    /// <summary>Before the look.</summary>
    public void HoldBack()
    {
        _display ??= FindDisplay();
        if (_display == 0) return;
        Event next;
        while (Take(&next)) _waiting.Push(next);
    }

    /// <summary>After it: true when there is more to see.</summary>
    public bool LetGo()
    {
        if (_waiting.Count == 0) return false;
        while (_waiting.TryPop(out var next)) XPutBackEvent(_display!.Value, &next);
        return true;
    }

    private bool Take(Event* next)
    {
        _hasPassed = false; // each search begins with the first in the queue
        return XCheckIfEvent(_display!.Value, next, &ComesTooSoon, 0) != 0;
    }

    /// <summary>The connection over which the library's window hears of the mouse.</summary>
    private static nint FindDisplay() => OperatingSystem.IsLinux() ? glXGetCurrentDisplay() : 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int ComesTooSoon(nint display, Event* candidate, nint unused)
    {
        if (candidate->Type is not (ButtonPress or ButtonRelease)) return 0;
        if (_hasPassed) return 1;
        _hasPassed = true;
        return 0;
    }

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    private static extern int XCheckIfEvent(nint display, Event* found, delegate* unmanaged[Cdecl]<nint, Event*, nint, int> isWanted, nint argument);

    [DllImport("libX11.so.6")]
    private static extern int XPutBackEvent(nint display, Event* putBack);

    /// <summary>As large as the largest that the library knows.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 24 * 8)]
    private struct Event
    {
        [FieldOffset(0)] public int Type;
    }
}
