/*
 * Runs one discharge of the electric posts, from the charge check to the collapse of the board.
 * QueueActions queues it only when the energy goal is full; DoAction checks again, takes one
 * goal's worth of charge off, and gathers the cells between the posts of all lines into two
 * parallel lists. ZapPieces then walks those lists, pausing by means of the CurrentRuns sign, and
 * collects the pieces that are hit. They are handed over as matches in one go after the walk, and
 * the collapse follows.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The current runs on by so many cells. Each is cleared when it gets there.</summary>
public sealed record CurrentRuns(float Way);

/// <summary>One discharge: a current runs along each line of posts and clears what stands between them.</summary>
public sealed class RackActionElectricPost : RackActionBaseFruitUtil
{
    private const int Lines = 3;
    private const float ShortestPopDelay = 0.001f;

    /// <summary>
    /// Shares its index with _ways: both lists must grow together, one entry for each cell.
    /// </summary>
    private readonly List<Vector2> zapPositions = [];

    /// <summary>For each of them how far the current runs until then.</summary>
    private readonly List<float> _ways = [];

    /// <summary>
    /// Set as soon as one post that starts a leg stands on a Spread tile; it then holds for the
    /// cells of all lines in this discharge.
    /// </summary>
    private bool _spreadFromPost;

    /// <summary>True when there is enough charge for one.</summary>
    public static bool QueueActions(Rack rack, RackAction? parent)
    {
        if (rack.OrNull() is not { HeroModeActive: false, WinLose.IsOver: false } || !IsCharged(GetEnergyTarget(rack))) return false;
        rack.ActionManager.QueueAction<RackActionElectricPost>(parent);
        return true;
    }

    /// <summary>The goal that collects charge.</summary>
    public static RackTarget? GetEnergyTarget(Rack rack)
    {
        if (rack.OrNull()?.RackDef is not { } rackDef) return null;
        // The goal is recognised by the piece ID its colour is overridden with, so the level's
        // colour set decides which goal holds the charge.
        return rackDef.TargetManager.Targets?.Find(target => rackDef.ColorSet.GetPieceIDOverride(target.FoodIndex) == "energy");
    }

    /// <summary>The posts of a line, in their order.</summary>
    public static List<RackPieceElectricPost> GetElectricPosts(Rack rack, int line) =>
        [.. rack.PieceManager.RackPiecesList.OfType<RackPieceElectricPost>().Where(post => post.GetColorIndex == line).OrderBy(static post => post.PostId)];

    protected override IEnumerator DoAction()
    {
        // Checked again because the action was only queued before, and charge or hero mode may
        // have changed by the time it runs.
        if (GetEnergyTarget(rack) is { } target && IsCharged(target) && !rack.HeroModeActive)
        {
            // Only one goal's worth is taken, not the whole count: with a goal of 10 and 12
            // collected, 2 remain towards the next discharge.
            target.Collect(-target.Goal);
            rack.Notifications.RaiseGoalCollected(target);
            rack.Notifications.RaiseElectricPostPower();
            // A line counts only if its first post is visible and on the current panel. The other
            // posts aren't asked.
            for (var line = 0; line < Lines; line++)
                if (GetElectricPosts(rack, line) is [{ IsVisibleFruit: true } first, ..] posts && first.IsOnCurrentPanel())
                    FindZapPositions(posts, rack.RackDef.GetFeature<RackFeatureElectricPosts>()!.ShouldLoop(line));
            yield return ZapPieces();
        }

        OnActionComplete();
    }

    /// <summary>A goal of nothing would be reached again and again.</summary>
    private static bool IsCharged(RackTarget? target) => target is { Goal: > 0 } && target.CollectedCount >= target.Goal;

    private void FindZapPositions(List<RackPieceElectricPost> posts, bool loops)
    {
        var walked = 0f;
        // Three posts give the legs 0-1 and 1-2, and 2-0 as well if the line loops. A single post
        // gives no leg.
        for (var i = 0; i < (loops ? posts.Count : posts.Count - 1) && posts.Count > 1; i++)
        {
            var (from, to) = (posts[i].Position, posts[(i + 1) % posts.Count].Position);
            _spreadFromPost |= rack.GetTileOwner(from) == RackTile.Owner.Spread;
            var line = Bresenham.Line(from, to);
            // The first and last cell are left out, since the posts themselves stand there.
            for (var cell = 1; cell < line.Count - 1; cell++)
            {
                zapPositions.Add(line[cell]);
                // Measured from the start of the line, not of the leg. With posts at (0,0), (4,0)
                // and (4,3), the first leg gives 1, 2 and 3, and the second goes on with 5 and 6.
                _ways.Add(walked + Vector2.Distance(from, line[cell]));
            }

            walked += Vector2.Distance(from, to);
        }
    }

    private IEnumerator ZapPieces()
    {
        var matches = new List<PieceMatch>();
        var walked = 0f;
        for (var i = 0; i < zapPositions.Count; i++)
        {
            var cell = zapPositions[i];
            RackActionConsumeRope.QueueAction(rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, cell, -Vector2.One, false, 0);
            // Waits only for the part not yet walked. Ways start anew with each line, so cells of
            // a later line that are no farther than the current has already come follow without a
            // pause.
            if (_ways[i] - walked is > 0 and var way)
            {
                yield return rack.Signs.Play(new CurrentRuns(way));
                walked += way;
            }

            var piece = rack.GetPiece(cell);
            Spread(cell, piece);
            if (!CanZapCell(piece)) continue;
            piece!.WasZapped = true;
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_ElectricPostCollect, cell);
            if (piece.IsThere && piece.PopDelay == 0) piece.PopDelay = ShortestPopDelay;
            matches.Add(new PieceMatch(piece));
        }

        // With nothing hit there is nothing to collapse. Frost broken and spreading started on the
        // way still count.
        if (matches.Count == 0) yield break;
        RackActionProcessMatches.QueueAction(rack, this, matches, false, false, false, false);
        // The matches must be done before the collapse is queued, or pieces would fall while
        // others are still being cleared.
        yield return WaitForAboveActionsToComplete();
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        yield return WaitForAboveActionsToComplete();
    }

    /// <summary>
    /// If a post stood on a Spread tile, each cell passed is spread to. Otherwise spreading begins
    /// at a cell that is already Spread and holds a piece that is no hazard, and reaches for the
    /// cells after it in the list that aren't Spread yet.
    /// </summary>
    private void Spread(Vector2 cell, RackPiece? piece)
    {
        if (!rack.IsInSpreadLevel) return;
        if (_spreadFromPost) RackFeatureSpread.DoSpread(rack, cell, this);
        else if (piece != null && !piece.IsHazard() && GetSmearList(cell) is { Count: > 0 } smear)
            rack.Notifications.RaiseCheckSpreadAtPositions(cell, smear, false);
    }

    /// <summary>Jam on the way is carried on.</summary>
    private List<Vector2> GetSmearList(Vector2 cell) => rack.GetTileOwner(cell) != RackTile.Owner.Spread
        ? []
        : zapPositions[zapPositions.IndexOf(cell)..].FindAll(next => rack.GetTileOwner(next) != RackTile.Owner.Spread);

    /// <summary>
    /// More than a question: a frosted piece loses one layer here and then counts as not hit, so
    /// call it once for each cell passed.
    /// </summary>
    private static bool CanZapCell(RackPiece? piece)
    {
        if (piece == null || piece.ClaimedBySuperLevel >= 1 || !piece.Has(HitBy.Beams)) return false;
        if (CoreRackSettings.SupersTriggerFromSwapOnly && (piece.isPieceBarrel || piece.isPiecePaintFruit)) return false;
        if (piece.FrostCount == 0) return true;
        piece.BreakFrostLayer();
        return false;
    }
}
