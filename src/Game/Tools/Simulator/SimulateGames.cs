using System.Reflection;
using System.Runtime.Loader;

/// <summary>
/// Plays many quick games of the level that is open, while it stays as it is: they run in a second copy of the game, which shares nothing with the one
/// that is seen.
/// </summary>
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
        new Thread(() =>
        {
            var copy = new Copy();
            try
            {
                copy.LoadFromAssemblyName(typeof(SimulateGames).Assembly.GetName()).GetType(nameof(SimulateGames))!
                    .GetMethod(nameof(PlayInCopy), BindingFlags.Static | BindingFlags.NonPublic)!.Invoke(null, [script, name, count, report, isStopped]);
            }
            catch (TargetInvocationException error)
            {
                MainThread.Post(() => StageLog.Warning($"The games ended early: {error.InnerException?.Message}"));
            }

            MainThread.Post(() => _remaining = 0);
            copy.Unload();
        })
        { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();
    }

    /// <summary>After the game that runs.</summary>
    public void Abort() => _abortPending = true;

    public string GetSummary() => $"pending {_remaining}\ndone {_finished.Count}\n" + string.Concat(_finished.GroupBy(static state => state).OrderBy(static group => group.Key).Select(static group => $"{group.Key} {group.Count()}\n"));

    private void Finished(SimulatePlayer.PlayState state)
    {
        _finished.Add(state);
        _remaining--;
    }

    /// <summary>Only what every program has may come and go through these arguments: the copy's own types are others than ours.</summary>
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

    /// <summary>Our own assemblies are loaded anew, with their statics; all others are shared.</summary>
    private sealed class Copy() : AssemblyLoadContext("Simulated games", isCollectible: true)
    {
        protected override Assembly? Load(AssemblyName assemblyName) =>
            assemblyName.Name!.StartsWith("MarzelMatch.", StringComparison.Ordinal) ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, assemblyName.Name + ".dll")) : null;
    }
}
