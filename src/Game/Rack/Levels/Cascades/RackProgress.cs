using System.Numerics;

namespace CoreRack;

/// <summary>Chooses what refills the board.</summary>
public sealed partial class RackProgress : RackBaseHelper
{
    public RackProgress(RackDef rackDef) { }

    public RackAI? RackAi { get; set; }

    /// <summary>The colours that come next.</summary>
    public RackColorList ColorList { get; set; } = null!;

    public void Initialize() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
    public void Serialize(Dictionary<string, object?> dict) => throw new NotImplementedException();
    public void Deserialize(Dictionary<string, object?> dict) => throw new NotImplementedException();

    public int GetFruitColor(Vector2 coord) => throw new NotImplementedException();
    public int GetRandomColorForSetup(Vector2 coord) => throw new NotImplementedException();
    public int GetRandomColorForAddIn(Vector2 coord) => throw new NotImplementedException();
    public RackColorSet GetCurrentCoordColorSet(Vector2 coord) => throw new NotImplementedException();
    public int GetPanelBinByCoord(Vector2 coord) => throw new NotImplementedException();

    /// <summary>The one matchable colour of all these cells; -1 when they differ.</summary>
    public static int AllSameFoodColor(Rack rack, List<Vector2> coords) => throw new NotImplementedException();

    public void PreAllocatePiecesForAddIn(Dictionary<Vector2, int> movedFruits, List<RackCascadeManager.NewPieceInfo> newPieces, Dictionary<Vector2, int> frozenFruits) => throw new NotImplementedException();
    public RackPiece? GetNewTopRowPiece(Vector2 entry, Vector2 destination) => throw new NotImplementedException();
    public RackPiece? MakeRandomPiece(Vector2 coord, RackTarget? target) => throw new NotImplementedException();

    public List<RackTarget> GetRequiredTargets() => throw new NotImplementedException();
    public List<RackTarget>? GetAvailableTargets(string className) => throw new NotImplementedException();
    public Dictionary<RackTarget, List<RackPiece>>? GetTargetsPiecesOnRack() => throw new NotImplementedException();

    public void ShuffleList<T>(List<T> list) => throw new NotImplementedException();
    public static int CompareCoords(Vector2 a, Vector2 b) => a.Y == b.Y ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y);
    public static int CompareCoordsTopToBottom(Vector2 a, Vector2 b) => a.Y == b.Y ? a.X.CompareTo(b.X) : b.Y.CompareTo(a.Y);
    public static int ComparePiecesTopDown(RackPiece a, RackPiece b) => throw new NotImplementedException();
    public static int CompareRackAnalyzePiece(AnalyzePiece a, AnalyzePiece b) => throw new NotImplementedException();
}
