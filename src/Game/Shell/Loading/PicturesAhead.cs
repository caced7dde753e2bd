/// <summary>
/// Names pictures whose pages are brought before anybody sees them, so that nothing has to wait for a whole page at the moment when it is
/// wanted. One picture stands for all of its page.
/// </summary>
public static class PicturesAhead
{
    private const string Widgets = "panel-medium";
    private const string Pieces = "harvest";
    private const string Touched = "button-green-pressed";
    private const string Tiles = "background_tiles";

    /// <summary>What a scene shows first, in the order in which it is needed.</summary>
    public static string[] Of(string scene) => scene == LevelStage.SceneName
        ? [Widgets, Pieces, Tiles, Game3DBackground.SceneryOf(null).Name]
        : ["title", "word-mark", Widgets, Pieces, "marzel-farArm-open", "door-left", "door-right"];

    /// <summary>While the player looks at the title: the way into the next level.</summary>
    public static void BringLevel(ProtoArcadeLevel? level) => Drawing.Prepare(PictureAtlas.PagesOf(Touched, Game3DBackground.SceneryOf(level).Name, Tiles));
}
