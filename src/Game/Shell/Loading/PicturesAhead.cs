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

    /// <summary>What the game shows first; a developer's way into a level passes all that, and the board follows at once.</summary>
    public static string[] Of(string scene) =>
        ["title", "word-mark", Widgets, Pieces, "marzel-farArm-open", "door-left", "door-right", .. scene == LevelStage.SceneName ? [Tiles, Game3DBackground.SceneryOf(null).Name] : Array.Empty<string>()];

    /// <summary>While the player looks at the title: the way into the next level.</summary>
    public static void BringLevel(ProtoArcadeLevel? level) => Drawing.Prepare(PictureAtlas.PagesOf(Touched, Game3DBackground.SceneryOf(level).Name, Tiles));
}
