using System.Numerics;

namespace CoreRack;

/// <summary>Decides which special piece a match earns, and where it appears.</summary>
public sealed class RackMatchAwards
{
    public enum PendingAwardType
    {
        /// <summary>An ordinary fruit gets a splitter.</summary>
        Splitter = 0,

        /// <summary>A piece of another class is made.</summary>
        PieceClass = 1,
    }

    /// <summary>A special piece that was promised and isn't there yet.</summary>
    public sealed class PendingAward
    {
        public PieceMatch? match;
        public PendingAwardType Type;
        public SplitterModifier.DirectionEnum Direction;
        public string pieceNameID = "";
        public Vector2 Position;

        /// <summary>The piece whose colour and goal the special piece keeps.</summary>
        public RackPiece? Piece;

        public RackPiece? RewardPiece;
    }

    public void UpdateFrozenPieceList(PieceMatch? match) => throw new NotImplementedException();
    public PendingAward? AwardFromMatch(PieceMatch? match) => throw new NotImplementedException();
    public bool GetSafeRewardLocation(ref RackPiece piece, PieceMatch match) => throw new NotImplementedException();
}
