namespace CoreRack;

[TemplateBook]
internal static class BoulderTemplates
{
    public const string Cell = BoardArt.Folder + "BoulderCell";

    /// <summary>And the name of its colour.</summary>
    public const string Gem = "RackArt/RackItem_Boulder";

    public static void Register() => Templates.Add(Cell, static root => root.Add<BoulderSprites>());
}
