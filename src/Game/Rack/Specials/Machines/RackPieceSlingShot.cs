namespace CoreRack;

/// <summary>The player pulls it towards a neighbour and lets go; it shoots the other way.</summary>
public sealed class RackPieceSlingShot : RackPiece
{
    private static Template? _template;

    public static RackPieceSlingShot CreatePiece(int x, int y, RackTarget? target)
    {
        var piece = new RackPieceSlingShot();
        piece.Init(x, y, target);
        return piece;
    }

    /// <summary>The flame while nobody touches it, and the one while it is pulled.</summary>
    public SceneObject? IdleFlames => _fruitObject.OrNull()?.Find("vfx_marshmellow_flame_Idle");
    public SceneObject? RoundFlames => _fruitObject.OrNull()?.Find("vfx_mask_roundFlames");

    public override string GetID() => "slingshot";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "slingshot";
        FoodIndex = -1;
        _selectionCount = 0;
        ResetCombo();
        DisablePopAdjacent();
        LoadCustomGraphicTemplate(FruitMan.GetTemplateName("Dragger_SlingShot"), ref _template);
    }

    public override void AddCustomFruitParts() => MachineLevel.ShowOn(_fruitObject);

    public override bool IsMatchable() => false;

    public override bool CanBeSplitterTriggered() => false;

    public override bool CanBePrizedFruitTriggered() => false;
}
