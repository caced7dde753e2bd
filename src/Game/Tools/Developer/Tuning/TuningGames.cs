/// <summary>
/// Plays a level many times beside the game, like a careful person. The seeds are always the same ones, so that only the level makes a difference.
/// </summary>
public sealed class TuningGames
{
    public const int Usual = 100;

    private const int MostCopies = 4;

    private volatile int _wish;
    private int _copies;

    public bool IsRunning => _copies > 0;

    /// <summary>Those that still run for an earlier wish end, and are not heard any more.</summary>
    public void Begin(string levelName, string script, int count, Action<LevelAttemptStats> played, Action ended)
    {
        var wish = ++_wish;
        Action<string> report = line => MainThread.Post(() =>
        {
            if (wish == _wish) played(LevelAttemptStats.Read(line));
        });
        Func<bool> isStopped = () => wish != _wish;
        var copies = _copies = Math.Clamp(Environment.ProcessorCount / 2, 1, MostCopies);
        for (var copy = 0; copy < copies; copy++)
            GameCopy.Run(typeof(TuningGames), nameof(PlayInCopy), [script, levelName, copy, copies, count, report, isStopped], () =>
            {
                if (wish == _wish && --_copies == 0) ended();
            });
    }

    public void Stop() => (_wish, _copies) = (_wish + 1, 0);

    /// <summary>Called in a <see cref="GameCopy"/>.</summary>
    private static void PlayInCopy(string script, string name, int first, int step, int count, Action<string> report, Func<bool> isStopped)
    {
        MainThread.Claim();
        LevelPlayer.WakeManagers().SetLevel(name, script);
        var player = new LevelPlayer(LevelPlayer.ChooserFor(TesselSimulator.AIMode.AdvancedDestructive), true);
        using var watch = new AttemptWatch();
        List<TargetState> goals = [];
        var moves = 0;
        RackNotifications.Shown.EndOfGame += _ => (goals, moves) = (TargetState.Of(GameSession.Rack!), GameSession.Rack!.MoveCount);
        for (var seed = first; seed < count && !isStopped(); seed += step, (goals, moves) = ([], 0))
        {
            var game = player.Play(new ProtoArcadeLevel { name = name, scriptName = name }, seed);
            report(new LevelAttemptStats
            {
                Won = game.IsWon,
                MovesTaken = moves,
                MovesRemaining = game.MovesLeft,
                Score = game.Score,
                Stars = game.Stars,
                Shuffles = watch.Shuffles,
                Targets = goals,
                Explosiveness = watch.GetExplosiveness(moves),
                Missing = game.Error == "" ? game.Missing : game.Error.Split(':')[0],
            }.Write());
        }
    }
}
