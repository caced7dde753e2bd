using System.Text.RegularExpressions;

namespace Orvane.Core.QLogger;

/// <summary>
/// Messages from the level on, of loggers whose name matches the pattern, go to the appender of that name. An empty
/// pattern matches no logger.
/// </summary>
public sealed record LoggerRule(LogLevel Level, string NamePattern, string Appender);

/// <summary>The appenders by name, and which messages each of them receives.</summary>
public static class LoggerRules
{
    private static object _gate = new();
    private static Dictionary<string, IAppender> _appenders = [];
    private static (LogLevel Level, Regex Name, string Appender)[] _rules = [];

    /// <summary>On this thread an appender gets a message: whoever hears him pass it on has it from its logger already.</summary>
    [field: ThreadStatic]
    public static bool IsWriting { get; private set; }

    public static void RegisterAppender(string name, IAppender appender)
    {
        lock (_gate) _appenders = new Dictionary<string, IAppender>(_appenders) { [name] = appender };
    }

    /// <summary>With the rules that name it.</summary>
    public static void RemoveAppender(string name)
    {
        lock (_gate) _appenders = new Dictionary<string, IAppender>(_appenders.Where(pair => pair.Key != name));
        _rules = [.. _rules.Where(rule => rule.Appender != name)];
    }

    public static void Set(params IEnumerable<LoggerRule> rules) => _rules = [.. Read(rules)];

    /// <summary>Besides those that there are; one that is there already isn't asked twice.</summary>
    public static void Add(params IEnumerable<LoggerRule> rules) => _rules = [.. _rules, .. Read(rules).Where(static rule => !Array.Exists(
        _rules, known => (known.Level, known.Name.ToString(), known.Appender) == (rule.Level, rule.Name.ToString(), rule.Appender)))];

    internal static void Write(LogLevel level, string loggerName, string message, Exception? exception)
    {
        var rules = _rules;
        for (var i = 0; i < rules.Length; i++)
        {
            var appender = rules[i].Appender;
            if (!Matches(rules[i], level, loggerName) || WasServed(rules, i, level, loggerName)) continue;
            if (!_appenders.TryGetValue(appender, out var target)) continue;
            var isWithin = IsWriting;
            IsWriting = true;
            try
            {
                target.WriteMessage(level, loggerName, message, exception);
            }
            finally
            {
                IsWriting = isWithin;
            }
        }
    }

    private static IEnumerable<(LogLevel Level, Regex Name, string Appender)> Read(IEnumerable<LoggerRule> rules) =>
        rules.Where(static rule => rule.NamePattern.Length > 0)
            .Select(static rule => (rule.Level, new Regex(rule.NamePattern, RegexOptions.CultureInvariant), rule.Appender));

    private static bool Matches((LogLevel Level, Regex Name, string Appender) rule, LogLevel level, string loggerName) =>
        level >= rule.Level && rule.Name.IsMatch(loggerName);

    /// <summary>Several rules may name one appender; it still gets a message once.</summary>
    private static bool WasServed((LogLevel Level, Regex Name, string Appender)[] rules, int current, LogLevel level, string loggerName)
    {
        for (var i = 0; i < current; i++)
        {
            if (rules[i].Appender == rules[current].Appender && Matches(rules[i], level, loggerName)) return true;
        }
        return false;
    }
}
