using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>The lines that tell the game where each picture lies; Stage.AtlasReader reads them. All lengths are pixels.</summary>
public sealed class AtlasIndex
{
    public const string FileName = "pictures.txt";

    private readonly List<string> _lines =
    [
        "# page file width height",
        "# picture name page rectangle bleed pivot borders joint",
        "# letters name size weight",
        "# letter code page rectangle pen page-of-edge rectangle pen advance",
        "# kerning weight letter, then amounts and letters",
        "# template path pictures",
    ];
    private readonly Dictionary<Sprite, (int Page, SKRectI Place)> _places = [];
    private int _pages;

    public IEnumerable<string> Lines => _lines;

    public void AddPage(PackedPage page, string file)
    {
        foreach (var (sprite, (x, y)) in page.Places)
            _places[sprite] = (_pages, SKRectI.Create(x, y, sprite.Width, sprite.Height));
        _lines.Add($"page {file} {page.Width} {page.Height}");
        _pages++;
    }

    public void Add(PaintedPicture picture, Sprite sprite)
    {
        var (page, place) = _places[sprite];
        Add(picture, page, place, sprite.CutLeft, sprite.CutTop);
    }

    public void AddScenery(PaintedPicture picture, string file)
    {
        _lines.Add($"page {file} {picture.Size.Width} {picture.Size.Height}");
        Add(picture, _pages++, new(0, 0, picture.Size.Width, picture.Size.Height), 0, 0);
    }

    public void Add(PaintedLetters letters)
    {
        foreach (var (head, all) in letters.Styles)
        {
            _lines.Add($"letters {head}");
            foreach (var letter in all)
                _lines.Add($"letter {letter.Code} {PlaceOf(letter.Fill, letter)} {PlaceOf(letter.Edge, letter)} {letter.Advance}");
        }
        _lines.AddRange(letters.Kernings);
    }

    /// <summary>Lines that are already as the game reads them.</summary>
    public void Add(IEnumerable<string> lines) => _lines.AddRange(lines);

    private string PlaceOf(Sprite sprite, PaintedLetter letter)
    {
        var (page, place) = _places[sprite];
        return $"{page} {Numbers(place.Left, place.Top, place.Width, place.Height)} {Numbers(letter.PenX - sprite.CutLeft, letter.PenY - sprite.CutTop)}";
    }

    private void Add(PaintedPicture picture, int page, SKRectI place, int cutLeft, int cutTop)
    {
        float left = picture.Body[0] - cutLeft, top = picture.Body[1] - cutTop;
        _lines.Add(string.Join(' ',
            "picture", picture.Name, page,
            Numbers(place.Left, place.Top, place.Width, place.Height),
            Numbers(left, top, place.Width - left - picture.Body[2], place.Height - top - picture.Body[3]),
            Numbers(picture.Pivot[0] - cutLeft, picture.Pivot[1] - cutTop),
            picture.Borders == null ? "-" : Numbers(picture.Borders),
            picture.Joint ?? "-"));
    }

    private static string Numbers(params float[] numbers) => string.Join(',', numbers.Select(number => number.ToString("0.##")));
}
