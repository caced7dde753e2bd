namespace CoreRack;

/// <summary>How chosen pieces are marked. Their pools ask for them without a folder.</summary>
internal static class SelectionTemplates
{
    private const int FrameOrder = 98;

    private static readonly Color _gold = Color.Hex("FFD062");

    public static void Register()
    {
        Templates.Add("RackItem_Selected_Glow", BuildGlow);
        Templates.Add("RackItem_Selected_PreSplitter", BuildPreSplitter);
        Templates.Add("RackItem_Selected", BuildMotion);
        Templates.Add("RackItem_Hint", static root => root.Add<RackItem_Hint>());
        Templates.Add(BoardArt.Folder + "Effects/SelectionLine", BuildLine);
        Templates.Add(BoardArt.Folder + "Effects/SelectionDot", static root => root.AddMark("SelectionDot"));
        Templates.Add(BoardArt.Folder + "Effects/SelectionSplitterDot", static root => root.AddMark("SelectionDot"));
    }

    /// <summary>A golden frame around the cell, and light around the edge of the piece itself.</summary>
    private static void BuildGlow(SceneObject root)
    {
        var copy = root.AddChild("Copy");
        (copy.IsActive, copy.LocalScale) = (false, new Vector3(1.07f, 1.07f, 1));
        var sprite = copy.Add<SpriteRenderer>(static light => (light.Tint, light.Glow) = (_gold.WithAlpha(.8f), .6f));
        root.AddMark("Frame", "RackItem_Selected", z: .01f).SortingOrder = FrameOrder;
        root.Add<FruitSelectedGlow>(glow => glow.ChildSpriteRenderer = sprite);
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Hidden", new Clip("Hidden", 0).Fade("Frame", (0, 0))),
                new("Select", new Clip("Select", .16f).Scale("Frame", (0, .8f), (.1f, 1.06f), (.16f, 1)).Fade("Frame", (0, 0), (.08f, 1))),
                new("Deselect",
                    new Clip("Deselect", .15f)
                        .Scale("Frame", (0, 1), (.15f, 1.12f))
                        .Fade("Frame", (0, 1), (.15f, 0))
                        .Call(.15f, nameof(FruitSelectedGlow.ResetSortingOrder))))
            .On("Select", "Select").On("Deselect", "Deselect"));
    }

    private static void BuildPreSplitter(SceneObject root)
    {
        root.AddMark("Light", "RackItem_Selected_Glow").SortingOrder = FrameOrder;
        root.Add<FruitPreSplitter>();
    }

    /// <summary>It carries the piece, and leaves it when it is over.</summary>
    private static void BuildMotion(SceneObject root) => root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
            new("Rise", new Clip("Rise", .14f).Scale("", (0, 1), (.14f, 1.1f)), "Selected"),
            new(
                "Selected",
                new Clip("Selected", 1.1f, true).Scale("", (0, 1.1f), (.55f, 1.06f), (1.1f, 1.1f)).Turn("", (0, 0), (.28f, 2.5f), (.82f, -2.5f), (1.1f, 0))),
            new("Deselect", new Clip("Deselect", .1f).Scale("", (0, 1.08f), (.1f, 1)).Call(.1f, nameof(ChildFxNode.ReturnToPool))))
        .On("Deselect", "Deselect"));

    /// <summary>From the middle of one cell to that of the next.</summary>
    private static void BuildLine(SceneObject root)
    {
        root.AddMark("Line", "SelectionLine", .5f);
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Hidden"),
                new("Selected", new Clip("Selected", .12f).Fade("Line", (0, 0), (.12f, 1))),
                new("DeSelect", new Clip("DeSelect", .4f).Fade("Line", (0, 1), (.4f, 0))))
            .On("Selected", "Selected").On("DeSelect", "DeSelect"));
    }
}
