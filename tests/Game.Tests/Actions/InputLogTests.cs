using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class InputLogTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    public InputLogTests() => new SceneObject(TesselSimulator.ObjectName);

    [Fact]
    public void TheLogSaysHowTheLevelBeganAndWhatWasTouched()
    {
        Play(Board, seed: 7);
        var log = RackInputLog.Instance!;
        Assert.Matches(@"^Load Drawn 7 0\.01\d+\|CL [\d.]+", log.ToString());
        var start = log.ToString().Length;
        foreach (var x in new[] { 0, 0, 1, 0 }) log.AddTouchToInputLog(x, 2);
        Rack.InputAccept();
        Rack.InputSetModeExternal(RackEnums.InputMode.Shovel);
        Rack.InputCancel();
        Rack.InputAcceptAtOnce();
        Assert.Equal("|T 0,2|T 1,2|T 0,2|A|SM Shovel|C|A", log.ToString()[start..]);
    }

    [Fact]
    public void ARecordedGamePlaysAgainToTheSameBoard()
    {
        Play(Board, seed: 3);
        for (var move = 0; move < 5; move++)
        {
            var next = Rack.CurrentPanel!.LastPotentialMoves![0]._motion;
            Swap(next[0], next[1]);
        }

        var (recording, board, score) = (RackInputLog.Instance!.ToString(), Colors(), Rack.Score);
        GameSession.Instance!.Object.DestroyNow();
        Play(Board, seed: 3);
        Assert.NotEqual(board, Colors());
        var replay = RackRoutines.StartCR(RackInputReplay.PlayMoves(recording[recording.IndexOf('|')..], false))!;
        while (!replay.HasEnded) Tick();
        Rest();
        Assert.Equal((board, score), (Colors(), Rack.Score));
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(60, 0)]
    public void TwoTapsAreQuickAgainOnlyIfTheyWere(int pause, int moves)
    {
        for (var game = 0; game < 2; game++)
        {
            var recording = game == 0 ? "" : RackInputLog.Instance!.ToString();
            if (game > 0) GameSession.Instance!.Object.DestroyNow();
            Play(Board, seed: 3);
            var place = new Vector2(2, 2);
            Rack.PieceManager.RemoveAndDestroyPieceAt(place, "");
            Rack.PieceManager.AddRackPiece(place, Rack.PieceManager.MakeRackPiece(place, null, "smBomb", 0, false, RackPiece.SpecialType.NA, -1, 0)!);
            if (game == 0)
            {
                Touch(place);
                Tick(pause);
                Touch(place);
            }
            else
            {
                var replay = RackRoutines.StartCR(RackInputReplay.PlayMoves(recording[recording.IndexOf("|T", StringComparison.Ordinal)..], false))!;
                while (!replay.HasEnded) Tick();
            }

            Rest();
            Assert.Equal(moves, Rack.MoveCount);
        }
    }

    private static string Colors() =>
        string.Concat(Rack.PieceManager.RackPiecesList.Select(static piece => piece == null ? '-' : (char)('a' + piece.FoodIndex)));
}
