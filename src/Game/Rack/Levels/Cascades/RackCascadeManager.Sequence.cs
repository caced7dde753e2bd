using System.Numerics;

namespace CoreRack;

public sealed partial class RackCascadeManager
{
    /// <summary>The n-th new piece of a cascade is known as this number plus n.</summary>
    public const int kNewPieceOffset = 10000;

    public const int kMaxTeleportPairs = 10;

    public enum SequenceType
    {
        Move = 0,
        Add = 1,
    }

    public sealed class CellFlowDef
    {
        public Vector2 coord;
        public RackCell.FlowDirection _flow = RackCell.FlowDirection.Down;
        public int _teleportIndex = -1;
    }

    public sealed class SequenceItem
    {
        public SequenceType _type;
        public Vector2 _from;
        public Vector2 _to;
        public MovementPath? _movementPath;
    }

    /// <summary>The way of one piece, from where it stands or enters to where it comes to rest.</summary>
    public sealed class MovementPath
    {
        public int _cascadeSimPieceIndex;
        public int _ancestorSortIndex;
        public int _finalSettledPositionIndex;

        /// <summary>Column, row and flow direction of each cell on the way.</summary>
        public List<Vector3> _path = [];

        /// <summary>Null for a piece that was already there.</summary>
        public SequenceItem? _addSequence;

        public Fruit? _fruit;
    }

    public sealed class NewPieceInfo
    {
        public Vector2 _entryPosition;
        public Vector2 _finalDestination;
        public SequenceItem? _sequenceAdd;
    }

    public sealed class MovingPiece
    {
        public int _destinationIndex;
        public int _rackPiecePositionIndex;
    }

    public List<SequenceItem> BuildCascadeSequence(out bool infiniteLoop) => throw new NotImplementedException();
    public List<SequenceItem> GetCascadeSequence() => throw new NotImplementedException();
    public List<MovementPath> GetMovementPaths() => throw new NotImplementedException();
    public List<NewPieceInfo> GetResultHoles() => throw new NotImplementedException();
    public Dictionary<Vector2, int> GetResultFruits() => throw new NotImplementedException();
    public Dictionary<Vector2, int> GetResultFrozenFruits() => throw new NotImplementedException();
}
