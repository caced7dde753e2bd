using System.Numerics;

namespace Stage;

/// <summary>Finds the widget under the mouse or a finger and tells it what happens.</summary>
public static class UiPointer
{
    private const float DoubleClickTime = .4f;

    private static Finger? _finger;
    private static SceneObject? _hovered;
    private static SceneObject? _pressed;
    private static SceneObject? _touched; // what lies above it and lets presses through
    private static SceneObject? _dragged; // who gets the drag: the pressed one, or one above it
    private static SceneObject? _draggedOver;
    private static bool _isDragging;
    private static SceneObject? _lastClicked;
    private static string _lastClickedName = "";
    private static Vector2 _lastClickPlace;
    private static float _lastClickTime;
    private static bool _wasSecondClick;
    private static Rect _leftPlace;
    private static float _leftUntil = float.NegativeInfinity;

    /// <summary>One listener for all clicks on widgets; it gets the clicked object.</summary>
    public static Action<SceneObject>? AnyClick { get; set; }

    /// <summary>One listener for all drags of widgets.</summary>
    public static Action<SceneObject, Vector2>? AnyDrag { get; set; }

    /// <summary>Gets what no widget takes.</summary>
    public static SceneObject? FallThrough { get; set; }

    public static SceneObject? Hovered => _hovered.OrNull();

    public static SceneObject? Pressed => _pressed.OrNull();

    /// <summary>What is pressed moves along with the pointer, or moves what it lies in.</summary>
    public static bool IsDragging => _isDragging;

    /// <summary>The point of the world at which the last widget was hit.</summary>
    public static Vector3 HitPoint { get; private set; }

    /// <summary>
    /// Whether the object now pressed is clicked when it is released, wherever the pointer is then; false when it is only held, to learn what it is. Null, as
    /// at the start of each press, leaves that to the place.
    /// </summary>
    public static bool? Clicks { get; set; }

    /// <summary>
    /// Whether something has only just come under the player's finger, so that a press there was meant for what he saw a moment ago. Then nobody hears
    /// it, nor Enter or the space bar.
    /// </summary>
    public static Func<SceneObject, bool> HasJustCome { get; set; } = static _ => false;

    /// <summary>Before it is looked who hears a press at that place of the window: whoever is only still going steps aside.</summary>
    public static event Action<Vector2>? Leaving;

    /// <summary>And after that, whoever is only still coming there arrives.</summary>
    public static event Action<Vector2>? Arriving;

    /// <summary>Off, no widget hears the pointer.</summary>
    public static bool IsOn { get; set; } = true;

    /// <summary>The last press was for a widget, or for one that had just gone: no tap follows from it for what lies behind.</summary>
    public static bool TookPress { get; private set; }

    /// <summary>The pointer is still where it has clicked last.</summary>
    public static bool IsAtLastClick => Vector2.Distance((_finger ?? Input.Mouse).Position, _lastClickPlace) <= Gestures.Slack * Screen.Density;

    /// <summary>The player has just clicked something on it.</summary>
    public static bool HasJustClicked(SceneObject thing) =>
        _lastClicked.Exists() && _lastClicked.IsBelow(thing) && StageClock.UnscaledNow - _lastClickTime is >= 0 and < .1f;

    /// <summary>
    /// What has stood there has gone by itself. A press in that place of the window was meant for it for so long: nobody else hears it.
    /// </summary>
    public static void KeepFree(Rect place, float seconds) => (_leftPlace, _leftUntil) = (place, StageClock.UnscaledNow + seconds);

    /// <summary>What was clicked last has gone with that: the second of two quick clicks isn't meant for what lies behind.</summary>
    public static void KeepLastClickFree(float seconds) =>
        KeepFree(Rect.Around(_lastClickPlace, new(2 * Gestures.Slack * Screen.Density)), seconds);

    /// <summary>A press there is meant for something that has just gone.</summary>
    public static bool IsKeptFree(Vector2 place) => StageClock.UnscaledNow < _leftUntil && _leftPlace.Contains(place);

    /// <summary>The topmost object that takes presses at a point of the window, from (0, 0) at its lower left to (1, 1).</summary>
    public static SceneObject? ObjectAt(Vector2 viewport) => ObjectAt(viewport, true, out _, out _);

    /// <summary>Lets go of whatever is held, without a click: the window lost the player's attention, or the screen has changed.</summary>
    public static void Cancel()
    {
        if (_dragged.Exists()) Send(_dragged, 0, static (e, _) => e.OnDragEnd());
        if (_pressed.Exists()) Send(_pressed, 0, static (e, _) => e.OnPress(false));
        LetGoOfTouched();
        _pressed = _dragged = _draggedOver = null;
        (_isDragging, Clicks) = (false, null);
    }

    internal static void Advance()
    {
        if (Input.Mouse.WasPressed) TookPress = false;
        if (UiCamera.All.Count == 0) return;
        if (!IsOn)
        {
            Cancel();
            Hover(null);
            return;
        }

        if (_finger is not ({ IsDown: true } or { WasReleased: true })) _finger = PressingFinger();
        if (_finger.WasPressed)
        {
            Leaving?.Invoke(_finger.Position);
            Arriving?.Invoke(_finger.Position);
        }

        var place = _finger.Position / Screen.Size;
        var seen = ObjectAt(place, false, out var point, out var camera);
        var target = seen.OrNull()?.Get<HitArea>() is { LetsPressesThrough: true } ? ObjectAt(place, true, out point, out camera) : seen;
        if (target.Exists())
        {
            HitPoint = point;
            UiCamera.Current = camera;
        }

        // while something is held, only that can light up
        Hover(!_finger.IsMouse || (_pressed.Exists() && _pressed != target) ? null : seen);
        if (_finger.WasPressed) Press(target, seen);
        if (_finger.IsDown && !_finger.WasPressed) Move(_finger, target);
        if (_finger.WasReleased) Release(target);
        var wheeled = target.OrNull() ?? FallThrough.OrNull();
        if (Input.Wheel.Y != 0 && wheeled.Exists()) Send(TakerOf(wheeled, static e => e.TakesWheel), Input.Wheel.Y, static (e, notches) => e.OnScroll(notches));
        UiKeys.Advance();
    }

    /// <summary>Tells all components of an object; one that fails doesn't keep the others from hearing.</summary>
    internal static void Send<T>(SceneObject target, T what, Action<IWidgetEvents, T> call)
    {
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not IWidgetEvents listener || !target.Components[i].IsRunning) continue;
            try { call(listener, what); }
            catch (Exception error) { StageLog.Error($"{target.Components[i]} failed at what the player did", error); }
        }
    }

    private static Finger PressingFinger()
    {
        for (var i = 0; i < Input.Fingers.Count; i++)
            if (Input.Fingers[i].WasPressed) return Input.Fingers[i];
        return Input.Mouse;
    }

    private static void Hover(SceneObject? target)
    {
        if (_hovered == target) return;
        var before = _hovered;
        _hovered = target;
        if (before.Exists()) Send(before, false, static (e, isOver) => e.OnHover(isOver));
        if (target.Exists()) Send(target, true, static (e, isOver) => e.OnHover(isOver));
    }

    private static void Press(SceneObject? target, SceneObject? seen)
    {
        var isKeptFree = IsKeptFree(_finger!.Position);
        TookPress = isKeptFree || target.Exists();
        _pressed = isKeptFree ? null : target.Exists() ? (HasJustCome(target) ? null : target) : FallThrough.OrNull();
        _dragged = null;
        (_isDragging, Clicks) = (false, null);
        if (UiKeys.Selected != _pressed) UiKeys.Select(null);
        if (_pressed.Exists()) Send(_pressed, true, static (e, isDown) => e.OnPress(isDown));
        _touched = seen == target ? null : seen;
        if (_touched.Exists()) Send(_touched, true, static (e, isDown) => e.OnPress(isDown));
    }

    private static void LetGoOfTouched()
    {
        if (_touched.Exists()) Send(_touched, false, static (e, isDown) => e.OnPress(isDown));
        _touched = null;
    }

    private static void Move(Finger finger, SceneObject? target)
    {
        if (!_pressed.Exists()) return;
        if (!_isDragging)
        {
            if (Vector2.Distance(finger.Position, finger.PressPosition) <= Gestures.Slack * Screen.Density) return;
            _isDragging = true;
            _dragged = TakerOf(_pressed, static e => e.TakesDrags);
            Send(_dragged, 0, static (e, _) => e.OnDragStart());
        }

        if (!_dragged.Exists()) return;
        var delta = finger.Delta * UiRoot.PixelSize;
        if (delta != Vector2.Zero)
        {
            AnyDrag?.Invoke(_dragged, delta);
            Send(_dragged, delta, static (e, by) => e.OnDrag(by));
        }

        var over = target == _dragged ? null : target;
        if (over == _draggedOver) return;
        if (_draggedOver.Exists()) Send(_draggedOver, _dragged, static (e, dragged) => e.OnDragOut(dragged));
        _draggedOver = over;
        if (over.Exists()) Send(over, _dragged, static (e, dragged) => e.OnDragOver(dragged));
    }

    private static void Release(SceneObject? target)
    {
        var (pressed, dragged) = (_pressed, _dragged);
        var clicks = Clicks ?? ((target.OrNull() ?? FallThrough.OrNull()) == pressed && (!_isDragging || dragged == pressed));
        _pressed = _dragged = _draggedOver = null;
        (_isDragging, Clicks) = (false, null);
        if (dragged.Exists())
        {
            Send(dragged, 0, static (e, _) => e.OnDragEnd());
            if (target.Exists() && target != dragged) Send(target, dragged, static (e, what) => e.OnDrop(what));
        }

        if (pressed.Exists()) Send(pressed, false, static (e, isDown) => e.OnPress(isDown));
        LetGoOfTouched();
        if (clicks && pressed.Exists() && !HasJustComeBelow(pressed)) Click(pressed);
    }

    /// <summary>
    /// The first of two quick clicks has taken its button away: the second one wasn't meant for what stands there now. One that was only built anew
    /// has its name.
    /// </summary>
    private static bool HasJustComeBelow(SceneObject target) => !_lastClicked.Exists() && _lastClickedName != target.Name
        && StageClock.UnscaledNow - _lastClickTime is >= 0 and <= DoubleClickTime && IsAtLastClick;

    private static void Click(SceneObject target)
    {
        _wasSecondClick = !_wasSecondClick && _lastClicked == target && StageClock.UnscaledNow - _lastClickTime <= DoubleClickTime;
        (_lastClicked, _lastClickedName, _lastClickPlace, _lastClickTime) = (target, target.Name, _finger!.Position, StageClock.UnscaledNow);
        UiKeys.Select(UiKeys.TakesKeys(target) ? target : null); // a click beside a button chooses none
        AnyClick?.Invoke(target);
        if (target.Exists()) Send(target, 0, static (e, _) => e.OnClick());
        if (_wasSecondClick && target.Exists()) Send(target, 0, static (e, _) => e.OnDoubleClick());
    }

    /// <summary>The nearest object here or above that moves things; nobody does, and it stays with the object itself.</summary>
    private static SceneObject TakerOf(SceneObject target, Func<IWidgetEvents, bool> takes)
    {
        for (SceneObject? o = target; o.Exists(); o = o.Parent)
            for (var i = 0; i < o.Components.Count; i++)
                if (o.Components[i] is IWidgetEvents listener && takes(listener) && o.Components[i].IsRunning) return o;
        return target;
    }

    private static SceneObject? ObjectAt(Vector2 viewport, bool takesPresses, out Vector3 point, out Camera? camera)
    {
        Panel.Refresh();
        (point, camera) = (default, null);
        for (var i = 0; i < UiCamera.All.Count; i++)
        {
            var eye = UiCamera.All[i];
            if (!eye.UsesPointer) continue;
            camera = eye.Camera;
            point = camera.ViewportToWorld(new(viewport, 0));
            if (TopmostAt(point, camera.LayerMask, takesPresses) is { } hit) return hit.Object;
        }

        return null;
    }

    private static HitArea? TopmostAt(Vector3 point, int layers, bool takesPresses)
    {
        HitArea? best = null;
        int bestRank = 0, bestDepth = 0;
        foreach (var area in HitArea.All)
        {
            if ((layers >> area.Object.Layer & 1) == 0 || (takesPresses && area.LetsPressesThrough) || !area.Contains(point)) continue;
            var panel = area.Panel;
            var (rank, depth) = (panel.OrNull()?.Rank ?? 0, area.Depth);
            if (best.Exists() && (rank < bestRank || (rank == bestRank && depth < bestDepth))) continue;
            if (panel.Exists() && !panel.IsVisible(point)) continue;
            (best, bestRank, bestDepth) = (area, rank, depth);
        }

        return best;
    }
}
