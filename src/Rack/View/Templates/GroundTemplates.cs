namespace CoreRack;

/// <summary>What shows who holds the ground of a cell: two sides, jam, or a way.</summary>
internal static class GroundTemplates
{
    private const string Indicator = BoardArt.Folder + "RackItem_TileIndicator";

    /// <summary>The lit way leads to the left and to the right; the bend from the left downwards; the end to the left.</summary>
    private static readonly (TileMap.TileMapDirection Way, string Picture, float Angle)[] _ways =
    [
        (TileMap.TileMapDirection.WEST | TileMap.TileMapDirection.EAST, "Path_Lit", 0),
        (TileMap.TileMapDirection.NORTH | TileMap.TileMapDirection.SOUTH, "Path_Lit", 90),
        (TileMap.TileMapDirection.WEST | TileMap.TileMapDirection.NORTH, "Path_Lit_Bend", 0),
        (TileMap.TileMapDirection.NORTH | TileMap.TileMapDirection.EAST, "Path_Lit_Bend", 90),
        (TileMap.TileMapDirection.EAST | TileMap.TileMapDirection.SOUTH, "Path_Lit_Bend", 180),
        (TileMap.TileMapDirection.SOUTH | TileMap.TileMapDirection.WEST, "Path_Lit_Bend", 270),
        (TileMap.TileMapDirection.WEST, "Path_Lit_End", 0),
        (TileMap.TileMapDirection.NORTH, "Path_Lit_End", 90),
        (TileMap.TileMapDirection.EAST, "Path_Lit_End", 180),
        (TileMap.TileMapDirection.SOUTH, "Path_Lit_End", 270),
    ];

    public static void Register()
    {
        Templates.Add(Indicator, BuildOwners);
        Templates.Add(Indicator + "Spread", BuildSpread);
        Templates.Add(Indicator + "Path", BuildPath);
        foreach (var kind in new[] { "A", "B" })
        {
            var path = $"{BoardArt.Folder}RackItem_Bone_{kind}";
            Templates.Add(path, root => BuildBone(root, PictureAtlas.OfTemplate(path)));
        }
    }

    private static void BuildBone(SceneObject root, IReadOnlyList<Picture> pictures)
    {
        root.AddMark(pictures[0].Name);
        root.Add<BonePictures>(bone => bone.Pictures = [.. pictures]);
    }

    private static void BuildOwners(SceneObject root)
    {
        var pictures = PictureAtlas.OfTemplate(Indicator);
        var tiles = pictures.Select((picture, i) => root.AddMark($"Tile{i}", picture.Name)).ToArray();
        root.Add<RackTileIndiciatorVersus>(owners =>
            (owners.YourTile1, owners.YourTile2, owners.TheirTile1, owners.TheirTile2) = (tiles[0], tiles[1], tiles[2], tiles[3]));
    }

    private static void BuildSpread(SceneObject root)
    {
        var levels = PictureAtlas.OfTemplate(Indicator + "Spread").Select((picture, i) =>
        {
            var level = root.AddMark($"Level{i}", picture.Name).Object;
            level.IsActive = false;
            return level;
        }).ToArray();
        root.Add<RackTileIndicatorSpread>(spread => spread.SpreadLevels = levels);
    }

    private static void BuildPath(SceneObject root)
    {
        var stone = root.AddMark("Stone", "Path_Stone");
        var ways = new TileMap();
        foreach (var (way, picture, angle) in _ways)
        {
            var tile = root.AddMark(way.ToString(), picture).Object;
            (tile.Angle, tile.IsActive) = (angle, false);
            ways.TilesGO[(int)way] = tile;
        }

        root.Add<RackTileIndicatorPath>(path => (path.pathTile, path.shortestPathTile) = (stone, ways));
    }
}
