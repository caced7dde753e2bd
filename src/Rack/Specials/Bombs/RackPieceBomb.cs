/*
 * Turns a prized fruit into a bomb by narrowing what the base class sets up: no colour, no
 * matching, a single use and fewer things that can hit it. Init lets the base do its work first
 * and then overwrites those values, so the order there matters.
 */
namespace CoreRack;

/// <summary>Bursts once, and matches nothing.</summary>
public sealed class RackPieceBomb : RackPiecePrizedFruit
{
    private bool IsPumpkin => _rack.Host.IsPumpkinBomb;

    public static new RackPieceBomb CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPieceBomb { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    /// <summary>
    /// Takes three flags away from the base and keeps the rest, so a flag added there reaches bombs
    /// too.
    /// </summary>
    public override HitBy HitBy => base.HitBy & ~(HitBy.Barrel | HitBy.TwoBarrels | HitBy.Clearing);

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        customGraphicTemplate = Templates.Find(RackPiece.GetLookPath(IsPumpkin ? "PumpkinBomb" : "LumaraBomb"));
        ClassName = "bomb";
        FoodIndex = -1;
        _isMatchable = false;
        UsesRemaining = 1;
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["bomb"] = true;
    }

    protected override void AnnounceCreation()
    {
        // Silent while the board is being filled and while paint is being consumed.
        if (!_rack.GameStarted || _rack.ActionManager.GetCountActiveActions<RackActionConsumePaint>() > 0) return;
        if (IsPumpkin) _rack.Notifications.RaisePumpkinBombCreated();
        else _rack.Notifications.RaiseLumaraBombCreated();
    }
}
