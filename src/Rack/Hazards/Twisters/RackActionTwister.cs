/*
 * Carries out one twister's whirl, from the shuffle to the collapse that follows. Shuffle first
 * settles on the board where each piece belongs, then the Spiral routines only show the way there.
 * After the last landing the countdown is reset, and Clear pops or sends off the pieces of the
 * twister's colour. The action then waits for that, reports the end of the shuffle, lets matches
 * finish and collapses the rack. RackFeatureTwister queues it when a countdown reaches 0.
 */
using System.Collections;

namespace CoreRack;

/// <summary>What lies around a twister flies in circles and lands elsewhere. It draws in what has its colour.</summary>
public sealed class RackActionTwister : RackActionBaseFruitUtil
{
    private const float TWISTER_Z_POSITION = -15;
    private const float FirstDelay = 0.3f;
    private const float DelayVariation = 0.25f;
    private const float RestWhenNoneIsDrawnIn = 1;
    /// <summary>
    /// Taken off the target angle in Spiral, so that a flight turns between one and three times,
    /// depending on where it starts and lands.
    /// </summary>
    private const float TwoTurns = 4 * MathF.PI;

    /// <summary>The order decides who lands where.</summary>
    private static readonly Vector2[] _neighborhood =
    [
        new(-1, 1), new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0),
        new(-1, 2), new(0, 2), new(1, 2), new(2, 1), new(2, 0), new(2, -1), new(1, -2), new(0, -2), new(-1, -2), new(-2, -1), new(-2, 0), new(-2, 1),
    ];

    private RackPieceTwister _piece = null!;

    public static RackActionTwister? QueueAction(RackAction? parent, RackPieceTwister twister) =>
        twister._rack.OrNull()?.ActionManager.QueueAction<RackActionTwister>(parent, twister);

    public override void InitParams(object?[] args) => _piece = (RackPieceTwister)args[0]!;

    protected override IEnumerator DoAction()
    {
        var flights = Shuffle();
        var drawnIn = flights.FindAll(static flight => flight.IsDrawnIn).ConvertAll(static flight => flight.Piece);
        _piece.StartTwisterVFX();
        rack.Notifications.RaiseAudio("TornadoFly");
        // ConvertAll starts all the spirals at once; the loop then waits for each in turn, so the
        // whole takes as long as the slowest.
        foreach (var spiral in flights.ConvertAll(flight => StartRoutine(Spiral(flight.Piece, flight.From, flight.To, flight.IsDrawnIn)))) yield return spiral;
        // This must come before the next move is counted, or the twister would still stand at 0
        // and set off again.
        if (rack.RackDef.GetFeature<RackFeatureTwister>() is { } feature) feature.ResetCountdownNumber();
        Clear(drawnIn);
        // Clear queues its flying group under this action, and the wait covers such work. With
        // nothing drawn in there is nothing to wait for, so a fixed rest takes its place.
        yield return drawnIn.Count > 0 ? WaitForAboveActionsToComplete() : new WaitForSeconds(RestWhenNoneIsDrawnIn);
        _piece.EndTwisterVFX();
        rack.OnMovePiece(new ResultMoveEventArgs(MoveType.ShuffleEnd));
        while (rack.IsProcessingMatches) yield return null;
        rack.Collapse(null);
        OnActionComplete();
    }

    /// <summary>On the board everybody is where he will land; what is drawn in leaves a hole there.</summary>
    private List<(RackPiece Piece, Vector2 From, Vector2 To, bool IsDrawnIn)> Shuffle()
    {
        // Pieces and places come from the same offsets and the same filter, with the board
        // unchanged in between. Both lists therefore have equal length, and places is a reordering
        // of the pieces' own positions, so no two pieces get the same one.
        var pieces = FindPieces(_neighborhood);
        var shuffled = _neighborhood.ToList();
        rack.Shuffle(shuffled);
        var places = FindPieces(shuffled).ConvertAll(static piece => piece.Position);
        var flights = new List<(RackPiece, Vector2, Vector2, bool)>();
        for (var i = 0; i < pieces.Count; i++)
        {
            var (piece, to, isDrawnIn) = (pieces[i], places[i], MatchesIndicatorColor(pieces[i]));
            flights.Add((piece, piece.Position, to, isDrawnIn));
            // With pieces at A, B and C and places C, A, B, the first piece claims C. If it is
            // drawn in, C is claimed with null instead, and the later collapse deals with the gap.
            rack.PieceManager.ClaimPiece(isDrawnIn ? null : piece, to);
        }

        foreach (var (piece, _, to, isDrawnIn) in flights)
            if (!isDrawnIn) piece.Position = to;
        rack.RackDef.GetFeature<RackFeatureJitterbugs>()?.MoveBugs(flights.Select(static flight => (flight.Item2, flight.Item3)), 0);
        return flights;
    }

    private List<RackPiece> FindPieces(IEnumerable<Vector2> offsets) =>
        offsets.Select(offset => rack.GetPiece(_piece.Position + offset)).OfType<RackPiece>().Where(static piece => piece.Has(HitBy.Twister)).ToList();

    /// <summary>
    /// A negative indicator means that the twister has no colour yet, and then nothing is drawn in.
    /// Frosted pieces, frogs, horseshoes and supers are shuffled but not drawn in, even when the
    /// colour agrees.
    /// </summary>
    private bool MatchesIndicatorColor(RackPiece piece) => _piece.IndicatorColor >= 0 && piece.FoodIndex == _piece.IndicatorColor
        && !(piece.FrostCount > 0 || piece.isPieceFrog || piece.isPieceHorseshoe || piece.isPieceSuper);

    private void Clear(List<RackPiece> drawnIn)
    {
        var flying = new List<RackPiece>();
        foreach (var piece in drawnIn)
        {
            rack.Notifications.RaiseWillDestroyAddon(piece);
            piece.DisablePopAdjacent();
            // What can't pop isn't scored here; it is gathered and handed to one group action.
            if (!piece.CanPop())
            {
                flying.Add(piece);
                continue;
            }

            piece.ClaimPiece(this);
            rack.ScorePieces(piece.Position, rack._score.AddPieceToScoreSubtotal(piece, null, 1, 0), RackSelection.SelectionType.None, 0, -1);
        }

        if (flying.Count > 0) RackActionGroupFlyToTarget.QueueAction(rack, this, flying);
    }

    private IEnumerator Spiral(RackPiece piece, Vector2 from, Vector2 to, bool isDrawnIn)
    {
        if (!piece.IsThere) yield break;
        var center = _piece.Position;
        var (start, end) = (from - center, to - center);
        // Atan2 gives angles from -π to π. Less two turns, the target lies below the start for any
        // pair, so all pieces circle the same way and the duration stays positive.
        var (fromAngle, toAngle) = (MathF.Atan2(start.Y, start.X), MathF.Atan2(end.Y, end.X) - TwoTurns);
        var (fromRadius, toRadius) = (start.Length(), isDrawnIn ? 0 : end.Length());
        // Shuffle has already given the piece its new Position, so the picture is held at the old
        // place until the flight begins.
        Place(0);
        yield return new WaitForSeconds(FirstDelay + DelayVariation * ((5 * from.X + 3 * from.Y) % 8 / 8)); // one after the other, but each time the same
        // A way of exactly two turns takes 1 / 1.5 * .75 + .5 = 1 second; the range runs from .75
        // to 1.25.
        var duration = (fromAngle - toAngle) / (TwoTurns * 1.5f) * .75f + .5f;
        for (var time = 0f; time < duration; time += Time.deltaTime)
        {
            Place(time / duration);
            yield return null;
        }

        // The loop ends before share reaches 1. Place(1) brings what is drawn in right to the
        // centre, where its radius is 0.
        if (isDrawnIn) Place(1);
        else piece.Position = to;

        void Place(float share)
        {
            var angle = fromAngle + (toAngle - fromAngle) * share;
            var place = center + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (fromRadius + (toRadius - fromRadius) * share);
            piece.fruit.OrNull()?.SetTwisterPosition(place.X, place.Y, TWISTER_Z_POSITION);
        }
    }
}
