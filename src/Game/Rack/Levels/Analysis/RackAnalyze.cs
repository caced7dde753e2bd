namespace CoreRack;

/// <summary>Finds the moves that the player could make and weighs them.</summary>
public sealed partial class RackAnalyze : RackBaseHelper
{
    public enum AnalyzeMatchType
    {
        None = 0,
        Possible = 1,
        Current = 2,
    }

    public enum AnalyzeRackType
    {
        Classic = 0,
        Versus = 1,
    }

    public enum PieceSuperType
    {
        None = 0,
        Barrel = 1,
        PrizedFruit = 2,
        Paint = 3,
        Splitter = 4,
        Seeker = 5,
        Bomb = 6,
        SMBomb = 7,
    }

    public List<HashSet<int>>? Islands { get; set; }
    public List<AnalyzePotentialMoveInfo>? PotentialMoves { get; set; }
    public List<AnalyzePiece> MatchPiecesList { get; set; } = [];

    public void FindAllPotentialMovesOnRack(int maxDragLength, int panelIndex) => throw new NotImplementedException();
    public AnalyzePotentialMoveInfo? PickBestMove(float randomness, MoveScoreWeights weights) => throw new NotImplementedException();
    public AnalyzePotentialMoveInfo? PickRandomMove() => throw new NotImplementedException();
    public List<AnalyzePotentialMoveInfo>? FindPotentialDragsFromCrates(RackPiece root, int maxDrag, bool searchAll) => throw new NotImplementedException();
    public List<AnalyzePotentialMoveInfo> FindPotentialAllDrags() => throw new NotImplementedException();
    public List<HashSet<int>> FindIslands() => throw new NotImplementedException();
    public List<Vector2>? FindPath(List<Vector2> start, int maxLength, bool searchAll) => throw new NotImplementedException();
    public bool IsValidSwapTarget(Vector2 coord) => throw new NotImplementedException();
    public bool IsFlowBlocked(Vector2 from, Vector2 to) => throw new NotImplementedException();
    public static PieceSuperType FindPieceSuperType(RackPiece? piece) => throw new NotImplementedException();
    public bool IsMatch3(Vector2 coord) => throw new NotImplementedException();
    public bool CanSwapToCreateMatch3(Vector2 coord) => throw new NotImplementedException();
    public bool PiecesAreSwappable(List<Vector2> coords) => throw new NotImplementedException();
    public bool IsCollectionPiece(Vector2 coord) => throw new NotImplementedException();
    public static bool IsCollectionPiece(RackPiece piece) => throw new NotImplementedException();

    public int RackAnalyzeForPatterns(bool includeDrags) => throw new NotImplementedException();
    public AnalyzePiece? PickBestMoveV2(bool advanced) => throw new NotImplementedException();
}
