using System.Collections;
using TinyTweenSystem;

namespace CoreRack;

/// <summary>The ropes between cells, and the knots at their ends.</summary>
[ShownOnBoard(typeof(RackFeatureRope))]
public sealed class RopesOnBoard : RackPicture
{
    public const string BOUNCE_TRIGGER = "bounce";
    public const string HORIZONTAL_TRIGGER = "horizontal";
    public const string LEVEL_TRIGGER = "level";

    private const string HIT_TRIGGER = "hit";
    private const string DESTROY_TRIGGER = "destroy";

    private static readonly Vector3 _horizontalUIOffset = new(0, -0.5f, 0);
    private static readonly Vector3 _verticalUIOffset = new(0.5f, 0, 0);
    private static readonly Vector3 _connectorUIOffset = new(0.5f, -0.5f, 0);

    /// <summary>Hidden until the level reveals what lies there.</summary>
    private readonly List<CellDividerView> _dividersUnderRevealCells = [];

    private RackFeatureRope _ropes = null!;

    public Dictionary<Vector2, SceneObject> DividerUIElementsHorizontal { get; } = [];
    public Dictionary<Vector2, SceneObject> DividerUIElementsVertical { get; } = [];

    /// <summary>Each at the lower right corner of its cell.</summary>
    public Dictionary<Vector2, CellDividerConnectorView> DividerUIElementsConnector { get; } = [];

    public override void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        CoreRackUtilityLibrary.UpdateVisibleTiles(DividerUIElementsHorizontal, bottomRow, topRow, leftColumn, rightColumn);
        CoreRackUtilityLibrary.UpdateVisibleTiles(DividerUIElementsVertical, bottomRow, topRow, leftColumn, rightColumn);
        foreach (var (cell, connector) in DividerUIElementsConnector)
            if (connector.Exists()) connector.SetVisibility(cell.Y >= bottomRow && cell.Y <= topRow && cell.X >= leftColumn && cell.X <= rightColumn);
    }

    protected override void OnCreated()
    {
        _ropes = rack.RackDef.GetFeature<RackFeatureRope>()!;
        if (StandingMarks.MakeRoot(rack, "Dividers") is not { } root) return;
        AddDividers(root, RackFeatureCellDivider.EDirection.Horizontal, _horizontalUIOffset, "RopeHorizontalDividerPrefabName");
        AddDividers(root, RackFeatureCellDivider.EDirection.Vertical, _verticalUIOffset, "RopeVerticalDividerPrefabName");
        AddDividerPortalCaps();
        CoreRackUtilityLibrary.AddCustomUIElementsAtPositions(rack, root, FindConnectorCells(),
            _connectorUIOffset,
            CoreRackSettings.GetSetting("RopeDividerConnectorPrefabName"),
            (element, cell) =>
            {
                if (element.OrNull()?.Get<CellDividerConnectorView>() is not { } connector) return;
                DividerUIElementsConnector[cell] = connector;
                connector.InitConnectorView(cell);
            });
        Notifications.OnDividerLevelChange += OnDividerLevelChange;
        Notifications.RevealCells += OnRevealCellsRevealed;
        Notifications.OnFruitBounced += OnFruitBounced;
        rack.Signs.Plays<RopePull>(Pull);
    }

    protected override void OnDestroyed()
    {
        Notifications.OnDividerLevelChange -= OnDividerLevelChange;
        Notifications.RevealCells -= OnRevealCellsRevealed;
        Notifications.OnFruitBounced -= OnFruitBounced;
        base.OnDestroyed();
    }

    private Dictionary<Vector2, SceneObject> GetElements(RackFeatureCellDivider.EDirection direction) =>
        direction == RackFeatureCellDivider.EDirection.Horizontal ? DividerUIElementsHorizontal : DividerUIElementsVertical;

    private SceneObject? FindElement(Vector2 cell, RackFeatureCellDivider.EDirection direction) => GetElements(direction).GetValueOrDefault(cell).OrNull();

    private void AddDividers(SceneObject root, RackFeatureCellDivider.EDirection direction, Vector3 offset, string template) =>
        CoreRackUtilityLibrary.AddCustomUIElementsAtPositions(
            rack, root, _ropes.GetFirstCells(direction), offset, CoreRackSettings.GetSetting(template), (element, cell) =>
            {
                if (!element.Exists()) return;
                GetElements(direction)[cell] = element;
                SetIndicatorLevel(element, cell, direction);
            });

    private void SetIndicatorLevel(SceneObject element, Vector2 cell, RackFeatureCellDivider.EDirection direction)
    {
        if (element.GetBelow<CellDividerView>(true) is not { } view) return;
        view.SetIndicator((_ropes.GetDividerAtDir(cell, direction)?.Level ?? 0) - 1);
        if (!_ropes.IsUnrevealed(cell, direction)) return;
        view.SetVisibility(false);
        _dividersUnderRevealCells.Add(view);
    }

    /// <summary>Where a rope lies over a portal, the portal shows it. Pictures come in the order of their names: the portals are there.</summary>
    private void AddDividerPortalCaps()
    {
        if (View!.Pictures.OfType<PortalMouths>().FirstOrDefault() is not { } portals) return;
        foreach (var (cell, portal) in portals.PortalUIElements)
        {
            if (DividerUIElementsHorizontal.GetValueOrDefault(cell).OrNull() is not { } rope || portal.GetBelow<CellDividerPortalCapView>(true) is not { } cap)
                continue;
            rope.Destroy();
            cap.Object.IsActive = true;
            DividerUIElementsHorizontal[cell] = cap.Object;
            SetIndicatorLevel(cap.Object, cell, RackFeatureCellDivider.EDirection.Horizontal);
        }
    }

    /// <summary>The cells at whose corners ropes end.</summary>
    private HashSet<Vector2> FindConnectorCells()
    {
        var cells = new HashSet<Vector2>(_ropes.DividerMap.Keys);
        foreach (var (cell, dividers) in _ropes.DividerMap)
        {
            if (dividers.Horizontal.Level > 0) cells.Add(cell - Vector2.UnitX);
            if (dividers.Vertical.Level > 0) cells.Add(cell + Vector2.UnitY);
        }

        return cells;
    }

    private void OnDividerLevelChange(Vector2 cell, int newLevel, RackFeatureCellDivider.EDirection direction)
    {
        if (FindElement(cell, direction) is not { } element || element.GetBelow<CellDividerView>(true) is not { } view) return;
        Notifications.RaiseRopeLevelChanged(newLevel);
        element.Get<Animator>()?.SetTrigger(newLevel < 1 ? DESTROY_TRIGGER : HIT_TRIGGER);
        if (newLevel >= 1)
        {
            view.SetIndicator(newLevel - 1);
            return;
        }

        view.SetVisibility(false);
        foreach (var offset in CoreRackUtilityLibrary.NSEWCenterOffsets)
            if (DividerUIElementsConnector.GetValueOrDefault(cell + offset).OrNull() is { } connector) connector.UpdateDirectionAndDisplay();
    }

    private void OnRevealCellsRevealed()
    {
        foreach (var view in _dividersUnderRevealCells)
            if (view.Exists()) view.SetVisibility(true);
        _dividersUnderRevealCells.Clear();
        foreach (var connector in DividerUIElementsConnector.Values)
            if (connector.Exists()) connector.UpdateDirectionAndDisplay();
    }

    /// <summary>A piece has fallen onto it.</summary>
    private void OnFruitBounced(Fruit fruit, Vector2 cell)
    {
        const RackFeatureCellDivider.EDirection below = RackFeatureCellDivider.EDirection.Horizontal;
        if (!fruit.Exists() || _ropes.GetDividerAtDir(cell, below) is not { } rope || FindElement(cell, below) is not { } element) return;
        Notifications.RaiseRopeBounced();
        if (fruit.Object.Get<EffectGravityFall>() is { HasBounced: false }) Bounce(element, rope);
    }

    /// <summary>The piece runs into the rope and springs back.</summary>
    private IEnumerator Pull(RopePull pull)
    {
        var (from, to, rope) = pull;
        if (FindElement(rope.Position, rope.Direction) is not { } element || rack.GetPiece(from)?.fruit.OrNull() is not { } fruit) yield break;
        Bounce(element, rope);
        var start = fruit.Object.LocalPosition;
        yield return Move(fruit, new Vector3(Vector2.Lerp(from, to, CoreRackSettings.GetSetting("RopeBend_MoveScale")), start.Z));
        yield return Move(fruit, start);
        if (fruit.Exists()) SpriteUtil.SetSortingOrder(fruit.Object, 0);
    }

    private static WaitForFrames Move(Fruit fruit, Vector3 goal)
    {
        float duration = CoreRackSettings.GetSetting("RopeBend_Duration");
        if (fruit.Exists()) TinyTween.To(fruit.Object, duration, TinyTweenType.TransformLocalPosition, goal, TinyTweenEaseType.EaseOutCubic);
        return new WaitForSeconds(duration);
    }

    /// <summary>Moves like something that a piece has hit.</summary>
    private static void Bounce(SceneObject element, RackFeatureCellDivider.CellDivider.CellDividerDef rope)
    {
        if (element.Get<Animator>() is not { } animator) return;
        animator.SetBool(HORIZONTAL_TRIGGER, rope.Direction == RackFeatureCellDivider.EDirection.Horizontal);
        animator.SetInteger(LEVEL_TRIGGER, rope.Level);
        animator.SetTrigger(BOUNCE_TRIGGER);
    }
}
