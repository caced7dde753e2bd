using System.Collections;

namespace CoreRack;

/// <summary>
/// Clears one batch of matches: one pass. It takes the matches one by one, sorts their pieces by how they leave, sets
/// them off, and at the end lets the board collapse, which finds the matches of the next pass.
/// </summary>
public sealed partial class RackActionProcessMatches(
    List<PieceMatch>? matches, bool performCollapse, bool isDragChain, bool clearTriggeredFlags, bool isSpecial) : RackActionBaseFruitUtil
{
    private const float TicksPerSecond = 60;
    private const int LongestChain = 12;

    private RackPieceManager _pieceMgr = null!;
    private SplitterSystem _splitterSystem = null!;
    private readonly List<PieceMatch>? _matches = matches;
    private readonly bool _performCollapse = performCollapse;
    private readonly bool _isDragChain = isDragChain;
    private readonly bool _clearTriggeredFlags = clearTriggeredFlags;

    /// <summary>A special, a boost or a feature clears its pieces in this way: no chain, no staging, no points for shapes.</summary>
    private readonly bool _specialProcessMatches = isSpecial;

    private PieceMatch _currentMatch = null!;

    /// <summary>Seconds until the current match pops.</summary>
    private float _popTickDelay;

    /// <summary>Prized fruit and paint hold up all that comes after them in the pass.</summary>
    private int _specialFruitTickDelay;

    private float SpecialDelay => _specialFruitTickDelay / TicksPerSecond;

    /// <summary>Delays below this pass that keep it open.</summary>
    private int _matchEndActions;

    /// <summary>Seconds that the board still waits before pieces fall.</summary>
    public float CollapseDelay { get; set; }

    /// <summary>The specials that this pass has earned.</summary>
    public List<RackMatchAwards.PendingAward> PendingAwards => _pendingAwards ??= [];

    private List<RackMatchAwards.PendingAward>? _pendingAwards;

    public static RackActionProcessMatches? QueueAction(
        Rack rack, RackAction? parentAction, List<PieceMatch>? matches, bool performCollapse, bool isDragChain, bool clearTriggeredFlags,
        bool specialTrigger) =>
        rack.Exists() && rack.ActionManager.Exists()
            ? rack.ActionManager.Queue(new RackActionProcessMatches(matches, performCollapse, isDragChain, clearTriggeredFlags, specialTrigger), parentAction)
            : null;

    /// <summary>Clears one piece as if it had matched.</summary>
    public static RackActionProcessMatches? QueueAction(
        RackAction? parentAction, RackPiece piece, bool performCollapse, bool isDragChain, bool clearTriggeredFlags, bool specialTrigger) =>
        QueueAction(piece._rack, parentAction, [new PieceMatch(piece)], performCollapse, isDragChain, clearTriggeredFlags, specialTrigger);

    public override bool CanBeExecuted() => _pieceMgr.Exists();

    /// <summary>A delay below this pass begins (1) or ends (-1).</summary>
    internal void CountDelays(int change) => _matchEndActions += change;

    protected override void Setup()
    {
        _pieceMgr = rack.PieceManager;
        _splitterSystem = rack.SplitterSystem;
        base.Setup();
    }

    protected override IEnumerator DoAction()
    {
        if (_matches != null)
        {
            rack.Notifications.RaiseSwapCompleted();
            Open(_matches);
            var largestCollapseDelay = 0f;
            for (; _matches.Count > 0; _matches.RemoveAt(0))
            {
                var match = _currentMatch = _matches[0];
                ProcessShapeMatch(match);
                if (!IsTopMost) yield return WaitForAboveActionsToComplete();
                if (!_specialProcessMatches)
                {
                    StageForPop(match);
                    for (_popTickDelay = GetStageDelay(match); _popTickDelay > 0; _popTickDelay -= Time.deltaTime) yield return null;
                    ScoreMatch(match);
                }

                var cascadeDelay = rack.ShapeDelay.GetDelay(ShapeDelay.DelayType.Cascade, ShapeDelay.GetShapeCategoryFromMatch(rack, match));
                largestCollapseDelay = Math.Max(largestCollapseDelay, Math.Max(CollapseDelay, cascadeDelay));
            }

            CollapseDelay = largestCollapseDelay;
            AddSplitterHitFruit();
            ProcessSeekers();
            ProcessPrizedFruit();
            ProcessRackPieceBuckets();
            for (int i = 0, count = _popFruitsBucket?.Count ?? 0; i < count; i++)
            {
                if (!TriggerPop(_popFruitsBucket![i])) continue;
                while (_matchEndActions > 0) yield return null;
            }

            TriggerSpecials(_prizedFruitsBucket);
            TriggerSpecials(_seekerBucket);
            if (_performCollapse) yield return CollapseUntilSettled();
            else HandUpCollapseDelay();
        }

        OnActionComplete();
    }

    private void Open(List<PieceMatch> matches)
    {
        if (_clearTriggeredFlags)
        {
            _pieceMgr.ClearTriggeredFlags();
            rack.DropPieceCollectedThisTurn = false;
        }

        if (rack.CollapseCountThisTurn == 0)
        {
            rack.MatchesThisTurn = 0;
            rack.AwardsThisTurn = 0;
            rack.CascadeChainCount = 0;
        }
        else if (!_specialProcessMatches && matches.Count > 0 && rack.CascadeChainCount < LongestChain)
        {
            rack.CascadeChainCount++;
            if (!rack.IsSimulating) rack.Notifications.RaiseAudio($"CascadeChain{rack.CascadeChainCount}");
        }

        if (matches.Count > 0) rack._rackStats.ProcessMatches(matches);
    }

    /// <summary>Its pieces are sorted by how they leave, and what it has earned is on its way.</summary>
    private void ProcessShapeMatch(PieceMatch match)
    {
        rack.MatchAwards?.UpdateFrozenPieceList(match);
        DistributeMatchToRackPieceBuckets();
        if (match.Shape == PieceMatch.ShapeType.Square) rack.Notifications.RaiseSquareMatched();
        else if (match.Shape == PieceMatch.ShapeType.SuperT) rack.Notifications.RaiseSuperTMatched();
        if (match.PrizedFruitCount == 0) StartShapeSpringScaleEffect(match);
        if (rack.IsInSpreadLevel) rack.Notifications.RaiseCheckSpreadOnPieces(null, [.. match.Pieces], true);
        StartReward(match);
    }

    /// <summary>Seconds until it pops. Where a special holds up the whole pass, none waits by itself.</summary>
    private float GetStageDelay(PieceMatch match)
    {
        if (match is { PrizedFruitCount: > 0, Count: > 1 }) _specialFruitTickDelay = CoreRackSettings.GetSetting("Orchel_PF_MatchPopTickDelay");
        else if (match is { PaintCount: > 0, Count: 1 }) _specialFruitTickDelay = CoreRackSettings.GetSetting("Orchel_Paint_MatchPopTickDelay");
        return _specialFruitTickDelay > 0 ? 0 : rack.ShapeDelay.GetDelay(ShapeDelay.DelayType.Stage, ShapeDelay.GetShapeCategoryFromMatch(rack, match));
    }

    private void ScoreMatch(PieceMatch match)
    {
        var score = match.GetScore(0, 1, out var place, out var piece);
        if (score > 0) DisplayScore(place, score, SpecialDelay, piece?.FoodIndex ?? -1);
        rack.MatchesThisTurn++;
    }

    private void StartReward(PieceMatch match)
    {
        if (rack.MatchAwards == null || rack.CollapseLimitReached || rack.MatchAwards.AwardFromMatch(match) is not { } award) return;
        RackActionAwards.QueueAction(rack, null, award, false, false);
        PendingAwards.Add(award);
        if (!rack.IsInVersusLevel || rack.CollapseCountThisTurn != 0 || rack.Tiles.UserPowerupCreated) return;
        rack.Tiles.UserPowerupCreated = true;
        rack.Notifications.RaiseUserPowerupCreated(match.Root?.Position ?? award.Position);
    }

    private void DisplayScore(Vector2 place, int score, float delay, int foodIndex)
    {
        rack._score.SubTotal += score;
        rack.ScorePieces(place, score, RackSelection.SelectionType.None, delay, foodIndex);
    }

    /// <summary>The greater the shape, the farther the pieces around it feel it.</summary>
    private void StartShapeSpringScaleEffect(PieceMatch match)
    {
        if (rack.IsSimulating || match.Root == null) return;
        FruitEffects.ShakeStyle? style = (match.Shape, match.HighestCount) switch
        {
            (PieceMatch.ShapeType.SuperT, _) or (PieceMatch.ShapeType.Line, > 4) => FruitEffects.ShakeStyle.FruitExplosionFive,
            (PieceMatch.ShapeType.Square, _) or (PieceMatch.ShapeType.Line, 4) => FruitEffects.ShakeStyle.FruitExplosionFour,
            (PieceMatch.ShapeType.L or PieceMatch.ShapeType.T, > 4) => FruitEffects.ShakeStyle.FruitExplosionLT,
            _ => null,
        };
        if (style is { } shake) rack.Signs.RaiseShaken(match.Root.Position, shake);
    }

    private void StageForPop(PieceMatch match)
    {
        if (rack.IsSimulating || match.HighestCount < 4 || match.ExplosionMatch || match.MatchType == RackEnums.MatchType.Dragging) return;
        foreach (var piece in match.Pieces)
            if (piece.IsThere) rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Pop, piece.Position, piece);
    }
}
