namespace CoreRack;

/// <summary>
/// Walls between neighbouring cells. Nothing is swapped or falls across them, and what is cleared on one side isn't felt on the other. What is
/// cleared beside them wears them down.
/// </summary>
public partial class RackFeatureCellDivider(RackDef rackDef) : RackFeature(rackDef)
{
    public enum EDirection
    {
        None = -1,
        Horizontal = 0,
        Vertical = 1,
    }

    /// <summary>What a cell has at its lower and at its right edge.</summary>
    public sealed class CellDivider
    {
        public readonly CellDividerDef Horizontal = new() { Direction = EDirection.Horizontal };
        public readonly CellDividerDef Vertical = new() { Direction = EDirection.Vertical };

        public sealed class CellDividerDef
        {
            public Vector2 Position;

            /// <summary>How much it still bears; at 0 it is gone.</summary>
            public int Level;

            public EDirection Direction;

            /// <summary>The collapse of the turn in which it was last worn: in each it loses one level at most.</summary>
            public int MatchTriggered = Untouched;
        }
    }

    private const int Untouched = -1;

    private static readonly Vector2[] _neighborOffsets = [new(-1, 0), new(1, 0), new(0, 1), new(0, -1)];

    /// <summary>With how much each began.</summary>
    private readonly Dictionary<Vector2, int> _horizontalDividers = [];
    private readonly Dictionary<Vector2, int> _verticalDividers = [];

    public Dictionary<Vector2, CellDivider> DividerMap { get; } = [];

    /// <summary>The same by column and row: each step of every piece asks for it.</summary>
    private CellDivider?[,] _dividers = new CellDivider?[0, 0];

    /// <summary>How many stand on each panel of the level; empty on a level without any.</summary>
    public List<int> PanelDividerCount { get; } = [];

    public override bool IsEnabled => PanelDividerCount.Count > 0;

    /// <summary>The keys of a script that draw them.</summary>
    protected virtual string HorizontalGridName => "";
    protected virtual string VerticalGridName => "";

    public override void Parse(RackScript script)
    {
        ParseInternal(script, HorizontalGridName, EDirection.Horizontal);
        ParseInternal(script, VerticalGridName, EDirection.Vertical);
    }

    /// <summary>They stand as at the beginning, also when the level is played again.</summary>
    public override void Initialize()
    {
        if (IsEnabled) _dividers = new CellDivider?[(int)DividerMap.Keys.Max(static cell => cell.X) + 1, (int)DividerMap.Keys.Max(static cell => cell.Y) + 1];
        foreach (var (cell, dividers) in DividerMap) _dividers[(int)cell.X, (int)cell.Y] = dividers;
        ResetDividers();
        foreach (var (cell, level) in _horizontalDividers) DividerMap[cell].Horizontal.Level = level;
        foreach (var (cell, level) in _verticalDividers) DividerMap[cell].Vertical.Level = level;
    }

    /// <summary>Nothing new comes into a column that is closed at its top.</summary>
    public override void LateSetupRack(Rack rack)
    {
        foreach (var (cell, divider) in DividerMap)
            if (divider.Horizontal.Level > 0 && ClosesColumn(rack, cell)) rack.CascadeManager.CellDividerNoDropColumns.Add((int)cell.X);
    }

    /// <summary>How many there are, whatever they bear.</summary>
    public override int GetGoalCount() => GetGoalCount(_rackDef.CurrentPanel);

    public override int GetGoalCount(int panel) => panel < PanelDividerCount.Count ? PanelDividerCount[panel] : 0;

    /// <summary>Where some stood at the beginning.</summary>
    public ICollection<Vector2> GetFirstCells(EDirection direction) => (direction == EDirection.Horizontal ? _horizontalDividers : _verticalDividers).Keys;

    public CellDivider? GetDividerAt(Vector2 cell)
    {
        var (x, y) = ((int)cell.X, (int)cell.Y);
        return (uint)x < (uint)_dividers.GetLength(0) && (uint)y < (uint)_dividers.GetLength(1) ? _dividers[x, y] : null;
    }

    /// <summary>The one at the lower or at the right edge of a cell, while it stands.</summary>
    public CellDivider.CellDividerDef? GetDividerAtDir(Vector2 cell, EDirection direction)
    {
        if (GetDividerAt(cell) is not { } dividers) return null;
        var divider = direction == EDirection.Horizontal ? dividers.Horizontal : dividers.Vertical;
        return divider.Level > 0 ? divider : null;
    }

    /// <summary>Adds the cells on both sides of each that stands.</summary>
    public void AddNeighbors(CellSet cells)
    {
        foreach (var (cell, dividers) in DividerMap)
        {
            if (dividers.Horizontal.Level > 0) AddBoth(cell, cell - Vector2.UnitY);
            if (dividers.Vertical.Level > 0) AddBoth(cell, cell + Vector2.UnitX);
        }

        void AddBoth(Vector2 one, Vector2 other)
        {
            if (rack.GetCell(one) is { } first) cells.Add(first.PositionIndex);
            if (rack.GetCell(other) is { } second) cells.Add(second.PositionIndex);
        }
    }

    /// <summary>The one between two neighbours, while it stands.</summary>
    public CellDivider.CellDividerDef? GetDividerDefBetween(Vector2 from, Vector2 to) => (to - from) switch
    {
        { X: 0, Y: 1 } => GetDividerAtDir(to, EDirection.Horizontal),
        { X: 0, Y: -1 } => GetDividerAtDir(from, EDirection.Horizontal),
        { X: 1, Y: 0 } => GetDividerAtDir(from, EDirection.Vertical),
        { X: -1, Y: 0 } => GetDividerAtDir(to, EDirection.Vertical),
        _ => null,
    };

    public List<CellDivider.CellDividerDef> GetSurroundingDividerDef(Vector2 cell)
    {
        var found = new List<CellDivider.CellDividerDef>();
        foreach (var offset in _neighborOffsets)
            if (GetDividerDefBetween(cell, cell + offset) is { } divider) found.Add(divider);
        return found;
    }

    /// <summary>Only what the player sees is worn.</summary>
    public bool CanConsumeDividerAtCoord(Vector2 cell, EDirection direction) =>
        rack.CoordIsOnScreen((int)cell.X, (int)cell.Y) != false && !IsUnrevealed(cell, direction);

    /// <summary>A turn is over.</summary>
    public void ResetDividers()
    {
        foreach (var dividers in DividerMap.Values) dividers.Horizontal.MatchTriggered = dividers.Vertical.MatchTriggered = Untouched;
    }

    /// <summary>The way is free: pieces fall through there from now on.</summary>
    protected void OnDividerDestroyed(Vector2 cell, EDirection direction)
    {
        if (!rack.Exists()) return;
        if (direction == EDirection.Horizontal && ClosesColumn(rack, cell)) rack.CascadeManager.CellDividerNoDropColumns.Remove((int)cell.X);
        rack.CascadeManager.ForgetLinks();
    }

    private static bool ClosesColumn(Rack rack, Vector2 cell) => (int)cell.Y - 1 == rack.GetTopRow((int)cell.X);

    /// <summary>The level hasn't revealed yet what lies there.</summary>
    public bool IsUnrevealed(Vector2 cell, EDirection direction) =>
        _rackDef.GetFeature<RackFeatureRevealCells>() is { IsEnabled: true } reveal && reveal.WithinRevealCellBounds(cell, (int)direction);

    private void ParseInternal(RackScript script, string gridName, EDirection direction)
    {
        if (gridName.Length == 0) return;
        foreach (var (sign, cell) in script.GetMarks(gridName, RackScript.OneToNine))
        {
            var level = sign - '0';
            if (!DividerMap.TryGetValue(cell, out var dividers)) DividerMap.Add(cell, dividers = new CellDivider());
            var divider = direction == EDirection.Vertical ? dividers.Vertical : dividers.Horizontal;
            (divider.Position, divider.Level) = (cell, level);
            (direction == EDirection.Vertical ? _verticalDividers : _horizontalDividers)[cell] = level;
            while (PanelDividerCount.Count < _rackDef.PanelCount) PanelDividerCount.Add(0);
            PanelDividerCount[CoreRackUtilityLibrary.GetPanelBinByCoord(_rackDef, cell)]++;
            StartingGoalCount += level;
        }
    }
}
