/// <summary>Shows objects while something is true.</summary>
public class UIToggleActiveBinder : UIBinderBase
{
    public string bindProperty = "";
    public int bindIndex = -1;
    public SceneObject?[] gameObjects = [];
    public bool toggleCollider;

    /// <summary>Shows them while it is false.</summary>
    public bool invertProperty;

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        if (propertyName == bindProperty && Object.IsActiveInScene) OnBind();
    }

    protected override void OnBind()
    {
        var isOn = GetPropertyValue<bool>(bindProperty, bindIndex) != invertProperty;
        foreach (var thing in gameObjects)
        {
            if (!thing.Exists()) continue;
            thing.IsActive = isOn;
            if (toggleCollider && thing.Get<HitArea>() is { } area) area.IsEnabled = isOn;
        }
    }
}
