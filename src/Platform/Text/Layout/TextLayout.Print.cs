using System.Numerics;
using Stage;

/// <summary>Turns a wrapped text into quads. The first line's top lies at y = 0, and y grows upwards.</summary>
public static partial class TextLayout
{
    private static readonly float[] mBoldOffset = [-.25f, 0, .25f, 0, 0, -.25f, 0, .25f];

    private static Color s_c0;
    private static Color s_c1;

    /// <summary>Appends four vertices for each quad, with their places in the texture and their colours.</summary>
    /// <param name="quads">Where it is given, what each quad shows.</param>
    public static void Print(string text, List<Vector3> verts, List<Vector2>? uvs, List<Color32>? cols, List<PrintedQuad>? quads = null)
    {
        if (string.IsNullOrEmpty(text)) return;
        Prepare(text);
        mColors.Clear();
        mColors.Add(new(1, 1, 1));
        mAlpha = 1;
        new Printing(text, verts, uvs, cols, quads).Run();
        mColors.Clear();
    }

    /// <summary>Moves or stretches a finished line: all vertices from an index on, so many for each character.</summary>
    public static void Align(List<Vector3> verts, int indexOffset, float printedWidth, int elements = 4)
    {
        switch (alignment)
        {
            case Alignment.Right:
                var room = rectWidth - printedWidth;
                if (room >= 0) Shift(verts, indexOffset, room);
                break;
            case Alignment.Center:
                var half = (rectWidth - printedWidth) * .5f;
                if (half < 0) break;
                // whole pixels: with an odd remainder in an even width, or the other way round, half a pixel is added
                if ((Round(rectWidth - printedWidth) & 1) != (rectWidth & 1)) half += .5f * fontScale;
                Shift(verts, indexOffset, half);
                break;
            case Alignment.Justified:
                Justify(verts, indexOffset, printedWidth, elements);
                break;
        }
    }

    private static void Shift(List<Vector3> verts, int from, float by)
    {
        for (var i = from; i < verts.Count; i++) verts[i] = verts[i] with { X = verts[i].X + by };
    }

    private static void Justify(List<Vector3> verts, int from, float printedWidth, int elements)
    {
        var characters = (verts.Count - from) / elements;
        if (printedWidth < rectWidth * .65f || (rectWidth - printedWidth) * .5f < 1 || characters < 1) return;
        var scale = rectWidth / printedWidth;
        var step = 1f / (characters - 1);
        for (var j = 1; j < characters; j++)
        {
            var first = from + j * elements;
            var a = verts[first].X;
            var width = verts[first + elements / 2].X - a;
            var right = a + width;
            var newLeft = MathF.Round(Mix(a * scale, right * scale - width, j * step));
            var newRight = MathF.Round(Mix(a * scale + width, right * scale, j * step));
            for (var k = 0; k < elements; k++)
                verts[first + k] = verts[first + k] with { X = elements > 1 && k >= elements / 2 ? newRight : newLeft };
        }
    }

    private static float Mix(float from, float to, float share) => from + (to - from) * Math.Clamp(share, 0, 1);

    /// <summary>One call of Print: the pen, the line, and the styles that are on.</summary>
    private ref struct Printing
    {
        private readonly string _text;
        private readonly List<Vector3> _verts;
        private readonly List<Vector2>? _uvs;
        private readonly List<Color32>? _cols;
        private readonly List<PrintedQuad>? _quads;
        private readonly float _pixelsHigh = finalSize * pixelDensity;

        private int _lineStart;
        private int _previous;
        private float _x;
        private float _y;
        private int _sub;
        private bool _bold;
        private bool _italic;
        private bool _underline;
        private bool _strike;
        private bool _ignoreColor;
        private Color _bottom = tint * gradientBottom;
        private Color _top = tint * gradientTop;
        private Color32 _color = tint;

        public Printing(string text, List<Vector3> verts, List<Vector2>? uvs, List<Color32>? cols, List<PrintedQuad>? quads)
        {
            _text = text;
            _verts = verts;
            _uvs = uvs;
            _cols = cols;
            _quads = quads;
            _lineStart = verts.Count;
        }

        public void Run()
        {
            for (var i = 0; i < _text.Length; i++)
            {
                int c = _text[i];
                if (c == '\n')
                {
                    EndLine();
                    _previous = 0;
                }
                else if (c < ' ')
                {
                    _previous = c;
                }
                else if (encoding && ReadTag(ref i))
                {
                    i--;
                }
                else if (useSymbols && GetSymbol(_text, i, _text.Length) is { } symbol)
                {
                    if (!PrintSymbol(symbol, i)) break;
                    i += symbol.Length - 1;
                    _previous = 0;
                }
                else if (!PrintLetter(c, i))
                {
                    break;
                }
            }

            AlignLine();
        }

        private void AlignLine()
        {
            if (alignment == Alignment.Left || _lineStart >= _verts.Count) return;
            Align(_verts, _lineStart, _x - finalSpacingX);
            _lineStart = _verts.Count;
        }

        private void EndLine()
        {
            AlignLine();
            _lineStart = _verts.Count;
            _x = 0;
            _y += finalLineHeight;
        }

        private bool ReadTag(ref int index)
        {
            OrvaneCustomSymbolInfo? none = null;
            if (!ParseSymbol(_text, ref index, mColors, premultiply, ref _sub, ref _bold, ref _italic, ref _underline, ref _strike, ref _ignoreColor, ref none))
                return false;
            var last = mColors[^1];
            var color = _ignoreColor ? last.WithAlpha(last.A * mAlpha * tint.A) : (tint * last).Fade(mAlpha);
            _color = color;
            for (var i = 0; i < mColors.Count - 2; i++) color = color.Fade(mColors[i].A);
            if (!gradient) return true;
            _bottom = gradientBottom * color;
            _top = gradientTop * color;
            return true;
        }

        private bool PrintSymbol(FontSymbol symbol, int index)
        {
            var left = _x + symbol.OffsetX * fontScale;
            var right = left + symbol.Width * fontScale;
            var top = -(_y + symbol.OffsetY * fontScale);
            var bottom = top - symbol.Height * fontScale;
            if (Round(_x + symbol.Advance * fontScale) > regionWidth)
            {
                if (_x == 0) return false;
                left -= _x;
                right -= _x;
                top -= finalLineHeight;
                bottom -= finalLineHeight;
                EndLine();
            }

            AddCorners(left, bottom, right, top, 0);
            _x += finalSpacingX + symbol.Advance * fontScale;
            var place = symbol.Texture;
            AddTexture(new(place.Left, place.Bottom), new(place.Left, place.Top), new(place.Right, place.Top), new(place.Right, place.Bottom));
            Color32 color = symbolStyle == SymbolStyle.Colored ? _color : new(255, 255, 255, _color.A);
            AddColors(color, color);
            _quads?.Add(new(index, null, symbol.Picture, false));
            return true;
        }

        /// <summary>False when even an empty line is too narrow for the letter.</summary>
        private bool PrintLetter(int c, int index)
        {
            if (GetGlyph(c, _previous) is not { } letter) return true;
            if (_sub != 0)
            {
                letter.v0 *= .75f;
                letter.v1 *= .75f;
                var shift = fontScale * fontSize * (_sub == 1 ? -.4f : .05f);
                letter.v0.Y += shift;
                letter.v1.Y += shift;
            }

            if (Round(_x + letter.advance + MathF.Min(0, finalSpacingX)) > regionWidth)
            {
                if (_x == 0) return false;
                EndLine();
            }

            float x0 = letter.v0.X + _x, x1 = letter.v1.X + _x, y0 = letter.v0.Y - _y, y1 = letter.v1.Y - _y;
            var before = _x;
            _x += (finalSpacingX + letter.advance) * (_sub != 0 ? .75f : 1);
            if (IsSpace(c) && !_underline && !_strike)
            {
                _previous = c;
                return true;
            }

            var copies = _bold ? 4 : 1;
            var slant = _italic ? fontSize * .1f * ((y1 - y0) / fontSize) : 0;
            for (var i = 0; i < copies; i++)
            {
                float right = _bold ? mBoldOffset[i * 2] : 0, up = _bold ? mBoldOffset[i * 2 + 1] : 0;
                AddCorners(x0 + right, y0 + up, x1 + right, y1 + up, slant);
                AddTexture(letter.u0, letter.u1, letter.u2, letter.u3, true);
                AddLetterColors(letter);
                _quads?.Add(new(index, letter.letter, null, false));
            }

            if (_underline || _strike) PrintLine(before, copies, index);
            _previous = c;
            return true;
        }

        /// <summary>The middle of a dash, pulled from the pen's last place to its new one.</summary>
        private void PrintLine(float from, int copies, int index)
        {
            if (GetGlyph(_strike ? '-' : '_', _previous) is not { } dash) return;
            var middle = (dash.u0.X + dash.u2.X) * .5f;
            var down = new Vector2(middle, dash.u0.Y);
            var up = new Vector2(middle, dash.u2.Y);
            for (var i = 0; i < copies; i++)
            {
                float right = copies > 1 ? mBoldOffset[i * 2] : 0, higher = copies > 1 ? mBoldOffset[i * 2 + 1] : 0;
                AddCorners(from + right, dash.v0.Y - _y + higher, _x + right, dash.v1.Y - _y + higher, 0);
                AddTexture(down, up, up, down, true);
                dash.channel = 0;
                AddLetterColors(dash);
                _quads?.Add(new(index, dash.letter, null, true));
            }
        }

        private readonly void AddCorners(float left, float bottom, float right, float top, float slant)
        {
            _verts.Add(new(left - slant, bottom, 0));
            _verts.Add(new(left + slant, top, 0));
            _verts.Add(new(right + slant, top, 0));
            _verts.Add(new(right - slant, bottom, 0));
        }

        private readonly void AddTexture(Vector2 a, Vector2 b, Vector2 c, Vector2 d, bool inPixels = false)
        {
            if (_uvs == null) return;
            _uvs.Add(inPixels ? OnTexture(a) : a);
            _uvs.Add(inPixels ? OnTexture(b) : b);
            _uvs.Add(inPixels ? OnTexture(c) : c);
            _uvs.Add(inPixels ? OnTexture(d) : d);
        }

        /// <summary>A bitmap font counts pixels from the upper left; textures are 1 wide and 1 high, and their y grows upwards.</summary>
        private static Vector2 OnTexture(Vector2 pixel) => bitmapFont is not { } font ? pixel : new(
            font.TextureArea.Left + font.TextureArea.Width / font.TextureWidth * pixel.X,
            font.TextureArea.Top - font.TextureArea.Height / font.TextureHeight * pixel.Y);

        private readonly void AddColors(Color32 lower, Color32 upper)
        {
            if (_cols == null) return;
            _cols.Add(lower);
            _cols.Add(upper);
            _cols.Add(upper);
            _cols.Add(lower);
        }

        private readonly void AddLetterColors(GlyphInfo letter)
        {
            if (_cols == null) return;
            if (letter.channel is not (0 or 15))
            {
                var packed = (Color)_color * .49f;
                Color32 color = letter.channel switch
                {
                    1 => packed with { B = packed.B + .51f },
                    2 => packed with { G = packed.G + .51f },
                    4 => packed with { R = packed.R + .51f },
                    8 => packed with { A = packed.A + .51f },
                    _ => packed,
                };
                AddColors(color, color);
            }
            else if (gradient)
            {
                s_c0 = Color.Lerp(_bottom, _top, (_pixelsHigh + letter.v0.Y / fontScale) / _pixelsHigh);
                s_c1 = Color.Lerp(_bottom, _top, (_pixelsHigh + letter.v1.Y / fontScale) / _pixelsHigh);
                AddColors(s_c0, s_c1);
            }
            else
            {
                AddColors(_color, _color);
            }
        }
    }
}
