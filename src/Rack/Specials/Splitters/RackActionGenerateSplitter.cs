/*
 * Gives a piece a splitter in the way that the splitter type asks for: directly on the start cell,
 * on a given piece, or on a target after an orb, a lightning strike or a missile. The constructor
 * takes the values, and DoAction chooses the branch after an optional delay. The three flights
 * work alike: they check that the target holds a piece, raise a sign for the picture, wait, and
 * leave the rest to Land. If no branch fits, the action completes without doing anything.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Gives a piece a splitter: at once, or when what brings it has landed.</summary>
public sealed class RackActionGenerateSplitter : RackAction
{
    private const float MissileTime = 0.6f;

    private readonly RackEnums.NewSplitterType _splitterType;
    private readonly Vector2 _startCoord;
    private readonly RackPiece? _otherPiece;
    private readonly float _extraDuration;
    private readonly bool _directFireOnly;
    private readonly float _preDelay;
    private readonly bool _isPieceNonCrafted;
    /// <summary>
    /// Not readonly, because orbs and lightning replace the direction that was asked for with a
    /// random one.
    /// </summary>
    private SplitterModifier.DirectionEnum _setupDirection;

    private RackActionGenerateSplitter(
        RackEnums.NewSplitterType type, Vector2 coord, SplitterModifier.DirectionEnum direction, RackPiece? otherPiece, float extraDuration,
        bool directFireOnly, float preDelay, bool pieceNonCrafted)
    {
        (_splitterType, _startCoord, _setupDirection, _otherPiece) = (type, coord, direction, otherPiece);
        (_extraDuration, _directFireOnly, _preDelay, _isPieceNonCrafted) = (extraDuration, directFireOnly, preDelay, pieceNonCrafted);
        TargetCoord = coord;
    }

    /// <summary>Where it comes to lie, once that is known; until then, where it starts.</summary>
    public Vector2 TargetCoord { get; private set; }

    public static RackActionGenerateSplitter? QueueAction(
        Rack rack, RackAction? parent, RackEnums.NewSplitterType type, Vector2 coord, SplitterModifier.DirectionEnum direction,
        RackPiece? otherPiece, float extraDuration, bool directFireOnly, float preDelay, bool pieceNonCrafted) =>
        rack.ActionManager.Queue(
            new RackActionGenerateSplitter(type, coord, direction, otherPiece, extraDuration, directFireOnly, preDelay, pieceNonCrafted), parent);

    protected override IEnumerator DoAction()
    {
        if (_preDelay > 0) yield return new WaitForSeconds(_preDelay);
        switch (_splitterType)
        {
            case RackEnums.NewSplitterType.StandardSplitter:
                MakeStandard();
                break;
            case RackEnums.NewSplitterType.SplitterOnOther when _otherPiece != null:
                PutOn(_otherPiece);
                break;
            // The guard covers both types, and the search runs after the delay, so it sees the
            // board as it is then. If no cell is found, the case does not match and nothing is
            // thrown.
            case RackEnums.NewSplitterType.OrbSplitter or RackEnums.NewSplitterType.LightningSplitter when TryFindTarget(out var target):
                _setupDirection = SplitterModifier.GetRandomDirection(rack);
                TargetCoord = target;
                yield return _splitterType == RackEnums.NewSplitterType.OrbSplitter ? FlyOrb(target) : StrikeWithLightning(target);
                break;
            case RackEnums.NewSplitterType.MissleSplitter or RackEnums.NewSplitterType.MissleNoSplitter when _otherPiece != null:
                yield return FlyMissile(_otherPiece.Position, _splitterType == RackEnums.NewSplitterType.MissleSplitter);
                break;
        }

        OnActionComplete();
    }

    private void MakeStandard()
    {
        // An empty start cell first gets a new fruit, with the food index of the other piece or -1
        // if there is none.
        if (rack.GetPiece(_startCoord) is not { } piece)
        {
            piece = rack.MakeRackPiece(_startCoord, null, "fruit", 0, true, RackPiece.SpecialType.NA, _otherPiece?.FoodIndex ?? -1, 0)!;
            rack.Show(piece);
        }

        piece.AddSplitter(_setupDirection, _directFireOnly, true);
    }

    private void PutOn(RackPiece piece)
    {
        // The modifier goes on even if IsThere is false, where AddSplitter would refuse; such a
        // piece then gets no arrows and causes no notice of a new splitter piece.
        piece.AddModifier(new SplitterModifier(piece, _setupDirection) { DirectFireOnly = _directFireOnly });
        rack.Notifications.RaiseAudio("SplitterCreateOnSwap");
        if (!piece.IsThere) return;
        piece.MarkSplitter(_setupDirection);
        List<Vector2> positions = [piece.Position];
        rack.Notifications.RaiseNewSplitterPieceCreated(1, positions);
        rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Splitter, 1, positions);
    }

    /// <summary>The cell that was asked for, or any other on which a splitter may stand.</summary>
    private bool TryFindTarget(out Vector2 target)
    {
        target = _otherPiece?.Position ?? default;
        // The other piece's cell is kept if it is valid. Otherwise the second call writes the
        // target anew, so the default value set above is not used as a find.
        return (_otherPiece != null && rack.isValidSplitterLocation(target)) || rack.TryFindAnyCell(out target, rack.isValidSplitterLocation);
    }

    private IEnumerator FlyOrb(Vector2 target)
    {
        if (!HasPiece(target)) yield break;
        // Picture and wait share this time, so that the splitter appears as the orb arrives.
        var time = (float)CoreRackSettings.GetSetting("Orchel_SplitterFly_Duration") + _extraDuration;
        rack.Signs.RaiseOrbThrown("RackArt/Effects/SplitterMarker_Fly", _startCoord, target, time);
        rack.Notifications.RaiseSplitterFlySpawn();
        yield return new WaitForSeconds(time);
        Land(target);
    }

    private IEnumerator StrikeWithLightning(Vector2 target)
    {
        if (!HasPiece(target)) yield break;
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_SuperSpawn, target);
        rack.Notifications.RaiseSplitterFlySpawn();
        // The setting counts sixtieths of a second: 30 would make half a second.
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("Orchel_PostDragLightning_SplitterAppearTicks") / 60f);
        Land(target);
    }

    private IEnumerator FlyMissile(Vector2 target, bool brings)
    {
        if (!HasPiece(target)) yield break;
        var time = MissileTime + _extraDuration;
        rack.Signs.RaiseMissileSent("RackArt/Effects/PowerUp_Barrel_Splitter", _startCoord, target, time);
        // Without a splitter to bring, the missile still flies and takes its time, but there is no
        // spawn notice and nothing lands.
        if (brings) rack.Notifications.RaiseMissileSplitterSpawn();
        yield return new WaitForSeconds(time);
        if (brings) Land(target);
        yield return null;
    }

    private void Land(Vector2 target)
    {
        // The board may have changed during the flight, so the piece is looked up again. An empty
        // cell or a piece that is no fruit gets nothing.
        if (rack.GetPiece(target) is not { isPieceFruit: true } piece) return;
        piece.BreakFrostLayer();
        // A piece that already has a splitter keeps it unchanged, direction included; it still
        // loses a frost layer and swells.
        if (!piece.HasSplitter)
        {
            piece.AddSplitter(_setupDirection, _directFireOnly, true);
            if (_isPieceNonCrafted) piece.WasNonCrafted = true;
        }

        rack.Signs.RaiseSwelled(piece, true);
    }

    private bool HasPiece(Vector2 target) => rack.GetPiece(target) is { } piece && piece.IsThere;
}
