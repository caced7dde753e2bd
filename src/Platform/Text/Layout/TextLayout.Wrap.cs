using System.Text;
using Stage;

/// <summary>Breaks texts into lines.</summary>
public static partial class TextLayout
{
    private const int Endless = 1000000;

    public static bool WrapText(string? text, out string finalText, bool wrapLineColors = false) =>
        WrapText(text, out finalText, false, wrapLineColors, false);

    /// <summary>Writes the text with line breaks where the region ends; true when all of it fits.</summary>
    /// <param name="keepCharacterCount">Breaks only replace spaces, so that places in both texts agree.</param>
    /// <param name="wrapLineColors">Closes colours at the end of each line and opens them again in the next.</param>
    /// <param name="useEllipsis">What doesn't fit into the last line ends with "...".</param>
    public static bool WrapText(string? text, out string finalText, bool keepCharacterCount, bool wrapLineColors, bool useEllipsis)
    {
        finalText = "";
        if (regionWidth < 1 || regionHeight < 1 || finalLineHeight < 1) return false;
        var height = maxLines > 0 ? MathF.Min(regionHeight, finalLineHeight * maxLines) : regionHeight;
        var lines = (int)MathF.Floor(MathF.Min(maxLines > 0 ? maxLines : Endless, height / finalLineHeight) + .01f);
        if (lines == 0) return false;
        if (string.IsNullOrEmpty(text)) text = " ";
        Prepare(text);
        return LocaleSource?.Invoke() == "ja_JP" && Wrap(true, out finalText) || Wrap(false, out finalText);

        // Whole phrases need more room. Where there is none, lines break as late as they may.
        bool Wrap(bool keepPhrases, out string wrapped)
        {
            var fits = new Wrapping(text, lines, keepCharacterCount, wrapLineColors && useSymbols, useEllipsis, keepPhrases).Run(out wrapped);
            mColors.Clear();
            return fits;
        }
    }

    /// <summary>One call of WrapText on its way through the text.</summary>
    private sealed class Wrapping
    {
        /// <summary>So much of a line may stay empty for the sake of a phrase.</summary>
        private const float ShareForPhrase = .4f;

        private const int LongestUnit = 3;

        private readonly string _text;
        private readonly int _lines;
        private readonly bool _keepCount;
        private readonly bool _withColors;
        private readonly bool _withEllipsis;
        private readonly bool _keepPhrases;
        private readonly string _locale;
        private readonly bool _eastAsianRules;
        private readonly StringBuilder _output = new();
        private readonly List<Color> _colorsAtStart = [];

        private float _remaining = regionWidth;
        private int _start; // of what isn't in the output yet
        private int _offset;
        private int _line = 1;
        private int _previous;
        private bool _lineIsEmpty = true;
        private bool _fits = true;
        private bool _eastern; // such a character was met: words no longer end with spaces

        public Wrapping(string text, int lines, bool keepCount, bool withColors, bool withEllipsis, bool keepPhrases)
        {
            _text = text;
            _lines = lines;
            _withColors = withColors;
            _withEllipsis = withEllipsis;
            _keepPhrases = keepPhrases;
            _locale = LocaleSource?.Invoke() ?? "en_US";
            _eastAsianRules = IsEastAsian(_locale);
            _keepCount = keepCount && !_eastAsianRules;
        }

        public bool Run(out string finalText)
        {
            if (_withColors)
            {
                mColors.Add(tint);
                _output.Append('[').Append(EncodeColor(tint)).Append(']');
                RememberColors();
            }

            while (_offset < _text.Length && Step()) _offset++;
            if (_start < _offset) _output.Append(_text, _start, _offset - _start);
            CloseColors();
            finalText = _output.ToString();
            return _fits && _offset == _text.Length;
        }

        /// <summary>Takes the character at the offset; false ends the text here.</summary>
        private bool Step()
        {
            var c = _text[_offset];
            if (c >= 0x3000 && !ArabicLetters.IsJoined(c)) _eastern = true;
            if (c == '\n') return BreakLine();
            if (encoding && SkipTag()) return true;
            var symbol = useSymbols ? GetSymbol(_text, _offset, _text.Length) : null;
            var width = symbol != null ? symbol.Advance * fontScale : GetGlyphWidth(c, _previous);
            if (symbol == null && width == 0 && !IsSpace(c)) return true;
            width += finalSpacingX;
            _remaining -= width;
            if (IsSpace(c) && symbol == null && !_eastern && _start < _offset && !IsBeforeUnit()) EndWord();
            var at = _offset;
            if (Round(_remaining) >= 0) _previous = c;
            else if (!_lineIsEmpty && _line != _lines) MoveWordToNextLine();
            else if (!BreakHere(c, width)) return false;
            if (symbol == null || _offset != at) return true;
            _offset += symbol.Length - 1;
            _previous = 0;
            return true;
        }

        private bool BreakLine()
        {
            if (_line == _lines) return false;
            if (_start < _offset) _output.Append(_text, _start, _offset - _start);
            for (var i = 0; _withColors && i < mColors.Count; i++) _output.Append("[-]");
            _output.Append('\n');
            BeginLine(_offset + 1);
            return true;
        }

        private bool SkipTag()
        {
            var end = _offset;
            if (!_withColors)
            {
                if (!ParseSymbol(_text, ref end)) return false;
            }
            else
            {
                var sub = 0;
                bool bold = false, italic = false, underline = false, strike = false, ignoreColor = false;
                OrvaneCustomSymbolInfo? none = null;
                if (!ParseSymbol(_text, ref end, mColors, premultiply, ref sub, ref bold, ref italic, ref underline, ref strike, ref ignoreColor, ref none))
                    return false;
            }

            _offset = end - 1;
            return true;
        }

        /// <summary>A number keeps what it counts: "2 h", "5 min".</summary>
        private bool IsBeforeUnit()
        {
            if (!char.IsAsciiDigit(_text[_offset - 1])) return false;
            var end = _offset + 1;
            while (end < _text.Length && char.IsLetter(_text[end])) end++;
            return end - _offset - 1 is > 0 and <= LongestUnit;
        }

        private void EndWord()
        {
            var length = _offset - _start + 1;
            if (_line == _lines && _remaining <= 0) length--; // a space behind the last line's end isn't needed
            _output.Append(_text, _start, length);
            _lineIsEmpty = false;
            _start = _offset + 1;
            RememberColors();
        }

        private void MoveWordToNextLine()
        {
            // the word is read again, with the colours that it began with
            if (_withColors)
            {
                mColors.Clear();
                mColors.AddRange(_colorsAtStart);
            }

            EndOutputLine();
            BeginLine(_start);
            _offset = _start - 1;
        }

        /// <summary>Breaks inside a word, or ends the text when this was the last line.</summary>
        private bool BreakHere(char c, float width)
        {
            if (_withEllipsis && _line == _lines && _offset >= 2 && AddEllipsis(width)) return false;
            var at = _eastAsianRules ? FindAllowedBreak(c) : _offset;
            _output.Append(_text, _start, Math.Max(0, at - _start));
            var takesWordAlong = _keepPhrases && at < _offset;
            if (!IsSpace(c) && (!_eastern || (_eastAsianRules && !takesWordAlong && IsFollowingCharacter(c, _locale)))) _fits = false;
            CloseColors();
            if (_line == _lines)
            {
                _line++;
                _start = _offset;
                return false;
            }

            EndOutputLine();
            if (IsSpace(_text[at]))
            {
                BeginLine(at + 1);
            }
            else
            {
                BeginLine(at);
                _remaining -= at == _offset ? width : finalSpacingX + GetGlyphWidth(_text[at], 0);
            }

            _offset = at;
            return true;
        }

        /// <summary>Steps back until the dots have room; false if they never do.</summary>
        private bool AddEllipsis(float width)
        {
            var dots = 3 * GetGlyphWidth('.', '.');
            if (dots >= regionWidth) return false;
            var free = _remaining + width;
            int cut = _offset, removed = 0;
            while (cut >= 2 && free < dots)
            {
                var tag = encoding ? TagBefore(cut) : cut;
                if (tag < cut)
                {
                    removed += Math.Max(0, Math.Min(cut, _start) - tag);
                    cut = tag;
                    continue;
                }

                cut--;
                if (cut < _start && !(free == 0 && IsSpace(_text[cut]))) removed++;
                free += GetGlyphWidth(_text[cut], _text[cut - 1]);
            }

            if (free < dots) return false;
            _output.Length = Math.Max(0, _output.Length - removed);
            if (cut > _start) _output.Append(_text, _start, cut - _start);
            while (_output.Length > 0 && IsSpace(_output[^1])) _output.Length--;
            _output.Append("...");
            _line++;
            _start = _offset = cut;
            return true;
        }

        /// <summary>Where the tag begins that ends before this place, so that no half of it stays in the text.</summary>
        private int TagBefore(int end)
        {
            if (_text[end - 1] != ']') return end;
            var start = _text.LastIndexOf('[', end - 1);
            var parsed = start;
            return start >= 0 && ParseSymbol(_text, ref parsed) && parsed == end ? start : end;
        }

        /// <summary>Where the line may end, at the place that overflows or before it; there is no such place, and it ends right here.</summary>
        private int FindAllowedBreak(char c)
        {
            var lowest = Math.Max(1, _start);
            var nearest = _offset - (int)((_offset - lowest) * ShareForPhrase);
            if (_keepPhrases && StepBack(c, nearest - 1, true) is var phrase && phrase >= nearest) return phrase;
            var at = StepBack(c, lowest, false);
            return at > lowest ? at : _offset;
        }

        private int StepBack(char c, int lowest, bool toPhrase)
        {
            var at = _offset;
            var before = (char)_previous;
            while (at > lowest && !MayPart(before, c, at + 1 < _text.Length ? _text[at + 1] : '\0', toPhrase))
            {
                if (encoding && _text[at - 1] == ']')
                {
                    at--;
                    while (at > lowest + 1 && _text[at] != '[') at--;
                }

                at--;
                c = _text[at];
                before = at > 0 ? _text[at - 1] : '\0';
            }

            return at;
        }

        private bool MayPart(char first, char second, char next, bool atPhrase) =>
            !IsLeadingCharacter(first, _locale) && !IsFollowingCharacter(second, _locale) && !IsUnsplittableCharacterPair(first, second, _locale)
            && !IsInsideWord(first, second, next) && !(atPhrase && IsInsidePhrase(first, second, next));

        private void EndOutputLine()
        {
            if (_keepCount) ReplaceSpaceWithNewline(_output);
            else EndLine(_output);
        }

        private void BeginLine(int start)
        {
            for (var i = 0; _withColors && i < mColors.Count; i++) _output.Append('[').Append(EncodeColor(mColors[i])).Append(']');
            RememberColors();
            _remaining = regionWidth;
            _start = start;
            _previous = 0;
            _line++;
            _lineIsEmpty = true;
        }

        private void RememberColors()
        {
            if (!_withColors) return;
            _colorsAtStart.Clear();
            _colorsAtStart.AddRange(mColors);
        }

        private void CloseColors()
        {
            if (_withColors && mColors.Count > 0) _output.Append("[-]");
        }
    }
}
