using System.Diagnostics;

namespace MarzelMatch.Simulator;

/// <summary>Shares the games among as many processes as the machine has cores, and sums up.</summary>
internal static class Players
{
    public const string WorkerSwitch = "-worker";

    /// <summary>False when a game could not be played to its end.</summary>
    public static bool Play(SimulatorSettings settings)
    {
        var clock = Stopwatch.StartNew();
        var seeds = settings.GetSeeds();
        var share = Math.Max(1, (seeds.Count + Environment.ProcessorCount - 1) / Environment.ProcessorCount);
        var parts = seeds.Chunk(share).Select(part => Task.Run(() => PlayPart(settings, part))).ToArray();
        var games = parts.SelectMany(static part => part.GetAwaiter().GetResult()).ToList();
        var errors = 0;
        Console.WriteLine("level  games    won  moves left   score  steps");
        foreach (var level in games.GroupBy(static game => game.Level).OrderBy(static group => group.Key))
        {
            var all = level.Select(static game => game.Game).OrderBy(static game => game.Seed).ToList();
            var won = all.FindAll(static game => game.IsWon);
            var left = won.Count > 0 ? won.Average(static game => game.MovesLeft) : 0;
            Console.WriteLine($"{level.Key,5}  {all.Count,5}  {won.Count * 100.0 / all.Count,4:0}%  {left,10:0.0}  {all.Average(static game => game.Score),6:0}  {all.Average(static game => game.Steps),5:0}");
            if (settings.verboseLogging) all.ForEach(game => Console.WriteLine($"       {game}"));
            foreach (var game in all.Where(static game => game.Error != ""))
                if (++errors <= 20) Console.WriteLine($"       seed {game.Seed}: {game.Error}");
        }

        Console.WriteLine($"{games.Count} games in {clock.Elapsed.TotalSeconds:0.0} s, {errors} not played to their end");
        return errors == 0;
    }

    private static List<(int Level, SimulatedGame Game)> PlayPart(SimulatorSettings settings, int[] seeds)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        string[] arguments =
            [WorkerSwitch, "true", "-levels", settings.levelsStr, "-seeds", string.Join(',', seeds), "-aiMode", settings.aiMode.ToString()];
        foreach (var argument in arguments) start.ArgumentList.Add(argument);
        using var process = Process.Start(start)!;
        var games = new List<(int, SimulatedGame)>();
        while (process.StandardOutput.ReadLine() is { } line) games.Add(GameLine.Read(line));
        process.WaitForExit();
        if (process.ExitCode != 0) throw new FormatException("The games could not be played.");
        return games;
    }
}
