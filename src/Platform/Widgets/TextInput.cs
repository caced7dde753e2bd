using System.Numerics;
using System.Text;

namespace Stage;

public enum InputKind
{
    Text,
    Number,
    Password,

    /// <summary>Others read it: what no font has would be a question mark there, and isn't taken.</summary>
    Shared,
}

/// <summary>A line in which the player writes, or a page. Its label needs room at both ends; the caret and the marked part lie behind the letters.</summary>
public class TextInput : Component, IWidgetEvents
{
    private const char Dot = '\u2022';
    private const float CaretBlink = .5f;

    private static List<Vector3> _caretPlace = [];
    private static List<Vector3> _markedPlace = [];

    private readonly List<Widget> _moreMarked = []; // of a page: a widget for each further line
    private string _value = "";
    private int _caret;
    private int _anchor; // where the selection began
    private int _first; // the first letter that is seen
    private float _blink;
    private bool _isSelected;

    public event Action<string>? Changed;

    /// <summary>The player begins to write.</summary>
    public event Action? Selected;

    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Submitted;

    public string Value
    {
        get => _value;
        set
        {
            var valid = Valid(value ?? "");
            if (valid == _value) return;
            var isAtEnd = _caret == _value.Length; // who writes on does so behind what was put in
            _value = valid;
            _caret = _anchor = isAtEnd ? valid.Length : Math.Min(_caret, valid.Length);
            UpdateLook();
            Changed?.Invoke(valid);
        }
    }

    /// <summary>Seen while nothing is written.</summary>
    public string Hint { get; set; } = "";

    public Label? Label { get; set; }

    /// <summary>The widgets behind the letters; where there are none, nothing is shown.</summary>
    public Widget? Caret { get; set; }

    public Widget? Marked { get; set; }

    /// <summary>The picture of its own object while it is written in.</summary>
    public string ActivePicture { get; set; } = "";

    public string RestingPicture { get; set; } = "";

    public InputKind Kind { get; set; }

    /// <summary>0 is no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>What moves the letters of a page. There Enter begins a line, and the caret stays in sight; without one it is a single line.</summary>
    public ScrollView? Page { get; set; }

    public bool IsSelected => _isSelected;

    public string SelectedText => _value[Math.Min(_caret, _anchor)..Math.Max(_caret, _anchor)];

    bool IWidgetEvents.TakesKeys => true;

    bool IWidgetEvents.TakesDrags => true;

    bool IWidgetEvents.TakesWheel => Page.Exists();

    public void OnScroll(float notches) => Page.OrNull()?.OnScroll(notches);

    public void OnPress(bool isDown)
    {
        if (!isDown) return;
        var index = IndexAt(UiPointer.HitPoint); // before the letters move
        UiKeys.Select(Object);
        _caret = _anchor = index;
        UpdateLook();
    }

    public void OnDrag(Vector2 delta)
    {
        _caret = IndexAt(UiPointer.HitPoint);
        UpdateLook();
    }

    public void OnDoubleClick()
    {
        (_anchor, _caret) = (0, _value.Length);
        UpdateLook();
    }

    public void OnSelect(bool isSelected)
    {
        _isSelected = isSelected;
        if (isSelected) Selected?.Invoke();
        if (isSelected && UiKeys.AreUsed) (_anchor, _caret) = (0, _value.Length);
        if (!isSelected) _anchor = _caret;
        UpdateLook();
    }

    public void OnText(string text) => Write(text);

    public bool OnKey(Key key)
    {
        switch (key)
        {
            case Key.Enter when Page.Exists() && !Input.HasCommand:
                Write("\n");
                return true;
            case Key.Enter:
                Submitted?.Invoke(_value);
                return true;
            case Key.Escape:
                UiKeys.Select(null);
                return true;
            case Key.Left: MoveCaret(Input.HasCommand ? WordBefore() : Before(_caret)); return true;
            case Key.Right: MoveCaret(Input.HasCommand ? WordAfter() : After(_caret)); return true;
            case Key.Up when Page.Exists(): MoveCaret(Beside(1)); return true;
            case Key.Down when Page.Exists(): MoveCaret(Beside(-1)); return true;
            case Key.Home: MoveCaret(0); return true;
            case Key.End: MoveCaret(_value.Length); return true;
            case Key.Backspace: Erase(Input.HasCommand ? WordBefore() : Before(_caret)); return true;
            case Key.Delete: Erase(Input.HasCommand ? WordAfter() : After(_caret)); return true;
            case Key.A when Input.HasCommand:
                (_anchor, _caret) = (0, _value.Length);
                UpdateLook();
                return true;
            case Key.C or Key.X when Input.HasCommand:
                if (Kind == InputKind.Password || _caret == _anchor) return true;
                Clipboard.Text = SelectedText;
                if (key == Key.X) Write("");
                return true;
            case Key.V when Input.HasCommand:
                Write(Page.Exists() ? Clipboard.Text : string.Join(' ', Clipboard.Text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries)));
                return true;
            default:
                return key is not (Key.Tab or Key.Up or Key.Down); // letters come as text
        }
    }

    protected override void OnEnabled() => UpdateLook();

    protected override void OnDisabled()
    {
        if (UiKeys.Selected == Object) UiKeys.Select(null); // when it goes for good, another one may have them already
    }

    protected internal override void OnFrame()
    {
        if (!_isSelected || !Caret.Exists()) return;
        _blink += StageClock.UnscaledDelta;
        Caret.IsEnabled = _blink % (2 * CaretBlink) < CaretBlink;
    }

    private void Write(string text)
    {
        var (start, end) = (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));
        var room = MaxLength > 0 ? MaxLength - (_value.Length - (end - start)) : int.MaxValue;
        var added = Valid(text);
        if (added.Length > room) added = added[..(room > 0 && char.IsHighSurrogate(added[room - 1]) ? room - 1 : room)];
        _anchor = _caret = start + added.Length;
        Replace(_value[..start] + added + _value[end..]);
    }

    private void Replace(string value)
    {
        var isNew = value != _value;
        _value = value;
        UpdateLook();
        if (isNew) Changed?.Invoke(value);
    }

    private void Erase(int until)
    {
        if (_caret == _anchor) _anchor = until;
        Write("");
    }

    private void MoveCaret(int to)
    {
        // without shift, an arrow first goes to the end of what is marked
        if (!Input.HasShift && _caret != _anchor && Math.Abs(to - _caret) == 1) to = to < _caret ? Math.Min(_caret, _anchor) : Math.Max(_caret, _anchor);
        _caret = to;
        if (!Input.HasShift) _anchor = to;
        UpdateLook();
    }

    private string Valid(string text)
    {
        var kept = new StringBuilder();
        foreach (var letter in text.EnumerateRunes())
        {
            if (!Takes(letter)) continue;
            if (MaxLength > 0 && kept.Length + letter.Utf16SequenceLength > MaxLength) break;
            kept.Append(letter);
        }

        return kept.ToString();
    }

    private bool Takes(Rune letter) => (letter.Value == '\n' && Page.Exists()) || !Rune.IsControl(letter) && letter != Rune.ReplacementChar && Kind switch
    {
        InputKind.Number => letter.IsAscii && Rune.IsDigit(letter),
        InputKind.Shared => letter.IsAscii || !Label.Exists() || LetterFont.Find(Label.Style.Letters).CanWrite(letter),
        _ => true,
    };

    /// <summary>The letter before; a pair of characters that is one sign stays together.</summary>
    private int Before(int at) => at > 1 && char.IsLowSurrogate(_value[at - 1]) ? at - 2 : Math.Max(0, at - 1);

    private int After(int at) => at + 1 < _value.Length && char.IsHighSurrogate(_value[at]) ? at + 2 : Math.Min(_value.Length, at + 1);

    private int WordBefore()
    {
        var at = _caret;
        while (at > 0 && _value[at - 1] == ' ') at--;
        while (at > 0 && _value[at - 1] != ' ') at--;
        return at;
    }

    private int WordAfter()
    {
        var at = _caret;
        while (at < _value.Length && _value[at] != ' ') at++;
        while (at < _value.Length && _value[at] == ' ') at++;
        return at;
    }

    /// <summary>The letter in the line above (1) or below (-1).</summary>
    private int Beside(int lines)
    {
        var (corner, high) = FindCaret();
        var place = corner + new Vector2(_caretPlace[0].X, _caretPlace[0].Y + high * (.5f + lines));
        return place.Y > corner.Y ? 0 : place.Y < corner.Y - Label!.PrintedSize.Y ? _value.Length : IndexAt(Label.Object.ToWorld(new(place, 0)));
    }

    private string Shown => Kind == InputKind.Password ? new string(Dot, _value.Length) : _value;

    private int IndexAt(Vector3 world) => !Label.Exists() || _value == "" ? 0 : Math.Min(_value.Length, _first + Label.CharacterAt(world, false));

    private void UpdateLook()
    {
        _blink = 0;
        if (Object.Get<PictureWidget>() is { } frame && ActivePicture != "") frame.PictureName = _isSelected ? ActivePicture : RestingPicture;
        if (!Label.Exists()) return;
        Label.HasMarkup = false;
        (Label.MaxLines, Label.Overflow) = Page.Exists() ? (0, TextOverflow.ResizeHeight) : (1, TextOverflow.Clamp);
        var isEmpty = _value == "";
        Label.Alpha = isEmpty ? .55f : 1;
        if (isEmpty)
        {
            _first = 0;
            Label.Text = _isSelected ? "" : Hint;
        }
        else if (Page.Exists())
        {
            Label.Text = _value.EndsWith('\n') ? _value + " " : _value; // the last line counts, even while it is empty
        }
        else
        {
            ScrollToCaret();
        }

        ShowCaret();
    }

    /// <summary>Only as much of a long text is written as there is room for, with the caret in it; while nobody writes, from its beginning.</summary>
    private void ScrollToCaret()
    {
        var shown = Shown;
        if (!_isSelected)
        {
            _first = 0;
            Label!.Text = shown;
            return;
        }

        _first = Math.Min(_first, _caret);
        while (_first < _caret && WidthOf(shown[_first.._caret]) > Label!.Width - 4) _first++;
        while (_first > 0 && WidthOf(shown[(_first - 1)..]) < Label!.Width - 4) _first--;
        Label!.Text = shown[_first..];
    }

    private float WidthOf(string text)
    {
        Label!.Text = text;
        return Label.Measure().X;
    }

    private void ShowCaret()
    {
        if (Caret.Exists()) Caret.IsEnabled = _isSelected;
        var isMarked = _isSelected && _caret != _anchor;
        if (Marked.Exists()) Marked.IsEnabled = isMarked;
        foreach (var line in _moreMarked) line.IsEnabled = false;
        if (Page.Exists()) Page.ContentChanged();
        if (!_isSelected) return;
        var (corner, _) = FindCaret();
        Put(Caret, _caretPlace, 0, corner, true);
        if (isMarked)
            for (var i = 0; i < _markedPlace.Count / 4; i++) Put(i == 0 ? Marked : MarkOf(i), _markedPlace, i * 4, corner, false);
        if (Page.Exists() && Caret.Exists()) Page.Show(Caret.Object);
    }

    private (Vector2 Corner, float High) FindCaret()
    {
        _caretPlace.Clear();
        _markedPlace.Clear();
        var corner = Label!.PrintCaret(Math.Max(0, _anchor - _first), _caret - _first, _caretPlace, _markedPlace);
        return (corner, _caretPlace[1].Y - _caretPlace[0].Y);
    }

    /// <summary>Behind the letters as the first is.</summary>
    private PictureWidget? MarkOf(int line)
    {
        if (Marked.OrNull() is not PictureWidget first) return null;
        if (_moreMarked.Count < line)
            _moreMarked.Add(first.Object.Parent!.AddChild("Marked").Add<PictureWidget>(more =>
                (more.PictureName, more.Height, more.Depth, more.Color) = (first.PictureName, first.Height, first.Depth - 1, first.Color)));
        _moreMarked[line - 1].IsEnabled = true;
        return (PictureWidget)_moreMarked[line - 1];
    }

    /// <summary>A widget over a quad of the text layout; the caret keeps its own size.</summary>
    private void Put(Widget? widget, List<Vector3> quads, int first, Vector2 corner, bool keepsSize)
    {
        if (!widget.Exists() || quads.Count < first + 4) return;
        var right = MathF.Min(quads[first + 2].X, Label!.Width);
        if (!keepsSize) widget.Width = MathF.Max(1, right - quads[first].X);
        var middle = new Vector3(corner + new Vector2((quads[first].X + right) / 2, (quads[first].Y + quads[first + 1].Y) / 2), 0);
        widget.Object.Position = Label.Object.ToWorld(middle);
    }
}
