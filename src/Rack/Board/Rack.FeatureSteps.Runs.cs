using System.Collections;

namespace CoreRack;

/// <summary>The single steps between two turns. Each says through its callback whether all of them must have another look at the board.</summary>
public partial class Rack
{
    private const float SecondsPerPathCell = 0.11f;

    private IEnumerator WaitWhileBusy()
    {
        while (RackIsBusy(0)) yield return null;
    }

    private IEnumerator EOT_Matches(Action<bool> onComplete)
    {
        onComplete(QueueNewMatches());
        yield break;
    }

    private IEnumerator EOT_WitchDrop()
    {
        if (RackDef.GetFeature<RackFeatureWitchDrops>()!.ActivateWitchDrop()) yield return WaitWhileBusy();
    }

    private IEnumerator EOT_Whirlpool(Action<bool> onComplete)
    {
        var again = false;
        var whirlpools = PiecesOnPanel<RackPieceWhirlpool>(piece => piece.IsPieceMaster());
        if (whirlpools.Count > 0)
        {
            RackActionWhirlpool.QueueAction(this, null, whirlpools);
            yield return WaitWhileBusy();
            again = QueueNewMatches();
        }

        RackActionCollapse.QueueAction(this, null, true, 0, true);
        yield return WaitWhileBusy();
        onComplete(again);
    }

    private IEnumerator EOT_Rovers(Action<bool> onComplete)
    {
        RackActionMoveRovers.QueueAction(this, null, PiecesOnPanel<RackPieceRover>(piece => piece.FrostCount == 0));
        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_BalloonDrop(Action<bool> onComplete)
    {
        RackDef.GetFeature<RackFeatureBalloonDrops>()!.ActivateBalloonDrops();
        yield return WaitWhileBusy();
        onComplete(true);
    }

    private IEnumerator EOT_Plumping(Action<bool> onComplete)
    {
        RackActionPlumpFruit.QueueAction(this, null);
        yield return WaitWhileBusy();
        onComplete(false);
    }

    private IEnumerator EOT_Torches(Action<bool> onComplete)
    {
        var full = PieceManager.GetPiecesOfType<RackPieceTorch>(true).FindAll(torch => torch.CanDestroy);
        if (full.Count > 0)
        {
            RackActionDestroyTorches.QueueAction(this, null, full);
            yield return WaitWhileBusy();
        }

        onComplete(full.Count > 0);
    }

    private IEnumerator EOT_ClearFlags(Action<bool> onComplete)
    {
        var isCleared = RackDef.GetFeature<RackFeatureFlags>()!.CheckGoalAndClearFlags();
        if (isCleared) yield return WaitWhileBusy();
        onComplete(isCleared);
    }

    private IEnumerator EOT_ClearDoors(Action<bool> onComplete)
    {
        var mail = RackDef.GetFeature<RackFeatureMail>()!;
        var isCleared = mail.CanClearDoors();
        if (isCleared)
        {
            RackActionClearDoors.QueueAction(this, null, [mail.MasterDoor]);
            yield return WaitWhileBusy();
        }

        onComplete(isCleared);
    }

    private IEnumerator EOT_TriggerDoors(Action<bool> onComplete)
    {
        var door = RackDef.GetFeature<RackFeatureMail>()!.MasterDoor;
        var isTriggered = door is { CanAddMail: true } && !WinLose.IsWinPending(); // a won level needs no post, and would wait for it for ever
        if (isTriggered)
        {
            RackActionTriggerDoor.QueueAction(null, door!);
            yield return WaitWhileBusy();
        }

        onComplete(isTriggered);
    }

    private IEnumerator EOT_Twister(Action<bool> onComplete)
    {
        var again = RackDef.GetFeature<RackFeatureTwister>()!.TriggerTwister();
        if (again)
        {
            yield return WaitWhileBusy();
            again = QueueNewMatches();
        }

        onComplete(again);
    }

    private IEnumerator EOT_ConveyorBelt(Action<bool> onComplete)
    {
        RackActionConveyorBelt.QueueAction(this, null);
        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_Horseshoes(Action<bool> onComplete)
    {
        var horseshoes = PieceManager.GetPiecesOfType<RackPieceHorseshoe>(true);
        if (horseshoes.Count > 0)
        {
            RackActionRandomizeHorseshoes.QueueAction(this, null, horseshoes);
            yield return WaitWhileBusy();
            QueueNewMatches();
        }

        onComplete(horseshoes.Count > 0);
    }

    private IEnumerator EOT_Ghosts(Action<bool> onComplete)
    {
        RackActionGhosts.QueueAction(this, null);
        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_ElectricPost(Action<bool> onComplete)
    {
        var isPowered = RackActionElectricPost.QueueActions(this, null);
        if (isPowered)
        {
            yield return WaitWhileBusy();
            QueueNewMatches();
        }

        onComplete(isPowered);
    }

    private IEnumerator EOT_RainbowSwirls(Action<bool> onComplete)
    {
        RackActionRainbowSwirls.QueueAction(this, null, PiecesOnPanel<RackPieceRainbowSwirl>());
        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_Frogs(Action<bool> onComplete)
    {
        RackActionMoveFrogs.QueueAction(this, null, PiecesOnPanel<RackPieceFrog>());
        yield return WaitWhileBusy();
        RefreshSeekerSort();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_Bones(Action<bool> onComplete)
    {
        var again = RackDef.GetFeature<RackFeatureBones>()!.EndOfTurn();
        if (again)
        {
            yield return WaitWhileBusy();
            again = QueueNewMatches();
        }

        onComplete(again);
    }

    private IEnumerator EOT_Stompels(Action<bool> onComplete)
    {
        RackActionStompels.QueueAction(this, null);
        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_Jitterbugs(Action<bool> onComplete)
    {
        RackActionJitterbugs.QueueAction(this, null);
        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_MovableDraggers(Action<bool> onComplete)
    {
        if (RackDef.GetFeature<RackFeatureMovableDraggers>() is { IsEnabled: true } draggers)
        {
            if (draggers.CanSpawnThisTurn()) RackActionSpawnMovableDraggers.QueueAction(this, null);
            else draggers.UpdateTurn();
        }

        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_ColorCell(Action<bool> onComplete)
    {
        RackActionColorCell.QueueAction(this, null);
        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_Pots(Action<bool> onComplete)
    {
        var pot = RackDef.GetFeature<RackFeaturePots>()!.GetPendingPot() is { } pending ? GetPiece(pending.position) : null;
        if (pot != null)
        {
            RackActionConsumePot.QueueAction(null, pot);
            yield return WaitWhileBusy();
            // An empty pot that stayed would be found again and again.
            if (PieceManager.IsPieceInRackArray(pot)) PieceManager.RemoveAndDestroyPiece(pot, "RA_ConsumePot");
            QueueNewMatches();
        }

        onComplete(pot != null);
    }

    private IEnumerator EOT_CountdownTriggered(Action<bool> onComplete)
    {
        yield return WaitWhileBusy(); // others may have left the board in the same moment
        foreach (var piece in CountdownTriggeredPieces.FindAll(PieceManager.IsPieceInRackArray)) RackActionWizardMedallion.QueueAction(this, null, piece as RackPieceDropMedallion, 0);
        yield return WaitWhileBusy();
        CountdownTriggeredPieces.Clear();
        onComplete(false);
    }

    private IEnumerator EOT_Fireball(Action<bool> onComplete)
    {
        if (GetTarget("ash") is { } target && target.IsMoveInvervalReady())
        {
            yield return WaitWhileBusy();
            var amount = target.BalloonDropMin + RandomInt(target.BalloonDropMax - target.BalloonDropMin + 1);
            RackActionDropFireballs.QueueAction(this, null, new RackFeatureBalloonDrops.DropInfo(target, amount, 0, 0, -1));
            yield return WaitWhileBusy();
        }

        onComplete(false);
    }

    /// <summary>Finds out whether a way leads from the path's start to its end, and if so sends someone along it.</summary>
    private IEnumerator EOT_Path(Action<bool> onComplete)
    {
        if (!IsInPathLevel || !_rackView.Exists() || !_rackView.TileManager.Exists()) yield break;
        var coords = _rackView.TileManager.GetPathTileCoordsList();
        var paths = RackDef.GetFeature<RackFeaturePaths>()!;
        if (coords.Count == 0 || paths.StartToEndMappingBins is not { } ends || RackDef.CurrentPanel >= ends.Count) yield break;
        if (ends[RackDef.CurrentPanel] is not { First: { Position: var start }, Second: { Position: var end } }) yield break;

        List<Vector2>? shortestPath = null;
        EOTPathReached = false;
        if (GetPiece(start) is { isPiecePath: true } && GetPiece(end) is { isPiecePath: true })
        {
            EOTPathReached = CoreRackUtilityLibrary.HaveReachedPath(this, coords, out shortestPath, start, end);
            paths.CurrentPath = shortestPath;
        }

        if (!EOTPathReached)
        {
            if (!CoreRackSettings.UseNewPathLogic || paths.ShouldUpdatePaths) CoreRackUtilityLibrary.GeneratePathToLowestWeight(this, coords, out shortestPath, start, end, false);
            else shortestPath = paths.ShortestPath;
            paths.ShortestPath = shortestPath;
            paths.LastPathCalulationTime = Time.time;
        }

        RackActionUpdateShortestPathTiles.QueueAction(this, null, shortestPath, _rackView.TileManager.GetPathTileList());
        if (EOTPathReached)
        {
            WinLose.IncrementCleared(RackWinLose.EndCondition.Path, 1);
            if (CoreRackSettings.ShouldSpeedupQXPathRun) RackActionMoveFruitOnPath.QueueAction(this, null, shortestPath!, SecondsPerPathCell);
            else RackActionMoveFruitOnPath.QueueAction(this, null, shortestPath!);
            yield return WaitWhileBusy();
            UpdatePathTiles = false;
        }

        RefreshSeekerSort();
        onComplete(EOTPathReached);
    }

    /// <summary>The helper's special is due: the player asked for it, or has run out of moves with a full meter.</summary>
    public bool LumaraCanTrigger()
    {
        if (IsSimulating || Host.Legends == null) return false;
        if (!Host.Legends!.UserTriggered && (WinLose.GetMovesRemaining() != 0 || !Host.Legends!.CanPerformLegendSpecial())) return false;
        return !HasPingedGameOver && !WinLose.IsWinPending(); // the player has been told of a loss: she would come over the question whether he goes on
    }

    private IEnumerator EOT_Lumara()
    {
        var legends = Host.Legends!;
        if (legends == null) yield break;
        yield return legends.ShowLumaraWheel(WinLose.GetMovesRemaining() == 0);
        legends.UserTriggered = false;
        yield return WaitWhileBusy();
    }

    private List<T> PiecesOnPanel<T>(Predicate<T>? fits = null) where T : RackPiece
    {
        var found = new List<T>();
        foreach (var piece in PieceManager.RackPiecesList)
            if (piece is T match && match.IsOnCurrentPanel() && (fits == null || fits(match))) found.Add(match);
        return found;
    }
}
