using System.Numerics;

namespace Stage;

/// <summary>
/// What a component on a touched object hears; it writes only the calls it wants. An object needs a <see cref="HitArea"/> to be touched.
/// </summary>
public interface IWidgetEvents
{
    /// <summary>Drags end here; otherwise they go on to the objects above.</summary>
    bool TakesDrags => false;

    /// <summary>The wheel ends here; otherwise it goes on to the objects above.</summary>
    bool TakesWheel => TakesDrags;

    /// <summary>Tab and the arrows stop here.</summary>
    bool TakesKeys => false;

    /// <summary>The mouse came or went. Touches never hover.</summary>
    void OnHover(bool isOver) { }

    void OnPress(bool isDown) { }

    /// <summary>Pressed and released here.</summary>
    void OnClick() { }

    void OnDoubleClick() { }

    void OnDragStart() { }

    /// <summary>Moved while held, in units of the screen; it goes on wherever the pointer is.</summary>
    void OnDrag(Vector2 delta) { }

    void OnDragEnd() { }

    /// <summary>Another object is held over this one, or leaves it.</summary>
    void OnDragOver(SceneObject dragged) { }

    void OnDragOut(SceneObject dragged) { }

    void OnDrop(SceneObject dragged) { }

    /// <summary>The wheel: up is above 0, one notch is 1.</summary>
    void OnScroll(float notches) { }

    /// <summary>It became or stopped being the one that gets the keys.</summary>
    void OnSelect(bool isSelected) { }

    /// <summary>True if the key was of use here.</summary>
    bool OnKey(Key key) => false;

    /// <summary>Letters the player typed while it was selected.</summary>
    void OnText(string text) { }
}
