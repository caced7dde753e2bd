namespace CoreRack;

/// <summary>
/// What there is to see of what happens on a board. Rules tell it here and go on; whoever draws the board listens. Each board has its own, and where
/// nobody looks, nobody listens. A hazard's own signs stand in its folder.
/// </summary>
public sealed partial class RackSigns
{
    /// <summary>A piece shall come: how far before the others it stands, and whether it has no picture. From then on it is there.</summary>
    public event Action<RackPiece, float, bool>? PieceShown;
    public void RaisePieceShown(RackPiece piece, float depth, bool isBare) => PieceShown.Tell(piece, depth, isBare);

    /// <summary>A piece is there now, and can be drawn: below what, how far before the others, and whether it has no picture.</summary>
    public event Action<RackPiece, SceneObject, float, bool>? PieceCame;
    public void RaisePieceCame(RackPiece piece, SceneObject parent, float depth, bool isBare) => PieceCame.Tell(piece, parent, depth, isBare);

    /// <summary>An effect, and its place in cells.</summary>
    public event Action<RackParticle.PoolType, Vector2>? Burst;
    public void RaiseBurst(RackParticle.PoolType kind, Vector2 place) => Burst.Tell(kind, place);

    /// <summary>The same in the colour of a piece.</summary>
    public event Action<RackParticle.PoolType, Vector2, RackPiece>? ColoredBurst;
    public void RaiseBurst(RackParticle.PoolType kind, Vector2 place, RackPiece ofItsColor) => ColoredBurst.Tell(kind, place, ofItsColor);

    /// <summary>An effect that goes along with a piece.</summary>
    public event Action<RackParticle.PoolType, RackPiece>? Trail;
    public void RaiseTrail(RackParticle.PoolType kind, RackPiece piece) => Trail.Tell(kind, piece);

    /// <summary>The pieces around a place feel something; where one has landed, only those below it.</summary>
    public event Action<Vector2, FruitEffects.ShakeStyle, List<RackPiece>?>? Shaken;
    public void RaiseShaken(Vector2 place, FruitEffects.ShakeStyle style, List<RackPiece>? pieces = null) => Shaken.Tell(place, style, pieces);

    /// <summary>A piece becomes something else, or something special has landed on it: then its neighbours feel it.</summary>
    public event Action<RackPiece, bool>? Swelled;
    public void RaiseSwelled(RackPiece piece, bool isLanding) => Swelled.Tell(piece, isLanding);

    /// <summary>A piece gets smaller and is gone after so many seconds.</summary>
    public event Action<RackPiece, float>? PieceShrinks;
    public void RaisePieceShrinks(RackPiece piece, float seconds) => PieceShrinks.Tell(piece, seconds);

    /// <summary>Two pieces change places in so many seconds; the first is the one that was moved.</summary>
    public event Action<RackPiece, RackPiece, float>? PiecesSwap;
    public void RaisePiecesSwap(RackPiece moved, RackPiece other, float seconds) => PiecesSwap.Tell(moved, other, seconds);

    /// <summary>They have changed places. What follows for them, such as a burst, comes after it.</summary>
    public event Action<RackPiece, RackPiece>? PiecesSwapped;
    public void RaisePiecesSwapped(RackPiece moved, RackPiece other) => PiecesSwapped.Tell(moved, other);

    /// <summary>So many points for something at a place, in the colour of a fruit; -1 takes that of the piece there.</summary>
    public event Action<int, Vector2, int>? PointsShown;
    public void RaisePointsShown(int points, Vector2 place, int foodIndex) => PointsShown.Tell(points, place, foodIndex);

    /// <summary>Something was collected for a goal.</summary>
    public event Action<RackTarget>? GoalFed;
    public void RaiseGoalFed(RackTarget goal) => GoalFed.Tell(goal);

    /// <summary>So many pieces have just come to a goal: a place of its own for the number, or none.</summary>
    public event Action<RackTarget, int, Vector3>? GoalCounted;
    public void RaiseGoalCounted(RackTarget goal, int amount, Vector3 place = default) => GoalCounted.Tell(goal, amount, place);

    /// <summary>Nothing more is counted in this turn.</summary>
    public event Action? CountingEnded;
    public void RaiseCountingEnded() => CountingEnded.Tell();

    /// <summary>A number beside the board is written anew.</summary>
    public event Action<SceneObject>? NumberWritten;
    public void RaiseNumberWritten(SceneObject label) => NumberWritten.Tell(label);
}
