/*
 * Takes over the behaviour of hay and changes its ID, its rating for rockets and its standing as a
 * hazard, and plays no particles when cleared.
 */
namespace CoreRack;

/// <summary>Clears like hay, but isn't in anybody's way.</summary>
public sealed class RackPieceEnergy : RackPieceHay
{
    public static RackPieceEnergy CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var energy = new RackPieceEnergy { _rack = rack };
        energy.Init(x, y, target);
        return energy;
    }

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => "energy";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        // Set after the base call, so that this name is the one that stays.
        ClassName = "energy";
    }

    public override bool IsHazard() => false;

    public override void TriggerParticle() { }
}
