namespace CoreRack;

/// <summary>A crate with boots. The player leads it along a line of fruit to the other one of its pair, and both go with a bang.</summary>
public sealed class RackPieceMovableDragger : RackPieceDragger
{
    private static Template? _template;

    public static RackPieceMovableDragger CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var walker = new RackPieceMovableDragger { _rack = rack };
        walker.Init(x, y, target);
        return walker;
    }

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "movableDragger";
        _selectionCount = 1;
        LoadLook("MovableDragger", ref _template);
    }

    public override void AddCustomFruitParts() { }

    /// <summary>It never goes by itself.</summary>
    public override void Trigger(RackAction? parentAction, bool isDragChain) => BreakFrostLayer();
}
