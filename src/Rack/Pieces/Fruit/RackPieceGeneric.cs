namespace CoreRack;

/// <summary>A coloured piece with a picture of its own that takes no part in the game.</summary>
public sealed class RackPieceGeneric : RackPiece
{
    private static Template? _template;

    public static RackPieceGeneric CreatePiece(Rack rack, int x, int y, int foodIndex)
    {
        var piece = new RackPieceGeneric { _rack = rack };
        piece.Init(x, y, null);
        piece.FoodIndex = foodIndex;
        return piece;
    }

    public override Template? CustomGraphicTemplate => _template;

    public override HitBy HitBy => HitBy.Twister | HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.None;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => "generic";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "generic";
        _isSwappable = false;
        _isCascadable = false;
    }

    /// <summary>The first picture that is loaded serves all.</summary>
    public void LoadArt(string name) => LoadLook(name, ref _template);
}
