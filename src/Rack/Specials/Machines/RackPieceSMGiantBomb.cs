namespace CoreRack;

/// <summary>The big ball: clears the square around it.</summary>
public sealed class RackPieceSMGiantBomb : RackPieceSMBoost
{
    private static Template? _template;

    public static RackPieceSMGiantBomb CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPieceSMGiantBomb { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    public override string GetID() => "smGiantBomb";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        LoadLook("SMGiantBomb", ref _template);
        _cameraShakeOnLanding = true;
    }

    /// <summary>It goes off as often as it is triggered.</summary>
    public override void Trigger(RackAction? parentAction, bool isDragChain) => FireInFront(parentAction);
}
