namespace CoreRack;

/// <summary>Who waits for a way, or the house that it leads to. Nothing that happens on the board touches them.</summary>
public sealed class RackPiecePath : RackPiece
{
    public const string ID = "path";

    public bool IsStartOfPath { get; private set; }

    /// <summary>To the right, or with -1 to the left.</summary>
    public int Looks { get; private set; } = 1;

    public static RackPiecePath CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var path = new RackPiecePath { _rack = rack, IsStartOfPath = level < 1 };
        path.Init(x, y, target);
        path.Level = level;
        return path;
    }

    public override HitBy HitBy => HitBy.Specials;

    public override PieceTraits Traits => PieceTraits.KeepsDropsUp | PieceTraits.ClearsWay;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => null;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        FoodIndex = -1;
        _isCascadable = _isSwappable = false;
        DisablePopAdjacent();
        var feature = _rack.RackDef.GetFeature<RackFeaturePaths>();
        Feature = feature;
        feature?.SetStartToEndPair(this);
        customGraphicTemplate = Templates.Find("RackArt/RackItem_" + (IsStartOfPath ? "PATHSTART" : "PATHEND"));
    }

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        IsStartOfPath = OrvaneUtil.GetOrDefault(dict, "Level", 0) < 1;
        Init((int)Position.X, (int)Position.Y, RackTarget);
        base.Deserialize(dict);
    }

    public void Turn(int way)
    {
        Looks = way;
        ShowChange();
    }

    public override bool CanPop() => false;

    public override bool CanSelect() => false;

    public override bool CanTrigger() => false;

    public override bool IsHazard() => true;

    public override bool IsValidPlumpPiece() => false;
}
