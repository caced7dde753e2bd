using static JXPerformanceManager;

/// <summary>An object for machines from some level of performance on.</summary>
public sealed class GameObjectPerformanceController : Component
{
    public DevicePerformanceLevel _enableLevel;

    public void UpdateActiveState()
    {
        if (JXPerformanceManager.Instance.OrNull() is { } manager) Object.IsActive = manager.CurrentDevicePerfLevel >= _enableLevel;
    }

    protected override void OnCreated() => UpdateActiveState();
}
