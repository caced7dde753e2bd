using System.Numerics;

namespace Stage;

/// <summary>The keyboard on screens: what is typed goes to the selected object; Tab and the arrows select another one.</summary>
public static class UiKeys
{
    private static SceneObject? _selected;

    /// <summary>The object that gets the keys.</summary>
    public static SceneObject? Selected => _selected.OrNull();

    /// <summary>The player went on with the keyboard: only then is the selected object marked.</summary>
    public static bool AreUsed { get; private set; }

    /// <summary>Somebody is writing: keys are letters now, not commands.</summary>
    public static bool IsWriting => _selected.Exists() && _selected.Get<TextInput>() is not null;

    /// <summary>
    /// What lies above everything else, such as a field: who writes nowhere writes there, and his Enter is for it, not for a button behind it.
    /// </summary>
    public static SceneObject? Foremost { get; set; }

    /// <summary>Enter or Space was pressed, and is no letter in a field: what waits for the player goes on.</summary>
    public static bool GoOn => !IsWriting && (Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space));

    /// <summary>The last Escape was of use to a widget (a text input gave up the keys), so nothing else should answer to it.</summary>
    public static bool TookEscape { get; private set; }

    public static void Select(SceneObject? target)
    {
        if (target == _selected) return;
        var before = _selected;
        _selected = target;
        if (before.Exists()) UiPointer.Send(before, false, static (e, isSelected) => e.OnSelect(isSelected));
        if (target.Exists()) UiPointer.Send(target, true, static (e, isSelected) => e.OnSelect(isSelected));
    }

    internal static void Advance()
    {
        if (Input.Mouse.WasPressed && AreUsed)
        {
            AreUsed = false;
            if (_selected.Exists()) UiPointer.Send(_selected, true, static (e, isSelected) => e.OnSelect(isSelected));
        }

        if (Foremost.Exists() && !AreUsed && !IsWriting && (Input.Text.Length > 0 || Input.TypedKeys.Contains(Key.Enter))) Select(Foremost);
        if (Input.Text.Length > 0 && _selected.Exists()) UiPointer.Send(_selected, Input.Text, static (e, text) => e.OnText(text));
        if (Input.TypedKeys.Count == 0) return;
        TookEscape = false;
        if (!IsWriting && _selected.Exists() && IsCovered(_selected)) Select(null); // what was clicked last has gone from sight, or a dialog has opened over it
        for (var i = 0; i < Input.TypedKeys.Count; i++)
        {
            var key = Input.TypedKeys[i];
            if (key == Key.Enter && !AreUsed && !IsWriting && !IsForemost && ClickDefault()) continue; // what the mouse has clicked last isn't meant any more
            if (_selected.Exists() && (IsTooEarly(_selected, key) || Ask(_selected, key)))
            {
                TookEscape |= key == Key.Escape;
                continue;
            }

            if (key == Key.Enter) ClickDefault();
            else if (key == Key.Tab) SelectNext(Input.HasShift ? -1 : 1);
            else if (DirectionOf(key) is { } direction) SelectTowards(direction);
        }
    }

    private static bool IsForemost => _selected.Exists() && _selected == Foremost;

    private static bool IsTooEarly(SceneObject target, Key key) => key is Key.Enter or Key.Space && !IsWriting && UiPointer.HasJustCome(target);

    private static bool Ask(SceneObject target, Key key)
    {
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not IWidgetEvents listener || !target.Components[i].IsRunning) continue;
            try
            {
                if (listener.OnKey(key)) return true;
            }
            catch (Exception error)
            {
                StageLog.Error($"{target.Components[i]} failed at the key {key}", error);
                return true;
            }
        }

        return false;
    }

    private static Vector2? DirectionOf(Key key) => key switch
    {
        Key.Left => -Vector2.UnitX,
        Key.Right => Vector2.UnitX,
        Key.Up => Vector2.UnitY,
        Key.Down => -Vector2.UnitY,
        _ => null,
    };

    private static bool ClickDefault()
    {
        foreach (var place in Reachable())
            if (place.Object.Get<Button>() is { IsDefault: true } button)
            {
                if (!UiPointer.HasJustCome(place.Object)) button.Click();
                return true;
            }

        return false;
    }

    private static void SelectNext(int step)
    {
        var places = Reachable();
        if (places.Count == 0) return;
        var at = places.FindIndex(p => p.Object == _selected);
        Mark(places[at < 0 ? (step > 0 ? 0 : places.Count - 1) : (at + step + places.Count) % places.Count].Object);
    }

    /// <summary>The nearest in that direction; what lies aside counts as twice as far.</summary>
    private static void SelectTowards(Vector2 direction)
    {
        var places = Reachable();
        var from = places.FindIndex(p => p.Object == _selected);
        if (from < 0)
        {
            SelectNext(1);
            return;
        }

        SceneObject? best = null;
        var bestDistance = float.MaxValue;
        foreach (var (thing, place) in places)
        {
            var way = place - places[from].Place;
            var ahead = Vector2.Dot(way, direction);
            if (ahead < 1e-3f) continue;
            var distance = ahead + 2 * MathF.Abs(way.X * direction.Y - way.Y * direction.X);
            if (distance >= bestDistance) continue;
            (best, bestDistance) = (thing, distance);
        }

        if (best.Exists()) Mark(best);
    }

    private static void Mark(SceneObject target)
    {
        AreUsed = true;
        if (_selected == target) UiPointer.Send(target, true, static (e, isSelected) => e.OnSelect(isSelected));
        Select(target);
        target.Parent.OrNull()?.GetAbove<ScrollView>()?.Show(target);
    }

    /// <summary>Whatever takes keys and isn't covered by something else, such as a dialog, from the upper left on.</summary>
    private static List<(SceneObject Object, Vector2 Place)> Reachable()
    {
        var found = new List<(SceneObject Object, Vector2 Place)>();
        foreach (var area in HitArea.All)
        {
            if (!TakesKeys(area.Object) || UiCamera.Of(area.Object.Layer) is not { } eye) continue;
            var place = eye.Camera.WorldToViewport(area.Object.ToWorld(area.Center));
            var isFree = IsScrolledAway(area)
                ? IsOnTop(area.Panel!.Object, new(area.Panel.Clip.Center, 0), eye) // then the list can be moved
                : IsOnTop(area.Object, area.Center, eye);
            if (isFree) found.Add((area.Object, new(place.X * Screen.Aspect, place.Y)));
        }

        return [.. found.OrderBy(static f => -MathF.Round(f.Place.Y * 40)).ThenBy(static f => f.Place.X)];
    }

    private static bool IsScrolledAway(HitArea area) => area.Panel.OrNull() is { Clips: true } panel && !panel.IsVisible(area.Object.ToWorld(area.Center));

    private static bool IsCovered(SceneObject thing)
    {
        if (thing.Get<HitArea>() is not { } area || IsScrolledAway(area) || UiCamera.Of(thing.Layer) is not { } eye) return false;
        return !IsOnTop(thing, area.Center, eye);
    }

    /// <summary>A click there would meet it, or something inside.</summary>
    private static bool IsOnTop(SceneObject thing, Vector3 place, UiCamera eye)
    {
        var seen = eye.Camera.WorldToViewport(thing.ToWorld(place));
        return seen is { X: > 0 and < 1, Y: > 0 and < 1 } && UiPointer.ObjectAt(new(seen.X, seen.Y)) is var top && top.Exists() && top.IsBelow(thing);
    }

    internal static bool TakesKeys(SceneObject thing)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is IWidgetEvents listener && listener.TakesKeys && thing.Components[i].IsRunning) return true;
        return false;
    }
}
