/*
 * Builds the piece that covers a cell and keeps a record of what it covers. Init fills that
 * record, either from the rack's CurtainManager by template or, for the predefined template, from
 * the piece still standing on the cell. A trigger on the curtain itself or from a neighbour goes
 * through Trigger, which lets the base class work first and then queues the reveal. The record is
 * only data: the covered piece is described by class name, level, food index and modifiers, and
 * GetUnderlyingPieceInfo hands it out.
 */
namespace CoreRack;

/// <summary>Hides what is on a cell, falls and is swapped like a fruit, and opens when something is cleared beside it.</summary>
public sealed class RackPieceCurtain : RackPiece
{
    public const string ID = "curtain";
    public const string TYPE_STRING = "Curtain";

    /// <summary>It hides what stood there when it was hung up.</summary>
    public const int PREDEFINED_TEMPLATE = 9999;

    private UnderlyingPieceInfo? _underlyingPieceInfo;
    private int _templateId;

    /// <summary>The piece behind the curtain.</summary>
    public sealed class UnderlyingPieceInfo
    {
        public Vector2 Position;
        public RackTarget? Target;
        public string ClassName = "";
        public int Level;
        public int FoodIndex;
        public SplitterModifier.DirectionEnum SplitterDirection = SplitterModifier.DirectionEnum.None;
        public int FrostCountToAdd;
        /// <summary>
        /// -1 stands for no extra value; a torch puts its seeker count here.
        /// </summary>
        public int ExtraValue = -1;
        public int MultiplierToApply = 1;
    }

    public bool HidesWhatStoodThere => _templateId == PREDEFINED_TEMPLATE;

    public static RackPieceCurtain CreatePiece(Rack rack, int x, int y, int templateId, RackTarget? target)
    {
        var curtain = new RackPieceCurtain { _rack = rack, _templateId = templateId };
        curtain.Init(x, y, target);
        return curtain;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Shovel | HitBy.Paint | HitBy.Clearing | HitBy.Beams | HitBy.Helpers | HitBy.Frogs;

    public override PieceTraits Traits => PieceTraits.ClearsMud | (CoreRackSettings.RocketsIgnoreHiddenMud ? PieceTraits.HidesMud : 0);

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.CurtainReveal;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        var rack = _rack;
        // The record is taken before base.Init runs, while the cell still holds the old piece. If
        // the cell is empty, the record stays null.
        if (_templateId != PREDEFINED_TEMPLATE) CreateUnderlyingPieceInfo(x, y);
        else if (rack.GetPiece(new Vector2(x, y)) is { } hidden) _underlyingPieceInfo = Remember(hidden); // it still stands there
        base.Init(x, y, target);
        ClassName = ID;
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureCurtains>();
    }

    public UnderlyingPieceInfo? GetUnderlyingPieceInfo() => _underlyingPieceInfo;

    /// <summary>Lets the level choose anew what is behind it.</summary>
    public void CreateUnderlyingPieceInfo(int x, int y)
    {
        // When there is no manager, or it returns nothing, the earlier record is kept rather than
        // cleared.
        if (_rack.OrNull()?.CurtainManager.OrNull()?.CreateUnderlyingPieceInfo(x, y, this, _templateId) is { } info) _underlyingPieceInfo = info;
    }

    public override bool CanSelect() => false;

    public override bool IsHazard() => true;

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        // A neighbour for which IsRootOfMatchOf holds is passed over, so that it doesn't open the
        // curtain.
        if (!IsRootOfMatchOf(neighborPieceTriggered)) Trigger(parentAction, false);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        base.Trigger(parentAction, isDragChain);
        // FrostCount is read after the base call. With frost left the curtain keeps listening to
        // its neighbours and its cell isn't captured, yet the reveal action below is queued in
        // both cases.
        if (FrostCount < 1)
        {
            IsPopAdjacentTriggerEnabled = false;
            RackActionCaptureTile.QueueAction(_rack, null, Position);
            FreePath();
        }

        RackActionCurtainReveal.QueueAction(_rack, parentAction, Position);
    }

    private static UnderlyingPieceInfo Remember(RackPiece piece)
    {
        // For a path piece the feature sets the start-to-end pair first, before the fields are
        // copied.
        if (piece is RackPiecePath path) piece._rack.RackDef.GetFeature<RackFeaturePaths>()?.SetStartToEndPair(path);
        // What the piece doesn't have gets the neutral value: no splitter gives None, no torch
        // gives -1, no plumper gives a multiplier of 1.
        return new UnderlyingPieceInfo
        {
            Position = piece.Position,
            Target = piece.RackTarget,
            ClassName = piece.ClassName,
            Level = piece.Level,
            FoodIndex = piece.FoodIndex,
            SplitterDirection = piece.GetSplitter?.Direction ?? SplitterModifier.DirectionEnum.None,
            FrostCountToAdd = piece.FrostCount,
            ExtraValue = piece is RackPieceTorch torch ? torch.GetSeekerCount() : -1,
            MultiplierToApply = piece.GetModifier<PlumperModifier>()?.Multiplier ?? 1,
        };
    }
}
