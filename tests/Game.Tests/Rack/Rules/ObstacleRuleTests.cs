/*
 * Lays obstacles on a small board, plays a few turns and compares what is left with a short text.
 * Most tests hand four strings to the inherited Check: the goal, the things laid, the turns and
 * the expected outcome. The others call Look or Play and then examine the rack themselves. A cell
 * is written as column and row, so 40 is column 4, row 0, and the plain match clears 01, 11 and
 * 21. Outcomes of successive turns are parted by ">": "0/1 rockA1@10 > 1/1 won" is a stone with
 * one layer left, then a win.
 */
using Xunit;

namespace CoreRack.Tests;

/// <summary>What stands in the way, lies on fruit or lies under it, and what a turn takes off it.</summary>
public class ObstacleRuleTests : RuleTest
{
    /// <summary>
    /// A stone counts only when its last layer goes: two layers at 10 give 0/1, then 1/1. At 31 the
    /// match and the beam along row 1 each take a layer, from three to one. At 30 the stone lies
    /// under the fruit that the beam clears, and keeps all three. Ice on a stone goes first and
    /// spares it for that turn.
    /// </summary>
    [Theory]
    [InlineData("Rocks", "rocksA 2 10", "match match", "0/1 rockA1@10 > 1/1 won")]
    [InlineData("Rocks", "rocksA 1 10 41", "match aside", "1/2 rockA1@41 > 2/2 won")]
    [InlineData("Rocks 1", "rocksA 1 10 41", "match", "1/2 rockA1@41 won")]
    [InlineData("Rocks", "rocksA 3 31; power h 01", "match", "0/1 rockA1@31")] // the match and its beam
    [InlineData("Rocks", "rocksA 3 30; power h 01", "match", "0/1 rockA3@30")] // what a beam clears goes unnoticed
    [InlineData("Rocks", "rocksA 1 31; frost 1 31", "match match", "0/1 rockA1@31 > 1/1 won")]
    public void SoftStonesCrumbleBesideAMatch(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    /// <summary>
    /// A match beside them does nothing; a tool or a beam takes one layer, so 3 at 31 becomes 2 and
    /// not 1 as with soft stones. The last layer brings three moves, and they arrive before the
    /// level is judged lost for want of moves.
    /// </summary>
    [Theory]
    [InlineData("rocks 2 10", "match 10 10", "rock2@10 > rock1@10 > +3 moves")]
    [InlineData("rocks 3 31; power h 01", "match", "rock2@31")]
    [InlineData("rocks 1 10; lose = Moves 1", "match", "rock1@10 lost")]
    [InlineData("rocks 1 31; power h 01; lose = Moves 1", "match", "+3 moves")] // just in time
    public void HardStonesYieldToSpecialsAndBringMoves(string things, string turns, string expected) => Check("", things, turns, expected);

    /// <summary>
    /// The stone at 41 tells whether the beam got past 31: behind hay it drops from 2 to 1, behind
    /// a blocker or a tire it stays at 2. A box of three layers at 31 is hit by match and beam and
    /// keeps one. A cell such as 30 touches none of the matched cells, so the hay there stays.
    /// </summary>
    [Theory]
    [InlineData("Blockers", "blockers 2 10", "match match", "0/1 blocker1@10 > 1/1 won")]
    [InlineData("Blockers", "blockers 1 10 12", "match", "2/2 won")]
    [InlineData("Blockers", "blockers 3 31; power h 01; rocks 2 41", "match", "0/1 blocker1@31 rock2@41")] // it stops the beam
    [InlineData("k 2", "color.k = Blocker|blocker|true; blockers 1 10; blockers 2 20", "match", "1/2 blocker1@20")]
    [InlineData("h 2", "color.h = Hay|hay|true; row h 10 30", "match", "1/2 hay@30")]
    [InlineData("h 1", "color.h = Hay|hay|true; row h 31; power h 01; rocks 2 41", "match", "1/1 rock1@41 won")]
    [InlineData("t 1", "color.t = Tire|tire|true; row t 31; power h 01; rocks 2 41", "match", "1/1 rock2@41 won")]
    [InlineData("mail 2", "mail 1 10; mail 2 20", "match match", "1/2 mail1@20 > 2/2 won")]
    [InlineData("mail 1", "mail 2 31; power h 01", "match", "1/1 won")] // both layers in one step
    public void BoxesHayAndLettersGoBesideAMatch(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    /// <summary>
    /// Ice goes when its own fruit is matched, not from beside, except that four layers drop to
    /// three and then stay. With ice on 01 the first match gathers only two red ones, since the
    /// third merely loses its ice; the next adds three, which makes 5/3.
    /// </summary>
    [Theory]
    [InlineData("Ice", "frost 2 01", "match match", "0/1 ice1@01 > 1/1 won")]
    [InlineData("Ice", "frost 1 10", "match", "0/1 ice1@10")]
    [InlineData("Ice", "frost 4 10", "match match", "0/1 ice3@10 > 0/1 ice3@10")] // only the thickest feels its neighbours
    [InlineData("Ice", "frost 1 01 11 21", "match", "0/3 ice1@01 ice1@11 ice1@21")] // the red one came from outside, and nothing moves frozen fruit
    [InlineData("r 3", "frost 1 01", "match match", "2/3 > 5/3 won")] // fruit that was frozen isn't gathered yet
    public void IceGoesLayerByLayer(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    /// <summary>
    /// Mud counts by layers, unlike stones: two at 01 and one at 10 make a goal of 3. A layer goes
    /// when something pops on its own cell, so mud at 10 beside the match stays. Ice takes the
    /// first hit and a box takes the mud with it.
    /// </summary>
    [Theory]
    [InlineData("Mud", "mud 3 01", "match match match", "1/3 mud2@01 > 2/3 mud1@01 > 3/3 won")]
    [InlineData("Mud", "mud 2 01; mud 1 10", "match match", "1/3 mud1@10 mud1@01 > 2/3 mud1@10")]
    [InlineData("Mud 2", "mud 1 01 11 10", "match", "2/3 mud1@10 won")]
    [InlineData("Mud 3", "mud 1 01 11 10", "match", "2/3 mud1@10")]
    [InlineData("Mud", "mud 1 01; frost 1 01", "match match", "0/1 mud1@01 > 1/1 won")]
    [InlineData("Mud", "mud 1 31; blockers 1 31", "match", "1/1 won")]
    [InlineData("Mud", "mud 1 31; rocksA 1 31", "match", "0/1 mud1@31")] // a stone lies on it, and takes nothing along
    public void MudGoesWithWhatPopsAboveIt(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    /// <summary>
    /// The goal grows with the sludge: after one of two is cleared it stands at 1/2, and a turn
    /// that clears none adds one at 41 and makes it 1/3. A tool on 00 adds nothing, but the move
    /// after it does. Taking only the ice off sludge still counts as clearing none.
    /// </summary>
    [Theory]
    [InlineData("Sludge", "sludge x 10", "match", "1/1 won")]
    [InlineData("Sludge", "sludge x 41; power h 01", "match", "1/1 won")]
    [InlineData("Sludge", "sludge x 31; power h 01", "match", "1/1 won")] // the match and its beam hit it once
    [InlineData("Sludge", "sludge x 10 40; rocks 1 30", "match aside", "1/2 rock1@30 sludge@40 > 1/3 rock1@30 sludge@40 sludge@41")]
    [InlineData("Sludge", "sludge x 40; rocks 1 30", "00 aside", "0/1 rock1@30 sludge@40 > 0/2 rock1@30 sludge@40 sludge@41")] // a tool is no move
    [InlineData("Sludge", "sludge x 10; frost 1 10; rocks 1 00 20", "match", "0/2 rock1@00 sludge@10 rock1@20 sludge@11")] // the ice went, and no sludge
    public void SludgeGrowsWhenNoneWasCleared(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    /// <summary>
    /// The pairs of rows differ in one thing that decides the outcome. A flag over 30 and 31 is
    /// taken when it stands for red and stays otherwise; a ticket is torn at 20, beside the match,
    /// but not at 30. The maker stays on the board and counts a match each time. Spread starts on
    /// 01 and reaches the two other matched cells, hence 2. A path from 10 joins 12 through 11, but
    /// doesn't reach 13.
    /// </summary>
    [Theory]
    [InlineData("growA 1", "growA 2 10", "match match", "0/1 growA1@10 > 1/1 won")]
    [InlineData("growA 1", "growA 2 31; power h 01", "match", "0/1 growA1@31")] // once in a collapse
    [InlineData("mineReward 1", "mining 4 10", "match match", "0/1 mineReward1@10 > 1/1 won")]
    [InlineData("", "mining 2 10", "match match", "mineRock1@10 > nothing")]
    [InlineData("Maker 2", "maker 1 10", "match match", "1/0 maker@10 > 2/0 maker@10 won")]
    [InlineData("", "curtains x 10 40", "match", "curtain@40")]
    [InlineData("flag 1", "color.r = Red; row r 30; flags 1 30 31", "match", "1/1 won")]
    [InlineData("flag 1", "flags 1 30 31", "match", "0/1 flag@30 flag@31")] // of another colour
    [InlineData("ticket 1", "tickets T 20; tickets t 30", "match", "1/1 won")]
    [InlineData("ticket 1", "tickets T 30; tickets t 40", "match", "0/1 ticket@30 ticket@40")]
    [InlineData("ticket 1", "color.h = Hay|hay|true; row h 20; tickets T 30; tickets t 40", "20", "0/1 ticket@30 ticket@40")] // only fruit tears it off
    [InlineData("Rope", "rope_h 3 01", "match match match", "0/1 > 0/1 > 1/1 won")]
    [InlineData("Rope", "rope_h 1 01; rope_v 1 01 33", "match", "2/3")]
    [InlineData("Spread 2", "spread 1 01", "match", "2/24 won")]
    [InlineData("Spread 3", "spread 1 01", "match", "2/24")]
    [InlineData("Path", "row C 10; row D 12", "match", "1/1 won")]
    [InlineData("Path", "row C 10; row D 13", "match", "0/1 path@10 path1@13")]
    public void WhatAMatchBesideItBrings(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    /// <summary>However many cells it has, and however many of them there are.</summary>
    [Theory]
    [InlineData("curtains x 10 40", "CurtainFallen")]
    [InlineData("color.r = Red; row r 30; flags 1 30 31", "FlagTaken")]
    [InlineData("tickets T 20; tickets t 30", "TicketTorn")]
    [InlineData("rover 3 00 40", "RoverDived")]
    public void WhatItBringsIsHeardOnce(string things, string expected)
    {
        List<string> heard = [];
        // Listening has to start before Look, which plays the match.
        JXEngineNotifications.Audio += (sound, _, _, _, _) => heard.Add(sound);
        Look("", things, "match");
        // Looks for exactly one sound of this name; other sounds may be heard as well.
        Assert.Single(heard, expected);
    }

    /// <summary>
    /// The match beside a torch leaves it alone and a tool works on it. The one written b goes with
    /// the first tool, B needs two, and the empty one written a never enters the goal.
    /// </summary>
    [Theory]
    [InlineData("Torch", "torches b 10", "match 10", "0/1 torches1@10 > 1/1 won")]
    [InlineData("Torch", "torches B 10", "10 10", "0/1 torches1@10 > 1/1 won")]
    [InlineData("Torch 1", "torches a 10", "10", "0/0")] // an empty one counts for nothing
    public void TorchesAreForSpecials(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);

    /// <summary>The fruit above it is cleared with the line, and its beam goes down.</summary>
    [Theory]
    [InlineData("Rocks", "rocksA 1 00", "1/1 won")]
    [InlineData("Blockers", "blockers 1 00", "1/1 won")]
    [InlineData("Maker 1", "maker 1 00", "1/0 maker@00 won")]
    [InlineData("Rovers", "rover 3 00", "0/1 rover2@?")]
    [InlineData("Stompels 1", "stompels a 00", "0/0 stompel1@?")]
    [InlineData("", "pot.a.pos = 0, 0; pot.a.color = r; pot.a.level = 3", "pot2@00")]
    public void AMatchAndItsBeamCountOnce(string goal, string thing, string expected) => Check(goal, thing + "; power v 01", "match", expected);

    /// <summary>A red line and a green one, cleared together, meet in that corner.</summary>
    [Fact]
    public void TwoLinesTakeOneLayerOfIce() => Check("Rocks", "row g 23 24; rocksA 1 12; frost 2 12", "match", "0/1 rockA1ice1@12");

    /// <summary>It is gone only when the board falls.</summary>
    [Fact]
    public void AStoneBringsItsMovesOnce()
    {
        // The tool takes one of the two layers, so the first hit below breaks the stone.
        Look("", "rocks 2 40", "40");
        var stone = Rack.GetPiece(new(4, 0))!;
        for (var hits = 0; hits < 3; hits++)
        {
            // The mark is cleared so that each call counts as a new hit. No tick runs in between,
            // so the broken stone is still in its cell for the second and third.
            stone.WasTriggered = false;
            stone.Trigger(null, false);
        }

        Rest();
        // Three hits must bring three moves altogether, not nine.
        Assert.Equal(3, Rack.WinLose.GetMaxMoves() - Rack.WinLose.GetOriginalMaxMoves());
    }

    /// <summary>
    /// The letter gives the rockets held, counted from a as none: i is 8 and j is 9. One more makes
    /// i hold nine without going out, and the next puts it out; j goes out with the first. The
    /// count stays at nine even then.
    /// </summary>
    [Theory]
    [InlineData("i", 1, false)]
    [InlineData("i", 2, true)]
    [InlineData("j", 1, true)]
    public void ATorchThatHoldsNineRocketsGoesOutWithTheNext(string filled, int rockets, bool isOut)
    {
        Look("Torch", $"torches {filled} 40", "match");
        var torch = (RackPieceTorch)Rack.GetPiece(new(4, 0))!;
        for (var i = 0; i < rockets; i++) torch.CaptureButterfly(0);
        Assert.Equal((9, isOut), (torch.GetSeekerCount(), torch.CanDestroy));
    }

    /// <summary>Jars of fireflies charge the posts, between which a current runs then.</summary>
    [Theory]
    [InlineData(3, "epost@23 rockA2@33 epost@43")]
    [InlineData(4, "epost@23 rockA3@33 epost@43")]
    public void ACurrentRunsAsSoonAsThereIsEnoughCharge(int goal, string expected) =>
        Check("",
            "color.e = Energy|energy|true; row e 00 10 20; rocksA 3 33; electricityA 1 23; electricityA 2 43; target.e.color = e; target.e.isWinCondition = false; target.e.type = FlyTo; target.e.flyToUI = CollectorMaster1; "
                + $"target.e.goal = {goal}", "match", expected);

    /// <summary>The match beside three jars ends the first panel.</summary>
    [Fact]
    public void ChargeThatIsLeftGoesAlongToTheNextPanel()
    {
        string[] panels = ["0", "1"];
        Play(
            "bgorvbgorv orvvgorvvg bgrovbgrov rrgybrrgyb eeegogobgo",
            "panelsNum = 2\npanelSize = 5\npanelDirection = right\nscroll_trigger = panel\nscroll_direction = right\nscroll_offset = 5\n"
                + "electricityA = ...1......\nelectricityA = ..........\nelectricityA = ..........\nelectricityA = ..........\nelectricityA = ...2......\nlose0 = Moves 20\nwin0 = Score 60\nwin1 = Score 99999\n"
                + string.Concat(
                    panels.Select(static n =>
                        $"new{n} = bgorvy\ncolor{n}.e = Energy|energy|true\ntarget{n}.e.color = e\ntarget{n}.e.goal = 9\ntarget{n}.e.isWinCondition = false\ntarget{n}.e.type = FlyTo\ntarget{n}.e.flyToUI = CollectorMaster1\n")));
        // The match scores the 60 points that end panel 0 and frees three jars. The goal of 9
        // isn't reached by them, so the three must still be counted once panel 1 is current.
        Swap(new(2, 2), new(2, 1));
        Assert.Equal((1, 3), (Rack.RackDef.CurrentPanel, RackActionElectricPost.GetEnergyTarget(Rack)!.CollectedCount));
    }

    /// <summary>One yellow fruit was there, and no others fall in.</summary>
    [Theory]
    [InlineData("pot.a.level = 1", 4)]
    [InlineData("pot.a.level = 2", 1)] // it has only cracked
    public void APotThrowsFruitOfItsColour(string level, int yellow)
    {
        // The last weight is 0, which keeps new yellow fruit from falling in, so any increase
        // comes from the pot. A pot of one level breaks and throws three, 1 + 3 = 4; with two
        // levels the count stays at 1.
        Look("", $"weights = 1 1 1 1 1 0; pot.a.pos = 1, 0; pot.a.color = y; pot.a.number = 3; pot.a.plump = 1, 1; {level}", "match");
        // A food index is the distance of its letter from a, so yellow is 24; empty cells are
        // passed over as null.
        Assert.Equal(yellow, Rack.PieceManager.RackPiecesList.Count(static piece => piece?.FoodIndex == 'y' - 'a'));
    }

    /// <summary>
    /// The fruit at 40 is orange and isn't part of the match. Red dye changes its colour and leaves
    /// its value at 1, orange dye raises the value to 2, and under ice neither changes.
    /// </summary>
    [Theory]
    [InlineData("food_coloring r 40", 'r', 1)]
    [InlineData("food_coloring o 40", 'o', 2)] // it has that colour already, and grows plump
    [InlineData("food_coloring r 40; frost 1 40", 'o', 1)]
    public void APuddleDyesWhatStandsInIt(string things, char color, int value)
    {
        Look("", things, "match");
        var fruit = Rack.GetPiece(new(4, 0))!;
        Assert.Equal((color, value), ((char)('a' + fruit.FoodIndex), fruit.CollectableValue()));
    }
}
