/// <summary>The player chooses a level. This is also the one road by which every level is started.</summary>
public partial class LevelNodesBarState : JXGameState
{
    /// <summary>The level in whose place the bar begins; without one, that whose turn it is.</summary>
    public ProtoArcadeLevel? StartingLevel;

    /// <summary>The bar shows one region only.</summary>
    public bool IsRevealRegion;

    public ProtoRegion? RevealRegionData;

    /// <summary>A level was won: the bar moves on from there before the player's eyes.</summary>
    public bool DoDelayedProgress { get; set; }

    public int DelayedVelocity { get; set; }

    /// <summary>Opens the bar.</summary>
    public static void PushState() => throw new NotImplementedException();

    /// <summary>False when it doesn't start: the player has no life, or there is no such level.</summary>
    public static bool TryLevelStart(ProtoArcadeLevel? level) => throw new NotImplementedException();

    public static bool HasRequiredResourceToPlayLevel(bool shouldOpenOutOfLivesDialog) => throw new NotImplementedException();

    public static void StartLevel(ProtoArcadeLevel level) => throw new NotImplementedException();

    /// <summary>From inside a running level: again, or another one. It costs no life here.</summary>
    public static void StartGameLevel(ProtoArcadeLevel level) => throw new NotImplementedException();

    /// <summary>From the map or a room. It costs no life here.</summary>
    public static void LoadGameLevel(ProtoArcadeLevel level, Action? TransitionCompleteCallback) => throw new NotImplementedException();

    public static void UseLevelLoadBoosts(RackDef? rackDef, LevelLoadParameters parameters) => throw new NotImplementedException();

    public static void PushGetLivesState(ProtoArcadeLevel? loggingLevel) => throw new NotImplementedException();
}
