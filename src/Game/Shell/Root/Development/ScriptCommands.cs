/// <summary>
/// Runs a text of commands, one in a line; what stands behind a # is a comment. It ends at a line "return", or when a command answers "break".
/// </summary>
public sealed class ScriptCommands(Func<string, string?>? commandHandler)
{
    private const string Break = "break";

    /// <summary>Runs a file, if there is one. A command that fails ends it.</summary>
    public ScriptCommands(string path, Func<string, string?>? commandHandler)
        : this(commandHandler) => RunFromFile(path);

    public void RunFromFile(string path)
    {
        if (!File.Exists(path)) return;
        try
        {
            RunTextBlock(File.ReadAllText(path));
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            StageLog.Warning($"{path} was not run to its end: {error.Message}");
        }
    }

    public void RunTextBlock(string text) => RunLines(text.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries));

    public void RunLines(IEnumerable<string> lines)
    {
        foreach (var line in lines)
            if (RunCommand(line) == Break) return;
    }

    public string? RunCommand(string line)
    {
        if (commandHandler == null) return null;
        var command = Cleanup(line);
        return command == "return" ? Break : commandHandler(command);
    }

    public static string Cleanup(string line) => (line.IndexOf('#') is >= 0 and var comment ? line[..comment] : line).Trim();
}
