using System.Collections;

namespace CoreRack;

/// <summary>What all actions share that take pieces off the board: they fly to their goals or shrink away.</summary>
public abstract class RackActionBaseFruitUtil : RackAction
{
    private const float SugarRest = 2;

    /// <summary>Starts the flight of one piece of a group to its goal. The callback hears of its landing.</summary>
    protected void FlyToSequenceCoroutine(Fruit? fruit, RackTarget? target, int index, int flyToCount, int matchOrientation, float minDistance, float maxDistance,
        Action<RackItem_FlyToTarget.Info>? onFlyCompleteCallback)
    {
        if (!fruit.Exists() || target == null) return;
        var scale = fruit.MainRackItem.OrNull()?.LocalScale;
        fruit.DestroyAllEffects();
        if (scale is { } kept) fruit.MainRackItem!.LocalScale = kept;
        fruit.RemovePlumperObject();
        fruit.OnFlyTo();
        if (fruit.Piece is { } piece)
        {
            if (piece is { isPieceDropMedallion: true, RackTarget: { BalloonLimitRespawn: true } goal }) goal.BalloonDisableThisTurn = true;
            TakeSugar(fruit, piece);
            if (!piece.isPieceDrop) piece.RemoveCounter();
            if (piece.isPieceBarrel || piece.isPieceDragger) rack.Notifications.RaiseAudio("Barrel_Dragger_FlyStart");
            else if (piece.isPieceDrop) rack.Notifications.RaiseRackItemDrop(piece);
            else rack.Notifications.RaiseRackItemFly(piece.FoodIndex, piece);
        }

        RackItem_FlyToTarget.Create(rack, fruit, target, index, flyToCount, matchOrientation, OnFlyAnimComplete, onFlyCompleteCallback);
    }

    /// <summary>Takes the piece off the board, lets its visual shrink and destroys it.</summary>
    protected IEnumerator ShrinkAndDestroyFruit(Fruit? fruit, float duration, bool checkInRack, bool waitForScaleShake)
    {
        while (waitForScaleShake && fruit.Exists() && (fruit.HasScale() || fruit.HasScaleShake())) yield return null;
        if (!fruit.Exists() || !rack.Exists() || !rack.PieceManager.Exists()) yield break;
        var piece = fruit.Piece;
        if (piece != null)
        {
            if (!checkInRack || rack.GetPiece(piece.Position) == piece) rack.PieceManager.RemovePiece(piece, "");
            TakeSugar(fruit, piece);
        }

        if (rack.IsSimulating)
        {
            yield return new WaitForSeconds(duration);
            piece?.Destroy(0);
            yield break;
        }

        if (piece != null) rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PieceShrinkStarted, piece);
        var scale = fruit.Exists() ? fruit.Object.LocalScale : Vector3.One;
        for (var remaining = duration; remaining > 0;)
        {
            remaining = Math.Max(0, remaining - Time.deltaTime);
            if (fruit.Exists()) fruit.Object.LocalScale = new Vector3(scale.X * remaining / duration, scale.Y * remaining / duration, 1);
            yield return null;
        }

        piece?.Destroy(0);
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
        target.CollectedCount++;
        if (sugar.fruit.Exists()) rack.FlyToTargets.Add(sugar.fruit);
        FlyToSequenceCoroutine(sugar.fruit, target, 0, 1, 0, 0, 0, OnCollectSugarComplete);
    }

    /// <summary>A splash where a piece lands on another.</summary>
    protected void ApplyFlyToEffects(Fruit? fruit, bool consumeWater)
    {
        if (!fruit.Exists()) return;
        var place = new Vector2(fruit.Object.LocalPosition.X, fruit.Object.LocalPosition.Y);
        if (consumeWater) rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Watered, place);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Splash, place);
        rack.Signs.RaiseShaken(place, FruitEffects.ShakeStyle.Selection);
    }

    /// <summary>The goal for which the piece counts now: it may have changed its colour since it was made.</summary>
    protected RackTarget? FindGoal(RackPiece piece) =>
        rack.FindTargetForScoring(piece) ?? (piece.RackTarget is { } own && (own.bIsFakeTarget || own.CanReceivePiece(piece)) ? own : null);

    protected void TakeSugar(Fruit fruit, RackPiece piece)
    {
        if (!piece.HasSugar) return;
        fruit.Object.GetBelow<SugarSprite>(true)?.Object.Destroy();
        piece.HasSugar = false;
        CollectSugar(piece.Position);
    }

    private void OnFlyAnimComplete(RackItem_FlyToTarget.Info flight)
    {
        var piece = flight._fruit.Piece;
        if (piece?.RackTarget is { IsLumaraTarget: true }) rack.Host.Legends?.IncrementLegendMeter();
        rack.Notifications.RaiseFruitFlyFinished(piece?.FoodIndex ?? -1, piece);
        flight._onCompleteFlyAnimHandler2?.Invoke(flight);
        if (piece == null) return;
        var isFrog = piece.isPieceFrog;
        piece.OnCollect();
        var value = piece.CollectableValue();
        piece.Destroy(0);
        if (value == 0) return;
        var from = isFrog && rack.Host.Hud is { } hud ? hud.GetFrogGoalHudPositionOverride() : Vector3.Zero;
        rack.TargetScoreMgr.OrNull()?.IncrementTargetCount(flight._target, value, from);
    }

    private void OnCollectSugarComplete(RackItem_FlyToTarget.Info flight)
    {
        if (!flight._fruit.Exists() || flight._fruit.Piece is not { } sugar) return;
        rack.Notifications.RaiseGatherSugarBag();
        rack.FlyToTargets.Remove(flight._fruit);
        flight._fruit.SetVisibleState(false); // the counter shows it now; what it trails may end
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
