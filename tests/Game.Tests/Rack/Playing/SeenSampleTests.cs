/*
 * Plays the sample scripts on a board with pictures, as a player would, and compares what is seen
 * with what the rack holds. One test takes up to eight moves, lets the board settle after each and
 * asks FindFaults for differences. The other destroys the session while a turn is still running,
 * and passes if nothing throws. Both need PlayScript first, as it opens the session that Rack and
 * GameSession then give.
 */
using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>The samples with all that is to be seen of them, which the simulator leaves out.</summary>
public class SeenSampleTests : PlayTest
{
    private const int Moves = 8;

    /// <summary>The last pieces may still slide when the player can move again.</summary>
    private const int Slides = 30;

    [Theory]
    [MemberData(nameof(SampleTests.All), MemberType = typeof(SampleTests))]
    public void ItIsPlayedAsAPersonSeesIt(string name)
    {
        PlayScript(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Rack", "Samples", name + ".txt")));

        for (var i = 0; i < Moves && !Rack.HasPingedGameOver; i++)
        {
            // The analysis is made anew in each round, since the last move has changed the board.
            // Taking the first move found keeps the game repeatable.
            var analysis = new RackAnalyze(GameSession.Rack!);
            analysis.FindAllPotentialMovesOnRack(0, Rack.RackDef.CurrentPanel);
            if (analysis.PotentialMoves is not [var move, ..]) break;
            Touch([.. move._motion]);
            Rest();
            for (var ticks = 0; ticks < Slides; ticks++) Tick();
            if (!Rack.HasPingedGameOver) Assert.Empty(FindFaults());
        }
    }

    [Theory]
    [MemberData(nameof(SampleTests.All), MemberType = typeof(SampleTests))]
    public void ItCanBeLeftInTheMiddleOfATurn(string name)
    {
        foreach (var ticks in (int[])[1, 17, 40])
        {
            PlayScript(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Rack", "Samples", name + ".txt")), ticks);
            for (var i = 0; i < 2; i++)
            {
                // Rest ends the turn before, so only the second touch is still under way when the
                // session is destroyed.
                Rest();
                var analysis = new RackAnalyze(Rack);
                analysis.FindAllPotentialMovesOnRack(0, Rack.RackDef.CurrentPanel);
                if (analysis.PotentialMoves is [.., var move]) Touch([.. move._motion]);
            }

            Tick(ticks);
            World.Get<GameSession>()!.Object.Destroy();
            // Ticks on without the session, so that whatever was left running would meet its
            // absence here.
            Tick(Slides);
        }
    }

    /// <summary>Between two moves each piece is seen where it is, nothing holds it, and no picture is left of those that have gone.</summary>
    private static List<string> FindFaults()
    {
        var faults = new List<string>();
        // OfType drops empty cells, and Distinct keeps a piece that is listed more than once from
        // being reported twice.
        foreach (var piece in Rack.PieceManager.RackPiecesList.OfType<RackPiece>().Distinct())
        {
            if (piece.ClaimedBySuperLevel > 0) faults.Add($"{piece.GetType().Name} at {piece.Position} is still claimed");
            if (!piece.fruit.Exists())
                faults.Add($"{piece.GetType().Name} at {piece.Position} can't be seen: who makes a piece during the game calls rack.Show(piece)");
            // Depth is left out of the comparison: a piece at 4, 0 may be seen at 4.01, 0 but not
            // at 4.03, 0.
            if (piece.fruit.OrNull()?.Object.LocalPosition is { } seen && Vector2.Distance(new(seen.X, seen.Y), piece.Position) > .02f)
                faults.Add($"{piece.GetType().Name} of {piece.Position} is seen at {seen}");
        }

        // A picture is at fault if it still shows an enabled sprite while its piece no longer owns
        // its cell. An empty cell counts too, as null differs from the piece; a whirlpool as owner
        // is excused.
        foreach (var picture in GameSession.RackView!.FruitRootTransform.Children)
            if (picture.IsActive
                && picture.Get<Fruit>()?.Piece is { } piece
                && Rack.GetPiece(piece.Position) is var owner
                && owner != piece
                && owner is not RackPieceWhirlpool
                && picture.AllBelow<SpriteRenderer>().Any(static sprite => sprite.Object.IsActive && sprite.IsEnabled))
                faults.Add($"{piece.GetType().Name} has left its picture at {piece.Position}");
        return faults;
    }
}
