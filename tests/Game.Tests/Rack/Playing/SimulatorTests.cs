/*
 * Covers how a simulator run is set up and watched: lists of levels and seeds, settings kept in a
 * file, switches of the command line, and the check for a game that is stuck. Most tests call
 * SimulatorSettings directly and need no board. The last one plays a small board and compares it
 * with a snapshot.
 */
using Xunit;

namespace CoreRack.Tests;

public class SimulatorTests : PlayTest
{
    /// <summary>
    /// Numbers keep the order in which they first appear and repeats are dropped: 3,1-4 gives 3,
    /// then 1, 2 and 4, without a second 3. A range that runs backwards gives nothing.
    /// </summary>
    [Theory]
    [InlineData("3,1-4", "3, 1, 2, 4")]
    [InlineData("2, 2 ,2", "2")]
    [InlineData("5-3", "")]
    [InlineData("", "")]
    public void LevelsAreNumbersAndRanges(string text, string expected) => Assert.Equal(expected, string.Join(", ", SimulatorSettings.CreateNumberList(text)));

    /// <summary>
    /// The next level is looked up by value: 3 is the last and 5 isn't listed, so both give -1.
    /// Seeds 4-6 are three, with 6 at index 2, but a determinism check counts two whatever the list
    /// holds.
    /// </summary>
    [Fact]
    public void ARunWalksItsListsInTheirOrder()
    {
        var settings = new SimulatorSettings { levelsStr = "7,3", seedsStr = "4-6" };
        settings.Initialize();
        Assert.Equal((7, 3, -1, -1), (settings.GetStartingLevel(), settings.GetNextLevel(7), settings.GetNextLevel(3), settings.GetNextLevel(5)));
        Assert.Equal((5, 2, 3), (settings.GetNextSeed(4), settings.GetSeedIndex(6), settings.GetSeedCount()));
        settings.reportMode = ReportMode.CHECK_DETERMINISM;
        Assert.Equal(2, settings.GetSeedCount());
        Assert.Throws<FormatException>(() => SimulatorSettings.CreateNumberList("1,x"));
    }

    /// <summary>By who says nothing to the program. What was mistyped in the file is told.</summary>
    [Fact]
    public void ARunCanBePlayedAgain()
    {
        var path = SimulatorSettings.GetStartingSettingsPath();
        SimulatorSettings.WriteStartingSettings(
            new("reports") { levelsStr = "7,3", seedsStr = "4-6", aiMode = TesselSimulator.AIMode.LookAhead, reportMode = ReportMode.CHECK_WIN_RATES });
        var kept = SimulatorSettings.GetStartingSettings();
        Assert.Equal(("reports", 7, 3), (kept.loggingPath, kept.GetStartingLevel(), kept.GetSeedCount()));
        Assert.Equal((TesselSimulator.AIMode.LookAhead, ReportMode.CHECK_WIN_RATES), (kept.aiMode, kept.reportMode));
        // A number stands where text is expected; the error must name the file, so that one knows
        // where to look.
        File.WriteAllText(path, """{"levelsStr": 7}""");
        Assert.Contains(path, Assert.Throws<FormatException>(static () => SimulatorSettings.GetStartingSettings()).Message);
        File.Delete(path);
    }

    /// <summary>Otherwise another run than the one that was meant would take the place of what is kept.</summary>
    [Theory]
    [InlineData("-levels 5 -reportMode CHECK_WIN_RATES", "")]
    [InlineData("-levels 5 -reportmode CHECK_WIN_RATES", "There is no -reportmode; --help says what there is.")]
    [InlineData("-levels 5 -verbose", "-verbose wants a value behind it.")]
    public void OnlySwitchesThatThereAreAreTaken(string line, string expected)
    {
        // No exception counts as an empty message, which is what the valid line expects.
        var said = Record.Exception(() => SimulatorSettings.CheckArgs(line.Split(' ')))?.Message ?? "";
        Assert.Equal(expected, said);
    }

    [Fact]
    public void NamesAreTakenInAnyCaseAndOthersRefused()
    {
        Assert.Equal(ReportMode.CHECK_WIN_RATES, SimulatorSettings.ParseName<ReportMode>("-reportMode", "check_win_rates"));
        Assert.Contains("CHECK_WIN_RATES",
            Assert.Throws<FormatException>(static () => SimulatorSettings.ParseName<ReportMode>("-reportMode", "CHECK_WIN_RATE")).Message);
        // Enum.Parse would take a number as well, so this one has to be refused separately.
        Assert.Throws<FormatException>(static () => SimulatorSettings.ParseName<TesselSimulator.AIMode>("-aiMode", "3"));
    }

    /// <summary>
    /// Stuck means that nothing has changed since the snapshot. Without a snapshot there is nothing
    /// to compare, a counted move makes the board differ, and the end of a level clears the
    /// suspicion even though the new snapshot still matches.
    /// </summary>
    [Fact]
    public void AGameThatDoesNotGetOnIsNoticed()
    {
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo");
        var watch = new Stage.SceneObject("Watch").Add<SimulatorFixer>();
        Assert.False(watch.isSimulatorStuck());
        watch.snapShot = new SimulatorFixerSnapShot(rack);
        Assert.True(watch.isSimulatorStuck());
        rack.CountUserMove();
        Assert.False(watch.isSimulatorStuck());
        watch.snapShot = new SimulatorFixerSnapShot(rack);
        watch.OnLevelComplete();
        Assert.False(watch.isSimulatorStuck());
    }
}
