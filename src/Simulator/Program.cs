using System.Globalization;
using MarzelMatch.Simulator;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args.Length == 0 && !File.Exists(SimulatorSettings.GetStartingSettingsPath()) || args.Contains("--help"))
{
    Console.WriteLine("""
        Plays levels by itself and says how often they are won.

          -levels 1,4-9      the levels, by their numbers
          -numOfSeeds 100    how many games of each
          -seeds 3,10-19     these games instead: the same number is the same game
          -aiMode MODE       AdvancedDestructive, if left out, is a careful player; Predictive goes by the size of a match,
                             LookAhead tries each move first, Destructive takes any,
                             Patterns joins special fruits and makes new ones, whatever the goals are
          -verbose true      a line for each game
          -stats FOLDER      writes there what happened in the games of each level: a table, and a text to read
          -targets FOLDER    keeps the results there...
          -reportMode CHECK_WIN_RATES
                             ...or says which levels are won more rarely or more often than those in the folder, by a tenth
                             or -errorThreshold 0.2; with -strictCheckMode true it looks at each game. Others:
                             CHECK_DETERMINISM plays each game twice, the second time with pictures; COVERAGE_SANITY
                             lists those without an end; VERIFY_WINNABLE says how many moves each took. If a report finds
                             something, the run ends with exit code 3
          -speed 5           for a slow machine: below 10, a game may stand still for two and a half minutes, not half a minute
          -disableGraphics true
                             no pictures the second time either
          -skipLevelOnSeedSkip true
                             a game without an end is the last one of its level, on that core
          -justRunReporter true
                             writes the report again, from the results of the last run
          -emailList A,B     mails the report to these addresses, through -mailServer HOST and from -senderEmail A;
                             with -emailOnlyOnFailure true only if it has found something
          -weeklyReport true what the latest reports have found, in one text
          -people FILES      a publisher.db of each person who has played, with commas: says how often people win each level
                             beside it, and how often they would win those that they haven't tried ten times yet
          -machines 0        the workshop's machines stand beside the levels that have one, made better so many times
          -loggingPath PATH  where reports go, and the moves of games without an end
          -remember true     the next run that is told nothing at all plays this one again, but for -stats, -machines and
                             -people. It stands in DevScript/SimulatorSettings.json beside the program, and can be changed there
        """);
    return 0;
}

try
{
    SimulatorSettings.CheckArgs(args);
    var settings = args.Length == 0 ? SimulatorSettings.GetStartingSettings() : SimulatorSettings.GetSimulatorSettingsFromArgs();
    if (SimulatorSettings.GetBoolArg("-weeklyReport"))
    {
        Console.Write(new SimulatorReporter(settings).CreateWeeklyReport());
        return 0;
    }

    if (settings.GetLevels().Count == 0) throw new FormatException("-levels is missing: which levels should be played?");
    settings.aiMode = SimulatorSettings.GetNameArg("-aiMode", settings.aiMode);
    settings.verboseLogging |= SimulatorSettings.GetBoolArg("-verbose");
    if (SimulatorSettings.GetBoolArg("-remember")) SimulatorSettings.WriteStartingSettings(settings);
    if (SimulatorSettings.GetBoolArg(Players.WorkerSwitch))
    {
        Player.Play(settings);
        return 0;
    }

    return (int)Players.Play(settings);
}
catch (FormatException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
