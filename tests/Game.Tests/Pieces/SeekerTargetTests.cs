using System.Numerics;
using Xunit;
using static CoreRack.SeekerRackCellSorter;

namespace CoreRack.Tests;

/// <summary>What seekers fly to.</summary>
public class SeekerTargetTests : PlayTest
{
    private const string QuietBoard = "bgorv orvbg bgrov rrgvb gobgo";
    private static readonly Vector2 Seeker = new(0, 4), Target = new(4, 0);

    [Theory]
    [InlineData("", SeekerSortType.Lowest)]
    [InlineData("rocks = @1", SeekerSortType.Rock)]
    [InlineData("rocksA = @1", SeekerSortType.HazardLevel1)]
    [InlineData("rocksA = @1\nwin = Rocks", SeekerSortType.CollectableHazard)]
    [InlineData("blockers = @1", SeekerSortType.Blocker)]
    [InlineData("frost = @1", SeekerSortType.HazardLevel1)]
    [InlineData("mud = @1", SeekerSortType.MudAnyLevel)]
    [InlineData("power = @5", SeekerSortType.PlumpedHigh)]
    [InlineData("power = @v", SeekerSortType.SpecialSuper)]
    [InlineData("target.t.color = o\ntarget.t.goal = 9\ntarget.t.type = FlyTo\nwin = Collect", SeekerSortType.Collectable)]
    public void ACellRanksByWhatItsPieceIsGoodFor(string script, SeekerSortType expected)
    {
        var lines = string.Join('\n', script.Split('\n').Select(static line => line.Contains('@') ? Grid(line) : line));
        var rack = Play(QuietBoard, $"{lines}\nmulti_seeker = 2....\nlose = Moves 20{(script.Contains("win") ? "" : "\nwin = Score 9999")}");
        // The order of goals and hazards isn't always the same: one throw of a coin belongs to it.
        for (var i = 0; i < 20 && rack.GetCell(Target)!.SeekerSortType != expected; i++) rack.SeekerManager!.RefreshSortExclude(null);
        Assert.Equal(expected, rack.GetCell(Target)!.SeekerSortType);
    }

    [Fact]
    public void AMissedTargetComesFirstButGoesWithItsColumn()
    {
        var rack = Play(QuietBoard, "multi_seeker = 2....\nlose = Moves 20\nwin = Score 9999");
        var seekers = rack.SeekerManager!;
        seekers.PutFirst(rack.GetCell(Target)!);
        Assert.Equal(Target, Next());
        seekers.ClearInTurnKilledCells();
        seekers.PutFirst(rack.GetCell(Target)!);
        seekers.RemoveRankedPiecesByColumn(Target);
        Assert.NotEqual(Target.X, Next().X);

        Vector2 Next() => seekers.GetHighestPriorityTargetPiece(null, false, rack.GetPiece(Seeker), false)!.Position;
    }

    [Fact]
    public void TargetsAreHandedOutOnceATurnTheLevelsOwnFirst()
    {
        var rack = Play(
            QuietBoard,
            "seeker = .....\nseeker = ..2..\nseeker = ...1.\nrocks = .....\nrocks = .....\nrocks = .....\nrocks = 1....\nmulti_seeker = 2....\nlose = Moves 20");
        var seeker = rack.GetPiece(Seeker)!;
        var targets = Enumerable.Range(0, 24).Select(_ => rack.SeekerManager!.GetHighestPriorityTargetPiece([seeker], false, seeker, false)).ToList();
        Assert.Equal([new(3, 2), new(2, 3), new Vector2(0, 1)], targets.Take(3).Select(target => target!.Position));
        Assert.Equal(22, targets.Skip(2).OfType<RackPiece>().Distinct().Count());
        Assert.DoesNotContain(seeker, targets);
    }

    private static string Grid(string line)
    {
        var (key, sign) = (line[..line.IndexOf('=')], line[^1]);
        return string.Concat(Enumerable.Repeat($"{key}= .....\n", 4)) + $"{key}= ....{sign}";
    }
}
