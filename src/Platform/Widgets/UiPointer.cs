using System.Numerics;

namespace Stage;

/// <summary>Finds the widget under the pointer and tells it what happens.</summary>
public static class UiPointer
{
    /// <summary>One listener for all clicks on widgets; it gets the clicked object.</summary>
    public static Action<SceneObject>? AnyClick { get; set; }

    /// <summary>One listener for all drags of widgets.</summary>
    public static Action<SceneObject, Vector2>? AnyDrag { get; set; }

    /// <summary>Gets what no widget takes.</summary>
    public static SceneObject? FallThrough { get; set; }

    public static SceneObject? Hovered { get; private set; }

    public static SceneObject? Pressed { get; private set; }

    /// <summary>The object that gets the keys.</summary>
    public static SceneObject? Selected { get; set; }

    /// <summary>The point of the world at which the last widget was hit.</summary>
    public static Vector3 HitPoint { get; private set; }

    /// <summary>The pressed object is clicked when the pointer is released, however far it moved.</summary>
    public static bool AlwaysClicks { get; set; }

    /// <summary>Off, no widget hears the pointer.</summary>
    public static bool IsOn { get; set; } = true;

    /// <summary>The topmost object with a hit area at a point of the window, from (0, 0) at its lower left to (1, 1).</summary>
    public static SceneObject? ObjectAt(Vector2 viewport) => throw new NotImplementedException();
}
