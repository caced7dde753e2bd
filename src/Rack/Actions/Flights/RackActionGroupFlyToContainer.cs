using System.Collections;

namespace CoreRack;

/// <summary>Gathers pieces in a basket, the highest first, and sends the basket to each goal for which they count.</summary>
public sealed class RackActionGroupFlyToContainer : RackActionBaseFruitUtil
{
    private const string MissileTemplate = "RackArt/Effects/RackItem_Barrel_Fly";
    private const int BARREL_SORT_FRONT = 333;
    private const float FRUIT_FLY_DELAY = 0.1f;
    private const float DelayOfEach = 0.025f;
    private const float DelayForSplitters = 0.5f;

    /// <summary>Prized fruit spreads through the group at this pace.</summary>
    private const float SpreadPause = 1f / 30;

    private const float HeightInBarrel = 0.3f;
    private const float HeightInDragger = 0.1f;
    private const float ShrinkDuration = 0.5f;

    private static Template? _rackItemTemplate;

    private readonly Dictionary<RackTarget, int> _targetCollected = [];
    private List<Fruit> _fruitList = [];
    private Fruit? _targetContainer;
    private RackEnums.MatchType _matchType;
    private bool _useMissles;
    private int _busyBehaviors;
    private int _containerFlyingCount;
    private bool _preservedDisplayScoreState;

    public override void InitParams(object?[] args)
    {
        _targetContainer = args[0] as Fruit;
        _fruitList = args[1] as List<Fruit> ?? [];
        _matchType = (RackEnums.MatchType)args[2]!;
        _useMissles = (bool)args[3]!;
    }

    public override void OnActionComplete()
    {
        base.OnActionComplete();
        rack.DisplayScore = _preservedDisplayScoreState;
    }

    protected override void Setup()
    {
        base.Setup();
        if (!TesselSimulator.DisableGraphics) _rackItemTemplate ??= Templates.Find(MissileTemplate);
    }

    protected override IEnumerator DoAction()
    {
        _preservedDisplayScoreState = rack.DisplayScore;
        rack.DisplayScore = false;
        var lastColor = ClaimPieces();
        SetContainerSortOrder(_targetContainer);

        var sorted = new List<Fruit>(_fruitList.Where(static fruit => fruit.Exists()));
        sorted.Sort(FruitComparerTopToBottom.Compare);
        var flights = new List<RackAction?>();
        var startDelay = TesselSimulator.IsSimulating ? 0.001f : DelayOfEach * sorted.Count;
        for (var i = 0; i < sorted.Count; i++)
        {
            var fruit = sorted[i];
            if (fruit == _targetContainer || !fruit.Exists() || !fruit.GetVisibleState()) continue;
            if (_matchType == RackEnums.MatchType.ComboBarrelToPrizedFruit)
            {
                rack.RackView.OrNull()?.Particle.OrNull()?.SuperSpawnEffect(fruit.Position);
                var reacts = fruit.Piece is { } piece && ReactsInPlace(piece);
                yield return new WaitForSeconds(SpreadPause);
                if (reacts) continue;
            }

            flights.Add(Launch(fruit, startDelay, isLast: i == sorted.Count - 1));
            startDelay += FRUIT_FLY_DELAY;
            if (_matchType == RackEnums.MatchType.ComboBarrelToPrizedFruit) yield return new WaitForSeconds(SpreadPause);
        }

        yield return WaitForActionsToComplete(flights);
        while (!IsTopMost) yield return null;
        while (_busyBehaviors > 0 && sorted.Exists(static fruit => fruit.Exists())) yield return null;
        if (_targetContainer.Exists()) yield return SendContainer(_targetContainer, lastColor);
        OnActionComplete();
    }

    /// <summary>Counts for each goal what the pieces bring. Returns the colour of the last.</summary>
    private int ClaimPieces()
    {
        var lastColor = 0;
        foreach (var fruit in _fruitList)
        {
            if (fruit.OrNull()?.Piece is not { } piece) continue;
            lastColor = piece.FoodIndex;
            if (piece is { ClaimedBySuperLevel: 0, isPiecePrizedFruit: false }) piece.ClaimedBySuperLevel = 1;
            if (fruit == _targetContainer || !fruit.GetVisibleState()) continue;
            if (_matchType is RackEnums.MatchType.ComboBarrelToPrizedFruit or RackEnums.MatchType.ComboPrizedFruitToPrizedFruit) fruit.SetDim(false);
            if (rack.FindTargetForScoring(piece) is not { } target) continue;
            var stays = piece.FrostCount > 0 || IsUnripe(piece);
            _targetCollected[target] = _targetCollected.GetValueOrDefault(target) + (stays ? 0 : piece.GetFinalCollectableValue());
        }

        return lastColor;
    }

    private RackAction? Launch(Fruit fruit, float startDelay, bool isLast)
    {
        var spreads = _matchType == RackEnums.MatchType.ComboBarrelToPrizedFruit;
        var splits = _matchType == RackEnums.MatchType.ComboBarrelToSplitter;
        var delay = spreads ? startDelay * 0.25f : splits ? startDelay + DelayForSplitters : startDelay;
        var missile = _useMissles && !spreads && !splits ? _rackItemTemplate : null;
        var showsSelection = spreads || splits && fruit.Piece is { HasSplitter: false };
        var flight = RackActionFruitToContainer.Create(rack, this, fruit, _targetContainer, missile, false, spreads, !isLast, OnFruitToContainerComplete, delay, default, showsSelection);
        if (flight != null) _busyBehaviors++;
        return flight;
    }

    /// <summary>What can't leave its cell is hit there.</summary>
    private bool ReactsInPlace(RackPiece piece)
    {
        if (piece.FrostCount > 0)
        {
            piece.BreakFrostLayer();
            return true;
        }

        if (!piece.isPieceFrog && !piece.isPieceSludge && !IsUnripe(piece))
        {
            rack.UseMud(piece.Position);
            if (!piece.isPieceRock) return false;
        }

        if (!piece.isPieceFrog) piece.ClaimedBySuperLevel = 0;
        piece.Trigger(this, false);
        return true;
    }

    private static bool IsUnripe(RackPiece piece) => piece is RackPieceGrowCrop crop && !crop.IsInFinalState();

    private void OnFruitToContainerComplete(RackActionFruitToContainer flight)
    {
        _busyBehaviors--;
        if (flight.SkipPiece || !flight._fruit.Exists() || flight._fruit.Piece is not { } piece) return;
        rack.PieceManager.RemoveAndDestroyPiece(piece, "");
    }

    /// <summary>The basket itself flies to the first goal, a copy of it to each other one.</summary>
    private IEnumerator SendContainer(Fruit container, int lastColor)
    {
        var place = container.Position;
        var used = new List<RackPiece>();
        if (container.Piece is { } piece) used.Add(piece);
        var isDragger = container.Piece is { isPieceDragger: true };
        foreach (var target in _targetCollected.Keys)
        {
            var flying = container;
            if (_containerFlyingCount++ > 0)
            {
                if (CopyContainer(place, isDragger) is not { fruit: { } copy } copied || !copy.Exists())
                {
                    _containerFlyingCount--;
                    continue;
                }

                used.Add(copied);
                flying = copy;
                yield return null;
            }

            SetContainerSortOrder(flying);
            PutInside(flying, target.FoodIndex, isDragger && flying != container ? HeightInDragger : HeightInBarrel, 2);
            FlyToSequenceCoroutine(flying, target, 0, 0, 0, 0, 100, OnContainerToTargetBehaviorComplete);
        }

        yield return new WaitForSeconds(FRUIT_FLY_DELAY);
        rack.RackView.OrNull()?.PopCellMud((int)place.X, (int)place.Y);
        RackActionCaptureTile.QueueAction(rack, null, place);
        if (used.Count > 0) RackActionUpdatePathTiles.QueueAction(rack, null, used[0]);
        if (_targetCollected.Count == 0) yield return ShrinkContainerWithFruit(container, lastColor);
        while (_containerFlyingCount > 0) yield return null;
        foreach (var spent in used)
            if (rack.GetPiece(spent.Position) == spent) rack.PieceManager.RemovePiece(spent, "");
    }

    private RackPiece? CopyContainer(Vector2 place, bool isDragger)
    {
        if (rack.RackView.OrNull() is not { } view) return null;
        var copy = rack.PieceManager.MakeRackPiece(place, null, isDragger ? "dragger" : "barrel", 1, false, RackPiece.SpecialType.NA, -1, 0);
        copy?.CreateFruit(view._root, 0, false);
        return copy;
    }

    private void OnContainerToTargetBehaviorComplete(RackItem_FlyToTarget.Info flight)
    {
        _containerFlyingCount--;
        if (!_targetCollected.TryGetValue(flight._target, out var value)) return;
        flight._target.CollectedCount += value;
        TargetScoreManager.Instance.OrNull()?.IncrementTargetCount(flight._target, value);
    }

    private static void SetContainerSortOrder(Fruit? container)
    {
        if (!container.Exists() || container.ChildrenSpriteRenderers.Count < 2) return;
        container.ChildrenSpriteRenderers[0].SortingOrder = 0;
        container.ChildrenSpriteRenderers[1].SortingOrder = BARREL_SORT_FRONT;
    }

    /// <summary>Something of the colour shows in the basket.</summary>
    private SceneObject? PutInside(Fruit container, int foodIndex, float height, int order)
    {
        if (TesselSimulator.DisableGraphics || rack.RackView.OrNull()?.FruitMan.OrNull() is not { } factory) return null;
        var inside = factory.CreateFruitAndGraphicsOnly("TempFruit", 0, 0, container.Object, foodIndex).Object;
        if (inside.GetBelow<SpriteRenderer>(true) is not { } sprite) return inside;
        sprite.Object.LocalScale = new Vector3(0.9f);
        sprite.Object.LocalPosition = new Vector3(0, height, 0);
        sprite.SortingOrder = order;
        return inside;
    }

    private IEnumerator ShrinkContainerWithFruit(Fruit container, int foodIndex)
    {
        PutInside(container, foodIndex, HeightInBarrel, 20);
        if (!TesselSimulator.IsSimulating) TinyTween.To(container.Object, ShrinkDuration, TinyTweenType.TransformLocalScale, Vector3.Zero, TinyTweenEaseType.EaseInSine, 0);
        yield return new WaitForSeconds(ShrinkDuration);
        if (container.Exists()) container.Piece?.Destroy(0);
    }
}
