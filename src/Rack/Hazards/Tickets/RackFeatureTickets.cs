namespace CoreRack;

/// <summary>Tickets lie across two cells.</summary>
public sealed class RackFeatureTickets(RackDef rackDef) : RackFeature(rackDef), IBigPieceCreatorFeature, IBringsPieces
{
    /// <summary>Without a right half the piece stands alone.</summary>
    public sealed record RackDefTicket(Vector2 Left, Vector2? Right);

    private readonly List<RackDefTicket> _allTickets = [];
    private readonly BigPieceRules _ticketRules = new();

    public static PieceMakers Pieces => new() { ["ticket"] = static r => RackPieceTicket.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target) };

    public override bool IsEnabled => _ticketRules.IsEnabled(_rackDef.CurrentPanel);

    public bool HasBigPieces => _allTickets.Count > 0 || _ticketRules.IsAnyPanelEnabled;

    public override void Parse(RackScript script)
    {
        var grid = script.GetCharArray("tickets", '.');
        foreach (var (sign, coord) in script.GetThings("tickets", "Tt"))
        {
            if (sign != 'T') continue;
            var right = coord + Vector2.UnitX;
            _allTickets.Add(new RackDefTicket(coord, right.X < _rackDef.Width && grid[(int)right.X, (int)right.Y] == 't' ? right : null));
        }

        _ticketRules.Parse(script, _rackDef, "ticket_rules");
    }

    public override void SetupRack(Rack rack)
    {
        foreach (var def in _allTickets)
        {
            var target = FindTarget(rack, "ticket", def.Left);
            var left = PlacePiece(rack, def.Left, "ticket", -1, target);
            Join(left, def.Right is { } right ? PlacePiece(rack, right, "ticket", -1, target) : null);
        }
    }

    public override void Initialize() => _ticketRules.Start(rack.Notifications);

    public override void Unload() => _ticketRules.Stop(rack.Notifications);

    public bool ShouldCreatePiece() => _ticketRules.ShouldCreatePiece<RackPieceTicket>(rack);

    public List<Vector2> GetRelativeVectors() => [Vector2.UnitX];

    public List<RackPiece> MakePieces(List<Vector2> coords)
    {
        var target = rack.GetTarget("ticket");
        var pieces = coords.ConvertAll(coord => rack.MakeRackPiece(coord, target, "ticket", -1, false, RackPiece.SpecialType.NA, -1, 0)!);
        if (pieces.Count > 1 && Join(pieces[0], pieces[1])) _ticketRules.CountCreated();
        return pieces;
    }

    private static bool Join(RackPiece? left, RackPiece? right)
    {
        if (left is not RackPieceTicket master || right is not RackPieceTicket) return false;
        master.IsMaster = true;
        master.AddSlave(master);
        master.AddSlave(right);
        return true;
    }
}
