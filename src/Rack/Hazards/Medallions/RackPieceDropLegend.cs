namespace CoreRack;

/// <summary>Feeds the helper's meter. A splitter collects it wherever it stands.</summary>
public sealed class RackPieceDropLegend : RackPieceDrop
{
    public static new RackPieceDropLegend CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var drop = new RackPieceDropLegend { _rack = rack };
        drop.Init(x, y, target);
        return drop;
    }

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "dropL";
        _isAbleToPopAdjacent = true;
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (WasSeekerTriggered) Rattle();
        else Collect(parentAction, isDragChain);
    }
}
