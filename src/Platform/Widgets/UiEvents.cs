/*
 * Turns the pointer and selection calls an object gets into events, then repeats the pointer ones
 * on Target through UiPointer.Send, which reaches its running listeners.
 */
using System.Numerics;

namespace Stage;

/// <summary>Hears what happens to one object on behalf of others; with a target, it passes everything on to that object.</summary>
public sealed class UiEvents : Component, IWidgetEvents
{
    public event Action<bool>? Hovered;
    public event Action<bool>? Pressed;
    public event Action? Clicked;
    public event Action<Vector2>? Dragged;
    public event Action<bool>? Selected;

    public SceneObject? Target { get; set; }

    public void OnHover(bool isOver)
    {
        Hovered?.Invoke(isOver);
        if (Target.Exists()) UiPointer.Send(Target, isOver, static (e, value) => e.OnHover(value));
    }

    public void OnPress(bool isDown)
    {
        Pressed?.Invoke(isDown);
        if (Target.Exists()) UiPointer.Send(Target, isDown, static (e, value) => e.OnPress(value));
    }

    public void OnClick()
    {
        // Subscribers come first and Target is read afterwards, so a handler can still redirect
        // this click; if one throws, Target hears nothing.
        Clicked?.Invoke();
        if (Target.Exists()) UiPointer.Send(Target, 0, static (e, _) => e.OnClick());
    }

    public void OnDrag(Vector2 delta)
    {
        Dragged?.Invoke(delta);
        if (Target.Exists()) UiPointer.Send(Target, delta, static (e, by) => e.OnDrag(by));
    }

    /// <summary>
    /// Raised for this object alone; Target isn't told.
    /// </summary>
    public void OnSelect(bool isSelected) => Selected?.Invoke(isSelected);
}
