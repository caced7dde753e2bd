namespace CoreRack;

/// <summary>Stands on two cells and wears a colour. Only a match of that colour beside it takes it down.</summary>
public sealed class RackPieceFlag : RackPieceComposite
{
    private static readonly string[] FlagColors = ["Red", "Yellow", "Blue", "Green"];

    private static Template? _template;

    /// <summary>One of <see cref="FlagColors"/>.</summary>
    public int FlagColor { get; set; }

    public static RackPieceFlag CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var flag = new RackPieceFlag { _rack = rack };
        flag.Init(x, y, target);
        flag.Level = level;
        return flag;
    }

    /// <summary>-1 for a fruit whose colour no flag has.</summary>
    public static int GetFlagColor(Rack rack, int foodIndex)
    {
        var name = rack.ColorSet.GetColorHintName(foodIndex);
        return Array.FindIndex(FlagColors, color => color.Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    public static int ChooseFlagColor(Rack rack) => rack.RandomInt(FlagColors.Length);

    public override string GetID() => "flag";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "flag";
        FoodIndex = -1;
        _isSwappable = false;
        IsPopAdjacentTriggerEnabled = true;
        (Width, Height) = (1, 2);
        LoadLook("Flag", ref _template);
    }

    /// <summary>The master, which is the lower one, draws the whole flag across both cells.</summary>
    public override SceneObject? InstantiateGraphicObject() => IsMaster || Master == null ? base.InstantiateGraphicObject() : new SceneObject("Pole");

    public override void AddCustomFruitParts()
    {
        if (!_rackItemObject.Exists()) return;
        _rackItemObject.LocalPosition = new Vector3(0, (Height - 1) / 2f, 0);
        ShowState(FlagColor);
    }

    public override bool IsHazard() => true;

    public override bool CanSelect() => false;

    public override List<RackPiece>? GetDependentPieces() => OthersOfMaster();

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (neighborPieceTriggered.isPieceFruit && GetFlagColor(_rack, neighborPieceTriggered.FoodIndex) == FlagColor) Trigger(parentAction, false);
    }

    public override void DoTriggerAction(RackAction? parentAction, RackPiece activatedSlave) => ClearWhole(parentAction, "FlagTaken");
}
