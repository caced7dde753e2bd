/*
 * Builds and updates the pictures of the dividers, their knots and the caps where they cross
 * portals. AddIndicators creates them all and files them by cell; later changes of level, reveals
 * and scrolling find them through these dictionaries. Views show a level as an index one below the
 * divider's strength. Dividers under unrevealed cells are hidden and listed until
 * OnRevealCellsRevealed shows them, while the knots check this for themselves.
 */
namespace CoreRack;

/// <summary>How they are seen.</summary>
public partial class RackFeatureCellDivider
{
    protected const string HIT_TRIGGER = "hit";
    protected const string DESTROY_TRIGGER = "destroy";

    /// <summary>
    /// Measured from the cell's centre: a horizontal divider lies on the lower edge, a vertical one
    /// on the right edge, and the knot on the corner between them.
    /// </summary>
    private static readonly Vector3 _horizontalUIOffset = new(0, -0.5f, 0);
    private static readonly Vector3 _verticalUIOffset = new(0.5f, 0, 0);
    private static readonly Vector3 _connectorUIOffset = new(0.5f, -0.5f, 0);

    public Dictionary<Vector2, SceneObject> DividerUIElementsHorizontal { get; } = [];
    public Dictionary<Vector2, SceneObject> DividerUIElementsVertical { get; } = [];

    /// <summary>Each at the lower right corner of its cell.</summary>
    public Dictionary<Vector2, CellDividerConnectorView> DividerUIElementsConnector { get; } = [];

    /// <summary>Hidden until the level reveals what lies there.</summary>
    private readonly List<CellDividerView> _dividersUnderRevealCells = [];

    protected virtual string HorizontalDividerTemplateName => "";
    protected virtual string VerticalDividerTemplateName => "";
    protected virtual string DividerConnectorTemplateName => "";

    public void AddIndicators()
    {
        if (StandingMarks.MakeRoot(rack, "Dividers") is not { } root) return;
        // SetIndicatorLevel fills this list again while the dividers are added, so it is emptied
        // first.
        _dividersUnderRevealCells.Clear();
        AddDividers(root, EDirection.Horizontal, _horizontalDividers.Keys, _horizontalUIOffset, HorizontalDividerTemplateName);
        AddDividers(root, EDirection.Vertical, _verticalDividers.Keys, _verticalUIOffset, VerticalDividerTemplateName);
        // Has to follow the horizontal dividers, because it replaces some of their entries.
        AddDividerPortalCaps();
        DividerUIElementsConnector.Clear();
        CoreRackUtilityLibrary.AddCustomUIElementsAtPositions(rack, root, FindConnectorCells(), _connectorUIOffset, DividerConnectorTemplateName, (element, cell) =>
        {
            if (element.OrNull()?.Get<CellDividerConnectorView>() is not { } connector) return;
            DividerUIElementsConnector[cell] = connector;
            connector.InitConnectorView(cell);
        });
    }

    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        CoreRackUtilityLibrary.UpdateVisibleTiles(DividerUIElementsHorizontal, bottomRow, topRow, leftColumn, rightColumn);
        CoreRackUtilityLibrary.UpdateVisibleTiles(DividerUIElementsVertical, bottomRow, topRow, leftColumn, rightColumn);
        // Knots go through SetVisibility, which works out their picture afresh on showing. The
        // bounds are inclusive on all four sides.
        foreach (var (cell, connector) in DividerUIElementsConnector)
            if (connector.Exists()) connector.SetVisibility(cell.Y >= bottomRow && cell.Y <= topRow && cell.X >= leftColumn && cell.X <= rightColumn);
    }

    public SceneObject? FindElement(Vector2 cell, EDirection direction) => GetElements(direction).GetValueOrDefault(cell).OrNull();

    protected void OnDividerLevelChange(Vector2 cell, int newLevel, EDirection direction)
    {
        if (FindElement(cell, direction) is not { } element || element.GetBelow<CellDividerView>(true) is not { } view) return;
        rack.Notifications.RaiseRopeLevelChanged(newLevel);
        // Going from 3 to 2 plays the hit and shows picture 1; reaching 0 plays the destruction
        // and hides the view.
        element.Get<Animator>()?.SetTrigger(newLevel < 1 ? DESTROY_TRIGGER : HIT_TRIGGER);
        if (newLevel >= 1)
        {
            view.SetIndicator(newLevel - 1);
            return;
        }

        view.SetVisibility(false);
        // The knots around the cell drop the arm of the destroyed divider; offsets without a knot
        // are passed over.
        foreach (var offset in CoreRackUtilityLibrary.NSEWCenterOffsets)
            if (DividerUIElementsConnector.GetValueOrDefault(cell + offset).OrNull() is { } connector) connector.UpdateDirectionAndDisplay();
    }

    protected void OnRevealCellsRevealed()
    {
        foreach (var view in _dividersUnderRevealCells)
            if (view.Exists()) view.SetVisibility(true);
        _dividersUnderRevealCells.Clear();
        foreach (var connector in DividerUIElementsConnector.Values)
            if (connector.Exists()) connector.UpdateDirectionAndDisplay();
    }

    private Dictionary<Vector2, SceneObject> GetElements(EDirection direction) => direction == EDirection.Horizontal ? DividerUIElementsHorizontal : DividerUIElementsVertical;

    private void AddDividers(SceneObject root, EDirection direction, ICollection<Vector2> cells, Vector3 offset, string template)
    {
        var elements = GetElements(direction);
        elements.Clear();
        CoreRackUtilityLibrary.AddCustomUIElementsAtPositions(rack, root, cells, offset, template, (element, cell) =>
        {
            if (!element.Exists()) return;
            elements[cell] = element;
            SetIndicatorLevel(element, cell, direction);
        });
    }

    private void SetIndicatorLevel(SceneObject element, Vector2 cell, EDirection direction)
    {
        if (element.GetBelow<CellDividerView>(true) is not { } view) return;
        // A missing divider counts as level 0 and gives index -1, which the views ignore.
        view.SetIndicator((GetDividerAtDir(cell, direction)?.Level ?? 0) - 1);
        if (!IsUnrevealed(cell, direction)) return;
        view.SetVisibility(false);
        _dividersUnderRevealCells.Add(view);
    }

    /// <summary>Where a rope lies over a portal, the portal shows it.</summary>
    private void AddDividerPortalCaps()
    {
        if (_rackDef.GetFeature<RackFeaturePortals>() is not { IsEnabled: true } portals) return;
        foreach (var (cell, portal) in portals.PortalUIElements)
        {
            if (DividerUIElementsHorizontal.GetValueOrDefault(cell).OrNull() is not { } rope || portal.GetBelow<CellDividerPortalCapView>(true) is not { } cap) continue;
            // The cap takes over the rope's entry, so later changes of level reach the cap. Its
            // level and visibility have to be set again, as they were set only on the destroyed
            // rope.
            rope.Destroy();
            cap.Object.IsActive = true;
            DividerUIElementsHorizontal[cell] = cap.Object;
            SetIndicatorLevel(cap.Object, cell, EDirection.Horizontal);
        }
    }

    /// <summary>The cells at whose corners dividers end.</summary>
    private HashSet<Vector2> FindConnectorCells()
    {
        // Starts with the lower right corner of each cell in the map; the set keeps corners shared
        // by several dividers from getting two knots.
        var cells = new HashSet<Vector2>(DividerMap.Keys);
        foreach (var (cell, dividers) in DividerMap)
        {
            // Adds the far ends. For (2, 3), the horizontal divider also ends at the corner of (1,
            // 3) and the vertical one at the corner of (2, 4).
            if (dividers.Horizontal.Level > 0) cells.Add(cell - Vector2.UnitX);
            if (dividers.Vertical.Level > 0) cells.Add(cell + Vector2.UnitY);
        }

        return cells;
    }
}
