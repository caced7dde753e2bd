using CoreRack;

/// <summary>Brings templates that a level will need, as soon as its board stands.</summary>
public sealed class PerformancePrefabPreload : Component
{
    public List<string> PrefabPreloadPaths = [];

    protected override void OnCreated() => RackNotifications.RackLoaded += Preload;

    protected override void OnDestroyed() => RackNotifications.RackLoaded -= Preload;

    private void Preload()
    {
        foreach (var path in PrefabPreloadPaths) JXAssetManager.LoadPrefab(path);
    }
}
