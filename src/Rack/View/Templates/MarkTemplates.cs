namespace CoreRack;

/// <summary>Marks on cells, and the numbers that pieces wear.</summary>
internal static class MarkTemplates
{
    private const float BelowPieces = 4.1f;

    /// <summary>An exit hides nothing that the player is looking for.</summary>
    private const float BelowMud = 5;

    public static void Register()
    {
        Templates.Add(BoardArt.Folder + "RackItem_DropArrow", BuildDropArrow);
        Templates.Add(BoardArt.Folder + "RackItem_DynamicGravityMarker", BuildGravityMarker);
        Templates.Add(BoardArt.Folder + "Rackitem_GhostHighlight", static root => root.AddMark("Ghost_Mark"));
        Templates.Add(BoardArt.Folder + "RackItem_SplitterIndicator", BuildIndicator);
        AddPortal("RackItem_PortalIn", -.33f);
        AddPortal("RackItem_PortalOut", .33f);
        AddCounter("CounterPlumper", .3f, -.3f);
        AddCounter("CounterTwister", -.3f, .3f);
        AddCounter("CounterWhirlpool", 0, 0);
        AddCounter("CounterFrogsStealMoves", .3f, -.3f);
        AddCounter("CounterPot", .3f, -.3f);
        AddCounter("CounterTorch", .3f, -.3f);
        AddCounter("CounterRocket", .3f, -.3f);
        AddCounter("CounterDragger", 0, -.15f);
        AddCounter("CounterTicket", .39f, -.42f);
    }

    /// <summary>The cell where drops leave the board, and the way out below it.</summary>
    private static void BuildDropArrow(SceneObject root)
    {
        root.AddMark("Cell", "Cell_Goal", z: BelowMud);
        root.AddMark("Arrow", "RackItem_DropArrow", 0, -.61f, scale: .75f);
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
            new AnimatorState("Beckon", new Clip("Beckon", 1.6f, true).Move("Arrow", (0, 0, 0), (.4f, 0, -.06f), (.8f, 0, 0), (1.6f, 0, 0)))));
    }

    private static void BuildGravityMarker(SceneObject root)
    {
        root.AddMark("RackItem_DynamicGravityMarker");
        root.Add<DynamicGravityMarker>(marker =>
            (marker.TopBorder, marker.RightBorder, marker.BottomBorder, marker.LeftBorder) = (AddBorder("Top", 0, .5f, 0),
                AddBorder("Right", .5f, 0, 90), AddBorder("Bottom", 0, -.5f, 0), AddBorder("Left", -.5f, 0, 90)));

        SceneObject AddBorder(string name, float x, float y, float angle)
        {
            var border = root.AddMark(name, "SelectionLine", x, y, -.001f).Object;
            border.Angle = angle;
            return border;
        }
    }

    /// <summary>A hole at the foot or at the head of a cell. It shines while a piece goes through; those of other numbers have another colour.</summary>
    private static void AddPortal(string name, float y) => Templates.Add(BoardArt.Folder + name, root =>
    {
        var hole = root.AddMark("Hole", name, z: BelowMud);
        var light = root.AddMark("Light", "SoftLight", 0, y, BelowPieces - .001f, 1.4f);
        (light.Glow, light.Object.IsActive) = (.8f, false);
        Picture?[] colors = [PictureAtlas.Find(name), PictureAtlas.Find(name + "_2")];
        root.Add<PortalIndicatorView>(view =>
            (view.sr, view.indicators, view.ActiveState, view.AnimationTime) = (hole,
                [.. Enumerable.Range(0, 9).Select(i => colors[i % 2])],
                light.Object, .4f));
        if (y < 0) RopeTemplates.AddPortalCap(root);
    });

    private static void BuildIndicator(SceneObject root) =>
        root.Add<SpriteRenderer>(static sprite => (sprite.Picture, sprite.Size, sprite.Glow) = (PictureAtlas.Find("Cell_Light"), Vector2.One, .25f));

    /// <summary>A badge with a figure, beside the middle of the piece.</summary>
    private static void AddCounter(string name, float x, float y) => Templates.Add(BoardArt.Folder + name, root =>
    {
        var place = root.AddChild("Badge");
        place.LocalPosition = new Vector3(x, y, -.03f);
        var badge = PictureAtlas.OfTemplate(BoardArt.Folder + name)[0];
        var digits = PictureAtlas.OfTemplate($"{BoardArt.Folder}{name}/Digits");
        var plate = badge == digits[0] ? null : place.AddMark(badge.Name);
        var figure = place.AddMark("Figure", digits[0].Name, z: -.001f);
        root.Add<RackPieceCounter>(counter => (counter.Plate, counter.Renderer, counter.Digits) = (plate, figure, [.. digits]));
    });
}
