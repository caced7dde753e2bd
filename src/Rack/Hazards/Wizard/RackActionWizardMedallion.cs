/*
 * Runs the wizard's visit as one queued action, for good or for harm. InitParams takes the
 * medallion and the count; DoAction removes a late medallion, plays the visit, then sends one
 * spark to each chosen target. Fly runs as a routine of its own and, on landing, hands the piece
 * in that cell to Free or MakeWorse. _effectsCount counts the sparks in the air and _hits collects
 * the matches they start. DoAction waits for both, then for other actions, before it queues the
 * collapse and completes.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The wizard throws sparks: called in time, each takes something out of the way; too late, each makes it worse.</summary>
public sealed class RackActionWizardMedallion : RackActionBaseFruitUtil
{
    private const string _goodFlyOrb = "RackArt/Effects/SplitterMarker_Fly";
    private const string _badFlyOrb = "RackArt/Effects/SplitterMarker_Fly_Green";
    private const float _effectInterval = 0.05f;
    private const float _animTimeoutDelay = 4.5f;
    private const float SimulatedFlight = 0.25f;
    private const float ShrinkTime = 0.3f;
    private const int MostFrost = 4;
    private const int LargestCrop = 3;

    /// <summary>
    /// Free adds to it before Fly counts its spark off, so the list is complete once _effectsCount
    /// is back at 0. Harmful sparks add nothing.
    /// </summary>
    private readonly List<RackAction?> _hits = [];
    private RackPieceDropMedallion? _piece;
    private int _count;
    private int _effectsCount;

    /// <param name="parent">Whose part it is.</param>
    /// <param name="medallion">What wasn't brought down in time.</param>
    /// <param name="count">How much good he does; 0 for harm.</param>
    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackPieceDropMedallion? medallion, int count) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionWizardMedallion>(parent, medallion, count);

    /// <summary>
    /// The order must be that in which QueueAction passes them after the parent: the medallion,
    /// which may be null, then the count.
    /// </summary>
    public override void InitParams(object?[] args) => (_piece, _count) = (args[0] as RackPieceDropMedallion, (int)args[1]!);

    public override void OnActionComplete()
    {
        rack.Host.Hud?.ActivateExpandHud(true);
        base.OnActionComplete();
    }

    protected override IEnumerator DoAction()
    {
        rack.Host.Hud?.ActivateExpandHud(false);
        var isGood = _count > 0;
        // Good sparks start in the middle of the board: with 9 by 9 cells, (8, 8) / 2 = (4, 4).
        // Harmful ones start at the medallion, whose place is read here, before it is destroyed.
        var from = isGood || _piece == null ? new Vector2(rack.Width - 1, rack.Height - 1) / 2 : _piece.Position;
        RackPiece? stone = null;
        if (!isGood && _piece is { } medallion)
        {
            var cell = medallion.Position;
            yield return ShrinkAndDestroyFruit(medallion, ShrinkTime, false, false);
            if (CoreRackSettings.GetSetting("WizardMedallion_Create_Rock") > 0) stone = MakeStone(cell);
        }

        // The check holds only while this is the first active action of its kind, which tells
        // visits that overlap apart.
        yield return rack.Signs.Play(
            new WizardVisit(isGood, () => _actionMgr.GetActiveActionsOfType<RackActionWizardMedallion>()[0] == this, _animTimeoutDelay));
        foreach (var target in isGood ? ChooseGood() : ChooseBad(stone))
        {
            // Counted before the flight begins, because Fly counts it off at its end and the wait
            // below takes 0 to mean that all have landed. Five targets start about 0.2 seconds
            // apart from first to last.
            _effectsCount++;
            StartRoutine(Fly(from, target.Position, isGood));
            rack.Notifications.RaiseSplitterFlySpawn();
            yield return new WaitForSeconds(_effectInterval);
        }

        while (_effectsCount > 0) yield return null;
        yield return WaitForActionsToComplete(_hits);
        while (IsSomebodyAtWork()) yield return null; // a hit splitter goes on clearing after its own match
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        OnActionComplete();
    }

    /// <summary>What has begun before him may wait for his end, and so do friends who come after him: he mustn't wait for them. Winds don't.</summary>
    private bool IsSomebodyAtWork()
    {
        var actions = _actionMgr.activeActions;
        // The search begins behind this action. When this is the last one, the start equals the
        // length of the list, which FindIndex accepts and answers with -1.
        return actions.FindIndex(actions.IndexOf(this) + 1, static action => action is not (RackActionDrop or RackActionWizardMedallion)) >= 0
            || actions.Exists(static action => action is RackActionTornadoFruit);
    }

    private List<RackPiece> ChooseGood()
    {
        var targets = new List<RackPiece>();
        if (rack.RackDef.GetFeature<RackFeatureSeekers>() is not { } ranking) return targets;
        ranking.ForceSort = true;
        ranking.RefreshSort();
        for (var i = 0; i < _count && ranking.GetHighestPriorityTargetPiece([], false, null, false) is { } piece; i++)
        {
            // A piece that is named again uses up a round, so fewer than _count targets may come
            // back.
            if (targets.Contains(piece)) continue;
            // Set before the ranking is asked again; Free puts it back to 0 on the piece that is
            // hit.
            piece.ClaimedBySuperLevel = 1;
            targets.Add(piece);
        }

        return targets;
    }

    private List<RackPiece> ChooseBad(RackPiece? stone)
    {
        var targets = rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(piece => piece != stone && CanGetWorse(piece)).ToList();
        // With a setting of 5 and 3 pieces that can get worse, 2 are missing, and up to 2 random
        // cells for rocks are added behind them. A try that finds no new piece isn't repeated.
        // With 5 or more pieces they are shuffled instead, so that Take below picks at random.
        var missing = CoreRackSettings.GetSetting("WizardMedallion_Num_Rocks") - targets.Count;
        if (missing <= 0) rack.Shuffle(targets);
        for (; missing > 0; missing--)
            if (rack.TryFindRandomCell(out var cell, rack.IsValidRockLocation, false) && rack.GetPiece(cell) is { } fruit && !targets.Contains(fruit))
                targets.Add(fruit);
        // The medallion's target says how many are hit; without a medallion or a target that is 0,
        // and no spark flies.
        return [.. targets.Take(_piece?.RackTarget?.BalloonDropBad ?? 0)];
    }

    /// <summary>
    /// The order of the cases counts: frost comes before the kind of piece, so a frozen rock is
    /// judged by its frost (3 can still rise, 4 can't) and not by its level. Plain fruit is refused
    /// here and gets in only as a random cell of ChooseBad.
    /// </summary>
    private bool CanGetWorse(RackPiece piece) => (!rack.IsScrollingEnabled || piece.IsVisibleFruit) && piece switch
    {
        { IsJitterbug: true } or RackPieceWhirlpool => false, // they pass for frozen
        { FrostCount: > 0 } => piece.FrostCount < MostFrost,
        RackPieceRock rock => rock.Level < rock.MaxLevels,
        RackPieceGrowCrop or RackPiecePot => piece.Level < LargestCrop,
        _ => false,
    };

    private IEnumerator Fly(Vector2 from, Vector2 to, bool isGood)
    {
        var seconds = rack.IsSimulating ? SimulatedFlight : CoreRackSettings.GetSetting("Orchel_SplitterFly_Duration");
        rack.Signs.RaiseOrbThrown(isGood ? _goodFlyOrb : _badFlyOrb, from, to, seconds);
        yield return new WaitForSeconds(seconds);
        // The cell is looked up again because the board may have changed during the flight. When
        // it is empty nothing is hit, but the spark is still counted off; otherwise DoAction would
        // wait for ever.
        if (rack.GetPiece(to) is { } piece)
        {
            if (isGood) Free(piece);
            else MakeWorse(piece);
        }

        _effectsCount--;
    }

    private void Free(RackPiece piece)
    {
        piece.ClaimedBySuperLevel = 0;
        _hits.Add(RackActionProcessMatches.QueueAction(rack, this, [new PieceMatch(piece)], false, false, false, false));
    }

    private void MakeWorse(RackPiece piece)
    {
        // Frost comes first, as in CanGetWorse: a frozen rock gains frost and keeps its level.
        // Plain fruit ends in the default case and becomes a stone.
        switch (piece)
        {
            case { FrostCount: > 0 }:
                piece.FrostCount = Math.Min(MostFrost, piece.FrostCount + 1);
                piece.fruit.OrNull()?.ShowFrost();
                if (piece.FrostCount == MostFrost) piece.TryEnablePopAdjacent();
                rack.Notifications.RaiseFrostBroken();
                break;
            case RackPieceRock rock:
                rock.Level++;
                rock.UpdateRockSprite();
                rock.TriggerParticleEffect();
                rack.Notifications.RaiseRockDestroyed();
                break;
            case RackPieceGrowCrop crop: crop.SetLevelAndVisuals(crop.Level + 1); break;
            case RackPiecePot pot: pot.SetLevelAndVisuals(pot.Level + 1); break;
            default:
                MakeStone(piece.Position);
                rack.Notifications.RaiseAudio("WitchOrb_Land");
                break;
        }
    }

    /// <summary>
    /// Gives null when no piece could be made. DoAction passes the result to ChooseBad, so that the
    /// new stone isn't hit by the same visit.
    /// </summary>
    private RackPiece? MakeStone(Vector2 cell)
    {
        var stone = rack.MakeRackPiece(cell, null, "rockA", 1, true, RackPiece.SpecialType.NA, -1, 0);
        if (stone != null) rack.Show(stone);
        return stone;
    }
}
