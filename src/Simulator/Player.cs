using CoreRack;
using Stage;

namespace MarzelMatch.Simulator;

/// <summary>Plays games in this process, one after the other, and writes a line for each.</summary>
internal static class Player
{
    private const int OutputBuffer = 1 << 16;

    public const string OtherGame = "the second time, the same seed is another game";

    public static void Play(SimulatorSettings settings)
    {
        MainThread.Claim();
        using var lines = new StreamWriter(Console.OpenStandardOutput(), bufferSize: OutputBuffer); // they are read when all games are over
        var reporter = new SimulatorReporter(settings);
        var current = (Level: 0, Seed: 0);
        StageLog.Written += (kind, message, error) =>
        {
            if (kind != LogKind.Error) return;
            var text = error == null ? message : $"{message}\n{error}";
            Console.Error.WriteLine(text);
            reporter.ProcessErrors(current.Level, current.Seed, text);
        };
        var tuning = LevelPlayer.WakeManagers();
        tuning.AddPackagedLevels();
        if (SimulatorSettings.GetIntArg(Players.MachinesSwitch, -1) is >= 0 and var gears) BuildMachines(gears);
        var player = new LevelPlayer(
            LevelPlayer.ChooserFor(settings.aiMode), settings.aiMode == TesselSimulator.AIMode.AdvancedDestructive,
            settings)
        { Stats = SimulatorSettings.GetArg(Players.StatsSwitch) == null ? null : new TesselStats() };
        foreach (var number in settings.GetLevels())
        {
            var name = number.ToString();
            var level = DevLoadingManager.GetLevelFromNumber(number) ?? new ProtoArcadeLevel { name = name, scriptName = $"level_{number:000}" };
            if (!tuning.IsLevelLoaded(level.scriptName)) throw new FormatException($"There is no level {number}.");
            foreach (var seed in settings.GetSeeds())
            {
                current = (number, seed);
                var game = settings.reportMode == ReportMode.CHECK_DETERMINISM ? PlayTwice(level, seed) : player.Play(level, seed);
                lines.WriteLine(GameLine.Write(number, game, player.Stats?.GameStatsList[^1]));
                if (!game.Result.wasSkipped) continue;
                reporter.ProcessStuckLevel(number, $"{RackInputLog.Instance}");
                if (settings.skipLevelOnSeedSkip) break;
            }

            if (settings.reportMode != ReportMode.NONE)
                reporter.ProcessLevelUpdate($"Level {number}, seeds {settings.GetSeeds()[0]} to {settings.GetSeeds()[^1]}");
        }

        static void BuildMachines(int gears)
        {
            var workshop = new SceneObject("Workshop");
            for (var (board, machine) = (workshop.Add<OrderBoardProgressManager>(), 1); machine <= OrderBoardProgressManager.Machines; machine++)
                board.DebugSetMachineLevel(machine, gears);
            workshop.Add<OrderBoardMachineManager>();
        }

        SimulatedGame PlayTwice(ProtoArcadeLevel level, int seed)
        {
            var game = player.Play(level, seed);
            var log = $"{RackInputLog.Instance}";
            TesselSimulator.DisableGraphics = settings.disableGraphics;
            var again = player.Play(level, seed);
            TesselSimulator.DisableGraphics = true;
            if (game.Error != "" || log == $"{RackInputLog.Instance}" && game.Score == again.Score) return game;
            reporter.ProcessDeterminism(level.levelNum, log, $"{RackInputLog.Instance}", game.Score, again.Score, $"Seed {seed}");
            return game with { Error = OtherGame };
        }
    }
}
