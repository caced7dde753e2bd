/*
 * A developer sheet that polls the level's text, checks it and keeps a session of games for each
 * text it takes. While the sheet is open, a look every half second follows the board's level,
 * takes a changed text, starts the simulator when games are due and fills the table anew. The
 * manager holds the sessions and files, the games runner adds simulated results to a session, and
 * the end of a game on the board adds one played by hand. Before a board is made, the sheet may
 * also put the working copy's text in place of the level's own.
 */
using System.Globalization;
using static Stage.Ui;

/// <summary>
/// Shows how a level plays while its maker changes it: whenever its file is saved, the simulator plays it a hundred times, and how often it is won stands
/// below what it was before. It is about the level that is open, or was open last. Games played by hand count as well.
/// </summary>
public sealed class LevelTuningBehaviour : DeveloperSheet
{
    private const int Seen = 6;
    private const float TimeBetweenLooks = .5f;

    /// <summary>
    /// Their order must match the texts that Describe returns for a session. Their number is also
    /// the width of the grid, and the cells are reckoned from it.
    /// </summary>
    private static readonly string[] _heads = ["since", "won", "games", "moves left", "stars", "shuffles", "fruit a move", "by hand"];
    private static readonly Color _red = new(1, .5f, .45f);
    private static readonly Color _yellow = new(1, .9f, .4f);

    private readonly TuningGames _games = new();
    /// <summary>
    /// Only the cells below the heads, row by row: the one for row 2, column 3 is at 2 * 8 + 3 =
    /// 19.
    /// </summary>
    private readonly List<Label> _cells = [];
    private readonly PlayerPrefsBoolSetting _tracksAlways = new("LevelTuningManager.TrackingEnabled", "Tracking Enabled", false);
    private AttemptWatch _watch = null!;
    private LevelPlaytest _playtest = null!;
    private LevelTuningManager _tuning = null!;
    /// <summary>
    /// Null stands for the current session, so the choice then moves on by itself when a new text
    /// is taken.
    /// </summary>
    private TuningSession? _chosen;
    private Label? _note;
    private TextInput? _description;
    /// <summary>
    /// Empty when the last text was taken.
    /// </summary>
    private string _fault = "";
    private float _nextLook;
    /// <summary>
    /// Games are due for the current session, but begin only at a look that finds the runner free.
    /// </summary>
    private bool _waits;

    public LevelTuningManager Tuning => _tuning;

    public LevelPlaytest Playtest => _playtest;

    /// <summary>
    /// Waiting counts too, so there is no gap between the taking of a text and its first game.
    /// </summary>
    public bool IsPlaying => _games.IsRunning || _waits;

    protected override string Title => $"Level tuning (F3)   {Path.GetFileNameWithoutExtension(_tuning.LevelName)}";

    protected override float Width => 866;

    protected override Vector2 FirstPlace => new(0, -70);

    /// <summary>Where makers write the levels: in the project from which the game was built, or else beside the program.</summary>
    private static string LevelsFolder =>
        Path.GetFullPath(Path.Combine(ContentFolder.Path, "../../content/levels")) is var authored && Directory.Exists(authored)
            ? authored
            : ContentFolder.At("levels");

    public void Use(LevelTuningManager tuning) => _tuning = tuning;

    /// <summary>All that was played of this text before by the simulator would be played again, so it goes.</summary>
    public void Play(int count)
    {
        // Whoever starts games, by a button or by the look, settles what was due; otherwise the
        // next free look would start them again.
        _waits = false;
        if (_tuning.CurrentSession is not { } session) return;
        session.Attempts.RemoveAll(static game => !game.IsByHand);
        // The Add is bound to this session's list, so the results go there even if another session
        // becomes the current one meanwhile.
        _games.Begin(_tuning.LevelName, session.Script, count, session.Attempts.Add, _tuning.Save);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _tuning = new LevelTuningManager(LevelsFolder, UserFolder.At("LevelTuning"));
        _playtest = Object.Add<LevelPlaytest>();
        _watch = new AttemptWatch();
        RackNotifications.Shown.WillCreateRackDef += OnWillCreateRackDef;
        RackNotifications.Shown.RackLoaded += OnRackLoaded;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelAttemptEnded;
    }

    /// <summary>
    /// Undoes what OnCreated has subscribed to, the watch's own handlers included; otherwise the
    /// notifications would go on calling a sheet that is gone.
    /// </summary>
    protected override void OnDestroyed()
    {
        _games.Stop();
        _watch.Dispose();
        RackNotifications.Shown.WillCreateRackDef -= OnWillCreateRackDef;
        RackNotifications.Shown.RackLoaded -= OnRackLoaded;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelAttemptEnded;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Closed, the sheet looks at nothing by itself; only OnRackLoaded may still follow the
        // board.
        if (!IsOpen || StageClock.UnscaledNow < _nextLook) return;
        _nextLook = StageClock.UnscaledNow + TimeBetweenLooks;
        // Comes first, so a change that it finds can be started and shown in the same look.
        FollowBoard();
        if (_waits && !_games.IsRunning) Play(TuningGames.Usual);
        Show();
    }

    protected override Element Build()
    {
        // Build can run again, and Show finds cells by their index: old ones left in front would
        // shift them all.
        _cells.Clear();
        // Filled when the fields below are made. The button reads them only when it is pressed,
        // and by then they are there.
        TextInput? count = null, player = null;
        return Column(10,
            Grid(_heads.Length, 6, [.. _heads.Select(static head => Cell(head, _ => { })), .. Enumerable.Range(0, Seen * _heads.Length).Select(BuildCell)]),
            Text("", Writing).Shape(box => (box.FixedWidth, box.FixedHeight) = (Width, 96)).With<Label>(label => (_note, label.HasMarkup) = (label, false)),
            Row(8, Press("Play 100 times", () => Play(100)), Press("Play 1000 times", () => Play(1000)), Press("Stop", Stop), Press("Forget all", Forget),
                Spring(),
                Switch(_tracksAlways.Value).With<Toggle>(toggle => toggle.Changed += isOn => _tracksAlways.Value = isOn),
                Label("Count games while this is closed", 250))
                .Shape(AsWide),
            Row(
                8,
                Press("By hand", () => PlayByHand(count!.Value, player!.Value)),
                Field("1", 90, "times").With<TextInput>(field => count = field),
                Field(_playtest.Player, 200, "by whom").With<TextInput>(field => player = field),
                Press("Mail it", () => { if (_playtest.HasReport) _playtest.SendEmail(); }),
                Spring(),
                Switch(_tuning.UsesWorkingCopy).Named("Working copy").With<Toggle>(toggle => toggle.Changed += isOn => _tuning.UsesWorkingCopy = isOn),
                Label("Working copy", 106), Press("It is good", TakeOver))
                .Shape(AsWide),
            Row(8,
                Field("", 420, "what was changed").With<TextInput>(field => (_description = field).Submitted += _ => Describe()),
                Press("Describe", Describe), Press("Try this text", TryText), Press("Delete", Delete)));
    }

    /// <summary>A press on its first cell chooses a row.</summary>
    private Element BuildCell(int index)
    {
        var cell = Cell("", _cells.Add);
        // Only the first of eight columns can be pressed: index 16 gives 16 % 8 = 0 and chooses
        // row 16 / 8 = 2.
        return index % _heads.Length != 0
            ? cell
            : cell.Named($"Session {index / _heads.Length}").Add<HitArea>().Add<Button>().OnClick(() => Choose(index / _heads.Length));
    }

    private void AsWide(Box box) => box.FixedWidth = Width;

    private static Element Label(string text, float width) => Line(text, Writing).Shape(box => (box.Grows, box.FixedWidth) = (false, width));

    private static Element Cell(string text, Action<Label> keep) =>
        Text(text, Writing).Shape(static box => (box.FixedWidth, box.FixedHeight) = (100, 20)).With(keep);

    private void FollowBoard()
    {
        // Follow may change the name, so the old one is kept to see whether another level was
        // opened.
        var before = _tuning.LevelName;
        // Without a board nothing is followed, and the level that was open last stays.
        if (GameSession.Rack.Exists() && DevLoadingManager.GetParametersForCurrentLevel()?._level?.scriptName is { } open) _tuning.Follow(open);
        if (_tuning.LevelName != before)
        {
            // The running games and the chosen row belong to the level before.
            _games.Stop();
            _chosen = null;
            Renew();
        }

        if (_tuning.TakeChange() is { } text) Take(text);
    }

    /// <summary>A level that can't be read leaves the one before in its place.</summary>
    private void Take(string text)
    {
        _fault = FindFault(text);
        if (_fault != "") return;
        // Reached only by a text without a fault, so the game isn't given one that the check
        // refuses.
        GameTuningManager.Instance.OrNull()?.SetLevel(_tuning.LevelName, text);
        _tuning.StartSession(text);
        // A session that already has simulated games isn't played again by itself; the buttons
        // still do it.
        _waits = _tuning.CurrentSession!.Simulated.Games == 0; // for the games of the text before, with which it is to be compared
    }

    private static string FindFault(string text) => LevelCheck.Find(text, HasPicture) is [var (line, problem), ..] ? $"Line {line}: {problem}" : "";

    private static bool HasPicture(string name) => PictureAtlas.OfTemplate(BoardArt.Folder + name).Count > 0;

    /// <summary>
    /// The newest come first: of nine sessions, the ninth to the fourth are shown.
    /// </summary>
    private IReadOnlyList<TuningSession> Rows => [.. _tuning.Sessions.TakeLast(Seen).Reverse()];

    private TuningSession? Chosen => _chosen ?? _tuning.CurrentSession;

    private void Show()
    {
        // Before the sheet is built there is neither a note nor any cell to write to.
        if (!_note.Exists()) return;
        var sessions = Rows;
        for (var row = 0; row < Seen; row++)
        {
            // Rows without a session get an array of nulls, written as empty texts, so what stood
            // there before a deletion vanishes.
            var texts = row < sessions.Count ? Describe(sessions[row]) : new string[_heads.Length];
            for (var column = 0; column < texts.Length; column++) _cells[row * _heads.Length + column].Text = texts[column] ?? "";
            _cells[row * _heads.Length].Color = row < sessions.Count && sessions[row] == Chosen ? _yellow : Color.White;
        }

        var state = IsPlaying ? "It is being played..." : "Save it, and it is played again.";
        // The first case that fits wins: a fault hides the news of a playtest, and both hide the
        // figures.
        _note.Text = _tuning.LevelName == "" ? "Open a level: this is about how it plays."
            : _fault != "" ? $"Not taken. {_fault}"
            : _playtest.Left > 0 ? $"{_playtest.Player} plays it by hand. Games that are left: {_playtest.Left}"
            : $"{_tuning.LevelFile}\n{state}{DescribePuzzle(Chosen)}\n{DescribeEnds(Chosen)}";
        _note.Color = _fault != "" ? _red : Color.White;
    }

    private static string[] Describe(TuningSession session)
    {
        var (games, byHand) = (session.Simulated, session.ByHand);
        string[] texts =
        [
            Format($"{games.WinPercentage:0}%"),
            Format($"{games.Games}"),
            Format($"{games.AvgMovesRemaining:0.0}"),
            Format($"{games.AvgStars:0.0}"),
            Format($"{games.AvgShuffles:0.0}"),
            Format($"{games.AvgExplosiveness:0.0}")
        ];
        // Without simulated games six empty texts stand in for the six figures, which keeps "by
        // hand" in the eighth column and avoids showing averages of nothing.
        return [session.Description, .. games.Games == 0 ? ["", "", "", "", "", ""] : texts, byHand.Games == 0 ? "" : $"{byHand.Won} of {byHand.Games}"];
    }

    private static string DescribePuzzle(TuningSession? session) => session?.ByHand.Puzzle is { } puzzle
        ? Format($"  By hand {puzzle.Gathered:0.#} are gathered, and the meter is full after {puzzle.Moves:0.#} moves.")
        : "";

    private static string DescribeEnds(TuningSession? session)
    {
        // Also leaves when there are no simulated games, as the points would say nothing then.
        if (session?.Simulated is not { Games: > 0 } games) return "";
        var text = Format(
            $"Points: {games.AvgPoints}; of those who win {games.LowWinPoints} to {games.HighWinPoints}, half of them more than {games.MedianPoints}.");
        if (games.AvgTargets is { Count: > 0 } goals)
            text += "  In the end: " + string.Join(", ", goals.Select(static goal => Format($"{goal.Name} {goal.Collected:0.#} of {goal.Goal:0}")));
        return games.DescribeMissing() is { Length: > 0 } missing ? $"{text}\nMissing in lost games: {missing}" : text;
    }

    /// <summary>
    /// Taking a FormattableString leaves the values unformatted until here, so 3.14 with 0.0
    /// becomes "3.1" with a point, whatever the computer's language.
    /// </summary>
    private static string Format(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    private void Choose(int row)
    {
        // The row is looked up at the moment of the press, and a press on an empty row does
        // nothing.
        if (Rows.ElementAtOrDefault(row) is not { } session) return;
        _chosen = session;
        if (_description.Exists()) _description.Value = session.Description;
    }

    private void Describe()
    {
        if (Chosen is { } session) _tuning.Describe(session, _description!.Value);
    }

    /// <summary>In the working copy: the level's own file stays as it is.</summary>
    private void TryText()
    {
        if (Chosen is not { } session) return;
        _tuning.WriteWorkingCopy(session.Script);
        Renew();
    }

    private void TakeOver()
    {
        _tuning.CopyWorkingCopyToLevelFile();
        Renew();
    }

    private void Delete()
    {
        if (Chosen is not { } session) return;
        // Games for an older session's text aren't under way here, so only deleting the current
        // one stops the runner, and that before its session goes.
        if (session == _tuning.CurrentSession) _games.Stop();
        // A deleted session must not stay chosen; the current one takes its place.
        _chosen = null;
        _tuning.Delete(session);
    }

    private void Stop()
    {
        // Stopping the runner alone wouldn't do: with _waits still set, the next look would start
        // it again. Ending the playtest reports the games it has had so far.
        _games.Stop();
        _waits = false;
        _playtest.End();
    }

    private void Forget()
    {
        _games.Stop();
        _chosen = null;
        _tuning.Forget();
    }

    /// <summary>Once, or as often in a row as somebody is asked to.</summary>
    private void PlayByHand(string count, string player)
    {
        // A single game without a name is just a restart, and so is a count that is no number. "3"
        // without a name is a playtest of three, and "0" with a name is raised to one game.
        if (int.TryParse(count, CultureInfo.InvariantCulture, out var games)
            && (games > 1 || player != "")
            && DevLoadingManager.GetParametersForCurrentLevel()?._level is { } level)
        {
            _playtest.Begin(level, Math.Max(1, games), player);
            IsOpen = false; // it lies over the board
        }
        else DevLoadingManager.Instance.OrNull()?.DevRestartCurrentlLevel(true);
    }

    /// <summary>Also while this is closed: a copy that is used is the level.</summary>
    private void OnWillCreateRackDef(LevelLoadParameters parameters)
    {
        // Null when there is no working copy to use or it has a fault; the level's own text is
        // then played, and an override set earlier is taken away.
        var copy = parameters._level?.scriptName is { } name && _tuning.ReadWorkingCopy(name) is { } text && FindFault(text) == "" ? text : null;
        // With the same text as before, the cached level still holds. Only a change has to clear
        // it, or the old board would be made again.
        if (copy == parameters.OverrideRackDef) return;
        parameters.OverrideRackDef = copy;
        LevelScript.Instance.ClearCachedLevel();
    }

    private void OnRackLoaded()
    {
        // Following here makes sure that the text has a session before the game ends, even with
        // the sheet closed. If it finds a new text, the simulator's games still wait until the
        // sheet is open.
        if (_tracksAlways.Value || _playtest.Left > 0) FollowBoard();
    }

    /// <summary>A board that was begun before the last change counts for the text that it has.</summary>
    private void OnLevelAttemptEnded(LevelEnd end)
    {
        if (GameSession.Rack.OrNull() is not { } rack) return;
        // Null for levels of another kind, and then the daily values stay null as well. A
        // MoveMetMilestone below 1 counts as not reached: with 0 after 20 moves, 20 is stored;
        // with 7, it is 7.
        var puzzle = rack.RackDef.Kind == DailyLevels.Kind ? rack.RackDef.GetFeature<RackFeatureDailyLevel>() : null;
        var game = new LevelAttemptStats
        {
            IsByHand = true, Won = end.IsWon, MovesTaken = rack.MoveCount, MovesRemaining = end.MovesLeft, Score = rack.Score, Stars = end.Stars,
            Shuffles = _watch.Shuffles,
            Explosiveness = _watch.GetExplosiveness(rack.MoveCount),
            Targets = TargetState.Of(rack),
            DailyGoal = puzzle == null ? null : rack.Host.Daily?.LevelGoalCollected,
            DailyMilestone = puzzle?.MilestoneGoal,
            DailyMilestoneMove = puzzle is { MoveMetMilestone: < 1 } ? rack.MoveCount : puzzle?.MoveMetMilestone,
        };
        // Comes before the search for a session, so a playtest counts the game even when no
        // session has this text.
        _playtest.Take(game);
        // Compares the text that was played, not the current session, and takes the newest session
        // that has it. Without one the game isn't kept here.
        if (_tuning.Sessions.LastOrDefault(static session => session.Script == Rack.LevelScript) is not { } session) return;
        session.Attempts.Add(game);
        _tuning.Save();
    }
}
