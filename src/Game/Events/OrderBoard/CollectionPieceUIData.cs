/// <summary>The colours of what is collected, for what is drawn beside a board.</summary>
[TemplateBook]
public sealed class CollectionPieceUIData
{
    private const string Path = "UITemplateFolder/CollectionPieceUIData";

    public sealed record CollectionPiece(string colorName, JXScoreColor scoreColor);

    public List<CollectionPiece> CollectionPieces { get; init; } = [];

    /// <summary>
    /// When the factory runs, each colour in BoardArt.Colors must already have a fruit template
    /// whose sample carries a JXScoreColor; a missing one fails here.
    /// </summary>
    public static void Register() => BuiltInAssets.Add(Path, static () => new CollectionPieceUIData
    {
        CollectionPieces = [.. BoardArt.Colors.Select(static color =>
            new CollectionPiece(color, Templates.Find(FruitMan.GetTemplateName(color))!.Sample.Get<JXScoreColor>()!))],
    });

    public static CollectionPieceUIData? GetCollectionPieces() => JXAssetManager.LoadScriptableObject<CollectionPieceUIData>(Path);

    /// <summary>
    /// Null for a name that isn't in the list, so callers must choose a colour of their own.
    /// </summary>
    public Color? FindColor(string name) => CollectionPieces.Find(piece => piece.colorName == name)?.scoreColor.scoreColor;
}
