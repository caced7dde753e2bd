/// <summary>Plays many quick games of the level that is open, while it stays as it is.</summary>
public sealed class SimulateGames
{
    public const int Seeds = 100;

    private readonly List<SimulatePlayer.PlayState> _finished = [];
    private int _remaining;
    private volatile bool _abortPending;

    public bool IsRunning => _remaining > 0;

    /// <summary>The games have the seeds 1, 2 and so on, and after 99 they begin again with 0.</summary>
    public void Begin(int count)
    {
        if (IsRunning || count < 1) return;
        _finished.Clear();
        (_remaining, _abortPending) = (count, false);
        var (script, name) = (Rack.LevelScript, GameSession.Rack.OrNull()?.RackDef.LevelName ?? "");
        Action<int> report = state => MainThread.Post(() => Finished((SimulatePlayer.PlayState)state));
        Func<bool> isStopped = () => _abortPending;
        GameCopy.Run(typeof(SimulateGames), nameof(PlayInCopy), [script, name, count, report, isStopped], () => _remaining = 0);
    }

    /// <summary>After the game that runs.</summary>
    public void Abort() => _abortPending = true;

    public string GetSummary() => $"pending {_remaining}\ndone {_finished.Count}\n" + string.Concat(_finished.GroupBy(static state => state).OrderBy(static group => group.Key).Select(static group => $"{group.Key} {group.Count()}\n"));

    private void Finished(SimulatePlayer.PlayState state)
    {
        _finished.Add(state);
        _remaining--;
    }

    /// <summary>Called in a <see cref="GameCopy"/>.</summary>
    private static void PlayInCopy(string script, string name, int count, Action<int> report, Func<bool> isStopped)
    {
        MainThread.Claim();
        LevelPlayer.WakeManagers().SetLevel(name, script);
        var chooser = new SimulatePlayer();
        var player = new LevelPlayer(chooser);
        for (var game = 1; game <= count && !isStopped(); game++)
        {
            chooser.Seed = game;
            report((int)SimulatePlayer.GetState(player.Play(new ProtoArcadeLevel { name = name, scriptName = name }, game % Seeds)));
        }
    }
}
