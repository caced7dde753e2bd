using System.Numerics;

namespace CoreRack;

/// <summary>Along which cells the pieces of a level fall, and how the board settles after a clear.</summary>
public sealed partial class RackCascadeManager
{
    private readonly RackDef _rackDef;

    public RackCascadeManager(RackDef rackDef) => _rackDef = rackDef;

    public List<CellFlowDef> CellFlowDefs { get; } = [];
    public Vector2?[]? TeleportInCells { get; private set; }

    /// <summary>Cells through which new pieces enter.</summary>
    public HashSet<Vector2> RackIns { get; } = [];

    /// <summary>Cells where drops leave the board.</summary>
    public HashSet<Vector2> DropMarkers { get; } = [];

    public HashSet<Vector2> FallThrough { get; set; } = [];
    public HashSet<int> NoDropColumns { get; } = [];
    public HashSet<Vector2> NoDropCells { get; } = [];
    public HashSet<int> RevealCellsNoDropColumns { get; } = [];
    public HashSet<int> CellDividerNoDropColumns { get; } = [];
    public bool usingInsMap { get; set; }
    public bool usingFlowMap { get; set; }
    public bool FlowAlternateEnabled { get; set; } = true;
    public bool HasDropTargets_Temp { get; private set; }
    public List<RackCell> CascadeOrderedCellListLeft { get; } = [];
    public List<RackCell> CascadeOrderedCellListRight { get; } = [];

    public void Initialize() => throw new NotImplementedException();
    public void Unload() { }
    public void ParseScript(RackScript script) => throw new NotImplementedException();
    public void SetupRack(Rack rack) => throw new NotImplementedException();
    public void SetupCellCascadeNeighbors(bool clear) => throw new NotImplementedException();

    public void InitCascadeDirection(RackCell.FlowDirection direction) => throw new NotImplementedException();
    public void ChangeCascadeDirection(RackCell.FlowDirection direction) => throw new NotImplementedException();
    public void ChangeFlow(RackCell.FlowDirection direction) => throw new NotImplementedException();
    public void ChangeIns(RackCell.FlowDirection direction) => throw new NotImplementedException();

    public bool CanReceiveDrop(Vector2 position) => DropMarkers.Contains(position);
    public HashSet<Vector2> GetDropMarkers() => DropMarkers;
    public void SetDropMarker(Vector2 position) => DropMarkers.Add(position);
    public Vector2? GetTeleportInCell(int teleportIndex) => throw new NotImplementedException();
    public void SetFlow(Vector2 position, RackCell.FlowDirection direction, int teleportIndex) => throw new NotImplementedException();
    public void SetTelportIns(int teleportIndex, Vector2 position) => throw new NotImplementedException();
    public static void UpdateCellFromRowCode(RackDefCell cell, char code) => throw new NotImplementedException();
    public static Vector2 GetCoordFromIndex(int index) => throw new NotImplementedException();
    public bool IsColumnOnScreen(int column) => throw new NotImplementedException();
    public bool IsRowOnScreen(int row) => throw new NotImplementedException();
    public int GetTopMostRowForColumn(int column) => throw new NotImplementedException();
    public int GetBottomMostRowForColumn(int column) => throw new NotImplementedException();
    public int GetLeftMostColumnForRow(int row) => throw new NotImplementedException();
    public int GetRightMostColumnForRow(int row) => throw new NotImplementedException();
}
