/*
 * Reads from the level script which tiles each side holds at the start and who the opponent is,
 * and puts them on the rack. Parse fills Tiles, and SetupRack gives the tiles their owner and
 * level and adds them to the two conditions. From then on RackActionCaptureTile and OpponentTiles
 * change those counts.
 */
namespace CoreRack;

/// <summary>The ground that each side holds when a contest begins.</summary>
public sealed class RackFeatureTiles : RackFeature, IGivesGoal
{
    private const string Neighbour = "ferrick";

    public sealed record RackDefTile(Vector2 _coord, RackTile.Owner _owner, int _tileLevel);

    public static GoalKind Goal => new(RackWinLose.EndCondition.TilesFor, -240, "TilesHud") { Picture = "RackItem_TileIndicator_Yours_2", Keys = ["tilesFor"] };

    public RackFeatureTiles(RackDef rackDef) : base(rackDef)
    {
        TilesFor = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.TilesFor)!;
        TilesAgainst = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.TilesAgainst)!;
        // Only the player's own ground serves as this feature's goal; TilesAgainst is kept beside
        // it.
        EndCondition = TilesFor;
    }

    public List<RackDefTile> Tiles { get; } = [];

    /// <summary>Who has the other side: a neighbour, as his figure is named.</summary>
    public string Opponent { get; private set; } = "";

    /// <summary>
    /// "ferrick" gives the key Name_Ferrick. Parse must have run, as the name is empty until then
    /// and has no first letter.
    /// </summary>
    public string OpponentName => QLoc.T("Dialogs", $"Name_{char.ToUpperInvariant(Opponent[0])}{Opponent[1..]}");

    public RackWinLose.Condition TilesFor { get; }
    public RackWinLose.Condition TilesAgainst { get; }

    public override void Parse(RackScript script)
    {
        Opponent = script.Env.Get("opponent", Neighbour);
        ReadTiles(script, "tilesFor", RackTile.Owner.Yours);
        ReadTiles(script, "tilesAgainst", RackTile.Owner.Theirs);
    }

    /// <summary>What is held from the start counts as taken.</summary>
    public override void SetupRack(Rack rack)
    {
        foreach (var def in Tiles)
        {
            // A definition without a tile on this rack is skipped before the count, so Cleared
            // grows only by tiles that were really assigned.
            if (rack.GetTile(def._coord) is not { } tile) continue;
            tile.CurrOwner = def._owner;
            tile.CurrLevel = def._tileLevel;
            (def._owner == RackTile.Owner.Yours ? TilesFor : TilesAgainst).Cleared++;
        }
    }

    private void ReadTiles(RackScript script, string key, RackTile.Owner owner)
    {
        foreach (var (sign, coord) in script.GetMarks(key, RackScript.OneToNine))
        {
            // The sign is a digit and stands for the level: '3' - '0' = 3.
            Tiles.Add(new RackDefTile(coord, owner, sign - '0'));
            // Makes sure that there is a cell at the marked place, even if nothing else in the
            // level has made one.
            _rackDef.GetOrMakeCell(coord);
        }
    }
}
