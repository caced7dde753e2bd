/*
 * Sorts the pieces of a pass into lists by the way they leave, and later sets those lists off.
 * DoAction first calls DistributeMatchToRackPieceBuckets for each match; only then does
 * AddSplitterHitFruit add what the splitters hit, since it must know which pieces have matched.
 * After that the delays for seekers and prized fruit are worked out, the goal buckets fly, and the
 * other buckets go through Trigger piece by piece. Along the way CollapseDelay is only raised
 * here, so the board waits for the slowest of them.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The pieces of a pass, sorted by how they leave the board, and how they are set off.</summary>
public sealed partial class RackActionProcessMatches
{
    /// <summary>Seconds between specials that go off in one pass.</summary>
    private const float Stagger = 0.166f;

    // Each is made with its first piece: most passes fill one or two.
    private List<RackPiece>? _popFruitsBucket;
    private List<RackPiece>? _prizedFruitsBucket;
    private List<RackPiece>? _seekerBucket;

    /// <summary>Pieces that count for a goal fly there together. They lie at the place of the first goal of their colour with that figure.</summary>
    private List<RackPiece>?[] _goalBuckets = [];

    /// <summary>The last of those that go off after a while; who follows at once with the same delay joins them.</summary>
    private RackActionTriggerPieces? _later;

    /// <summary>With room for all that is still to come.</summary>
    private List<RackPiece> NewBucket()
    {
        // DoAction removes a match once it is done, so this counts the current one and those after
        // it. With matches of 3 and 4 pieces a bucket made during the first gets room for 7, one
        // made during the second for 4. After the last match it is 0, and the list grows as it is
        // filled.
        var count = 0;
        foreach (var match in _matches!) count += match.Count;
        return new List<RackPiece>(count);
    }

    /// <summary>
    /// Two goals with the same name and figure share the bucket of the first. Null when no goal
    /// fits; the caller then uses the pop bucket.
    /// </summary>
    private List<RackPiece>? FindGoalBucket(string avatarName, int foodIndex)
    {
        var targets = rack.Targets!;
        for (var i = 0; i < targets.Count; i++)
        {
            if (targets[i].FoodIndex != foodIndex || targets[i].AvatarName != avatarName) continue;
            if (_goalBuckets.Length <= i) Array.Resize(ref _goalBuckets, targets.Count);
            return _goalBuckets[i] ??= NewBucket();
        }

        return null;
    }

    private void DistributeMatchToRackPieceBuckets()
    {
        foreach (var piece in _currentMatch.Pieces)
        {
            // Set before FindBucket, which reads it. FindGoal may fall back on the goal the piece
            // had until now.
            piece.RackTarget = FindGoal(piece);
            // AddSplitterHitFruit passes over pieces with this hint, so a matched piece is not
            // taken a second time as a hit.
            piece.PieceMatchHint = _currentMatch;
            if (FindBucket(piece) is not { } bucket)
            {
                // A claimed piece gets no bucket, but its splitter still fires.
                if (piece.GetSplitter is { CanFire: true }) _splitterSystem.AddPieceForResultFire(piece);
                continue;
            }

            // A piece that lies in two matches is kept once, and its splitter is not added again.
            if (bucket.Contains(piece)) continue;
            bucket.Add(piece);
            if (piece.GetSplitter is { CanFire: true }) _splitterSystem.AddPieceForResultFire(piece);
        }
    }

    /// <summary>None for a piece that a special has claimed.</summary>
    private List<RackPiece>? FindBucket(RackPiece piece)
    {
        // The order of the tests decides: a seeker with a delay of its own lands in the pop
        // bucket, not with the seekers, and the board waits at least as long as that delay.
        if (piece.PopDelay > 0 && !piece.WasSplitterTriggered)
        {
            CollapseDelay = Math.Max(CollapseDelay, piece.PopDelay);
            return _popFruitsBucket ??= NewBucket();
        }

        if (piece.isPieceSeeker) return _seekerBucket ??= NewBucket();
        if (piece.isPiecePrizedFruit) return _prizedFruitsBucket ??= NewBucket();
        // One barrel sends the whole match to the pop bucket, even pieces that have a goal.
        if (_currentMatch.BarrelCount > 0 || piece.isPieceMining || piece is { WasSeekerTriggered: true, FoodIndex: -1 })
            return _popFruitsBucket ??= NewBucket();
        // Only claimed pieces that passed all tests above end here; a claimed seeker, for one,
        // already has its bucket.
        if (piece.ClaimedBySuperLevel != 0) return null;
        if (piece.RackTarget is not { AvatarName.Length: > 0 } target || target.PanelIndex != rack.RackDef.CurrentPanel)
            return _popFruitsBucket ??= NewBucket();
        var isColorized = target.IsColorizeTarget && rack.ColorSet.GetPieceIDOverride(target.FoodIndex) == "colorize";
        // A horseshoe counts as one, whatever colour it has just now.
        return FindGoalBucket(target.AvatarName, isColorized || piece.isPieceHorseshoe ? target.FoodIndex : piece.FoodIndex)
            ?? (_popFruitsBucket ??= NewBucket());
    }

    /// <summary>Fires the splitters of the pass and adds what they hit; each piece waits until the blast reaches it.</summary>
    private void AddSplitterHitFruit()
    {
        if (!_splitterSystem.WillFire) return;
        // Runs parallel to the hits: splitters[i] is the one that struck hit[i].
        var splitters = new List<SplitterModifier>(SplitterSystem.LikelyHits);
        // Cells are gathered only where ropes are in play; null leaves out the rope step at the
        // end.
        var cells = rack.RackDef.Ropes is { IsEnabled: true } ? new Dictionary<Vector2, SplitterModifier>() : null;
        var hit = _splitterSystem.FireOffResults(splitters, cells);
        if (hit.Count == 0 && cells is not { Count: > 0 }) return;

        float multiplier = CoreRackSettings.GetSetting("Orchel_scoring_splitter_multiplier");
        float splitterPopDelay = 0, lastSplitterDelay = 0;
        for (var i = 0; i < hit.Count; i++)
        {
            var piece = hit[i];
            if (!piece.CanBeSplitterTriggered() || piece.PieceMatchHint != null || piece.IsTakenByBeam) continue;
            piece.WasSplitterTriggered = true;
            piece.SourceSplitterHint = piece.WasHitBySplitter = splitters[i];
            var delay = _splitterSystem.GetSplitterTimeDelay(piece);
            splitterPopDelay = Math.Max(splitterPopDelay, delay);
            if (piece.GetSplitter is { } own)
            {
                if (!rack.IsSimulating) StartRoutine(UpdateSplitterMarker(piece, own.ActiveDirection, lastSplitterDelay));
                lastSplitterDelay = delay;
            }

            // Seekers that are hit go to the pop bucket too; only prized fruit keeps its own.
            var bucket = piece.isPiecePrizedFruit ? _prizedFruitsBucket ??= NewBucket() : _popFruitsBucket ??= NewBucket();
            if (!bucket.Contains(piece))
            {
                // Scored only when first added, so the splitter multiplier is not worked out again
                // for a piece already in the bucket.
                if (piece.isPieceFruitOnly) piece.Score = rack._score.GetPieceScore(piece, null, 0, multiplier, false);
                bucket.Add(piece);
            }

            if (piece is RackPieceDynamicColor dynamic) StartRoutine(NotifyDynamicColorPiece(dynamic, delay));
        }

        // The pause of a cascade is added only if a hit had a delay. With a longest delay of 0.2 s
        // and a pause of 0.1 s the board waits at least 0.3 s; a CollapseDelay of 0.5 s would
        // stay.
        if (splitterPopDelay > 0)
            CollapseDelay = Math.Max(CollapseDelay, splitterPopDelay + rack.ShapeDelay.GetDelay(ShapeDelay.DelayType.Cascade, RackEnums.MatchType.Splitter));
        _splitterSystem.ClearFireResults();
        if (cells != null) ProcessSplitterHitCells(cells, splitterPopDelay);
    }

    /// <summary>A blast cuts the ropes across its way.</summary>
    private void ProcessSplitterHitCells(Dictionary<Vector2, SplitterModifier> cells, float popDelay)
    {
        foreach (var (cell, splitter) in cells)
        {
            // A blast cuts the dividers that lie across it, so a vertical one takes the horizontal
            // ones. For any other direction the neighbours decide: if (2,2), (2,3), (3,2) and
            // (4,2) are hit, (2,3) has a hit cell below it and gets Horizontal, while (4,2) has
            // none above or below and gets Vertical. The wide case must come first, as it
            // overrides the direction.
            var type = splitter switch
            {
                { Width: 3 } or { ClearAllDividers: true } => RackActionConsumeRope.CellDividerConsumeType.AllSides,
                { ActiveDirection: SplitterModifier.DirectionEnum.Vertical } => RackActionConsumeRope.CellDividerConsumeType.Horizontal,
                { ActiveDirection: SplitterModifier.DirectionEnum.Horizontal } => RackActionConsumeRope.CellDividerConsumeType.Vertical,
                _ when cells.ContainsKey(cell + Vector2.UnitY) || cells.ContainsKey(cell - Vector2.UnitY) =>
                    RackActionConsumeRope.CellDividerConsumeType.Horizontal,
                _ => RackActionConsumeRope.CellDividerConsumeType.Vertical,
            };
            ConsumeRope(type, cell, popDelay);
        }
    }

    private void ConsumeRope(RackActionConsumeRope.CellDividerConsumeType type, Vector2 cell, float popDelay) =>
        RackActionConsumeRope.QueueAction(rack, null, type, cell, -Vector2.One, false, popDelay);

    /// <summary>The mark on the piece turns as the splitter did when the blast reached it.</summary>
    private static IEnumerator UpdateSplitterMarker(RackPiece piece, SplitterModifier.DirectionEnum direction, float delay)
    {
        if (delay > 0) yield return new WaitForSeconds(delay);
        // A cross stays a cross, and a mark that already points this way is left alone.
        if (piece.SplitterMark is { } mark && mark != SplitterModifier.DirectionEnum.Cross && mark != direction) piece.TurnSplitterMark(direction);
    }

    private static IEnumerator NotifyDynamicColorPiece(RackPieceDynamicColor piece, float delay)
    {
        if (delay > 0) yield return new WaitForSeconds(delay);
        piece.HitBySplitter();
    }

    private void ProcessSeekers() => DelayCollapse(_seekerBucket, "Pop_CollapseDelay_Seeker_ticks");

    private void ProcessPrizedFruit() => DelayCollapse(_prizedFruitsBucket, "CollapseDelay_PF_ticks");

    /// <summary>The board waits for specials that go off one after another.</summary>
    private void DelayCollapse(List<RackPiece>? specials, string setting)
    {
        // Finds when the last special goes off, but never less than the setting, which is in
        // ticks. At 12 ticks (0.2 s), three specials without a delay of their own come at 0.166,
        // 0.332 and 0.498 s, so the result is 0.498. Those skipped in the loop take up no place in
        // the row.
        if (specials == null) return;
        var delay = CoreRackSettings.GetSetting(setting) / TicksPerSecond;
        var stagger = Stagger;
        foreach (var piece in specials)
        {
            if (piece is RackPiecePrizedFruit { CurrentTriggerStage: not RackPiecePrizedFruit.ETriggerStage.TS_Dorment }) continue;
            if (!piece.IsThere && piece.isPieceSeeker) continue;
            delay = Math.Max(delay, stagger + piece.PopDelay);
            stagger += Stagger;
        }

        CollapseDelay = Math.Max(CollapseDelay, delay);
    }

    /// <summary>What counts for goals flies there.</summary>
    private void ProcessRackPieceBuckets()
    {
        // Told before anything flies or is set off, while the buckets are still complete.
        AnnounceBuckets();
        foreach (var bucket in _goalBuckets)
        {
            if (bucket == null) continue;
            // Ropes are cut before the hidden pieces are dropped from the bucket, so these cut
            // theirs too though they do not fly. Pieces set off by something else are left out.
            foreach (var piece in bucket)
                if (piece is { WasTriggered: false, WasTriggeredBySuper: false, WasPowerUpTriggered: false })
                    ConsumeRope(RackActionConsumeRope.CellDividerConsumeType.AllSides, piece.Position, 0);
            bucket.RemoveAll(static piece => !piece.IsVisibleFruit);
            StartGroupFlyTos(bucket, SpecialDelay);
        }

        // A barrel with a splitter at the head of the bucket moves to its end, so that it is set
        // off after the others.
        if (_popFruitsBucket is not { Count: > 1 } pops || pops[0] is not { isPieceBarrel: true, HasSplitter: true } barrel) return;
        pops.RemoveAt(0);
        pops.Add(barrel);
    }

    /// <summary>False when it is gone.</summary>
    private bool TriggerPop(RackPiece piece)
    {
        if (!piece.IsThere) return false;
        // With delays of 0.1 and 0.25 s and a SpecialDelay of 0.5 s the piece goes off after 0.75
        // s.
        Trigger(piece, Math.Max(piece.PopDelay, piece.MinimumPopDelay) + SpecialDelay);
        // DoAction now waits before the next piece, so that piece needs a group whose time starts
        // after the wait.
        if (_matchEndActions > 0) _later = null;
        return true;
    }

    private void AnnounceBuckets()
    {
        List<RackPiece>? withAddons = null;
        AnnounceBucket(_popFruitsBucket, ref withAddons);
        AnnounceBucket(_prizedFruitsBucket, ref withAddons);
        AnnounceBucket(_seekerBucket, ref withAddons);
        foreach (var bucket in _goalBuckets) AnnounceBucket(bucket, ref withAddons);
    }

    private void AnnounceBucket(List<RackPiece>? bucket, ref List<RackPiece>? withAddons)
    {
        if (bucket == null) return;
        // One list serves all buckets and is emptied for each; that is why listeners get a copy of
        // it below.
        withAddons?.Clear();
        // The bucket itself is passed on unless some pieces were told before; then a new list
        // holds only the rest.
        var told = bucket.Exists(static piece => piece.IsLeavingTold) ? bucket.FindAll(static piece => !piece.IsLeavingTold) : bucket;
        foreach (var piece in told)
        {
            if (!piece.IsConsumeable()) continue;
            // Only plain fruit is marked, so other pieces can be announced again.
            piece.IsLeavingTold = piece.isPieceFruitOnly;
            rack.Notifications.RaiseWillDestroyAddon(piece);
            if (piece.PieceAddons.Length > 0) (withAddons ??= []).Add(piece);
        }

        if (withAddons is { Count: > 0 })
            rack.Notifications.RaiseCollectAddons(withAddons.Count, withAddons.ConvertAll(static piece => piece.Position), [.. withAddons], CollapseDelay);
        rack.Notifications.RaiseProcessRackPieceBucket(told);
    }

    private void TriggerSpecials(List<RackPiece>? specials)
    {
        if (specials == null) return;
        // The count is taken once: what is added while these go off is not set off here.
        for (int i = 0, count = specials.Count; i < count; i++)
            if (specials[i].IsThere)
                Trigger(specials[i], specials[i].PopDelay + (specials[i].WasSplitterTriggered ? SpecialDelay : 0));
    }

    private void Trigger(RackPiece piece, float delay)
    {
        if (delay > 0 && piece is not RackPiecePrizedFruit && _actionMgr.RunsAtOnce)
        {
            // A piece joins only the newest group. Step counts of 3, 3, 5, 3 make three groups, as
            // the last 3 no longer finds the first; this keeps the order in which pieces were set
            // off.
            var steps = RackActionTriggerPieces.CountSteps(delay);
            if (_later?.Steps != steps) _later = _actionMgr.Queue(new RackActionTriggerPieces(steps, _isDragChain), this);
            _later?.Add(piece);
            return;
        }

        _later = null; // what begins now has its turn before those that follow
        // Delayed prized fruit comes this way as well, each piece with its own action.
        if (delay <= 0 && _actionMgr.RunsAtOnce) RackActionTriggerPiece.TriggerNow(this, piece, _isDragChain);
        else RackActionTriggerPiece.QueueAction(this, piece, delay, 0, _isDragChain);
    }

    private void StartGroupFlyTos(List<RackPiece> pieces, float startDelay)
    {
        if (startDelay > 0) StartRoutine(FlyLater(pieces, startDelay));
        else RackActionGroupFlyToTarget.QueueAction(rack, this, pieces);
    }

    private IEnumerator FlyLater(List<RackPiece> pieces, float startDelay)
    {
        // The bucket is held over the wait, not copied, so a change to it meanwhile would show in
        // the flight.
        yield return new WaitForSeconds(startDelay);
        RackActionGroupFlyToTarget.QueueAction(rack, this, pieces);
    }
}
