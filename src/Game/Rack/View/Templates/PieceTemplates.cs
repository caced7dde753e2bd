namespace CoreRack;

/// <summary>What pieces look like. A template's graphic fits into a cell of 1 x 1.</summary>
[TemplateBook]
internal static class PieceTemplates
{
    private const string Folder = "RackArt/";

    public static void Register()
    {
        foreach (var picture in PictureAtlas.All)
            if (picture.Name.StartsWith("RackItem_", StringComparison.Ordinal)) Templates.Add(Folder + picture.Name, root => root.Add<SpriteRenderer>(s => (s.Picture, s.PerUnit) = (picture, 72 * 72 / 69f)));
    }
}
