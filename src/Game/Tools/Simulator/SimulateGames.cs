/// <summary>Plays many quick games of the level that is open, while it stays as it is.</summary>
public sealed class SimulateGames
{
    public const int Seeds = 100;

    private const int MostMoves = 1000;

    private readonly List<SimulatePlayer.PlayState> _finished = [];
    private int _remaining;
    private volatile int _batch;

    public bool IsRunning => _remaining > 0;

    /// <summary>Takes the place of those that run. The games have the seeds 1, 2 and so on, and after 99 they begin again with 0.</summary>
    public void Begin(int count)
    {
        if (count < 1) return;
        _finished.Clear();
        _remaining = count;
        var batch = ++_batch;
        var (script, name) = (Rack.LevelScript, GameSession.Rack.OrNull()?.RackDef.LevelName ?? "");
        Action<int> report = state => MainThread.Post(() => Finished(batch, (SimulatePlayer.PlayState)state));
        Func<bool> isStopped = () => batch != _batch;
        GameCopy.Run(typeof(SimulateGames), nameof(PlayInCopy), [script, name, count, report, isStopped], () =>
        {
            if (batch == _batch) _remaining = 0;
        });
    }

    /// <summary>The game that runs isn't counted any more.</summary>
    public void Abort() => (_batch, _remaining) = (_batch + 1, 0);

    public string GetSummary() =>
        $"pending {_remaining}\ndone {_finished.Count}\n"
            + string.Concat(
                _finished.GroupBy(static state => state).OrderBy(static group => group.Key).Select(static group => $"{group.Key} {group.Count()}\n"));

    private void Finished(int batch, SimulatePlayer.PlayState state)
    {
        if (batch != _batch) return;
        _finished.Add(state);
        _remaining--;
    }

    /// <summary>Called in a <see cref="GameCopy"/>.</summary>
    private static void PlayInCopy(string script, string name, int count, Action<int> report, Func<bool> isStopped)
    {
        MainThread.Claim();
        LevelPlayer.WakeManagers().SetLevel(name, script);
        var chooser = new SimulatePlayer();
        var player = new LevelPlayer(chooser) { MostMoves = MostMoves };
        for (var game = 1; game <= count && !isStopped(); game++)
        {
            chooser.Seed = game;
            report((int)SimulatePlayer.GetState(player.Play(new ProtoArcadeLevel { name = name, scriptName = name }, game % Seeds)));
        }
    }
}
