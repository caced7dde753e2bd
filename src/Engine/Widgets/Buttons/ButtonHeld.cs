/// <summary>Tells its owner when a button is pressed and when it is let go.</summary>
public sealed class ButtonHeld : Component, IWidgetEvents
{
    public Action<bool>? OnHeldMethod;

    public void OnPress(bool isDown) => OnHeldMethod?.Invoke(isDown);
}
