namespace CoreRack;

/// <summary>Something to bring down: it rides on what falls and is collected where the level lets it out.</summary>
public class RackPieceDrop : RackPiece
{
    private const string NamelessSprite = "Wildcard";

    public static RackPieceDrop CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var drop = new RackPieceDrop { _rack = rack };
        drop.Init(x, y, target);
        return drop;
    }

    public override Template? CustomGraphicTemplate =>
        customGraphicTemplate ?? Templates.Find(GetLookPath(RackTarget is { SpriteName.Length: > 0 } ? RackTarget.SpriteName : NamelessSprite));

    public override HitBy HitBy => HitBy.Twister | HitBy.Frogs;

    public override PieceTraits Traits => PieceTraits.None;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => HasDividerUnderneathIt() ? SeekerRackCellSorter.SeekerSortType.NA : null;

    public override string GetID() => "drop";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "drop";
        FoodIndex = -1;
        DisablePopAdjacent();
        if (_rack.GameStarted) _rack.Notifications.RaiseDropPieceCreated();
    }

    public override bool CanSelect() => false;

    /// <summary>Only on a cell that lets it out. The last one of its goal lets the next come sooner.</summary>
    public override bool CanTrigger()
    {
        if (!_rack.CascadeManager.CanReceiveDrop(Position)) return false;
        _rack.DropPieceCollectedThisTurn = true;
        if (RackTarget != null && !IsAnotherOnBoard())
        {
            RackTarget.StartIncreasePercentage = true;
            RackTarget.IncreasedPercentageAmount = 0;
        }

        return true;
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (WasSplitterTriggered || WasSeekerTriggered) Rattle();
        else Collect(parentAction, isDragChain);
    }

    protected void Collect(RackAction? parentAction, bool isDragChain)
    {
        base.Trigger(parentAction, isDragChain);
        ClaimPiece(parentAction);
    }

    /// <summary>Hit where it can't leave, it only shakes; what lies under it is cleared all the same.</summary>
    protected void Rattle()
    {
        FruitEffects.AddRattle(fruit);
        _rack.PopCellMud(Position);
        RackActionCaptureTile.QueueAction(_rack, null, Position);
        RackActionUpdatePathTiles.QueueAction(_rack, null, this);
    }

    private bool IsAnotherOnBoard()
    {
        foreach (var piece in GetRackPieces(_rack))
            if (piece != null && piece != this && piece.RackTarget == RackTarget) return true;
        return false;
    }
}
