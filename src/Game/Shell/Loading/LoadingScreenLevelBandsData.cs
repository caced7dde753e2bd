/// <summary>For which players each hint on the doors is meant.</summary>
public sealed class LoadingScreenLevelBandsData : Component
{
    public List<LevelLoadingScreen> levelLoadingScreens = [];
}
