/// <summary>What was logged since the game began, for the console. Any thread may add to it.</summary>
public static class InGameConsoleDebugLog
{
    public enum Kind
    {
        Debug,
        Warning,
        Error,
    }

    /// <summary>Days of playing; what is older stands in the log's file.</summary>
    private const int Most = 20_000;

    private static object _gate = new();
    private static List<(Kind Kind, string Line)> _logs = [];

    /// <summary>Raised on the thread that had the error.</summary>
    public static event Action? ErrorLogged;

    /// <summary>Grows with each line, also when old ones go.</summary>
    public static int Count { get; private set; }

    public static void AddDebugLog(string line) => Add(Kind.Debug, line);

    public static void AddWarningLog(string line) => Add(Kind.Warning, line);

    public static void AddErrorLog(string line)
    {
        Add(Kind.Error, line);
        ErrorLogged?.Invoke();
    }

    public static void Clear()
    {
        lock (_gate) _logs.Clear();
        Count++;
    }

    /// <summary>The lines as they stand now, from that kind on: with warnings come errors, too.</summary>
    public static List<(Kind Kind, string Line)> GetLogs(Kind from = Kind.Debug)
    {
        lock (_gate) return _logs.FindAll(log => log.Kind >= from);
    }

    private static void Add(Kind kind, string line)
    {
        lock (_gate)
        {
            if (_logs.Count == Most) _logs.RemoveRange(0, Most / 10);
            _logs.Add((kind, line));
            Count++;
        }
    }
}
