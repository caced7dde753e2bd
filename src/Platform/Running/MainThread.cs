namespace Stage;

/// <summary>The thread on which the game lives. Every other one hands its results over here.</summary>
public static class MainThread
{
    private static Inbox? _inbox = new();
    private static int _thread = Environment.CurrentManagedThreadId;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == _thread;

    /// <summary>
    /// Runs it at the beginning of the next tick. What is posted meanwhile waits for the one after. A thread may outlive its game: what it brings
    /// while there is none is nobody's.
    /// </summary>
    public static void Post(Action action) => _inbox?.Add(action);

    /// <summary>The calling thread becomes the game's.</summary>
    public static void Claim() => _thread = Environment.CurrentManagedThreadId;

    internal static void RunPosted() => _inbox!.Run();

    /// <summary>Each game has its own, so that one reference is all that other threads share with a fresh start.</summary>
    private sealed class Inbox
    {
        private readonly Lock _gate = new();
        private List<Action> _posted = [];
        private List<Action> _running = [];

        public void Add(Action action)
        {
            lock (_gate) _posted.Add(action);
        }

        public void Run()
        {
            if (_posted.Count == 0) return; // what another thread posts just now has its turn in the next tick
            lock (_gate)
            {
                (_posted, _running) = (_running, _posted);
            }

            foreach (var action in _running)
            {
                try { action(); }
                catch (Exception error) { StageLog.Error("Work handed to the main thread failed", error); }
            }

            _running.Clear();
        }
    }
}
