using System.Collections;

namespace CoreRack;

/// <summary>Fruit jumps into crates, and copies of the crates carry it to its goals.</summary>
public sealed partial class RackActionPlayDrag
{
    private const int BASKET_SORT_BACK = 101;
    private const int BASKET_SORT_INSIDE = 222;
    private const int BASKET_SORT_FRONT = 333;
    private const float PaintTime = 0.6f;
    private const float CrateLeaves = 0.3f;
    private const float InsideHeight = 0.15f;

    /// <summary>In the order in which they stand in the line.</summary>
    private readonly List<(RackPieceDragger Crate, List<Fruit> Inside)> draggerFruit = [];

    /// <summary>The picture of the last fruit in each crate.</summary>
    private readonly Dictionary<RackPieceDragger, SceneObject> _lookingOut = [];

    private int _fruitToBasketCount;

    private IEnumerator OnConsumePiece(RackPieceDragger crate)
    {
        var color = _fruitsList.FindLast(static fruit => fruit.Piece is { FoodIndex: >= 0 })?.Piece?.FoodIndex ?? -1;
        foreach (var fruit in _fruitsList)
        {
            if (fruit.Piece is not { } piece) continue;
            RackActionConsumeRope.QueueAction(rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, piece.Position, -Vector2.One, false, 0);
            if (piece.isPieceDragger || piece.isPieceSeeker || piece.isPiecePrizedFruit || fruit == _fruitsList[^1] && piece is { HasSplitter: true, isPieceDrop: false }) continue;
            var goal = rack.FindTargetForScoring(piece) ?? (piece is RackPieceDropMedallion ? piece.RackTarget : null);
            if (goal == null && piece is RackPieceColorize { WasColorized: false }) goal = rack.HintFindTarget(color);
            if (goal != null) Gather(goal, piece.GetFinalCollectableValue());
        }

        foreach (var cell in _dragCoords)
            if (rack.GetPiece(cell) is { isPieceFruit: true } or { isPieceColorize: true }) rack.GetPiece(cell)!.GetModifier<PlumperModifier>()?.DecrementDraggerMultiplier();
        FindAllDraggers();
        yield return FruitFlyToDraggers(crate);
        yield return FruitFlyToTargets();
        yield return Collapse();
    }

    /// <summary>Each piece goes into the crate before it. Specials go off instead.</summary>
    private void FindAllDraggers()
    {
        foreach (var fruit in _fruitsList)
        {
            if (fruit.Piece is RackPieceDragger crate)
            {
                draggerFruit.Add((crate, []));
                fruit.SetBasketBackSortingOrder(BASKET_SORT_BACK);
                fruit.SetBasketFrontSortingOrder(BASKET_SORT_FRONT);
                if (crate.Level > 1) crate.SetCounterSorting(BASKET_SORT_FRONT + 1);
                continue;
            }

            if (draggerFruit.Count == 0) return;
            if (fruit.Piece is { } piece && (piece.isPieceDrop || (piece.isPieceFruit || piece.isPieceColorize) && !IsSpecial(piece))) draggerFruit[^1].Inside.Add(fruit);
        }

        static bool IsSpecial(RackPiece piece) => piece.isPiecePrizedFruit || piece.isPieceFrog || piece.isPiecePaintFruit || piece.isPieceSeeker || piece.HasSplitter;
    }

    private IEnumerator FruitFlyToDraggers(RackPieceDragger first)
    {
        var pause = Ticks("Pop_DragPopTicks");
        var flights = new List<RackAction?>();
        var withAddons = new List<RackPiece>();
        RackPieceDragger? crate = null;
        rack.Signs.RaiseFirstChoiceDone();
        foreach (var fruit in _fruitsList)
        {
            if (!fruit.Exists() || fruit.Piece is not { } piece) continue;
            piece.ClaimedByDrag = true;
            if (piece.isPiecePaintFruit || piece.isPieceSeeker)
            {
                TriggerSuper(piece);
                if (piece.isPiecePaintFruit) yield return new WaitForSeconds(PaintTime);
                continue;
            }

            rack.Signs.RaisePieceReleased(piece, false);
            if (piece is RackPieceDragger next)
            {
                crate = next;
                rack.Notifications.RaisePieceTriggered(this, piece);
                continue;
            }

            if (piece.WasSplitterTriggered || !crate!.fruit.Exists()) continue;
            piece.ClaimedBySuperLevel = 1;
            if (piece.HasSplitter && rack.FindTargetForScoring(piece) is { } goal)
            {
                goal.CollectedCount++;
                rack.TargetScoreMgr.IncrementTargetCount(goal, 1);
            }

            if (ConditionalRemovePieceFromRack(piece, false) && piece.GetAddon<RackAddon>() != null) withAddons.Add(piece);
            var stays = fruit == LastInside(crate) && !(piece.RackTarget == null && crate.Level > 1);
            if (!piece.isPiecePrizedFruit) _fruitToBasketCount++;
            var flight = RackActionFruitToContainer.Create(rack, this, fruit, crate.fruit, null, true, false, !stays, piece.isPiecePrizedFruit ? null : _ => _fruitToBasketCount--, 0);
            if (flight == null && !piece.isPiecePrizedFruit) _fruitToBasketCount--;
            flights.Add(flight);
            if (pause > 0) yield return new WaitForSeconds(pause);
        }

        yield return WaitForActionsToComplete(flights);
        ScoreAt(first.Position);
        if (withAddons.Count > 0) rack.Notifications.RaiseCollectAddons(withAddons.Count, withAddons.ConvertAll(static piece => piece.Position), withAddons, 0);
        rack.Notifications.RaiseProcessRackPieceBucket([.. _fruitsList.Select(static fruit => fruit.Piece).OfType<RackPiece>()]);
        var delay = DoLightningSplitterRewards(_lastPiece.Position);
        yield return new WaitForSeconds(delay > 0 ? delay : Ticks("FlyDelay_Dragging_ticks"));
        yield return WaitForAboveActionsToComplete();
        yield return WaitForFlights(() => _fruitToBasketCount > 0);
        rack.Notifications.RaiseAudio("CrateFilled");
        foreach (var (full, inside) in draggerFruit)
            if (ShowInside(full, inside) is { } sprite) _lookingOut[full] = sprite;
    }

    /// <summary>The last one looks out.</summary>
    private static SceneObject? ShowInside(RackPieceDragger crate, List<Fruit> inside)
    {
        if (!crate.fruit.Exists()) return null;
        if (crate.Level > 1) crate.SetCounterSorting(BASKET_SORT_FRONT + 6);
        if (inside.Count == 0 || !inside[^1].Exists() || inside[^1].SpriteChild.OrNull() is not { } sprite || crate.fruit.GetBasketBack().OrNull() is not { } back) return null;
        sprite.SetParent(back);
        sprite.LocalPosition = sprite.LocalPosition with { Y = InsideHeight };
        if (sprite.GetBelow<SpriteRenderer>() is { } picture) picture.SortingOrder = BASKET_SORT_INSIDE;
        (inside[^1].Piece as RackPieceDropMedallion)?.HideNotif();
        return sprite;
    }

    private IEnumerator FruitFlyToTargets()
    {
        foreach (var (crate, inside) in draggerFruit)
        {
            foreach (var goal in inside.Select(FindGoal).OfType<RackTarget>().Distinct())
                if (goal.AvatarName.Length > 0 && _targetCollected.Remove(goal, out var amount)) FlyCopy(crate, goal, amount);
            yield return null;
            Finish(crate, inside.LastOrDefault());
        }

        yield return new WaitForSeconds(CrateLeaves);
    }

    private RackTarget? FindGoal(Fruit fruit) =>
        fruit.Piece is not { } piece ? null : piece.RackTarget is { } own && !piece.isPieceDynamicColor ? own : rack.FindTargetForScoring(piece);

    /// <summary>What it carries counts when it arrives.</summary>
    private void FlyCopy(RackPieceDragger crate, RackTarget goal, int amount)
    {
        var copy = RackPieceDragger.CreatePiece(rack, (int)crate.Position.X, (int)crate.Position.Y, crate.IsSuperCrate ? -1 : 1, null, true);
        copy.WasFinalCollectableValueTaken = true;
        var flying = rack.ShowFlying(copy);
        if (!flying.Exists())
        {
            Count(goal, amount);
            return;
        }

        if (flying.SetBasketBackSortingOrder(BASKET_SORT_BACK + 3) is { } body) body.Picture = PictureAtlas.Find(crate.IsSuperCrate ? "RackItem_DraggerSuper_Full" : "RackItem_Dragger_Full");
        if (flying.GetBasketFront() is { } front) front.IsActive = false;
        _busyDraggerCount++;
        FlyToSequenceCoroutine(copy, goal, 0, 0, 0, 0, 100, _ =>
        {
            _busyDraggerCount--;
            Count(goal, amount);
            rack.TargetScoreMgr.IncrementTargetCount(goal, amount - 1);
            if (goal.IsLegendTarget() && rack.RackDef.GetFeature<RackFeatureBalloonDrops>() is { IsEnabled: true } drops) drops.AddBalloonDropAction(goal, copy, (int)copy.Position.X, amount);
        });
    }

    /// <summary>It takes one line less, or is gone.</summary>
    private void Finish(RackPieceDragger crate, Fruit? last)
    {
        if (crate.Level < 2)
        {
            rack.Notifications.RaiseWillDestroyAddon(crate);
            StartRoutine(ShrinkAndDestroyFruit(crate, CrateLeaves, true, false));
        }
        else
        {
            rack.PopCellMud(crate.Position);
            RackActionCaptureTile.QueueAction(rack, null, crate.Position);
            RackActionUpdatePathTiles.QueueAction(rack, null, crate);
            last.OrNull()?.Piece?.Destroy(0);
            if (_lookingOut.Remove(crate, out var sprite) && sprite.Exists()) sprite.Destroy();
        }

        crate.Trigger(this, true);
        if (!crate.fruit.Exists()) return;
        crate.fruit.SetBasketFrontSortingOrder(0);
        crate.fruit.SetBasketBackSortingOrder(0);
        crate.SetCounterSorting(0);
    }

    private void TriggerSuper(RackPiece piece)
    {
        piece.PopDelay = 1 / TicksPerSecond;
        piece.ClaimedBySuperLevel = 0;
        piece.Trigger(this, true);
    }

    private Fruit? LastInside(RackPieceDragger crate) => draggerFruit.Find(entry => entry.Crate == crate).Inside?.LastOrDefault();
}
