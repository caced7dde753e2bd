using System.Globalization;

public sealed partial class SimulatorSettings
{
    public static SimulatorSettings GetSimulatorSettingsFromArgs()
    {
        var loggingPath = GetArg("-loggingPath");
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
            autoStart = true,
            autoQuit = true,
        };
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

    public static bool GetBoolArg(string name) =>
        GetArg(name) is { } value && (bool.TryParse(value, out var flag) ? flag : throw new FormatException($"{name} wants true or false, not \"{value}\""));

    public static ReportMode GetReportModeArg() => ParseReportMode(GetArg("-reportMode"));

    internal static ReportMode ParseReportMode(string? name) => name?.ToUpperInvariant() switch
    {
        "COVERAGE_SANITY" => ReportMode.COVERAGE_SANITY,
        "CHECK_WIN_RATES" => ReportMode.CHECK_WIN_RATES,
        "CHECK_DETERMINISM" => ReportMode.CHECK_DETERMINISM,
        "VERIFY_WINNABLE" => ReportMode.VERIFY_WINNABLE,
        _ => ReportMode.NONE,
    };

    internal static string? GetArg(string[] arguments, string name)
    {
        var index = Array.IndexOf(arguments, name);
        return index >= 0 && index < arguments.Length - 1 ? arguments[index + 1] : null;
    }

    private static int ParseNumber(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"\"{text}\" is no whole number; levels and seeds are written like 1,4-9");
}
