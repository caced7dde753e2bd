/// <summary>What the flows leave behind for each other.</summary>
public partial class TransitionManager
{
    /// <summary>The region that the map shows.</summary>
    public int CurrentRegionIndex { get; set; }

    /// <summary>The map begins with the level nodes.</summary>
    public bool LoadLevels { get; set; }

    /// <summary>Somebody comes back from a level.</summary>
    public void ReturnToLevels() => LoadLevels = GameSession.Rack.OrNull()?.RackDef.Kind.ReturnsToRow != false;

    /// <summary>The title has been left.</summary>
    public bool MainMenuDone { get; set; }

    /// <summary>A level was won: its stars light up and the next node opens when the player sees them again.</summary>
    public bool doDelayedPlayerProgress { get; set; }

    /// <summary>A level that was unlocked and hasn't been shown so yet.</summary>
    public string unlockedLevel { get; set; } = "";

    public string LevelNowUnlocked { get; set; } = "";

    /// <summary>There are no more levels for now.</summary>
    public bool LastLevelFlow { get; set; }

    /// <summary>The map or the room is entered from a level.</summary>
    public bool TransitionFromLevel { get; set; }

    public bool recoverCompletedVignetteReward { get; set; }
    public bool userTransitionsDisabled { get; set; }
}
