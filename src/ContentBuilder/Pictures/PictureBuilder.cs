namespace ContentBuilder.Pictures;

/// <summary>Packs the painted pictures into pages, and writes the index that the game loads.</summary>
public static class PictureBuilder
{
    public static void Build(string source, string target) => throw new NotImplementedException();
}
