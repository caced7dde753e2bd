using System.Numerics;

namespace CoreRack;

/// <summary>Pieces that clear together, the shape they form, and the piece at which a reward is placed.</summary>
public sealed partial class PieceMatch
{
    public enum ShapeType
    {
        None = 0,
        SuperT = 1,
        Line = 2,
        L = 3,
        T = 4,
        Square = 5,
        Single = 6,
    }

    public enum DirectionFilter
    {
        Any = 0,
        HorizontalOnly = 1,
        VerticalOnly = 2,
    }

    public enum Axis
    {
        Up = 0,
        Right = 1,
        Down = 2,
        Left = 3,
    }

    public PieceSet Pieces { get; private set; } = new();
    public ShapeType Shape { get; set; }
    public RackEnums.MatchType MatchType { get; set; }

    /// <summary>From where to where the piece moved that made the match; zero when nothing moved.</summary>
    public Vector2 Motion { get; set; }

    /// <summary>How many pieces the match held when its shape was settled.</summary>
    public int HighestCount { get; set; }

    public RackPiece? Root { get; private set; }
    public int SplitterCount { get; set; }
    public int PrizedFruitCount { get; set; }
    public int ExplodingCount { get; set; }
    public int BarrelCount { get; set; }
    public int PaintCount { get; set; }
    public int SeekerCount { get; set; }

    /// <summary>An explosion made the match.</summary>
    public bool ExplosionMatch { get; set; }

    public bool isLeft;
    public bool isRight;
    public bool isUp;
    public bool isDown;

    /// <summary>The match around a cell; simulated when it only weighs a move.</summary>
    public PieceMatch(Vector2 coord, bool includeDropPieces, DirectionFilter direction, bool dropOnly, bool simulated) => throw new NotImplementedException();

    /// <summary>The match that a piece makes by moving to a cell.</summary>
    public PieceMatch(Vector2 coord, Vector2 startedFrom, DirectionFilter direction) => throw new NotImplementedException();

    /// <summary>A match of one special piece, so that it clears and scores like any other.</summary>
    public PieceMatch(RackPiece? superPiece) => throw new NotImplementedException();

    public int Count => Pieces.Count;
    public PieceSet GetPieces => Pieces;

    public void AddPiece(RackPiece? piece) => throw new NotImplementedException();
    public void RemovePiece(RackPiece? piece) => throw new NotImplementedException();
    public void SetRoot(RackPiece? root) => throw new NotImplementedException();
    public void SetMotion(RackPiece a, RackPiece b) => throw new NotImplementedException();
    public void ProcessSpecialPieces() => throw new NotImplementedException();
    public int GetScore(int cascadeIndex, float multiplier, out Vector2 position, out RackPiece? piece) => throw new NotImplementedException();
    public void Reset() => throw new NotImplementedException();
    public string DebugStr(int index) => throw new NotImplementedException();
}
