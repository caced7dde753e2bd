/*
 * Builds a SimulatorSettings from the command line, which is read as pairs of a switch and its
 * value. GetSimulatorSettingsFromArgs asks for each switch through a typed reader, and these
 * readers share GetArg: without the switch they give a default, and a value they can't read throws
 * a FormatException. CheckArgs looks only at the pairs and their names, and it isn't called from
 * here, so a caller who wants that check makes it first.
 */
using System.Globalization;

public sealed partial class SimulatorSettings
{
    /// <summary>
    /// CheckArgs compares with these letter by letter, case included, so a new switch is refused
    /// until it stands here.
    /// </summary>
    private static readonly string[] _switches =
    [
        "-levels",
        "-seeds",
        "-numOfSeeds",
        "-aiMode",
        "-verbose",
        "-stats",
        "-targets",
        "-reportMode",
        "-loggingPath",
        "-machines",
        "-people",
        "-speed",
        "-errorThreshold",
        "-disableGraphics",
        "-strictCheckMode",
        "-skipLevelOnSeedSkip",
        "-justRunReporter",
        "-worker",
        "-emailList",
        "-emailOnlyOnFailure",
        "-mailServer",
        "-senderEmail",
        "-weeklyReport",
        "-remember",
    ];

    /// <summary>A misspelt switch would be passed over, and its value with it.</summary>
    public static void CheckArgs(string[] arguments)
    {
        // Switches stand at even places and values at odd ones, so a value may itself begin with
        // "-". The program's own name must not be in the array, or all places shift by one.
        for (var i = 0; i < arguments.Length; i += 2)
        {
            if (!_switches.Contains(arguments[i])) throw new FormatException($"There is no {arguments[i]}; --help says what there is.");
            if (i + 1 == arguments.Length) throw new FormatException($"{arguments[i]} wants a value behind it.");
        }
    }

    public static SimulatorSettings GetSimulatorSettingsFromArgs()
    {
        var loggingPath = GetArg("-loggingPath");
        // -seeds wins over -numOfSeeds, which isn't even read then. A count of 20 becomes "0-19".
        var seeds = GetArg("-seeds");
        var settings = new SimulatorSettings(string.IsNullOrEmpty(loggingPath) ? GetDefaultLoggingPath() : loggingPath)
        {
            levelsStr = GetArg("-levels") ?? "",
            seedsStr = string.IsNullOrEmpty(seeds) ? $"0-{GetIntArg("-numOfSeeds", 100) - 1}" : seeds,
            simulationRate = GetIntArg("-speed", DEFAULT_SIMULATION_RATE),
            errorThreshold = GetFloatArg("-errorThreshold", DEFAULT_ERROR_THRESHOLD),
            disableGraphics = GetBoolArg("-disableGraphics"),
            strictCheckMode = GetBoolArg("-strictCheckMode"),
            skipLevelOnSeedSkip = GetBoolArg("-skipLevelOnSeedSkip"),
            justRunReporter = GetBoolArg("-justRunReporter"),
            reportMode = GetReportModeArg(),
            targetPath = GetArg("-targets") ?? "",
            emailList = GetArg("-emailList") ?? "",
            emailOnlyOnFailure = GetBoolArg("-emailOnlyOnFailure"),
            autoStart = true,
            autoQuit = true,
        };
        // These two stand behind the initializer because they fall back on the field's own
        // default, which an initializer can't read.
        settings.mailServer = GetArg("-mailServer") ?? settings.mailServer;
        settings.senderEmail = GetArg("-senderEmail") ?? settings.senderEmail;
        // The constructor has already read the lists, but from the default texts; without this
        // call the levels and seeds given above would have no effect.
        settings.Initialize();
        return settings;
    }

    /// <summary>What follows a switch on the command line; null without the switch.</summary>
    public static string? GetArg(string name) => GetArg(Environment.GetCommandLineArgs(), name);

    public static int GetIntArg(string name, int defaultValue) => GetArg(name) is { } value ? ParseNumber(value) : defaultValue;

    public static float GetFloatArg(string name, float defaultValue) =>
        GetArg(name) is not { } value ? defaultValue
        : float.TryParse(value, CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"{name} wants a number, not \"{value}\"");

    /// <summary>
    /// The value has to be written out, as in "-disableGraphics true". Case doesn't matter, but "1"
    /// or "yes" is refused.
    /// </summary>
    public static bool GetBoolArg(string name) =>
        GetArg(name) is { } value && (bool.TryParse(value, out var flag) ? flag : throw new FormatException($"{name} wants true or false, not \"{value}\""));

    public static ReportMode GetReportModeArg() => GetNameArg("-reportMode", ReportMode.NONE);

    /// <summary>One of an enumeration's names. Another one is refused: the run would do something else than was meant.</summary>
    public static T GetNameArg<T>(string name, T defaultValue) where T : struct, Enum => GetArg(name) is { } value ? ParseName<T>(name, value) : defaultValue;

    /// <summary>
    /// The first match counts. A switch in the last place has nothing behind it and gives null, as
    /// if it were absent.
    /// </summary>
    internal static string? GetArg(string[] arguments, string name)
    {
        var index = Array.IndexOf(arguments, name);
        return index >= 0 && index < arguments.Length - 1 ? arguments[index + 1] : null;
    }

    /// <summary>
    /// Goes by the names first, because Enum.Parse alone would also take numbers and lists with
    /// commas.
    /// </summary>
    public static T ParseName<T>(string name, string value) where T : struct, Enum =>
        Enum.GetNames<T>().FirstOrDefault(known => known.Equals(value, StringComparison.OrdinalIgnoreCase)) is { } found ? Enum.Parse<T>(found)
        : throw new FormatException($"{name} knows no {value}, but {string.Join(", ", Enum.GetNames<T>())}");

    /// <summary>
    /// Spaces around the number and a leading sign are allowed, so "1, 4" works in a list; an empty
    /// text or one too large for an int throws.
    /// </summary>
    private static int ParseNumber(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"\"{text}\" is no whole number; levels and seeds are written like 1,4-9");
}
