namespace CoreRack;

/// <summary>The glowing drop: clears around itself and its whole row.</summary>
public sealed class RackPieceSMPlasmaCandy : RackPieceSMBoost
{
    private static Template? _template;

    public static RackPieceSMPlasmaCandy CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPieceSMPlasmaCandy { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    public override string GetID() => "smPlasmaCandy";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        LoadLook("SMPlasmaCandy_01", ref _template);
        _cameraShakeOnLanding = true;
    }

    /// <summary>It goes off as often as it is triggered.</summary>
    public override void Trigger(RackAction? parentAction, bool isDragChain) => FireInFront(parentAction);
}
