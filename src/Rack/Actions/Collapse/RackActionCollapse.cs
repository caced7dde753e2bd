using System.Collections;

namespace CoreRack;

/// <summary>
/// Lets pieces fall into the holes and new ones follow them, then looks at what has come together. Collapses and match
/// passes take turns until the board has settled.
/// </summary>
public sealed partial class RackActionCollapse(bool performCollapse, float delay, bool performMatch) : RackActionBaseFruitUtil
{
    /// <summary>A turn that sees more of them doesn't end by itself.</summary>
    public const int COLLAPSE_COUNT_MAX = 250;

    private const float COLLAPSE_TIMEOUT = 1.5f;

    private readonly float _collapseDelay = delay;
    private readonly bool _performCollapse = performCollapse;
    private bool _performMatch = performMatch;

    /// <summary>Pieces have gone meanwhile: there are new holes.</summary>
    private bool _deltaCollapseRequired;

    private RackPieceManager _pieceMgr = null!;
    private List<RackCascadeManager.MovementPath> _cascade = null!;
    private bool _hasMoved;
    private bool _isLast;

    /// <summary>It had nothing to do itself: another one runs, and will do it.</summary>
    public bool IsLeftToAnother { get; private set; }

    public static RackActionCollapse? QueueAction(Rack rack, RackAction? parent, bool performCollapse, float collapseDelay, bool performMatch) =>
        rack.OrNull()?.ActionManager.Queue(new RackActionCollapse(performCollapse, collapseDelay, performMatch), parent);

    protected override void Setup()
    {
        _pieceMgr = rack.PieceManager;
        rack.GravityFruitDropsRemaining = 0;
        base.Setup();
    }

    /// <summary>Where nobody looks, only bursts take time.</summary>
    protected override bool TryDoAtOnce()
    {
        if (!rack.FallsAtOnce || _collapseDelay > 0) return false;
        if (!Begin() || !Fall())
        {
            OnActionComplete();
            return true;
        }

        CommitFalls();
        if (ExplodeOutstandingPrizedFruits()) StartRoutine(CompleteAfterExplosions());
        else Complete();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        if (!Begin())
        {
            OnActionComplete();
            yield break;
        }

        if (_collapseDelay > 0) yield return new WaitForSeconds(_collapseDelay);
        if (!Fall())
        {
            OnActionComplete();
            yield break;
        }

        while (rack.GravityFruitDropsRemaining > 0) yield return null;
        CommitFalls();
        if (rack.ActiveFalls > 0) yield return WaitForFalls();
        if (ExplodeOutstandingPrizedFruits()) yield return CompleteAfterExplosions();
        else Complete();
    }

    /// <summary>One that runs already does the work of both. It has worked out its falls before, so it looks for holes again afterwards.</summary>
    private bool LeaveToAnother()
    {
        foreach (var action in _actionMgr.activeActions)
        {
            if (action is not RackActionCollapse other || other == this) continue;
            other._deltaCollapseRequired = true;
            return IsLeftToAnother = true;
        }

        return false;
    }

    /// <summary>False when there is nothing to do for this one.</summary>
    private bool Begin()
    {
        if (!rack.Exists() || rack.Progress == null || rack.ColorSet == null || LeaveToAnother()) return false;
        var isEndless = rack.CollapseCountThisTurn >= COLLAPSE_COUNT_MAX;
        // With few colours something always comes together again: the player, who only watches the bonus, would wait for minutes.
        _isLast = isEndless || (rack.HeroModeActive && rack.CollapseCountThisTurn > CoreRackSettings.HeroModeSetSolveNoMatchCollapseLimit);
        if (_isLast) _performMatch = false; // no cell may stay empty, but what comes together now waits for the next turn
        if (isEndless) Report("Exceeded collapse count: Level: {0} Actions: [{1}]", "SplunkCollapseSampleRate");
        if (!rack.DisplayScore)
        {
            rack._score.Total();
            rack.Notifications.RaisePointsChanged(rack.Score, true);
            rack.DisplayScore = true;
        }

        rack.Notifications.RaiseRackPreCollapse();
        rack.ResetUsedSuperColors();
        rack.ActiveFalls = 0;
        return true;
    }

    private bool Fall()
    {
        if (BuildCascade(out var infiniteLoop) is not { } cascade) return false;
        _cascade = cascade;
        _hasMoved = HasCascadeMovements(cascade);
        if (!_hasMoved) return true;
        if (infiniteLoop)
            Report(
                "Infinite loop in collapse action: Level: {0} Actions: [{1}]",
                JXDebugLog.GetQRTKeyForSplunkSampling(nameof(JXDebugLog.ErrorType.GameEngine)));
        rack.LastCollapseActionCausedMove = !infiniteLoop;
        DoCollapseVisuals(cascade);
        return true;
    }

    private void CommitFalls()
    {
        if (!_hasMoved) return;
        Commit(_cascade);
        GrowGoalPercentages();
    }

    private void Complete()
    {
        if (!_hasMoved) rack.LastCollapseActionCausedMove = _deltaCollapseRequired;
        if (_isLast) rack.LastCollapseActionCausedMove = false;
        OnCollapseComplete();
    }

    /// <summary>Works out who falls where, and decides the new pieces.</summary>
    private List<RackCascadeManager.MovementPath>? BuildCascade(out bool infiniteLoop)
    {
        rack.CollapseCountThisTurn++;
        if (rack.ReducedColorSetCascades > 0)
        {
            rack.ReducedColorSetCascades--;
            if (rack.ReducedColorSetCascades == 0 || rack.WinLose.GoalCurrentClamped == rack.WinLose.GetDenominator())
            {
                rack.ColorSet.RestoreTempReducedColor();
                rack.Progress.ColorList.RebuildColorList();
            }
        }

        rack.Notifications.RaiseNewCollapseTriggered();
        rack.Notifications.RaiseRackCollapse();
        infiniteLoop = false;
        if (rack.CascadeManager is not { } cascades) return null;
        if (cascades.FindLandings(out infiniteLoop)) rack.ConsecutiveMatch++;
        rack.Progress.PreAllocatePiecesForAddIn(cascades.GetResultFruits(), cascades.GetResultHoles());
        return cascades.GetMovementPaths();
    }

    private static bool HasCascadeMovements(List<RackCascadeManager.MovementPath> cascade) => cascade.Count > 0;

    /// <summary>What a goal wants on the board becomes more likely with each cascade.</summary>
    private void GrowGoalPercentages()
    {
        foreach (var target in rack.Targets ?? [])
        {
            if (target.IncreasedPercentageAmount < 0 && !target.StartIncreasePercentage) continue;
            target.StartIncreasePercentage = false;
            target.IncreasedPercentageAmount += target.IncreasedPercentageStepAmount;
        }
    }

    /// <summary>Prized fruit that has burst once bursts again when it has landed.</summary>
    private bool ExplodeOutstandingPrizedFruits()
    {
        var system = rack.PieceExplosionSystem;
        if (system.PreExplosionDelayPF > 0) _actionMgr.QueueBlockingAction<RackActionDelay>(this, system.PreExplosionDelayPF);
        var hasExploded = system.DetonatePrizedFruits(this);
        _deltaCollapseRequired |= hasExploded;
        return hasExploded;
    }

    private IEnumerator CompleteAfterExplosions()
    {
        yield return WaitForAboveActionsToComplete();
        var system = rack.PieceExplosionSystem;
        if (system.PostExplosionDelayPF > 0) _actionMgr.QueueBlockingAction<RackActionDelay>(this, system.PostExplosionDelayPF);
        Complete();
    }

    /// <summary>Ends this step and begins the next one, as long as there is any.</summary>
    private void OnCollapseComplete()
    {
        rack.Notifications.RaiseCascadeComplete();
        OnActionComplete();
        if (!rack.Exists()) return;
        RemoveInvisible();
        var matches = !_performMatch ? null : rack.isDragOnlyLevel() ? rack.FindDropOnlyMatches() : rack.FindNewMatches();
        if (matches is { Count: > 0 })
        {
            RackActionProcessMatches.QueueAction(rack, this, matches, _performCollapse, false, true, false);
            return;
        }

        _pieceMgr.ClearTriggeredFlags();
        if (_deltaCollapseRequired) QueueAction(rack, this, true, 0, _performMatch);
    }

    /// <summary>A piece that has gone on the way could neither be seen nor cleared.</summary>
    private void RemoveInvisible()
    {
        var touched = rack.TouchedPieces;
        for (var i = 0; i < touched.Count; i++)
        {
            var piece = touched[i];
            if (!_pieceMgr.Holds(piece)) continue;
            if (piece.IsThere)
            {
                piece.PopDelay = 0;
                continue;
            }

            _deltaCollapseRequired = true;
            JXDebugLog.SplunkLog(
                $"NULL Fruit: RackPiece {piece.GetType().Name} {piece.Position}|Collapse Count: {rack.CollapseCountThisTurn}|Level: {rack.RackDef.LevelName}",
                JXDebugLog.ErrorType.GameEngine);
            _pieceMgr.RemoveAndDestroyPiece(piece, "");
            for (var cell = 0; cell < _pieceMgr.RackPiecesList.Length; cell++)
                if (_pieceMgr.GetPiece(cell) == piece) _pieceMgr.PieceArray.Set(cell, null); // it took more cells than its own
        }
    }

    private void Report(string message, string samplingKey)
    {
        var actions = string.Concat(_actionMgr.activeActions.ConvertAll(static action => action.GetType().Name + "|"));
        JXDebugLog.SplunkLogSampled(string.Format(message, rack.RackDef.LevelName, actions), nameof(JXDebugLog.ErrorType.GameEngine), key: samplingKey);
    }
}
