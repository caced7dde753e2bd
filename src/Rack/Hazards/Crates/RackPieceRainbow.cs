/*
 * Makes a colourless piece that rockets rank as a collectable. When triggered, it first does what
 * the base does and then claims itself for the action that set it off.
 */
namespace CoreRack;

/// <summary>Goes with any colour, and pops like a fruit.</summary>
public sealed class RackPieceRainbow : RackPieceWildcard
{
    private static Template? _template;

    public static RackPieceRainbow CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var rainbow = new RackPieceRainbow { _rack = rack };
        rainbow.Init(x, y, target);
        return rainbow;
    }

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.Collectable;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        // Must follow base.Init, which sets the name to "wildcard" and would overwrite this one.
        ClassName = "rainbow";
        LoadLook("Wildcard", ref _template);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        base.Trigger(parentAction, isDragChain);
        ClaimPiece(parentAction);
    }
}
