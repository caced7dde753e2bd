using Xunit;

namespace CoreRack.Tests;

/// <summary>What acts by itself when a move is over.</summary>
public class WalkerRuleTests : RuleTest
{
    [Theory]
    [InlineData("Frogs 1", "frogs_steal = 1; power f 43", "match match", "0/0 frogs@44 > 0/0")]
    [InlineData("Frogs 1", "frogs_steal = 1; power f 40 41", "match", "0/0 frogs@41 frogs@42")] // the upper one first
    [InlineData("Frogs 1", "frogs_steal = 1; power f 43; frost 1 44", "match", "0/0 frogs@43 ice1@44")]
    [InlineData("Frogs 1", "frogs_steal = 1; power f 44; frost 2 44", "match", "0/0 frogsice2@44")]
    [InlineData("Frogs 1", "frogs_steal = 1; power f 30; rocksA 3 31", "match", "0/0 frogs@30 rockA2@31")]
    [InlineData("Frogs 1", "frogs_steal = 1; power f 40; rope_h 1 41", "match", "0/0 frogs@40")]
    [InlineData("Frogs 1", "frogs_steal = 1; power f 42", "aside", "1/0 won")] // matched in time
    public void FrogsClimbAndGetAway(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    [Theory]
    [InlineData("frogs_steal_moves = 1; power f 44", "0/0 -1 moves")]
    [InlineData("frogs_steal_moves = 1; power f 44; lose = Moves 3", "0/0 -1 moves")]
    [InlineData("frogs_steal_moves = 1; power f 44; lose = Moves 2", "0/0 -1 moves lost")]
    [InlineData("frogs_steal_moves = 5; power f 44; lose = Moves 3", "0/0 -2 moves lost")] // no more than there are
    [InlineData("frogs_steal = 1; power f 44; power p 30 40", "0/0 prized@30")]
    [InlineData("frogs_steal = 2; power f 34 44; power p 20 30 40", "0/0 prized@40")] // both together, not each
    public void FrogsTakeMovesAndSpecialsAlong(string things, string expected) => Check("Frogs 1", things, "match", expected);

    [Theory]
    [InlineData("frogs_steal = 1; frogs_min = 1; frogs_max = 1", "match match", "0/0 frogs@? > 0/0 frogs@?")] // also against all chance, and never more
    [InlineData("frogs_chance = 100; frogs_max = 5; frogs_columns = 1...1", "match", "0/0 frogs@00 frogs@40")]
    [InlineData("frogs_chance = 100; frogs_max = 1; frogs_start = 2", "match match", "0/0 > 0/0 frogs@?")]
    [InlineData("frogs_chance = 100; frogs_max = 5; frogs_total = 1; power f 40", "match", "0/0 frogs@41")]
    public void FrogsComeInAtTheBottom(string things, string turns, string expected) => Check("Frogs 9", things, turns, expected);

    [Theory]
    [InlineData("Rovers", "rover 1 10", "match", "1/1 won")]
    [InlineData("Rovers", "rover 2 10", "match match", "0/1 rover1@? > 1/1 won")]
    [InlineData("Stompels 1", "stompels a 30", "30 30", "0/0 stompel1@30 > 1/0 won")]
    [InlineData("Stompels 1", "stompels a 10", "match match", "0/0 stompel1@? > 1/0 won")]
    [InlineData("Stompels 1", "stompel.1.pos = 0, 4; stompel.1.move = 1; stompel.1.number = 1", "match", "0/0 stompel2@04")]
    [InlineData("Bugs 1", "bugs_min = 1; bugs_max = 1; bugs_chance = 100; power j 44", "match", "0/1 bug@?")]
    [InlineData("Bugs 1", "bugs_min = 1; bugs_max = 1; bugs_chance = 100; power j 01", "match", "1/1 bug@? won")]
    [InlineData("Whirlpool 1",
        "whirlpool.a.pos = 3, 0; whirlpool.a.level = 2; whirlpool.a.move_dir = -",
        "30 40",
        "0/0 whirlpool1@30 whirlpool9@40 whirlpool9@31 whirlpool9@41 > 1/0 won")]
    [InlineData("BigMover", "bigMover > 20; bigMoverCoordCount = 1", "30 40", "0/1 bigMover@30 > 1/1 won")]
    [InlineData("BigMover", "bigMover > 00; bigMoverCoordCount = 1", "aside", "0/1 bigMover@00")]
    [InlineData("RainbowSwirls 1", "rainbow_swirls.a.position 1 10; rainbow_swirls.a.lives = 2", "match match", "0/0 rainbowswirls1@10 > 1/0 won")]
    [InlineData("RainbowSwirls 1", "rainbow_swirls.a.position 2 10; rainbow_swirls.a.lives = 1", "match", "0/0 rainbowswirls1@10")] // a bed without its flower
    // There and back again.
    [InlineData("RainbowSwirls 1", "rainbow_swirls.a.position 1 10; rainbow_swirls.a.position 2 40; rainbow_swirls.a.lives = 2", "match match match",
        "0/0 rainbowswirls2@10 rainbowswirls1@40 > 0/0 rainbowswirls1@10 rainbowswirls2@40 > 1/0 won")]
    // A great blow is one petal.
    [InlineData("RainbowSwirls 1", "rainbow_swirls.a.position 1 02; rainbow_swirls.a.lives = 4; power l 21; power b 22", "match", "0/0 rainbowswirls3@02")]
    public void TheyWanderUntilTheyHaveBeenHitOftenEnough(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    [Fact]
    public void AWitchThrowsStonesAfterHerMove() => Check("", "witch = 2, 2, 3", "match match match", "nothing > rockA3@? rockA3@? > rockA3@? rockA3@?");

    [Fact]
    public void AWitchMakesUpForAMoveThatHasPassed() =>
        Check("", "witch = 2, 1, 3; witch = 1, 1, 3", "match match match", "nothing > rockA3@? > rockA3@? rockA3@?");

    [Theory]
    [InlineData(2, "0/5 door2@00 door2@10 door2@20")] // three fruits beside it, and one match
    [InlineData(1, "0/5 door1@00 door1@10 door1@20 mail2@?")]
    public void PostComesThroughADoorThatWasKnockedAtOftenEnough(int knocks, string expected) =>
        Check("mail 5", $"mail d 00 10 20; door_HitsToTrigger = {knocks}; mail_AmountToAdd = 1", "match", expected);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void GhostsMarkAsManyAsTheyAreAndSpecialsFirst(int ghosts)
    {
        Look("", $"ghosts = {ghosts}; power p 30 40", "match");
        Assert.Equal((ghosts, true), (Rack.GhostTargets.Count, Rack.GhostTargets.TrueForAll(static cell => Rack.GetPiece(cell)!.isPiecePrizedFruit)));
    }

    [Theory]
    [InlineData("horseshoeColors = br; horseshoesOrdered = true; power c 01", "aside match", "0/1 horseshoe@01 > 0/1 horseshoe@01")]
    [InlineData("horseshoeColors = br; horseshoesOrdered = true; power c 01", "aside aside match", "0/1 horseshoe@01 > 0/1 horseshoe@01 > 1/1 won")]
    public void AHorseshoeChangesItsColourAfterEachMove(string things, string turns, string expected) => Check("horseshoe 1", things, turns, expected);
}
