namespace Stage.Tests;

/// <summary>A font that is easy to count with: 20 high, each letter 10 wide, dots 4, and ":)" a picture 16 wide.</summary>
internal sealed class GridFont : BitmapFont
{
    private static readonly FontSymbol _smile = new(":)", 0, 0, 16, 16, 16, new(0, 0, .5f, .5f));

    public GridFont()
    {
        Size = 20;
        TextureWidth = TextureHeight = 100;
    }

    public override bool HasSymbols => true;

    public override BitmapGlyph? GetGlyph(int character) => character switch
    {
        < ' ' or '\u0416' => null,
        '.' => new(0, 0, 4, 4, 0, 12, 4),
        _ => new(10, 20, 8, 16, 1, 2, 10),
    };

    public override float GetKerning(int first, int second) => first == 'A' && second == 'V' ? -3 : 0;

    public override FontSymbol? GetSymbol(string text, int index, int length) =>
        string.CompareOrdinal(text, index, ":)", 0, 2) == 0 ? _smile : null;
}
