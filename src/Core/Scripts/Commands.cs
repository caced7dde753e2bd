/// <summary>A table of developer commands that are called by the beginning of a line.</summary>
public sealed class Commands
{
    private readonly List<(string Pattern, string Name, Func<List<string>, string?> Handler)> _commands = [];

    /// <summary>A "*" stands for each word that is wanted behind the name.</summary>
    public IEnumerable<string> Patterns => _commands.Select(static command => command.Pattern);

    /// <summary>The name is the pattern without its "*" marks.</summary>
    public void Define(string pattern, Func<List<string>, string?> handler) => _commands.Add((pattern, pattern.Replace("*", "").Trim(), handler));

    /// <summary>Calls the first command whose name begins the line, with the line's words; null when none does.</summary>
    public string? Run(string line)
    {
        foreach (var (_, name, handler) in _commands)
        {
            if (line.StartsWith(name, StringComparison.Ordinal)) return handler([.. line.Split(' ', StringSplitOptions.RemoveEmptyEntries)]);
        }
        return null;
    }
}
