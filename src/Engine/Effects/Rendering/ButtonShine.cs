/// <summary>A shine over a button, as long as the button can be used.</summary>
public sealed class ButtonShine : Component
{
    public SceneObject? shineObject;

    private Button? _button;
    private bool _activeState;

    public void SetState(bool isOn) => _activeState = isOn;

    protected override void OnCreated() => _button = Get<Button>();

    protected override void OnFrame()
    {
        if (shineObject.Exists() && _button.Exists()) shineObject.IsActive = _activeState && _button.IsEnabled && _button.IsUsable;
    }
}
