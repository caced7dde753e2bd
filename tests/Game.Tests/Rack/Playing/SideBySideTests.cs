/*
 * Checks that boards opened aside don't influence one another, nor the player's own board. Open
 * makes a board from a script and a seed, and Play gives every Game a chance to move before each
 * shared tick until all are over. Game writes the state of its board down before each move, and
 * the tests compare these lists. Moves are chosen by count alone, so equal boards must lead to
 * equal lists.
 */
using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Boards know of no other: two that are played beside each other, step by step, give the same games as each by itself.</summary>
public class SideBySideTests : PlayTest
{
    private const int LongestGame = 60_000;

    public SideBySideTests() => new SceneObject(TesselSimulator.ObjectName);

    /// <summary>Each sample beside another.</summary>
    public static TheoryData<string, int, string, int> Pairs()
    {
        // The names are sorted because the file system promises no order, and the seeds and
        // partners follow from the place in the list.
        var names = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Rack", "Samples"), "*.txt")
            .Select(static file => Path.GetFileNameWithoutExtension(file))
            .Order()
            .ToList();
        var pairs = new TheoryData<string, int, string, int>();
        // With ten names the sixth, at 5, meets the one at (5 + 7) % 10 = 2, with seeds 6 and 7.
        // The remainder wraps the last names round to the first.
        for (var i = 0; i < names.Count; i++) pairs.Add(names[i], i + 1, names[(i + 7) % names.Count], i + 2);
        return pairs;
    }

    [Theory]
    [MemberData(nameof(Pairs))]
    [InlineData("level_004", 3, "level_004", 4)]
    [InlineData("level_015", 1, "crates", 31)]
    [InlineData("level_022", 7, "tornado", 35)] // one scrolls
    public void TwoBoardsGiveTheGamesOfEachAlone(string first, int firstSeed, string second, int secondSeed)
    {
        var alone = new[] { Play((first, firstSeed))[0], Play((second, secondSeed))[0] };
        // Two empty lists would be equal as well, so each game must have noted something.
        Assert.All(alone, Assert.NotEmpty);
        Assert.Equal(alone, Play((first, firstSeed), (second, secondSeed)));
    }

    [Theory]
    [InlineData("level_015", 1)]
    [InlineData("sludge", 5)]
    [InlineData("level_038", 2)] // in these, rockets fly while pieces fall
    [InlineData("level_039", 1)]
    [InlineData("level_044", 2)]
    [InlineData("level_059", 3)]
    public void ABoardThatIsSeenGivesTheSameGameAsOneThatIsNot(string level, int seed)
    {
        var (seen, unseen) = (Open(level, seed, true), Open(level, seed));
        // Shows that the two boards really differ in their pictures. It has to come before Play,
        // which destroys them.
        Assert.True(seen.Object.AllBelow<SpriteRenderer>().Count > unseen.Object.AllBelow<SpriteRenderer>().Count);
        var games = Play([new Game(seen), new Game(unseen)]);
        Assert.Equal(games[0], games[1]);
    }

    [Fact]
    public void ABoardAsideDoesntDisturbThePlayersOwn()
    {
        Assert.Equal(PlayOwn(false), PlayOwn(true));

        List<string> PlayOwn(bool hasOther)
        {
            // The test calls this twice, so the second run must start from a new world, with
            // nothing left of the first.
            World.Close();
            StartAfresh();
            TestData.FillFromContent();
            new SceneObject("Clock").Add<RackRoutines>();
            new SceneObject(TesselSimulator.ObjectName);
            PlayScript(Script("level_015"), 1);
            var (own, other) = (new Game(Rack), hasOther ? new Game(Open("crates", 3)) : null);
            for (var turn = 0; turn < 8 && !own.Board.HasPingedGameOver; turn++)
            {
                // The other board goes first, so that whatever it changes is already there when
                // the player's own board chooses.
                other?.Go();
                own.Go();
                Rest();
            }

            // The input log is compared along with the turns, so a difference in what it holds
            // fails the test even if the games are the same.
            return [.. own.Turns, RackInputLog.Instance!.ToString()];
        }
    }

    private static List<List<string>> Play(params (string Level, int Seed)[] levels) =>
        Play(levels.Select(static level => new Game(Open(level.Level, level.Seed))).ToList());

    private static List<List<string>> Play(List<Game> games)
    {
        // Goes on while even one game is open; those already over return from Go at once. A game
        // that doesn't end is stopped after LongestGame ticks, with the last note of each in the
        // message.
        for (var tick = 0; games.Exists(static game => !game.Board.HasPingedGameOver); tick++)
        {
            if (tick > LongestGame) throw new TimeoutException(string.Join('\n', games.Select(static game => game.Turns.LastOrDefault())));
            foreach (var game in games) game.Go();
            Tick();
        }

        foreach (var game in games) game.Board.Object.DestroyNow();
        return games.ConvertAll(static game => game.Turns);
    }

    private static Rack Open(string level, int seed, bool hasPictures = false)
    {
        var definition = Read(Script(level));
        var board = Rack.OpenAside(definition, seed, hasPictures);
        board.GamePing += static (_, _) => { }; // the end is said to a listener only
        return board;
    }

    /// <summary>
    /// A sample goes before a level of the same name in the content folder.
    /// </summary>
    private static string Script(string level)
    {
        var sample = Path.Combine(AppContext.BaseDirectory, "Rack", "Samples", level + ".txt");
        return File.ReadAllText(File.Exists(sample) ? sample : ContentFolder.At($"levels/{level}.txt"));
    }

    /// <summary>
    /// Each board gets a definition read for it alone, so two boards of one level don't share it.
    /// </summary>
    private static RackDef Read(string script)
    {
        var definition = RackScript.TryParse(script).CreateRackDef(null);
        definition.Normalize();
        return definition;
    }

    /// <summary>Makes one of the moves that there are whenever the board rests, and notes what it leads to.</summary>
    private sealed class Game(Rack board)
    {
        public Rack Board { get; } = board;

        public List<string> Turns { get; } = [];

        public void Go()
        {
            // Go is called on every tick but acts only on a board at rest, so a note never shows a
            // half-fallen board.
            if (Board.HasPingedGameOver || !Board.CanMove || Board.RackIsBusy(0)) return;
            // A note holds the move count, the score and the cells: "-" for an empty one, the ID
            // of a piece without a food index, else a letter, as 0 gives a and 17 gives r.
            Turns.Add(
                $"{Board.MoveCount} {Board.Score} "
                    + string.Concat(
                        Board.PieceManager.RackPiecesList.Select(static piece =>
                            piece == null ? "-" : piece.FoodIndex < 0 ? piece.GetID() : ((char)('a' + piece.FoodIndex)).ToString())));
            var analysis = new RackAnalyze(Board);
            analysis.FindAllPotentialMovesOnRack(0, Board.RackDef.CurrentPanel);
            if (analysis.PotentialMoves is not { Count: > 0 } moves) return;
            // The note has just been added, so the first turn counts as 1: of five moves it takes
            // 7 % 5 = 2, the next 14 % 5 = 4. No random number is drawn that could disturb the
            // boards.
            foreach (var cell in moves[Turns.Count * 7 % moves.Count]._motion) Board.InputTouch((int)cell.X, (int)cell.Y);
            Board.InputAccept();
        }
    }
}
