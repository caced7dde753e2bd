using System.Numerics;

namespace Stage;

/// <summary>What widgets need done once a tick, after all components had their turn: layouts, anchors, the order of panels.</summary>
internal static class WidgetUpkeep
{
    private static List<Widget> _anchored = [];
    private static List<Action> _waiting = [];
    private static List<Action> _running = [];
    private static Vector2 _screen;

    /// <summary>Does something once, at the end of this tick.</summary>
    public static void Later(Action work)
    {
        if (!_waiting.Contains(work)) _waiting.Add(work);
    }

    public static void Anchor(Widget widget)
    {
        widget.UpdateAnchors();
        if (!_anchored.Contains(widget)) _anchored.Add(widget);
    }

    public static void Run()
    {
        var isResized = _screen != Screen.Size;
        _screen = Screen.Size;
        RunWaiting();
        for (var i = 0; i < _anchored.Count; i++)
        {
            var widget = _anchored[i];
            if (widget.IsRunning && (isResized || widget.AnchorUpdate == AnchorUpdate.Always)) widget.UpdateAnchors();
            else if (!widget.Exists() || !widget.IsAnchored) _anchored.RemoveAt(i--);
        }

        RunWaiting(); // anchors may have changed the width of a layout
        Panel.UpdateAll();
    }

    /// <summary>Both sides of an object along an axis, as a parent sees them: those of its widget or clip region, else just its place.</summary>
    public static (float From, float To) SidesOf(SceneObject target, SceneObject? parent, int axis)
    {
        if (!target.Exists()) return default;
        var area = target.Get<Widget>() is { } widget ? widget.LocalRect
            : target.Get<Panel>() is { Clips: true } panel ? panel.Clip
            : target.Get<UiRoot>() is not null ? UiRoot.Area
            : default;
        var lower = target.ToWorld(new(area.Left, area.Bottom, 0));
        var upper = target.ToWorld(new(area.Right, area.Top, 0));
        if (parent.Exists()) (lower, upper) = (parent.ToLocal(lower), parent.ToLocal(upper));
        return (lower[axis], upper[axis]);
    }

    private static void RunWaiting()
    {
        for (var round = 0; _waiting.Count > 0 && round < 8; round++) // a layout may change what another one stands on
        {
            (_waiting, _running) = (_running, _waiting);
            foreach (var work in _running)
            {
                try { work(); }
                catch (Exception error) { StageLog.Error("The layout of a screen failed", error); }
            }

            _running.Clear();
        }
    }
}
