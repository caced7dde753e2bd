/// <summary>Which levels are won more rarely or more often than they were meant to be.</summary>
public sealed class SimulatorWinRateReport(SimulatorSettings settings) : ISimulatorReport(settings)
{
    protected override void GenerateReport()
    {
        fullReport = CreateLevelsReportHeader();
        var time = 0f;
        foreach (var (level, current) in Results())
        {
            if (current == null)
            {
                // Such a level gets no "Passed" line and no runtime; it shows up only among the
                // failed ones.
                errors += $"Missing Current SimulatorLevelData for level:{level}";
                continue;
            }

            time += current.simulationTime;
            // The target may be null when there is no file for it; the checker then counts that as
            // a problem.
            var checker = new SimulatorLevelChecker(
                SimulatorLevelData.GetLevelData(SimulatorLevelData.GetTargetPath(level, settings.targetPath)), current, settings.errorThreshold, level);
            // Has to run before the description and the difficulty change are read below, since it
            // sets them. Strict mode also compares game by game.
            var hasProblems = checker.CheckForProblems(settings.strictCheckMode);
            fullReport += $"Level:{checker.GetLevel()} Passed:{!hasProblems}\n";
            if (hasProblems)
                errors +=
                    $"Level:{level}\nGit Change: {checker.GetLastModDetails()}\nDifficulty Change: {checker.levelDifficultyChange}\nError Due to:{checker.problemDescription}\n\n";
        }

        // The errors come last, after the list of all compared levels, so that list stays short.
        fullReport += "\n\n\nFailed Levels Descriptions:\n" + errors + AddTimeReport(time);
    }
}
