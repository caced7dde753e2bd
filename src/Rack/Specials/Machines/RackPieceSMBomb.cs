namespace CoreRack;

/// <summary>The bar: clears beside, above and below itself, and sends rockets.</summary>
public sealed class RackPieceSMBomb : RackPieceSMBoost
{
    private static Template? _template;

    public static RackPieceSMBomb CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPieceSMBomb { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    public override string GetID() => "smBomb";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        LoadLook("SMBomb", ref _template);
    }

    /// <summary>What moves shows only when it goes off.</summary>
    public override void AddCustomFruitParts()
    {
        base.AddCustomFruitParts();
        if (SMAnimator.Exists()) SMAnimator.Object.IsActive = false;
    }
}
