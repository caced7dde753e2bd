/*
 * Spends a medallion's amount on pieces, one hit at a time. QueueAction passes the drop to
 * InitParams, which sets the target and the amount, and DoAction then opens the drop, shows the
 * friend and the roar, and calls ClearHazards. _left is shared by three passes: what is in the
 * way, then mud, then wanted and other fruit. Matches and boulders are gathered on the way and
 * settled together at the end.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A roar that breaks what lies in the way; then it washes mud off, and takes fruit that is wanted.</summary>
public sealed class RackActionDropClearHazards : RackActionDrop
{
    private readonly List<PieceMatch> _matches = [];
    private readonly List<RackPieceBoulder> _boulders = [];
    private int _left;

    private static string Friend => CoreRackSettings.GetSetting("BalloonDrop_ClearHazard_PrefabName");

    /// <summary>
    /// Gives null when the session has no rack, so the caller must not count on an action.
    /// </summary>
    public static RackAction? QueueAction(RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        GameSession.Rack.OrNull()?.ActionManager.QueueAction<RackActionDropClearHazards>(parent, info);

    public static void PreloadAnimation() => SetActiveChild(LoadAnimation(Friend), false);

    public override void InitParams(object?[] args)
    {
        // Relies on the drop being the first argument, as QueueAction passes it.
        var info = (RackFeatureBalloonDrops.DropInfo)args[0]!;
        (_target, _left) = (info.target, AtLeastOne(info.amount));
    }

    protected override IEnumerator DoAction()
    {
        var isOpen = false;
        // An iterator can't have out parameters, so Open reports through a callback; without that
        // call isOpen stays false and the drop is skipped.
        yield return Open(opened => isOpen = opened);
        if (isOpen && GameSession.RackView.OrNull() is { } view)
        {
            GameSession.GetGameHudControl().OrNull()?.ActivateExpandHud(false);
            try
            {
                yield return ShowFriend(Friend);
                yield return Roar(view);
                yield return ClearHazards(view);
            }
            finally
            {
                // In a finally block, so the HUD comes back even if the enumerator is disposed
                // halfway.
                GameSession.GetGameHudControl().OrNull()?.ActivateExpandHud(true);
            }

            rack.TryAndCollapseRack(this);
        }

        // Reached also when the drop didn't open or there is no view, so the action still ends.
        OnActionComplete();
    }

    private static IEnumerator Roar(RackView view)
    {
        // Simulation is tested first, so no prefab is loaded then. A missing prefab skips the
        // shake, the sound and the wait as well.
        if (TesselSimulator.IsSimulating || JXAssetManager.LoadPrefab(CoreRackSettings.GetSetting("BalloonDrop_ClearHazard_RoarPrefab"))?.Copy(view._root) is not { } roar) yield break;
        RackNotifications.RaiseScreenShaker(0, 0, 0);
        RackNotifications.RaiseAudio("Balloon_Maneth_Roar");
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("BalloonDrop_HazardDelay_VFX"));
        // The roar may have been destroyed during the wait.
        if (roar.Exists()) roar.Destroy();
    }

    private IEnumerator ClearHazards(RackView view)
    {
        var pause = new WaitForSeconds(CoreRackSettings.GetSetting("BalloonDrop_HazardDelay_Create"));
        var pieces = new PiecesByNeed(rack, view, IsValidTargetPiece);
        // TakeWhile looks at _left before each piece. With 5 to spend, 2 pieces in the way and 1
        // muddy, 2 are left for fruit; with 5 or more in the way, the later passes get nothing.
        foreach (var piece in pieces.InTheWay.TakeWhile(_ => _left > 0))
        {
            Hit(piece, view);
            _left--;
            yield return pause;
        }

        foreach (var piece in pieces.Muddy.TakeWhile(_ => _left > 0))
        {
            view.PopCellMud((int)piece.Position.X, (int)piece.Position.Y);
            _left--;
            yield return pause;
        }

        // Concat puts the wanted fruit first, so others are taken only when it runs out.
        foreach (var piece in pieces.Wanted.Concat(pieces.Others).TakeWhile(_ => _left > 0))
        {
            Shake(piece, view);
            _matches.Add(new PieceMatch(piece));
            piece.Trigger(this, false);
            _left--;
            yield return pause;
        }

        // Something is left only if all the passes ran out of pieces.
        if (_left > 0) _target?.DisableDropTarget();
        // Masters hear of their boulders only now, after the last hit; a boulder without a master
        // is passed over.
        foreach (var boulder in _boulders) boulder.Master?.SlaveCleared(this, boulder, boulder.BoulderColorIndex, false);
        if (_boulders.Count > 0) yield return new WaitForSeconds(CoreRackSettings.BoulderV2OnDestroyDelay);
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(this, _matches, true, false, false, true));
    }

    private void Hit(RackPiece piece, RackView view)
    {
        Shake(piece, view);
        // A count of 0 or 1 means no frost will remain after this hit, so only then does the fruit
        // plump.
        if (piece.FrostCount <= 1 && piece.fruit.Exists()) piece.fruit.ChildFxList.OrNull()?.Add<RackItem_Plump>();
        // Frost takes the whole hit: a piece with 2 layers keeps 1 and is neither matched nor
        // triggered, yet still costs one of _left. A whirlpool goes on to the steps below.
        if (piece is { FrostCount: > 0, isPieceWhirlpool: false })
        {
            piece.BreakFrostLayer();
            return;
        }

        // Boulders are only noted here, as ClearHazards reports them to their masters later.
        if (piece is RackPieceBoulder boulder)
        {
            _boulders.Add(boulder);
            return;
        }

        // Mining pieces are triggered but kept out of the matches.
        if (!piece.isPieceMining) _matches.Add(new PieceMatch(piece));
        piece.Trigger(this, false);
        // Makes IsValidTargetPiece turn this piece down from now on, since it wants a claim below
        // 1.
        piece.ClaimedBySuperLevel = 1;
    }

    private static void Shake(RackPiece piece, RackView view)
    {
        if (piece.fruit.Exists()) view.FruitEffects.OrNull()?.RackSpringShake(piece.Position, FruitEffects.ShakeStyle.Selection);
    }

    /// <summary>
    /// A null piece fails the pattern and is turned down. Drops, mine rewards and boulders depend
    /// on settings as well, and a cleared boulder is refused whatever they say.
    /// </summary>
    private static bool IsValidTargetPiece(RackPiece piece) =>
        piece is { IsVisibleFruit: true, ClaimedBySuperLevel: < 1, isPiecePath: false, isPieceBigMover: false, isPieceDropMedallion: false, isPieceDropFlowBased: false }
        && piece is not RackPieceElectricPost
        && !(piece.isPieceDrop && CoreRackSettings.ManethMedallionIgnoreAllDropPieces)
        && (piece is not RackPieceMineReward || CoreRackSettings.ManethMedallionCanTargetMining)
        && (piece is not RackPieceBoulder boulder || (CoreRackSettings.ManethMedallionCanTargetBoulder && !boulder.IsCleared));
}
