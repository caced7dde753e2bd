namespace CoreRack;

/// <summary>Lies across two cells. Whatever is matched beside it tears it off.</summary>
public sealed class RackPieceTicket : RackPieceComposite
{
    private static Template? _template;

    public static RackPieceTicket CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var ticket = new RackPieceTicket { _rack = rack };
        ticket.Init(x, y, target);
        return ticket;
    }

    public override string GetID() => "ticket";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "ticket";
        FoodIndex = -1;
        _isSwappable = false;
        IsPopAdjacentTriggerEnabled = true;
        (Width, Height) = (2, 1);
        LoadLook("Ticket", ref _template);
    }

    public override void AddCustomFruitParts() => ShowState(IsMaster || Master == null ? 0 : 1);

    public override bool IsHazard() => true;

    public override bool CanSelect() => false;

    public override List<RackPiece>? GetDependentPieces() => OthersOfMaster();

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (neighborPieceTriggered.isPieceFruit) Trigger(parentAction, false);
    }

    public override void DoTriggerAction(RackAction? parentAction, RackPiece activatedSlave) => ClearWhole(parentAction, "TicketTorn");
}
