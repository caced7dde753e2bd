using System.Collections;

namespace CoreRack;

/// <summary>What all actions share that take pieces off the board: they fly to their goals or shrink away.</summary>
public abstract class RackActionBaseFruitUtil : RackAction
{
    private const float SugarRest = 2;

    /// <summary>Starts the flight of one piece of a group to its goal. The callback hears of its landing.</summary>
    protected void FlyToSequenceCoroutine(RackPiece? piece, RackTarget? target, int index, int flyToCount, int matchOrientation, float minDistance,
        float maxDistance,
        Action<RackItem_FlyToTarget.Info>? onFlyCompleteCallback)
    {
        if (piece is not { IsThere: true } || target == null) return;
        piece.EndDetonationEffect(); // it is gone before it could burst
        piece.fruit.OrNull()?.TakeOff();
        if (piece is { isPieceDropMedallion: true, RackTarget: { BalloonLimitRespawn: true } goal }) goal.BalloonDisableThisTurn = true;
        TakeSugar(piece);
        if (!piece.isPieceDrop) piece.RemoveCounter();
        if (piece.isPieceBarrel || piece.isPieceDragger) rack.Notifications.RaiseAudio("Barrel_Dragger_FlyStart");
        else if (piece.isPieceDrop) rack.Notifications.RaiseRackItemDrop(piece);
        else rack.Notifications.RaiseRackItemFly(piece.FoodIndex, piece);
        RackItem_FlyToTarget.Create(rack, piece, target, index, flyToCount, matchOrientation, OnFlyAnimComplete, onFlyCompleteCallback);
    }

    /// <summary>Takes the piece off the board, where it shrinks and is gone.</summary>
    protected IEnumerator ShrinkAndDestroyFruit(RackPiece? piece, float duration, bool checkInRack, bool waitForScaleShake)
    {
        if (waitForScaleShake && piece != null) yield return rack.Signs.Play(new PieceComesToRest(piece));
        if (piece is not { IsThere: true } || !rack.Exists() || !rack.PieceManager.Exists()) yield break;
        if (!checkInRack || rack.GetPiece(piece.Position) == piece) rack.PieceManager.RemovePiece(piece, "");
        TakeSugar(piece);
        yield return ShrinkAway(piece, duration);
    }

    /// <summary>A piece that has left the board shrinks and is gone.</summary>
    protected IEnumerator ShrinkAway(RackPiece piece, float duration)
    {
        rack.Signs.RaisePieceShrinks(piece, duration);
        yield return new WaitForSeconds(duration);
        piece.Destroy(0);
    }

    /// <summary>After a win sugar counts at once; before, it flies to its goal.</summary>
    protected void CollectSugar(Vector2 position)
    {
        if (!rack.Exists()) return;
        if (rack.HeroModeActive)
        {
            rack.Notifications.RaiseGatherSugarBag();
            rack.Notifications.RaiseHeroModeSugarCollected(position);
            return;
        }

        if (rack.IsSimulating || RackFeatureSugar.CreateCollectPiece(rack, position) is not { RackTarget: { } target } sugar) return;
        target.Collect(1);
        if (sugar.IsThere) rack.FlyToTargets.Add(sugar);
        FlyToSequenceCoroutine(sugar, target, 0, 1, 0, 0, 0, OnCollectSugarComplete);
    }

    /// <summary>Of some pieces a special makes nothing else: they are cleared, and it goes on with the others.</summary>
    /// <param name="mark">Says who has cleared them.</param>
    protected void TriggerWhatStays(List<RackPiece> pieces, Action<RackPiece> mark)
    {
        for (var i = pieces.Count - 1; i >= 0; i--)
        {
            if (pieces[i] is not { StaysWhatItIs: true } piece) continue;
            pieces.RemoveAt(i);
            piece.ClaimedBySuperLevel = 0;
            mark(piece);
            RackActionTriggerPiece.QueueAction(this, piece, 0, 0, false);
        }
    }

    /// <summary>A splash where a piece lands on another.</summary>
    protected void ApplyFlyToEffects(Vector2 place, bool consumeWater)
    {
        if (consumeWater) rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Watered, place);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Splash, place);
        rack.Signs.RaiseShaken(place, FruitEffects.ShakeStyle.Selection);
    }

    /// <summary>The goal for which the piece counts now: it may have changed its colour since it was made.</summary>
    protected RackTarget? FindGoal(RackPiece piece) =>
        rack.FindTargetForScoring(piece) ?? (piece.RackTarget is { } own && (own.bIsFakeTarget || own.CanReceivePiece(piece)) ? own : null);

    /// <summary>A container has brought so many pieces there.</summary>
    protected void Count(RackTarget goal, int amount)
    {
        goal.Collect(amount);
        rack.Notifications.RaiseFruitFlyFinished(goal.FoodIndex, null);
    }

    protected void TakeSugar(RackPiece piece)
    {
        if (!piece.HasSugar) return;
        piece.fruit.OrNull()?.RemoveSugar();
        piece.HasSugar = false;
        CollectSugar(piece.Position);
    }

    private void OnFlyAnimComplete(RackItem_FlyToTarget.Info flight)
    {
        var piece = flight.Piece;
        if (piece.RackTarget is { IsLumaraTarget: true }) rack.Host.Legends?.IncrementLegendMeter();
        rack.Notifications.RaiseFruitFlyFinished(piece.FoodIndex, piece);
        flight._onCompleteFlyAnimHandler2?.Invoke(flight);
        var isFrog = piece.isPieceFrog;
        piece.OnCollect();
        var value = piece.CollectableValue();
        piece.Destroy(0);
        if (value == 0) return;
        var from = isFrog && rack.Host.Hud is { } hud ? hud.GetFrogGoalHudPositionOverride() : Vector3.Zero;
        rack.Signs.RaiseGoalCounted(flight._target, value, from);
    }

    private void OnCollectSugarComplete(RackItem_FlyToTarget.Info flight)
    {
        if (flight.Piece is not { IsThere: true } sugar) return;
        rack.Notifications.RaiseGatherSugarBag();
        rack.FlyToTargets.Remove(sugar);
        sugar.Hide(); // the counter shows it now; what it trails may end
        sugar.Destroy(SugarRest);
    }

    /// <summary>The cells of fruit with enough cells around them, in any order.</summary>
    protected List<Vector2> GetValidNeighborPoints(int fewestNeighbors)
    {
        var places = new List<Vector2>();
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece is not { isPieceFruit: true } || (rack.IsScrollingEnabled && !piece.IsVisibleFruit)) continue;
            if (rack.GetCell(piece.Position) is { All8Neighbors: { Count: var neighbors } } && neighbors >= fewestNeighbors) places.Add(piece.Position);
        }

        rack.Shuffle(places);
        return places;
    }
}
