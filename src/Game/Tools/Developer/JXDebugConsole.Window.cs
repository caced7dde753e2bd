using static Stage.Ui;

/// <summary>How it looks: a page with commands and answers, one with the game's log, one with watched values.</summary>
public sealed partial class JXDebugConsole
{
    private const int Height = 400;
    private const int RowHeight = 20;
    private const int LettersInRow = 105;

    private static readonly Color _normal = Color.White;
    private static readonly Color _red = new(1, .5f, .45f);
    private static readonly Color _yellow = new(1, .9f, .4f);
    private static readonly Color _magenta = new(1, .6f, 1);
    private static readonly Color _green = new(.6f, 1, .6f);

    private readonly List<(string Text, Color Color)> _rows = [];
    private Mode _mode;
    private InGameConsoleDebugLog.Kind _least;
    private RowList? _list;
    private TextInput? _input;
    private int _shown = -1;

    public enum Mode
    {
        Log = 0,
        GameLog = 1,
        WatchVars = 2,
    }

    protected override string Title => "Console (F1)";

    protected override float Width => 800;

    protected override Vector2 FirstPlace => new(-190, 60);

    /// <summary>Opens it where the game's errors stand.</summary>
    public void ShowErrors()
    {
        (IsOpen, _least) = (true, InGameConsoleDebugLog.Kind.Error);
        Turn(Mode.GameLog);
    }

    protected override Element Build()
    {
        _shown = -1;
        return Column(10,
            Row(8,
                Press("Commands", () => Turn(Mode.Log)),
                Press("Game log", () => Turn(Mode.GameLog)),
                Press("Watched", () => Turn(Mode.WatchVars)),
                Spring(), Press("Copy", Copy), Press("Clear", Clear)).Shape(box => box.FixedWidth = Width),
            Rows(Width, Height, RowHeight, 0, Entry, ShowRow).With<RowList>(list => _list = list),
            _mode switch
            {
                Mode.Log =>
                    Row(8,
                        Field("", Width - 110, "/?").With<TextInput>(input => (_input = input).Submitted += _ => Enter(input)),
                        Press("Enter", () => Enter(_input!), 100)),
                Mode.GameLog =>
                    Row(8,
                        Press("All", () => Sift(InGameConsoleDebugLog.Kind.Debug)),
                        Press("Warnings", () => Sift(InGameConsoleDebugLog.Kind.Warning)),
                        Press("Errors", () => Sift(InGameConsoleDebugLog.Kind.Error))),
                _ => Space(0),
            });
    }

    protected override void OnLateFrame()
    {
        if (!_list.Exists()) return;
        var known = _mode switch { Mode.Log => _messages.Count, Mode.GameLog => InGameConsoleDebugLog.Count, _ => (int)(StageClock.Now * 4) };
        if (known == _shown) return;
        if (_shown < 0 && _mode == Mode.Log)
        {
            UiKeys.Foremost = _input!.Object;
            UiKeys.Select(_input.Object);
        }

        _shown = known;
        _rows.Clear();
        foreach (var (text, color) in GetLines())
            foreach (var line in text.Split('\n'))
                for (var at = 0; at == 0 || at < line.Length; at += LettersInRow) _rows.Add((line[at..Math.Min(line.Length, at + LettersInRow)], color));
        _list.Count = _rows.Count;
        if (_mode != Mode.WatchVars) _list.ScrollTo(_rows.Count);
    }

    private IEnumerable<(string Text, Color Color)> GetLines() => _mode switch
    {
        Mode.Log => _messages.Select(static message => (">> " + message.MessageText, message.MessageType switch
        {
            MessageTypes.Error => _red,
            MessageTypes.Warning => _yellow,
            MessageTypes.Command => _magenta,
            MessageTypes.System => _green,
            _ => _normal,
        })),
        Mode.GameLog => InGameConsoleDebugLog.GetLogs(_least).Select(static log => (log.Line, log.Kind switch
        {
            InGameConsoleDebugLog.Kind.Error => _red,
            InGameConsoleDebugLog.Kind.Warning => _yellow,
            _ => _normal,
        })),
        _ => WatchVar.All.Select(static value => ($"{value.Name}: {value.GetValue()}", _normal)),
    };

    private void ShowRow(SceneObject row, int index)
    {
        var label = row.GetBelow<Label>(true)!;
        (label.Text, label.Color) = _rows[index];
    }

    private void Turn(Mode mode)
    {
        _mode = mode;
        Renew();
    }

    private void Sift(InGameConsoleDebugLog.Kind least) => (_least, _shown) = (least, -1);

    /// <summary>What failed stays in the field, to be mended.</summary>
    private void Enter(TextInput input)
    {
        try
        {
            if (input.Value != "") EvalInputString(input.Value);
            input.Value = "";
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log($"{input.Value}: {error.Message}", MessageTypes.Error);
        }

        UiKeys.Select(input.Object);
    }

    private void Copy() => Clipboard.Text = string.Join('\n', GetLines().Select(static line => line.Text));

    private void Clear()
    {
        if (_mode == Mode.Log) _messages.Clear();
        if (_mode == Mode.GameLog) InGameConsoleDebugLog.Clear();
    }
}
