/// <summary>A tab with two looks.</summary>
public class JXTab : Component
{
    public SceneObject? ActiveTab;
    public SceneObject? InactiveTab;

    private bool _isActive;

    public bool IsActive
    {
        get => _isActive;
        set
        {
            _isActive = value;
            if (ActiveTab.Exists()) ActiveTab.IsActive = value;
            if (InactiveTab.Exists()) InactiveTab.IsActive = !value;
        }
    }
}
