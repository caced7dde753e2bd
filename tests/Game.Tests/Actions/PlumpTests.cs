using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Rain makes fruit count more.</summary>
public class PlumpTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";
    private const string WantsRed =
        "win = Collect\nlose = Moves 20\ntarget.Plump.color = r\ntarget.Plump.goal = 60\ntarget.Plump.type = FlyTo\ntarget.Plump.flyToUI = CollectorMaster1\n";

    private static RackTarget Goal => Rack.GetPlumpTarget()!;

    private static List<int> Worth(Func<RackPiece, bool> which) =>
        [.. Rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(which).Select(static piece => piece.GetModifier<PlumperModifier>()?.Multiplier ?? 1)];

    [Fact]
    public void TheWateringCanMakesWantedFruitCountFiveTimesForAMove()
    {
        Play(Board, WantsRed);
        Rack.InputSetModeExternal(RackEnums.InputMode.Plump);
        Rack.InputAcceptAtOnce(); // as the tool's place does it
        Tick(20);
        Assert.False(GameSession.RackView!.CanMove);
        Touch(new Vector2(2, 1)); // an impatient finger
        Rest();
        Assert.All(Worth(static piece => piece.FoodIndex == Goal.FoodIndex), static worth => Assert.Equal(5, worth));
        Assert.Equal(0, Rack.MoveCount);
        Assert.IsType<RackInputSwapState>(Rack.CurrentInputState);

        Swap(new Vector2(2, 1), new Vector2(2, 2)); // three in a row
        Assert.InRange(Goal.CollectedCount, 15, 40);
        Assert.DoesNotContain(5, Worth(static _ => true)); // it wears off
    }

    [Fact]
    public void WhoDoesntWaitForAFullMeterHasItsShareOfRain()
    {
        Play(Board, WantsRed + "waterinteract = true\ntarget.Plump.refillAmount = 10\nwater_plump_count_min = 4\nwater_plump_count_max = 4");
        Assert.False(RackActionInteractPlump.TryQueue(Rack)); // no water yet
        Goal.RefillCount = 5;
        Assert.True(RackActionInteractPlump.TryQueue(Rack));
        Assert.False(RackActionInteractPlump.TryQueue(Rack));
        Rest();
        Assert.Equal((2, 0, 0), (Worth(static _ => true).Count(static worth => worth == 2), Goal.RefillCount, Rack.MoveCount));
    }

    [Fact]
    public void AFullMeterWatersAsOftenAsItIsFull()
    {
        Play(Board, WantsRed + "target.Plump.refillAmount = 2\nwater_plump_count_min = 2\nwater_plump_count_max = 2");
        var rains = 0;
        RackNotifications.Shown.RefreshPlumpUI += () => rains++;
        Goal.RefillCount = 2;
        Swap(new Vector2(2, 1), new Vector2(2, 2));
        Assert.True(rains >= 2, $"{rains}");
        Assert.InRange(Goal.RefillCount, 0, 1);
        Assert.Contains(Worth(static _ => true), static worth => worth > 1);
    }
}
