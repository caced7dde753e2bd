namespace CoreRack;

/// <summary>A drop of a level whose pieces fall in changing directions.</summary>
public sealed class RackPieceDropFlowBased : RackPieceDrop
{
    public static new RackPieceDropFlowBased CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var drop = new RackPieceDropFlowBased { _rack = rack };
        drop.Init(x, y, target);
        return drop;
    }

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "dropFlowBased";
    }
}
