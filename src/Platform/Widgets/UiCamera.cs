using System.Numerics;

namespace Stage;

/// <summary>Marks the camera beside it: what it shows can be touched.</summary>
public sealed class UiCamera : Component
{
    private static List<UiCamera> _all = [];

    /// <summary>The one through which the last widget was hit; before any hit, the topmost.</summary>
    public static Camera? Current { get; internal set; }

    /// <summary>The one that shows the screens, whatever was hit last.</summary>
    public static Camera? OfScreens => Of(Layers.Index(UiRoot.LayerName)).OrNull()?.Camera;

    /// <summary>All that are on, the topmost first.</summary>
    public static IReadOnlyList<UiCamera> All => _all;

    public Camera Camera => Object.GetOrAdd<Camera>();

    /// <summary>Off, its widgets are seen but hear nothing from the pointer.</summary>
    public bool UsesPointer { get; set; } = true;

    /// <summary>The camera that shows a layer's widgets.</summary>
    public static UiCamera? Of(int layer)
    {
        foreach (var one in _all)
            if ((one.Camera.LayerMask >> layer & 1) != 0) return one;
        return null;
    }

    protected override void OnEnabled()
    {
        var depth = Camera.Depth;
        var place = _all.FindIndex(other => other.Camera.Depth <= depth);
        _all.Insert(place < 0 ? _all.Count : place, this);
        Current = _all[0].Camera;
    }

    protected override void OnDisabled()
    {
        _all.Remove(this);
        if (Current == Object.Get<Camera>()) Current = _all.Count > 0 ? _all[0].Camera : null;
    }
}
