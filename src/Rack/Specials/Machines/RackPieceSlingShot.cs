namespace CoreRack;

/// <summary>The player pulls it towards a neighbour and lets go; it shoots the other way.</summary>
public sealed class RackPieceSlingShot : RackPiece
{
    private static Template? _template;

    public static RackPieceSlingShot CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPieceSlingShot { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    /// <summary>Pulled, it leans and burns higher; without an angle it stands as nobody had touched it.</summary>
    public void Turn(float? angle)
    {
        if (!_fruitObject.Exists()) return;
        _fruitObject.Angle = angle ?? 0;
        if (UIHelper.FindInChildren(_fruitObject, "vfx_marshmellow_flame_Idle") is { } idle) idle.IsActive = angle == null;
        if (UIHelper.FindInChildren(_fruitObject, "vfx_mask_roundFlames") is { } round) round.IsActive = angle != null;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.None;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => null;

    public override string GetID() => "slingshot";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "slingshot";
        FoodIndex = -1;
        _selectionCount = 0;
        ResetCombo();
        DisablePopAdjacent();
        LoadLook("Dragger_SlingShot", ref _template);
    }

    public override void AddCustomFruitParts() => ShowState(MachineLevel.Current);

    public override bool IsMatchable() => false;

    public override bool CanBeSplitterTriggered() => false;

    public override bool CanBePrizedFruitTriggered() => false;
}
