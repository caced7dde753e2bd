namespace CoreRack;

/// <summary>Ropes between cells, and the knots in which they end.</summary>
internal static class RopeTemplates
{
    private const int MostLevels = 9;
    private const int MostPictures = 4;

    public static void Register()
    {
        Templates.Add(BoardArt.Folder + "RopeHorizontal", static root => BuildRope<CellDividerView>(root, 0));
        Templates.Add(BoardArt.Folder + "RopeVertical", static root => BuildRope<CellDividerView>(root, 90));
        Templates.Add(BoardArt.Folder + "RopeKnot", BuildKnot);
    }

    /// <summary>At the foot of a cell where pieces fall in. It is shown only when a rope lies there, and then in its place.</summary>
    public static void AddPortalCap(SceneObject portal) => portal.AddChild("Rope", static cap =>
    {
        BuildRope<CellDividerPortalCapView>(cap, 0);
        (cap.LocalPosition, cap.IsActive) = (new Vector3(0, -.5f, -.02f), false);
    });

    /// <summary>The picture shows a whole cell with the rope at its lower edge; turned, that is the right one.</summary>
    private static void BuildRope<TView>(SceneObject root, float angle) where TView : CellDividerView, new()
    {
        var edge = root.AddChild("Edge");
        edge.Angle = angle;
        var rope = edge.AddMark("Rope", "Rope_1", 0, .5f);
        edge.AddMark("Left", "Rope_Torn", -.1f, .5f);
        edge.AddMark("Right", "Rope_Torn", .1f, .5f).Object.LocalScale = new Vector3(-1, 1, 1);
        root.Add<TView>(view =>
            (view.sr, view.indicators) = (rope,
                [.. Enumerable.Range(1, MostLevels).Select(static level => PictureAtlas.Find($"Rope_{Math.Min(level, MostPictures)}"))]));
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still", HideEnds(new Clip("Still", 0))),
                new(
                    "Hit",
                    HideEnds(new Clip("Hit", .3f)).Move("Edge/Rope", (0, 0, 0), (.06f, 0, -.09f), (.14f, 0, .06f), (.22f, 0, -.03f), (.3f, 0, 0)),
                    "Still"),
                new("Snap", new Clip("Snap", .35f)
                    .Fade("Edge/Left", (0, 1), (.15f, 1), (.35f, 0)).Move("Edge/Left", (0, 0, 0), (.35f, -.22f, -.12f)).Turn("Edge/Left", (0, 0), (.35f, -28))
                    .Fade("Edge/Right", (0, 1), (.15f, 1), (.35f, 0)).Move("Edge/Right", (0, 0, 0), (.35f, .22f, -.12f)).Turn("Edge/Right", (0, 0), (.35f, 28)),
                    "Still"))
            .On(RopesOnBoard.BOUNCE_TRIGGER, "Hit").On("hit", "Hit").On("destroy", "Snap").Knows(RopesOnBoard.HORIZONTAL_TRIGGER, RopesOnBoard.LEVEL_TRIGGER));
    }

    private static Clip HideEnds(Clip clip) => clip.Fade("Edge/Left", (0, 0)).Fade("Edge/Right", (0, 0));

    /// <summary>Where a rope only goes on there is none.</summary>
    private static void BuildKnot(SceneObject root)
    {
        const int alongRow = (int)(TileMap.TileMapDirection.WEST | TileMap.TileMapDirection.EAST);
        const int alongColumn = (int)(TileMap.TileMapDirection.NORTH | TileMap.TileMapDirection.SOUTH);
        var knot = root.AddMark("Knot", "Rope_Knot", z: -.01f).Object;
        root.Add<CellDividerConnectorView>(view =>
        {
            for (var directions = 1; directions < view.tileMap.TilesGO.Length; directions++)
                if (directions is not (alongRow or alongColumn)) view.tileMap.TilesGO[directions] = knot;
        });
    }
}
