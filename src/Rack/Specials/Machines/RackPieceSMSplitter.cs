namespace CoreRack;

/// <summary>The blast tube: drops to the bottom and clears its column.</summary>
public sealed class RackPieceSMSplitter : RackPieceSMBoost
{
    private static Template? _template;

    public static RackPieceSMSplitter CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPieceSMSplitter { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    public override string GetID() => "smSplitter";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        LoadLook("SMSplitter", ref _template);
    }
}
