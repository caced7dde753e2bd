namespace CoreRack;

/// <summary>Colours pieces when it goes off, and is spent with it.</summary>
public sealed class RackPiecePaintFruit : RackPieceFruit
{
    private bool _paintTriggered;

    public override SplitterModifier? WasHitBySplitter { get; set; }

    public static RackPiecePaintFruit CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var fruit = new RackPiecePaintFruit { _rack = rack };
        fruit.Init(x, y, target);
        return fruit;
    }

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.SpecialSuper;

    public override string GetID() => "paint";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "paint";
        _isMatchable = false;
        _isSpecialSingleSwappable = true;
        var actions = _rack.ActionManager;
        if (!actions.Exists() || actions.GetCountActiveActions<RackActionGeneratePowerup>() > 0 || !_rack.GameStarted) return;
        _rack.Notifications.RaisePaintPieceCreated();
        if (_rack.RackDef.GetFeature<RackFeaturePaintedFruit>() is { } feature)
            RackActionLoadAndTriggerAnim.QueueAction(_rack, null, feature.OnSpawnMomentContext);
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["paint"] = true;
    }

    /// <summary>The pot stays until its paint has flown.</summary>
    public override bool CanPop() => false;

    public override bool ShouldTriggerNotFly() => true;

    public override bool IsValidPlumpPiece() => false;

    public override void EndOfTurn(bool didMove)
    {
        base.EndOfTurn(didMove);
        Combo = ECombo.EC_None;
        _paintTriggered = false; // still here: whoever had claimed it let go of it, and it must not stay as a dud
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        var isSwapOnly = CoreRackSettings.SupersTriggerFromSwapOnly;
        if (isSwapOnly && (WasSplitterTriggered || IsExploding) || Combo == ECombo.EC_InvalidCombo || _paintTriggered) return;
        _paintTriggered = true;
        if (!isDragChain && ClaimedBySuperLevel > 0)
        {
            base.Trigger(parentAction, false); // another special takes it as a plain fruit
            return;
        }

        _rack.Notifications.RaiseSuperTriggered(ClassName);
        var wasSplitterTriggered = WasSplitterTriggered;
        base.Trigger(parentAction, isDragChain);
        if (wasSplitterTriggered)
        {
            ResetCombo();
            SetComboPiece(SourceSplitterHint?.RackPieceParent, false);
            Combo = ECombo.EC_None;
        }

        RackActionDoSuper.QueueAction(parentAction, this, wasSplitterTriggered);
    }
}
