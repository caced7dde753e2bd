using System.Numerics;

namespace Stage;

/// <summary>Hears what happens to one object on behalf of others.</summary>
public sealed class UiEvents : Component, IWidgetEvents
{
    public event Action<bool>? Hovered;
    public event Action<bool>? Pressed;
    public event Action? Clicked;
    public event Action<Vector2>? Dragged;
    public event Action<bool>? Selected;
    public event Action<UiKey>? KeyPressed;

    public void OnHover(bool isOver) => Hovered?.Invoke(isOver);
    public void OnPress(bool isDown) => Pressed?.Invoke(isDown);
    public void OnClick() => Clicked?.Invoke();
    public void OnDrag(Vector2 delta) => Dragged?.Invoke(delta);
    public void OnSelect(bool isSelected) => Selected?.Invoke(isSelected);
    public void OnKey(UiKey key) => KeyPressed?.Invoke(key);
}
