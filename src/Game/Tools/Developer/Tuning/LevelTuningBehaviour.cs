using System.Globalization;
using static Stage.Ui;

/// <summary>
/// Shows how a level plays while its maker changes it: whenever its file is saved, the simulator plays it a hundred times, and how often it is won stands
/// below what it was before. It is about the level that is open, or was open last. Games played by hand count as well.
/// </summary>
public sealed class LevelTuningBehaviour : DeveloperSheet
{
    private const int Seen = 8;
    private const float TimeBetweenLooks = .5f;

    private static readonly string[] _heads = ["since", "won", "games", "moves left", "stars", "shuffles", "fruit a move", "by hand"];

    private readonly TuningGames _games = new();
    private readonly List<Label> _cells = [];
    private LevelTuningManager _tuning = null!;
    private Label? _note;
    private string _fault = "";
    private float _nextLook;
    private bool _waits;

    public LevelTuningManager Tuning => _tuning;

    public bool IsPlaying => _games.IsRunning || _waits;

    protected override string Title => $"Level tuning (F3)   {Path.GetFileNameWithoutExtension(_tuning.LevelName)}";

    protected override float Width => 866;

    protected override Vector2 FirstPlace => new(0, -90);

    /// <summary>Where makers write the levels: in the project from which the game was built, or else beside the program.</summary>
    private static string LevelsFolder => Path.GetFullPath(Path.Combine(ContentFolder.Path, "../../content/levels")) is var authored && Directory.Exists(authored) ? authored : ContentFolder.At("levels");

    public void Use(LevelTuningManager tuning) => _tuning = tuning;

    /// <summary>All that was played of this text before by the simulator would be played again, so it goes.</summary>
    public void Play(int count)
    {
        _waits = false;
        if (_tuning.CurrentSession is not { } session) return;
        session.Attempts.RemoveAll(static game => !game.IsByHand);
        _games.Begin(_tuning.LevelName, session.Script, count, session.Attempts.Add, _tuning.Save);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _tuning = new LevelTuningManager(LevelsFolder, UserFolder.At("LevelTuning"));
        RackNotifications.Shown.LevelAttemptEnded += OnLevelAttemptEnded;
    }

    protected override void OnDestroyed()
    {
        _games.Stop();
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelAttemptEnded;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsOpen || StageClock.UnscaledNow < _nextLook) return;
        _nextLook = StageClock.UnscaledNow + TimeBetweenLooks;
        var before = _tuning.LevelName;
        if (GameSession.Rack.Exists() && DevLoadingManager.GetParametersForCurrentLevel()?._level?.scriptName is { } open) _tuning.Follow(open);
        if (_tuning.LevelName != before)
        {
            _games.Stop();
            Renew();
        }

        if (_tuning.TakeChange() is { } text) Take(text);
        if (_waits && !_games.IsRunning) Play(TuningGames.Usual);
        Show();
    }

    protected override Element Build()
    {
        _cells.Clear();
        return Column(10,
            Grid(_heads.Length, 6, [.. _heads.Select(static head => Cell(head, _ => { })), .. Enumerable.Range(0, Seen * _heads.Length).Select(_ => Cell("", _cells.Add))]),
            Text("", Writing).Shape(box => (box.FixedWidth, box.FixedHeight) = (Width, 60)).With<Label>(label => (_note, label.HasMarkup) = (label, false)),
            Row(8, Press("Play 100 times", () => Play(100)), Press("Play 1000 times", () => Play(1000)), Press("Stop", _games.Stop), Press("By hand", PlayByHand), Press("Forget all", Forget)));
    }

    private static Element Cell(string text, Action<Label> keep) => Text(text, Writing).Shape(static box => (box.FixedWidth, box.FixedHeight) = (100, 20)).With(keep);

    /// <summary>A level that can't be read leaves the one before in its place.</summary>
    private void Take(string text)
    {
        _fault = FindFault(text);
        if (_fault != "") return;
        GameTuningManager.Instance.OrNull()?.SetLevel(_tuning.LevelName, text);
        _tuning.StartSession(text);
        _waits = _tuning.CurrentSession!.Games == 0; // for the games of the text before, with which it is to be compared
    }

    private static string FindFault(string text) => LevelCheck.Find(text, HasPicture) is [var (line, problem), ..] ? $"Line {line}: {problem}" : "";

    private static bool HasPicture(string name) => PictureAtlas.OfTemplate(BoardArt.Folder + name).Count > 0;

    private void Show()
    {
        if (!_note.Exists()) return;
        var sessions = _tuning.Sessions.TakeLast(Seen).Reverse().ToList();
        for (var row = 0; row < Seen; row++)
        {
            var texts = row < sessions.Count ? Describe(sessions[row]) : new string[_heads.Length];
            for (var column = 0; column < texts.Length; column++) _cells[row * _heads.Length + column].Text = texts[column] ?? "";
        }

        _note.Text = _tuning.LevelName == "" ? "Open a level: this is about how it plays."
            : _fault != "" ? $"Not taken. {_fault}"
            : $"{_tuning.LevelFile}\n{(_games.IsRunning || _waits ? "It is being played..." : "Save it, and it is played again.")}{(_tuning.CurrentSession?.DescribeMissing() is { Length: > 0 } missing ? "  Missing in lost games: " + missing : "")}";
        _note.Color = _fault != "" ? new Color(1, .5f, .45f) : Color.White;
    }

    private static string[] Describe(TuningSession session)
    {
        var (won, all) = session.ByHand;
        string[] texts = [Format($"{session.WinPercentage:0}%"), Format($"{session.Games}"), Format($"{session.AvgMovesRemaining:0.0}"), Format($"{session.AvgStars:0.0}"), Format($"{session.AvgShuffles:0.0}"), Format($"{session.AvgExplosiveness:0.0}")];
        return [session.Id == 0 ? "the first" : session.Description, .. session.Games == 0 ? ["", "", "", "", "", ""] : texts, all == 0 ? "" : $"{won} of {all}"];

        static string Format(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
    }

    private void Forget()
    {
        _games.Stop();
        _tuning.Forget();
    }

    private static void PlayByHand() => DevLoadingManager.Instance.OrNull()?.DevRestartCurrentlLevel(true);

    /// <summary>A board that was begun before the last change counts for the text that it has.</summary>
    private void OnLevelAttemptEnded(LevelEnd end)
    {
        if (GameSession.Rack.OrNull() is not { } rack || _tuning.Sessions.LastOrDefault(static session => session.Script == Rack.LevelScript) is not { } session) return;
        session.Attempts.Add(new LevelAttemptStats { IsByHand = true, Won = end.IsWon, MovesTaken = rack.MoveCount, MovesRemaining = end.MovesLeft, Score = rack.Score, Stars = end.Stars });
        _tuning.Save();
    }
}
