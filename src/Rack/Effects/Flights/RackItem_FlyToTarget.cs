using System.Collections;

namespace CoreRack;

/// <summary>
/// Carries a collected piece off the board to the goal that it feeds; the goal counts it when it arrives. It goes along a curve to the goal's place on
/// the screen, or in a bow to a figure below the board, or it only shrinks.
/// </summary>
public sealed partial class RackItem_FlyToTarget : RackPart
{
    /// <summary>In front of all pieces.</summary>
    private const float FlightDepth = -10.1f;
    private const float ShrinkSeconds = 0.3f;

    private Fruit _fruit = null!;
    private RackTarget? _target;

    /// <summary>Its place among those that fly to the same goal together, and how many they are.</summary>
    private int _index;
    private int _maxIndex;

    /// <summary>1 for a match that stood upright, 2 for one that lay.</summary>
    private int _matchOrientation;

    private Action<Info>? _onCompleteFlyAnimHandler;
    private Action<Info>? _onCompleteFlyAnimHandler2;

    public readonly record struct Info(RackPiece? Piece, RackTarget _target, Action<Info>? _onCompleteFlyAnimHandler2);

    /// <summary>The first handler hears of the landing; the second is handed on to it.</summary>
    public static void Create(Rack rack, RackPiece piece, RackTarget? target, int index, int flyToCount, int matchOrientation, Action<Info>? onCompleteFlyAnimHandler, Action<Info>? onCompleteFlyAnimHandler2)
    {
        var fruit = piece.fruit!;
        fruit.Object.Add<RackItem_FlyToTarget>(flight =>
        {
            (flight._fruit, flight._target, flight._index, flight._maxIndex, flight._matchOrientation) = (fruit, target, index, flyToCount, matchOrientation);
            (flight._onCompleteFlyAnimHandler, flight._onCompleteFlyAnimHandler2) = (onCompleteFlyAnimHandler, onCompleteFlyAnimHandler2);
        });
    }

    /// <summary>Where nobody looks, it has arrived as it starts.</summary>
    public static Info Skip(RackPiece piece, RackTarget target, Action<Info>? onCompleteFlyAnimHandler2)
    {
        StartSplitter(piece);
        piece.IsBlockedBySprings = true;
        return new Info(piece, target, onCompleteFlyAnimHandler2);
    }

    protected override void OnFirstRun() => StartRoutine(ChooseFlight());

    private IEnumerator ChooseFlight()
    {
        if (rack.Exists() && rack.HeroModeActive && CoreRackSettings.HeroModeShrinkPieces(rack)) return Shrink();
        HideRibbon(_fruit);
        var hasPlaceOnScreen = _target is { FlyToUI.Length: > 0 };
        if (rack.Exists() && !hasPlaceOnScreen && (rack.isDragOnlyLevel() || _target is { BalloonUseArchFlight: true })) return FlyInBow();
        return hasPlaceOnScreen ? FlyAlongCurve() : Shrink();
    }

    private void Complete()
    {
        _onCompleteFlyAnimHandler?.Invoke(new Info(_fruit.Piece, _target!, _onCompleteFlyAnimHandler2));
        Destroy();
    }

    private IEnumerator Shrink()
    {
        var scale = _fruit.Exists() ? _fruit.Object.LocalScale : Vector3.One;
        for (var elapsed = 0f; _fruit.Exists() && elapsed <= ShrinkSeconds;)
        {
            elapsed += Time.deltaTime;
            _fruit.Object.LocalScale = Vector3.Lerp(scale, new Vector3(0, 0, 1), MathF.Min(1, elapsed / ShrinkSeconds));
            yield return null;
        }

        Complete();
    }

    private static void HideRibbon(Fruit fruit)
    {
        if (fruit.GetBlueRibbon() is { } ribbon) ribbon.IsActive = false;
    }

    private static void StartSplitter(RackPiece? piece)
    {
        if (piece?.GetSplitter is { } splitter) splitter.Active = true;
    }
}
