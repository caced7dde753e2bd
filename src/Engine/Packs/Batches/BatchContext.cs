/// <summary>For which situation content is fetched.</summary>
public enum BatchContext
{
    Tier0 = 0,
    Tier1 = 1,
    GameState = 2,
    NewManifest = 3,
    BackgroundFetch = 4,
}
