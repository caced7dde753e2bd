/// <summary>Knows how far the levels of this version reach, and whether the player has reached their end.</summary>
public partial class EndContentManager : Component
{
    public static EndContentManager? GetInstance => throw new NotImplementedException();

    /// <summary>The number of the last level that can be played; 1 until that is known.</summary>
    public int MaxLevelPossible => throw new NotImplementedException();

    public bool IsLastLevelDataInitialized => throw new NotImplementedException();
    public bool IsOutOfContent => throw new NotImplementedException();
    public int GetLastLevelIndex() => throw new NotImplementedException();
    public int GetLastRegionIndex() => throw new NotImplementedException();
    public ProtoArcadeLevel? GetLastLevelData(bool forceReset) => throw new NotImplementedException();
    public bool IsPastLastLevel(int levelNumber) => throw new NotImplementedException();
    public void CheckAndUpdateContentStatus() => throw new NotImplementedException();

    /// <summary>After a win: true when that was the very last level.</summary>
    public bool CheckAndSetEndContent(ProtoArcadeLevel level, int score) => throw new NotImplementedException();

    public bool hasCompletedLastLevel() => throw new NotImplementedException();
    public bool HasCompletedMaxLevelPossible() => throw new NotImplementedException();
    public bool isLastLevelHardLocked() => throw new NotImplementedException();
}
