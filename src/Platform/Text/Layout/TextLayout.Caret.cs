using System.Numerics;

/// <summary>The caret and the marked part of a text field.</summary>
public static partial class TextLayout
{
    /// <summary>Appends the quad of the caret, which stands at the end of the selection, and those of the selected part.</summary>
    public static void PrintCaretAndSelection(string? text, int start, int end, List<Vector3>? caret, List<Vector3>? highlight)
    {
        if (string.IsNullOrEmpty(text)) text = " ";
        Prepare(text);
        var caretAt = end;
        if (start > end) (start, end) = (end, start);
        new Marking(text, start, end, caretAt, caret, highlight).Run();
    }

    /// <summary>One call of PrintCaretAndSelection.</summary>
    private ref struct Marking
    {
        private readonly string _text;
        private readonly int _start;
        private readonly int _end;
        private readonly int _caretAt;
        private readonly List<Vector3>? _highlight;
        private readonly float _high = fontSize * fontScale;

        private List<Vector3>? _caret; // none once its line is done
        private int _caretStart;
        private int _lineStart;
        private bool _caretIsSet;
        private bool _isOpen; // a highlight waits for its right side
        private Vector2 _last; // the right side of the last highlighted character, and the bottom of its line
        private float _x;
        private float _y;

        public Marking(string text, int start, int end, int caretAt, List<Vector3>? caret, List<Vector3>? highlight)
        {
            _text = text;
            _start = start;
            _end = end;
            _caretAt = caretAt;
            _caret = caret;
            _highlight = highlight;
            _caretStart = caret?.Count ?? 0;
            _lineStart = highlight?.Count ?? 0;
        }

        public void Run()
        {
            int index = 0, previous = 0;
            for (; index < _text.Length; index++)
            {
                int c = _text[index];
                if (!_caretIsSet && _caretAt <= index) AddCaret();
                if (c == '\n')
                {
                    EndLine(index);
                    previous = 0;
                    continue;
                }

                if (c < ' ') continue;
                if (encoding && ParseSymbol(_text, ref index))
                {
                    index--;
                    continue;
                }

                var symbol = useSymbols ? GetSymbol(_text, index, _text.Length) : null;
                var width = symbol != null ? symbol.Advance * fontScale : GetGlyphWidth(c, previous);
                if (width == 0) continue;
                if (Round(_x + width + finalSpacingX) > regionWidth)
                {
                    if (_x == 0) return;
                    EndLine(index);
                }

                Mark(index, width);
                _x += width + finalSpacingX;
                previous = symbol != null ? 0 : c;
                if (symbol != null) index += symbol.Length - 1;
            }

            if (!_caretIsSet) AddCaret();
            AlignCaret();
            if (_highlight == null) return;
            if (_isOpen) CloseHighlight();
            else if (_start < index && _end == index && _x == 0) AddEmptyLine();
            AlignHighlight();
        }

        private void AddCaret()
        {
            _caretIsSet = true;
            if (_caret == null) return;
            _caret.Add(new(_x - 1, -_y - _high, 0));
            _caret.Add(new(_x - 1, -_y, 0));
            _caret.Add(new(_x + 1, -_y, 0));
            _caret.Add(new(_x + 1, -_y - _high, 0));
        }

        private void Mark(int index, float width)
        {
            if (_highlight == null) return;
            if (index < _start || index >= _end)
            {
                if (_isOpen) CloseHighlight();
                return;
            }

            if (!_isOpen)
            {
                _isOpen = true;
                _highlight.Add(new(_x, -_y - _high, 0));
                _highlight.Add(new(_x, -_y, 0));
            }

            _last = new(_x + width, -_y - _high);
        }

        private void EndLine(int index)
        {
            if (_caretIsSet)
            {
                AlignCaret();
                _caret = null;
            }

            if (_highlight != null)
            {
                if (_isOpen) CloseHighlight();
                else if (_start <= index && _end > index && _highlight.Count == _lineStart) AddEmptyLine();
                AlignHighlight();
            }

            _x = 0;
            _y += finalLineHeight;
        }

        private void CloseHighlight()
        {
            _isOpen = false;
            _highlight!.Add(new(_last.X, _last.Y + _high, 0));
            _highlight.Add(new(_last.X, _last.Y, 0));
        }

        /// <summary>A selected line without characters still shows a little.</summary>
        private readonly void AddEmptyLine()
        {
            _highlight!.Add(new(_x, -_y - _high, 0));
            _highlight.Add(new(_x, -_y, 0));
            _highlight.Add(new(_x + 2, -_y, 0));
            _highlight.Add(new(_x + 2, -_y - _high, 0));
        }

        private void AlignCaret()
        {
            if (_caret == null || alignment == Alignment.Left || _caret.Count == _caretStart) return;
            Align(_caret, _caretStart, _x - finalSpacingX);
            _caretStart = _caret.Count;
        }

        private void AlignHighlight()
        {
            if (alignment != Alignment.Left && _highlight!.Count > _lineStart) Align(_highlight, _lineStart, _x - finalSpacingX);
            _lineStart = _highlight!.Count;
        }
    }
}
