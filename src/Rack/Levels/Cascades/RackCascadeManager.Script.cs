namespace CoreRack;

/// <summary>The grids of the script that shape the board.</summary>
public sealed partial class RackCascadeManager
{
    private const int MaxScriptSize = 100;
    private const char Nothing = '.';

    /// <summary>The flow of a cell, where the script gives one.</summary>
    public sealed class CellFlowDef
    {
        public Vector2 coord;
        public RackCell.FlowDirection _flow = RackCell.FlowDirection.Down;

        /// <summary>-1 when it leads nowhere.</summary>
        public int _teleportIndex = -1;
    }

    public List<CellFlowDef> CellFlowDefs { get; } = [];

    /// <summary>Where each of the ten teleports comes out; null when the level has none.</summary>
    public Vector2?[]? TeleportInCells { get; private set; }

    public bool usingInsMap { get; set; }
    public bool usingFlowMap { get; set; }

    /// <summary>Pieces slide diagonally.</summary>
    public bool FlowAlternateEnabled { get; set; } = true;

    public void ParseScript(RackScript script)
    {
        var rows = script.Env.GetList("row");
        _rackDef.Width = Math.Clamp(rows.Length == 0 ? 0 : rows.Max(static row => row.Length), 1, MaxScriptSize);
        _rackDef.Height = Math.Clamp(rows.Length, 1, MaxScriptSize);
        _rackDef.CellMap.EnsureCapacity(_rackDef.Width * _rackDef.Height);
        foreach (var (code, cell) in script.GetScriptCharPoints("row", Nothing))
        {
            UpdateCellFromRowCode(_rackDef.GetOrMakeCell(cell), code);
            if (code == '+') FallThrough.Add(cell);
            if (code != '!') continue;
            NoDropColumns.Add((int)cell.X);
        }

        FlowAlternateEnabled = StringUtil.ParseBool(script.Env.Get("flow_alternate"), true);
        foreach (var (code, cell) in script.GetMarks("ins"))
        {
            usingInsMap = true;
            if (char.IsAsciiDigit(code)) SetTelportIns(code - '0', cell);
            else RackIns.Add(cell);
        }

        foreach (var (_, cell) in script.GetMarks("marker", "^")) SetDropMarker(cell);

        foreach (var (code, cell) in script.GetMarks("flow", "UDLR0" + RackScript.OneToNine))
        {
            switch (code)
            {
                case 'U': SetFlow(cell, RackCell.FlowDirection.Up, -1); break;
                case 'L': SetFlow(cell, RackCell.FlowDirection.Left, -1); break;
                case 'D': SetFlow(cell, RackCell.FlowDirection.Down, -1); break;
                case 'R': SetFlow(cell, RackCell.FlowDirection.Right, -1); break;
                default: SetFlow(cell, RackCell.FlowDirection.Teleport, code - '0'); break;
            }
        }
    }

    public static void UpdateCellFromRowCode(RackDefCell cell, char code)
    {
        switch (code)
        {
            case '.' or '!' or '|': cell._startType = RackDefCellType.OutOfBounds; break;
            case '-': cell._startType = RackDefCellType.Empty; break;
            case 'R': cell._startType = RackDefCellType.RandomFruit; break;
            case '+': cell._startType = RackDefCellType.FallThrough; break;
            case 'C' or 'D': cell._startType = RackDefCellType.Fruit; break;
            case >= 'a' and <= 'z':
                cell._startType = RackDefCellType.Fruit;
                cell._typeIndex = code - 'a';
                break;
        }
    }

    public Vector2? GetTeleportInCell(int teleportIndex) =>
        TeleportInCells != null && (uint)teleportIndex < (uint)TeleportInCells.Length ? TeleportInCells[teleportIndex] : null;

    /// <summary>A teleport that comes out nowhere leads nowhere.</summary>
    public void SetFlow(Vector2 position, RackCell.FlowDirection direction, int teleportIndex)
    {
        _rackDef.GetOrMakeCell(position);
        CellFlowDefs.Add(
            new CellFlowDef { coord = position, _flow = direction, _teleportIndex = GetTeleportInCell(teleportIndex) != null ? teleportIndex : -1 });
        usingFlowMap = true;
    }

    /// <summary>Of several ends with the same digit the first counts.</summary>
    public void SetTelportIns(int teleportIndex, Vector2 position)
    {
        TeleportInCells ??= new Vector2?[kMaxTeleportPairs];
        TeleportInCells[teleportIndex] ??= position;
    }
}
