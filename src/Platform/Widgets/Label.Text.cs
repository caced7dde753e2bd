using System.Numerics;

namespace Stage;

/// <summary>From the text to its lines and its size, and back from a place to a letter.</summary>
public partial class Label
{
    private const int Endless = 1000000;
    private const float Smallest = 6;

    private static List<Vector3> _places = [];
    private static List<int> _indices = [];

    private bool _isProcessed;
    private string _processed = "";
    private string _shaped = ""; // the whole text, in letters that know their neighbours
    private Vector2 _printedSize;
    private float _shrink = 1;

    /// <summary>The target of the link at a point of the world, or null.</summary>
    public string? LinkAt(Vector3 world) => LinkAt(CharacterAt(world, true));

    /// <summary>The target of the link around a character of the text.</summary>
    public string? LinkAt(int character)
    {
        if (character < 0 || character >= _text.Length) return null;
        var start = _text.LastIndexOf("[url=", character, StringComparison.Ordinal);
        if (start < 0 || start + 5 > character) return null;
        var end = _text.IndexOf(']', start + 5);
        if (end < 0) return null;
        var closed = _text.IndexOf("[/url]", end, StringComparison.Ordinal);
        return closed < 0 || closed >= character ? _text[(start + 5)..end] : null;
    }

    /// <summary>The character at a point of the world: exactly there (-1 if there is none), or the nearest.</summary>
    public int CharacterAt(Vector3 world, bool exactly)
    {
        Process();
        var local = Object.ToLocal(world);
        var corner = TextCorner();
        var point = new Vector2(local.X - corner.X, local.Y - corner.Y);
        Configure(_shrink, SetSize.X, Endless);
        _places.Clear();
        _indices.Clear();
        if (TextLayout.IsTurned(_processed)) return TurnedCharacterAt(point, exactly) is >= 0 and var letter ? OriginalIndex(letter) : -1;
        if (!exactly)
        {
            TextLayout.PrintApproximateCharacterPositions(_processed, _places, _indices);
            return OriginalIndex(TextLayout.GetApproximateCharacterIndex(_places, _indices, point));
        }

        TextLayout.PrintExactCharacterPositions(_processed, _places, _indices);
        var found = TextLayout.GetExactCharacterIndex(_places, _indices, point);
        // 0 means nothing as well as the first character
        if (found == 0 && (_indices.Count == 0 || _indices[0] != 0 || !Rect.Between(Flat(_places[0]), Flat(_places[1])).Contains(point))) return -1;
        return OriginalIndex(found);

        static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
    }

    /// <summary>Where a character of the text stands in the world; null for one that isn't printed.</summary>
    public Vector3? PlaceOf(int character)
    {
        Process();
        Configure(_shrink, SetSize.X, Endless);
        _places.Clear();
        _indices.Clear();
        if (TextLayout.IsTurned(_processed)) return TurnedPlaceOf(character);
        TextLayout.PrintApproximateCharacterPositions(_processed, _places, _indices);
        for (var i = _indices.Count - 1; i >= 0; i--)
            if (OriginalIndex(_indices[i]) == character) return Object.ToWorld(new(TextCorner() + new Vector2(_places[i].X, _places[i].Y), 0));
        return null;
    }

    /// <summary>Appends the quads of a caret and of a marked part, seen from the corner of the text that it returns.</summary>
    internal Vector2 PrintCaret(int start, int end, List<Vector3> caret, List<Vector3> marked)
    {
        Process();
        Configure(_shrink, SetSize.X, Endless);
        var (from, to) = (ProcessedIndex(start), ProcessedIndex(end));
        if (TextLayout.IsTurned(_processed)) PrintTurnedCaret(from, to, caret, marked);
        else TextLayout.PrintCaretAndSelection(_processed, from, to, caret, marked);
        return TextCorner();
    }

    protected override void Settle()
    {
        if (FinalOverflow is TextOverflow.ResizeFreely or TextOverflow.ResizeHeight) Process();
    }

    /// <summary>Wraps the text and, if it has to, makes it smaller. Nothing happens while nothing has changed.</summary>
    private void Process()
    {
        if (_isProcessed) return;
        _isProcessed = true;
        _isPrinted = false;
        _shrink = 1;
        var fits = Wrap();
        if (FinalOverflow == TextOverflow.Shrink && !fits) Shrink();
        if (_processed == "" || _text == "") _printedSize = new(0, _text == "" ? TextLayout.finalLineHeight : 0);
        else _printedSize = TextLayout.CalculatePrintedSize(_processed);
        if (FinalOverflow == TextOverflow.ResizeFreely) Take(MathF.Ceiling(_printedSize.X), _printedSize.Y);
        else if (FinalOverflow == TextOverflow.ResizeHeight) Take(SetSize.X, _printedSize.Y);
    }

    private void Take(float width, float height)
    {
        Resize(width, height);
        _isProcessed = true; // the new size came from the text and changes nothing in it
    }

    private bool Wrap()
    {
        Configure(
            _shrink, FinalOverflow == TextOverflow.ResizeFreely ? Endless : SetSize.X,
            FinalOverflow is TextOverflow.ResizeFreely or TextOverflow.ResizeHeight ? Endless : SetSize.Y);
        return TextLayout.WrapText(WithinLines(), out _processed, false, false, FinalOverflow == TextOverflow.Clamp && _hasEllipsis);
    }

    /// <summary>More paragraphs than lines would never fit, however small.</summary>
    private string WithinLines()
    {
        var text = _shaped = TextLayout.Shape(_text);
        if (_maxLines == 0) return text;
        var end = -1;
        for (var line = 0; line < _maxLines; line++)
        {
            end = text.IndexOf('\n', end + 1);
            if (end < 0) return text;
        }

        return text[..end];
    }

    /// <summary>Halves the way between what fits and what doesn't.</summary>
    private void Shrink()
    {
        float fits = MathF.Min(1, Smallest / MathF.Max(_fontSize, 1)), tooLarge = 1;
        while ((tooLarge - fits) * _fontSize > .25f)
        {
            _shrink = (fits + tooLarge) / 2;
            if (Wrap()) fits = _shrink;
            else tooLarge = _shrink;
        }

        _shrink = fits;
        Wrap();
    }

    /// <summary>Hands the label's settings to the text layout.</summary>
    private void Configure(float shrink, float width, float height)
    {
        var font = _font ?? LetterFont.Find(_style.Letters);
        (font as LetterFont)?.Announce();
        var scale = font is LetterFont letters ? _fontSize / (letters.LetterSize * letters.PerUnit) : _fontSize / font.Size;
        TextLayout.bitmapFont = font;
        TextLayout.dynamicFont = null;
        TextLayout.fontSize = font.Size;
        TextLayout.fontScale = scale * shrink;
        TextLayout.pixelDensity = 1;
        TextLayout.fontStyle = FontStyle.Normal;
        TextLayout.alignment = FinalAlignment;
        TextLayout.tint = Color.WithAlpha(1);
        TextLayout.rectWidth = Whole(SetSize.X);
        TextLayout.rectHeight = Whole(SetSize.Y);
        TextLayout.regionWidth = Whole(width);
        TextLayout.regionHeight = Whole(height);
        TextLayout.maxLines = _maxLines;
        TextLayout.encoding = _hasMarkup;
        TextLayout.spacingX = TextLayout.spacingY = 0;
        TextLayout.gradient = HasGradient;
        TextLayout.gradientTop = GradientTop;
        TextLayout.gradientBottom = GradientBottom;
        TextLayout.premultiply = false;
        TextLayout.symbolStyle = TextLayout.SymbolStyle.Normal;
        TextLayout.Update(false);
        TextLayout.useSymbols = font.HasSymbols; // names have signs, too, but no markup

        static int Whole(float length) => (int)MathF.Min(Endless, MathF.Ceiling(length - .01f));
    }

    /// <summary>The upper left corner of the printed text as the object sees it.</summary>
    private Vector2 TextCorner()
    {
        var pivot = Pivot.Share();
        var area = LocalRect;
        return new(area.Left, area.Bottom + (area.Height - _printedSize.Y) * pivot.Y + _printedSize.Y);
    }

    /// <summary>Wrapping adds line breaks and takes spaces away; this finds the place in the text itself.</summary>
    private int OriginalIndex(int processed)
    {
        var at = 0;
        for (var i = 0; i < processed && i < _processed.Length && at < _text.Length; i++)
            if (IsSame(i, at)) at++;
        return Math.Min(at, _text.Length);
    }

    /// <summary>The way back.</summary>
    private int ProcessedIndex(int original)
    {
        var i = 0;
        for (var at = 0; i < _processed.Length && at < original && at < _text.Length; i++)
            if (IsSame(i, at)) at++;
        return i;
    }

    private bool IsSame(int processed, int original) =>
        _processed[processed] == _shaped[original] || (_processed[processed] == '\n' && TextLayout.IsSpace(_text[original]));
}
