using System.Collections;

namespace CoreRack;

/// <summary>With a barrel: every second piece of the board flies into the prized fruit, and barrels carry them to the goals.</summary>
public sealed partial class RackActionConsumePrizedFruit
{
    private const int InFront = 333;
    private const float FlyInterval = 0.05f;

    private readonly List<RackPiece> _rackPieces = [];
    private int _score;
    private int _dragerToTargetBehaviorCount;

    /// <summary>The cells of one colour of a chequered board.</summary>
    private void ClaimEverySecondPiece()
    {
        if (_combo != RackPiece.ECombo.EC_Barrel || _comboPiece is not { isPieceBarrel: true }) return;
        for (var y = rack.Height - 1; y >= 0; y--)
        {
            for (var x = y % 2; x < rack.Width; x += 2)
            {
                if (rack.GetPiece(new Vector2(x, y)) is not { } piece || piece == prized || piece == _comboPiece) continue;
                if (piece.isPieceGrowCrop || piece.isPieceRock || piece.isPieceDragger || _rackPieces.Contains(piece)) continue;
                piece.ClaimedBySuperLevel = 1;
                _rackPieces.Add(piece);
                if (!piece.IsConsumeable()) continue;
                _score += rack._score.AddPieceToScoreSubtotal(piece, null, 2, 0);
                rack._score.ResetSelectionCount();
            }
        }
    }

    private IEnumerator DoConsumePrizedFruitBarrel()
    {
        yield return new WaitForSeconds(0.1f);
        StartRoutine(ClaimPrizedFruit(0.1f));
        rack.Notifications.RaiseAudio("draggerTriggered");
        var container = prized.fruit;
        if (!container.Exists()) yield break;
        BringForward(container);
        var goals = new List<RackTarget?>();
        var lastColor = -1;
        foreach (var piece in _rackPieces)
        {
            lastColor = piece.FoodIndex;
            if (!piece.fruit.Exists()) continue;
            piece.fruit.SetDim(false);
            goals.Add(rack.FindTargetForScoring(piece));
            FlyInto(piece.fruit, container);
            yield return new WaitForSeconds(FlyInterval);
        }

        if (_comboPiece != null && _comboPiece.fruit.Exists())
        {
            FlyInto(_comboPiece.fruit, container);
            yield return new WaitForSeconds(FlyInterval);
        }

        yield return WaitForAboveActionsToComplete();
        if (!container.Exists()) yield break;
        BringForward(container);
        yield return CarryToGoals(container, goals);
        yield return new WaitForSeconds(0.1f);
        if (goals.TrueForAll(static goal => goal == null)) yield return ShrinkBarrelWithFruit(container, lastColor, rack.IsSimulating ? 0.001f : 0.25f);
        while (_dragerToTargetBehaviorCount > 0) yield return null;
        if (_comboPiece != null) rack.PieceManager.RemoveAndDestroyPiece(_comboPiece, "");
        rack.PieceManager.RemoveAndDestroyPiece(prized, "");
        rack.ScorePieces(_position, _score, RackSelection.SelectionType.None, 0, -1);
        rack.ShapeDelay.SuperComboEnd();
        while (Time.time < rack.ShapeDelay.CascadeDelayTime) yield return null;
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        yield return WaitForAboveActionsToComplete();
    }

    private void FlyInto(Fruit fruit, Fruit container) =>
        RackActionFruitToContainer.Create(rack, this, fruit, container, Templates.Find("RackArt/Effects/RackItem_dragger_Fly"), false, true, true, OnFruitToBarrelComplete, 0.4f, Vector2.Zero, false);

    private void OnFruitToBarrelComplete(RackActionFruitToContainer flight)
    {
        if (flight._fruit.OrNull()?.Piece is { } piece) rack.PieceManager.RemoveAndDestroyPiece(piece, "");
    }

    /// <summary>One barrel for each goal; the first is the prized fruit itself.</summary>
    private IEnumerator CarryToGoals(Fruit container, List<RackTarget?> goals)
    {
        var place = container.Position;
        var served = new HashSet<RackTarget>();
        foreach (var goal in goals)
        {
            if (goal == null || !served.Add(goal)) continue;
            _dragerToTargetBehaviorCount++;
            var carrier = container;
            if (served.Count > 1)
            {
                carrier = rack.ShowFlying(RackPieceBarrel.CreatePiece(rack, (int)place.X, (int)place.Y, null))!;
                yield return null;
                BringForward(carrier);
            }

            FlyToSequenceCoroutine(carrier.Piece, goal, 0, 0, 0, 0, 100, OnBarrelToTargetBehaviorComplete);
            ShowContents(carrier, goal.FoodIndex, 2);
        }
    }

    private void OnBarrelToTargetBehaviorComplete(RackItem_FlyToTarget.Info flight)
    {
        _dragerToTargetBehaviorCount--;
        flight.Piece?.Destroy(0);
    }

    private IEnumerator ShrinkBarrelWithFruit(Fruit container, int foodIndex, float duration)
    {
        var contents = ShowContents(container, foodIndex, 20);
        if (!rack.IsSimulating) QTween.ScaleTo(container.Object, Vector3.Zero, duration);
        yield return new WaitForSeconds(duration);
        if (container.Exists()) container.Object.LocalScale = Vector3.Zero;
        if (contents.Exists()) contents.Destroy();
    }

    /// <summary>A fruit that looks out of the barrel.</summary>
    private SceneObject? ShowContents(Fruit container, int foodIndex, int sortingOrder)
    {
        if (container.AddContents(foodIndex) is not { } contents) return null;
        contents.LocalScale = new Vector3(0.9f);
        contents.LocalPosition = new Vector3(0, 0.3f, 0);
        if (contents.GetBelow<SpriteRenderer>(true) is { } sprite) sprite.SortingOrder = sortingOrder;
        return contents;
    }

    private static void BringForward(Fruit fruit)
    {
        if (fruit.ChildrenSpriteRenderers.Count <= 1) return;
        fruit.ChildrenSpriteRenderers[0].SortingOrder = 0;
        fruit.ChildrenSpriteRenderers[1].SortingOrder = InFront;
    }
}
