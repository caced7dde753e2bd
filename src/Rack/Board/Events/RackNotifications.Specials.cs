namespace CoreRack;

/// <summary>Special pieces.</summary>
public static partial class RackNotifications
{
    /// <summary>The id of the special piece that fired; empty for a drag. Once in a piece's life.</summary>
    public static event Action<string>? SuperTriggered;
    public static void RaiseSuperTriggered(string className) => SuperTriggered.Tell(className);

    public static event Action<RackPiece.ECombo>? ComboUsed;
    public static void RaiseComboUsed(RackPiece.ECombo combo) => ComboUsed.Tell(combo);

    public static event Action? SuperCombined;
    public static void RaiseSuperCombined() => SuperCombined.Tell();

    /// <summary>The specials left after a win pay out.</summary>
    public static event Action? RackCollectSuperRewards;
    public static void RaiseRackCollectSuperRewards() => RackCollectSuperRewards.Tell();

    /// <summary>A special that came to be, or fired, during the final bonus.</summary>
    public static event Action<RackPiece>? RackCollectDynamicSupers;
    public static void RaiseRackCollectDynamicSupers(RackPiece piece) => RackCollectDynamicSupers.Tell(piece);

    public static event Action<Vector2>? UserPowerupCreated;
    public static void RaiseUserPowerupCreated(Vector2 centerPos) => UserPowerupCreated.Tell(centerPos);

    public static event Action? PrizedFruitCreated;
    public static void RaisePrizedFruitCreated() => PrizedFruitCreated.Tell();

    public static event Action<int, GatherType>? PrizedFruitGather;
    public static void RaisePrizedFruitGather(int amount, GatherType gatherType) => PrizedFruitGather.Tell(amount, gatherType);

    /// <summary>Where, and whether it was its last explosion.</summary>
    public static event Action<Vector2, bool>? PrizedFruitPopped;
    public static void RaisePrizedFruitPopped(Vector2 position, bool bFinalExplosion) => PrizedFruitPopped.Tell(position, bFinalExplosion);

    /// <summary>The number of pieces in the drag that made it.</summary>
    public static event Action<int>? DraggedOnPrizedFruit;
    public static void RaiseDraggedOnPrizedFruit(int size) => DraggedOnPrizedFruit.Tell(size);

    public static event Action? PaintPieceCreated;
    public static void RaisePaintPieceCreated() => PaintPieceCreated.Tell();

    public static event Action? PaintPieceSuperCombo;
    public static void RaisePaintPieceSuperCombo() => PaintPieceSuperCombo.Tell();

    public static event Action? PaintPiecePopped;
    public static void RaisePaintPiecePopped() => PaintPiecePopped.Tell();

    public static event Action? SeekerPieceCreated;
    public static void RaiseSeekerPieceCreated() => SeekerPieceCreated.Tell();

    public static event Action? SeekerPieceSuperCombo;
    public static void RaiseSeekerPieceSuperCombo() => SeekerPieceSuperCombo.Tell();

    public static event Action? SeekerFly;
    public static void RaiseSeekerFly() => SeekerFly.Tell();

    public static event Action? SeekerLand;
    public static void RaiseSeekerLand() => SeekerLand.Tell();

    public static event Action<int, List<Vector2>>? NewSeekerPieceCreated;
    public static void RaiseNewSeekerPieceCreated(int amount, List<Vector2> positions) => NewSeekerPieceCreated.Tell(amount, positions);

    public static event Action<int, List<Vector2>>? NewSplitterPieceCreated;
    public static void RaiseNewSplitterPieceCreated(int amount, List<Vector2> positions) => NewSplitterPieceCreated.Tell(amount, positions);

    public static event Action<int, List<Vector2>>? NewPrizedPieceCreated;
    public static void RaiseNewPrizedPieceCreated(int amount, List<Vector2> positions) => NewPrizedPieceCreated.Tell(amount, positions);

    public static event Action<LeaguePieceType, int, List<Vector2>>? NewLeaguePieceCreated;
    public static void RaiseNewLeaguePieceCreated(LeaguePieceType pieceType, int numberOfPieces, List<Vector2> positions) => NewLeaguePieceCreated.Tell(pieceType, numberOfPieces, positions);

    public static event Action? BarrelCreated;
    public static void RaiseBarrelCreated() => BarrelCreated.Tell();

    public static event Action? BarrelCreatedFromMatch;
    public static void RaiseBarrelCreatedFromMatch() => BarrelCreatedFromMatch.Tell();

    public static event Action? BarrelTriggered;
    public static void RaiseBarrelTriggered() => BarrelTriggered.Tell();

    public static event Action? SplitterCreated;
    public static void RaiseSplitterCreated() => SplitterCreated.Tell();

    public static event Action? SplitterTrigger;
    public static void RaiseSplitterTrigger() => SplitterTrigger.Tell();

    public static event Action? SplitterFlySpawn;
    public static void RaiseSplitterFlySpawn() => SplitterFlySpawn.Tell();

    public static event Action? SplitterChainRollover;
    public static void RaiseSplitterChainRollover() => SplitterChainRollover.Tell();

    public static event Action? MissileSplitterSpawn;
    public static void RaiseMissileSplitterSpawn() => MissileSplitterSpawn.Tell();

    public static event Action? MissileLaunched;
    public static void RaiseMissileLaunched() => MissileLaunched.Tell();

    public static event Action? MissileExplosion;
    public static void RaiseMissileExplosion() => MissileExplosion.Tell();

    public static event Action? RocketLaunched;
    public static void RaiseRocketLaunched() => RocketLaunched.Tell();

    public static event Action? RocketLanded;
    public static void RaiseRocketLanded() => RocketLanded.Tell();

    /// <summary>Takes the place of <see cref="LumaraBombCreated"/> while the pumpkin theme is on.</summary>
    public static event Action? PumpkinBombCreated;
    public static void RaisePumpkinBombCreated() => PumpkinBombCreated.Tell();

    public static event Action? LumaraBombCreated;
    public static void RaiseLumaraBombCreated() => LumaraBombCreated.Tell();

    public static event Action<RackPieceDragger>? DraggerCreated;
    public static void RaiseDraggerCreated(RackPieceDragger dragger) => DraggerCreated.Tell(dragger);

    public static event Action? DraggerCratePlaced;
    public static void RaiseDraggerCratePlaced() => DraggerCratePlaced.Tell();
}
