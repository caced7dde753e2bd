using System.Collections;

/// <summary>
/// Takes commands while the game runs, and shows what was logged and the values that somebody watches. It knows the commands that were registered, those
/// of <see cref="GameStateManager"/> ("set ShowPreview true"), and all steps of play scripts ("give gold 500", "later 24"). "/?" lists them, with what they do.
/// </summary>
public sealed partial class JXDebugConsole : DeveloperSheet
{
    public delegate void DebugCommand(string[] arguments);

    public enum MessageTypes
    {
        Normal = 0,
        Error = 1,
        Warning = 2,
        Command = 3,
        System = 4,
    }

    /// <summary>Half a minute, in ticks: some steps wait until the player could move.</summary>
    private const int Patience = 1800;

    private readonly SortedDictionary<string, (DebugCommand Run, string Does)> _cmdTable = new(StringComparer.Ordinal);
    private readonly List<Message> _messages = [];

    public static JXDebugConsole Instance => World.Get<JXDebugConsole>().OrNull() ?? new SceneObject("Debug Console").Add<JXDebugConsole>();

    public IReadOnlyList<Message> Messages => _messages;

    public static void Log(string text, MessageTypes type = MessageTypes.Normal) => Instance._messages.Add(new(text, type));

    /// <summary>Its name is found in capitals, too; what stands behind it comes in small letters.</summary>
    /// <param name="does">What "/?" says about it.</param>
    /// <exception cref="ArgumentException">There is one of that name.</exception>
    public static void RegisterCommand(string name, DebugCommand command, string does = "") =>
        Instance._cmdTable.Add(name.ToLowerInvariant(), (command, does));

    public static void UnRegisterCommand(string name) => Instance._cmdTable.Remove(name.ToLowerInvariant());

    /// <summary>Runs a command and repeats the line below what it said. A command's error is the caller's.</summary>
    public void EvalInputString(string line)
    {
        if (line == "/?")
        {
            Log("Command List: ", MessageTypes.System);
            var own = _cmdTable.Select(static one => one.Value.Does == "" ? one.Key : $"{one.Key}  # {one.Value.Does}");
            foreach (var known in (string[])[.. own, .. GameStateManager.CommandPatterns, .. PlayScript.Taught.Order()]) Log(known, MessageTypes.System);
            Log("End Of Command List", MessageTypes.System);
            return;
        }

        var words = line.Split(' ');
        if (_cmdTable.TryGetValue(words[0].ToLowerInvariant(), out var command)) command.Run([.. words.Skip(1).Select(static word => word.ToLowerInvariant())]);
        else if (!TellGame(line))
        {
            Log("***Unknown Command***", MessageTypes.System);
            return;
        }

        Log(line, MessageTypes.Command);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Log("/? lists the commands", MessageTypes.System);
        _cmdTable.Add("close", (_ => IsOpen = false, "closes the console"));
        _cmdTable.Add("clear", (_ => _messages.Clear(), "empties it"));
    }

    private bool TellGame(string line)
    {
        if (GameStateManager.GetGameStateManager().OrNull()?.Command(line) is { } answer)
        {
            if (answer != "") Log(answer, MessageTypes.System);
            return true;
        }

        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || PlayScript.FindStep(words[0]) is not { } step) return false;
        StartRoutine(Do(step, words));
        return true;
    }

    private static IEnumerator Do(Func<string[], bool> step, string[] words)
    {
        for (var left = PlayScript.HasPatience(words[0]) ? -1 : Patience; !IsDone(step, words); left--)
        {
            if (left == 0)
            {
                Log($"{string.Join(' ', words)}: given up, the game never was ready for it", MessageTypes.Error);
                yield break;
            }

            yield return null;
        }
    }

    /// <summary>Whoever types it gets what is wrong as an answer.</summary>
    private static bool IsDone(Func<string[], bool> step, string[] words)
    {
        try
        {
            return step(words);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log($"{string.Join(' ', words)}: {PlayScript.Explain(words[0], error)}", MessageTypes.Error);
            return true;
        }
    }

    public readonly record struct Message(string MessageText, MessageTypes MessageType);
}
