using System.Text.Json;

/// <summary>What a simulation plays: levels, seeds, and how. It is written as JSON, or given on the command line.</summary>
public sealed partial class SimulatorSettings
{
    public const int FLOAT_PRECISION = 5;
    public const int DEFAULT_SIMULATION_RATE = 10;
    public const float DEFAULT_ERROR_THRESHOLD = 0.1f;

    /// <summary>As files have it.</summary>
    internal static readonly JsonSerializerOptions Form = new() { IncludeFields = true, IgnoreReadOnlyFields = true, IgnoreReadOnlyProperties = true };

    public static bool IsInitialized { get; private set; }

    public string levelsStr = "";
    public string seedsStr = "0-99";
    public string? loggingPath;
    public int simulationRate = DEFAULT_SIMULATION_RATE;
    public TesselSimulator.AIMode aiMode = TesselSimulator.AIMode.AdvancedDestructive;
    public bool autoStart;
    public bool autoQuit;
    public float errorThreshold = DEFAULT_ERROR_THRESHOLD;
    public ReportMode reportMode;
    public bool strictCheckMode;
    public bool verboseLogging;
    public bool disableGraphics;
    public bool skipLevelOnSeedSkip;
    public bool justRunReporter;

    /// <summary>Who gets each report as a letter: addresses with commas between them.</summary>
    public string emailList = "";

    public bool emailOnlyOnFailure;

    /// <summary>The machine that takes the letters, and whom they come from.</summary>
    public string mailServer = "localhost";

    public string senderEmail = "simulator@localhost";

    /// <summary>The folder of the results with which new ones are compared.</summary>
    public string targetPath = "";

    private List<int> levelsList = [];
    private List<int> seedsList = [];

    public SimulatorSettings() => Initialize();

    public SimulatorSettings(string? loggingPath)
    {
        this.loggingPath = loggingPath;
        Initialize();
    }

    /// <summary>The run logs more than its results.</summary>
    public static bool IsVerboseLogging => TesselSimulator.IsSimulating && TesselSimulator.Instance.OrNull() is { settings.verboseLogging: true };

    /// <summary>Reads the lists again after their texts have changed.</summary>
    public void Initialize()
    {
        levelsList = CreateNumberList(levelsStr);
        seedsList = CreateNumberList(seedsStr);
        IsInitialized = true;
    }

    /// <summary>Numbers and ranges in their order, each number once: "3,1-4" is 3, 1, 2, 4.</summary>
    public static List<int> CreateNumberList(string? text)
    {
        var numbers = new List<int>();
        if (string.IsNullOrEmpty(text)) return numbers;
        foreach (var item in text.Split(','))
        {
            var ends = item.Split('-');
            var first = ParseNumber(ends[0]);
            var last = ends.Length > 1 ? ParseNumber(ends[1]) : first;
            for (var number = first; number <= last; number++)
                if (!numbers.Contains(number)) numbers.Add(number);
        }

        return numbers;
    }

    public List<int> GetLevels() => levelsList;

    public List<int> GetSeeds() => seedsList;

    public string GetLevelsToString() => string.Join(", ", levelsList);

    public int GetStartingLevel() => levelsList[0];

    /// <summary>-1 after the last.</summary>
    public int GetNextLevel(int currentLevel) => Next(levelsList, currentLevel);

    public int GetNextSeed(int currentSeed) => Next(seedsList, currentSeed);

    public int GetSeedIndex(int seed) => seedsList.IndexOf(seed);

    /// <summary>To find out whether a game repeats, the same one is played twice.</summary>
    public int GetSeedCount() => reportMode == ReportMode.CHECK_DETERMINISM ? 2 : seedsList.Count;

    /// <summary>What a run plays that is told nothing.</summary>
    public static string GetStartingSettingsPath() => Path.Combine(AppContext.BaseDirectory, "DevScript", "SimulatorSettings.json");

    public static void WriteStartingSettings(SimulatorSettings settings)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(GetStartingSettingsPath())!);
        File.WriteAllText(GetStartingSettingsPath(), JsonSerializer.Serialize(settings, Form));
    }

    /// <summary>The usual ones when nobody has written any.</summary>
    public static SimulatorSettings GetStartingSettings()
    {
        var path = GetStartingSettingsPath();
        if (!File.Exists(path) || File.ReadAllText(path) is not { } text || string.IsNullOrWhiteSpace(text)) return new(GetDefaultLoggingPath());
        try
        {
            var settings = JsonSerializer.Deserialize<SimulatorSettings>(text, Form) ?? new();
            settings.loggingPath ??= GetDefaultLoggingPath();
            settings.Initialize();
            return settings;
        }
        catch (JsonException error)
        {
            throw new FormatException($"{path} can't be read: {error.Message}");
        }
    }

    public static string GetDefaultLoggingPath() => Path.Combine(AppContext.BaseDirectory, "../Simulator/");

    private static int Next(List<int> list, int current)
    {
        var index = list.IndexOf(current);
        return index < 0 || index == list.Count - 1 ? -1 : list[index + 1];
    }
}
