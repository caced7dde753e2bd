namespace CoreRack;

/// <summary>How boards are played in this program.</summary>
public static class RackPlay
{
    /// <summary>Without a person: nothing waits for what would be seen or heard.</summary>
    public static bool IsSimulating { get; set; }

    /// <summary>Pieces get no pictures.</summary>
    public static bool DisableGraphics { get; set; }

    /// <summary>Nobody looks: nothing is put on the stage.</summary>
    public static bool IsUnseen => IsSimulating && DisableGraphics;

    /// <summary>The run is to find out whether levels can be won at all.</summary>
    public static bool VerifyWinnable { get; set; }

    public static bool LevelRestarted { get; set; }

    /// <summary>The level follows another one directly: a restart, or one that was entered by force.</summary>
    public static bool TransitionToLevel { get; set; }
}
