using System.Diagnostics;
using System.Globalization;

namespace MarzelMatch.Simulator;

/// <summary>Shares the games among as many processes as the machine has cores, and sums up.</summary>
internal static class Players
{
    public const string WorkerSwitch = "-worker";
    public const string StatsSwitch = "-stats";
    public const string MachinesSwitch = "-machines";
    public const string PeopleSwitch = "-people";

    /// <summary>What each process has to know, too, if somebody says it.</summary>
    private static readonly string[] Extras = [StatsSwitch, MachinesSwitch];

    /// <summary>64 MB, as the runtime reads it: with so much for what is new, a game is rarely held up to clean up.</summary>
    private const string NewMemory = "4000000";

    private const int MostErrors = 20;

    /// <summary>Of a level that people have tried less often, chance says more than they do.</summary>
    private const int LeastGames = 10;

    /// <summary>The program's exit code.</summary>
    public enum Ending
    {
        AsExpected = 0,
        GamesWithoutEnd = 1,

        /// <summary>The report names levels that somebody should look at.</summary>
        Findings = 3,
    }

    public static Ending Play(SimulatorSettings settings)
    {
        if (settings.justRunReporter) return Report(settings);
        var people = SimulatorSettings.GetArg(PeopleSwitch) is { } counts ? WinRates.OfPeople(counts.Split(',')) : null;
        var clock = Stopwatch.StartNew();
        var seeds = settings.GetSeeds();
        var share = Math.Max(1, (seeds.Count + Environment.ProcessorCount - 1) / Environment.ProcessorCount);
        var parts = seeds.Chunk(share).Select(part => Task.Run(() => PlayPart(settings, part))).ToArray();
        var games = parts.SelectMany(static part => part.GetAwaiter().GetResult()).ToList();
        var secondsOfGame = (float)clock.Elapsed.TotalSeconds / games.Count;
        var errors = 0;
        Console.WriteLine($"""
            How often a {Describe(settings.aiMode)} wins ({settings.GetSeeds().Count} games each). Made by the simulator: -aiMode {settings.aiMode} -levels {settings.levelsStr} -numOfSeeds {settings.GetSeeds().Count}

            Moves left when won, and percent of the goals missing when lost: a tenth of the games stays below the first number, half below the second, a tenth above the third. Quick: won with less than a third of the moves.

            | level | won | moves left | missing | quick | seconds | 1 star | 2 stars | 3 stars | what was missing in lost games |
            |---|---|---|---|---|---|---|---|---|---|
            """);
        foreach (var level in games.GroupBy(static game => game.Level).OrderBy(static group => group.Key))
        {
            var all = level.Select(static game => game.Game).OrderBy(static game => game.Seed).ToList();
            Keep(settings, level.Key, all, secondsOfGame * all.Count);
            if (SimulatorSettings.GetArg(StatsSwitch) is { } folder)
                WriteStats(folder, level.Key, Describe(settings.aiMode), level.OrderBy(static game => game.Game.Seed).Select(static game => game.Stats!));
            var won = all.FindAll(static game => game.IsWon);
            Console.WriteLine(
                string.Create(CultureInfo.InvariantCulture,
                    $"| {level.Key,2} | {Share(won.Count, all.Count)} | {Spread(won, static game => game.MovesLeft)} | {Spread(all.FindAll(static game => !game.IsWon), static game => game.MissingPercent)} | {Share(all.Count(static game => game.IsQuick), all.Count)} | {all.Average(static game => game.Seconds),3:0} | {Stars(1)} | {Stars(2)} | {Stars(3)} | {Missing(all)} |"));
            if (settings.verboseLogging) all.ForEach(static game => Console.WriteLine(game));
            foreach (var game in all.Where(static game => game.Error != ""))
                if (++errors <= MostErrors) Console.Error.WriteLine($"level {level.Key}, seed {game.Seed}: {game.Error}");

            string Stars(int stars) => Share(won.Count(game => game.Stars >= stars), won.Count);
        }

        if (people != null) Compare(games, people);
        var reported = Report(settings);
        Console.Error.WriteLine($"{games.Count} games in {clock.Elapsed.TotalSeconds:0.0} s, {errors} not played to their end");
        return errors == 0 ? reported : Ending.GamesWithoutEnd;
    }

    private static void Compare(List<(
        int Level, SimulatedGame Game, TesselStat[]? Stats)> games, Dictionary<int, (int Won, int Played)> people) => Console.Write(
        "\n" + WinRates.CreateWinRateReport(
            games.GroupBy(static game => game.Level)
                .ToDictionary(static level => level.Key, static level => level.Average(static game => game.Game.IsWon ? 1.0 : 0)),
            people.Where(static level => level.Value.Played >= LeastGames)
                .ToDictionary(static level => level.Key, static level => (double)level.Value.Won / level.Value.Played)));

    private static Ending Report(SimulatorSettings settings)
    {
        var report = new SimulatorReporter(settings).ProcessRun();
        Console.Error.Write(report?.GetErrors());
        return report is { HasErrors: true } ? Ending.Findings : Ending.AsExpected;
    }

    /// <summary>For a report, or as the results with which later ones are compared.</summary>
    private static void Keep(SimulatorSettings settings, int level, List<SimulatedGame> games, float seconds)
    {
        var isTarget = settings.targetPath != "" && settings.reportMode == ReportMode.NONE;
        if (!isTarget && settings.reportMode == ReportMode.NONE) return;
        var data = new SimulatorLevelData
        {
            level = level,
            lastModTimeStamp = SimulatorLevelData.GetLevelLastModifiedTime(level),
            isDeterministic = !games.Exists(static game => game.Error == Player.OtherGame)
        };
        games.ForEach(game => data.Add(game.Result));
        data.PostProcessStats(isTarget ? 0 : seconds, isTarget ? null : settings);
        if (!isTarget)
        {
            new SimulatorReporter(settings).ProcessLevelResults(data);
            return;
        }

        if (!settings.strictCheckMode) data.seeds = [];
        data.Write(SimulatorLevelData.GetTargetPath(level, settings.targetPath));
    }

    private static void WriteStats(string folder, int level, string player, IEnumerable<TesselStat[]> games)
    {
        var stats = new TesselStats();
        foreach (var game in games)
        {
            game[(int)TesselStats.Stats.Player].str = player;
            stats.AddGame(game);
        }

        var path = Path.Combine(Directory.CreateDirectory(folder).FullName, $"level_{level:000}");
        stats.SaveStatsCSV(path + ".csv");
        File.WriteAllText(path + ".txt", stats.GetStatsReport());
    }

    private static string Describe(TesselSimulator.AIMode mode) => mode switch
    {
        TesselSimulator.AIMode.AdvancedDestructive => "careful player",
        TesselSimulator.AIMode.Destructive => "player who takes any move",
        TesselSimulator.AIMode.Patterns => "player who knows the special fruits",
        TesselSimulator.AIMode.LookAhead => "player who tries each move first",
        _ => "player who goes by the size of a match",
    };

    private static string Share(int count, int all) => $"{(all > 0 ? count * 100.0 / all : 0),3:0}%";

    private static string Spread(List<SimulatedGame> games, Func<SimulatedGame, int> value)
    {
        var values = games.Select(value).Order().ToList();
        return values.Count == 0 ? "    -   " : string.Join(' ', ((int[])[1, 5, 9]).Select(tenth => $"{values[(values.Count - 1) * tenth / 10],2}"));
    }

    /// <summary>Each goal with the share of the lost games in which it was open, the most frequent first.</summary>
    private static string Missing(List<SimulatedGame> games)
    {
        var lost = games.FindAll(static game => !game.IsWon);
        var goals = lost.SelectMany(static game => game.Missing.Split(", ")).GroupBy(static goal => goal).OrderByDescending(static goal => goal.Count());
        return string.Join(", ", goals.Select(goal => $"{goal.Key} {goal.Count() * 100 / lost.Count}%"));
    }

    private static List<(int Level, SimulatedGame Game, TesselStat[]? Stats)> PlayPart(SimulatorSettings settings, int[] seeds)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        string[] arguments =
            [
                WorkerSwitch,
                "true",
                "-levels",
                settings.levelsStr,
                "-seeds",
                string.Join(',', seeds),
                "-aiMode",
                settings.aiMode.ToString(),
                "-reportMode",
                settings.reportMode.ToString(),
                "-loggingPath",
                settings.loggingPath!,
                "-skipLevelOnSeedSkip",
                settings.skipLevelOnSeedSkip.ToString(),
                "-disableGraphics",
                settings.disableGraphics.ToString()
            ];
        foreach (var extra in Extras)
            if (SimulatorSettings.GetArg(extra) is { } value) arguments = [.. arguments, extra, value];
        // Started as a library.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        foreach (var argument in arguments) start.ArgumentList.Add(argument);
        start.Environment["DOTNET_GCgen0size"] = NewMemory;
        using var process = Process.Start(start)!;
        var games = new List<(int, SimulatedGame, TesselStat[]?)>();
        while (process.StandardOutput.ReadLine() is { } line) games.Add(GameLine.Read(line));
        process.WaitForExit();
        if (process.ExitCode != 0) throw new FormatException("The games could not be played.");
        return games;
    }
}
