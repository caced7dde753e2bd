using System.Numerics;
using System.Text.RegularExpressions;
using Xunit;

namespace CoreRack.Tests;

/// <summary>
/// A rule of the board in a line: its goal, what lies there, what happens, and what is counted and still lies there after each of these turns.
/// <code>"Rocks", "rocksA 2 10", "match match", "0/1 rockA1@10 > 1/1 won"</code>
/// The first digit of a cell is its column, the second its row from below. Before each turn all plain fruit has its first colours again.
/// </summary>
public abstract class RuleTest : PlayTest
{
    /// <summary>Red comes together in the first three cells of the second row from below, violet in the three highest of the last column.</summary>
    private const string Board = "bgorv orvvg bgrov rrgyb gobgo";

    private const int Size = 5, Moves = 20;

    private string[] _rows = [];

    /// <param name="goal">A condition of the script ("Rocks", "Rocks 1"); with a small letter what is to be gathered ("mail 2"); "" where nothing is
    /// counted.</param>
    /// <param name="things">With ";" between them: "KEY SIGN CELL ..." for what the script's grid of that name has in these cells ("row" is the board
    /// itself), or a whole line of the script.</param>
    /// <param name="turns">"match" for the red ones, "aside" for the violet ones, a cell for the blow of a tool there.</param>
    /// <param name="expected">After each turn "DONE/ALL", what isn't plain fruit, moves that came or went, and how it ended; "?" for a cell that
    /// chance chooses.</param>
    protected void Check(string goal, string things, string turns, string expected)
    {
        var told = Look(goal, things, turns);
        Assert.True(
            Regex.IsMatch(told, $"^{Regex.Escape(expected).Replace(@"\?", @"\d\d")}$"),
            $"{goal}: {things}: {turns}\nExpected: {expected}\nActual:   {told}");
    }

    protected string Look(string goal, string things, string turns)
    {
        var grids = Script(things, out _rows);
        Play(string.Join(' ', _rows), $"{grids}{Goal(goal)}{(things.Contains("lose =") ? "" : $"lose = Moves {Moves}\n")}");
        var told = new List<string>();
        foreach (var turn in turns.Split(' '))
        {
            if (told.Count > 0) Restore();
            Take(turn);
            told.Add(Tell(goal));
        }

        return string.Join(" > ", told);
    }

    private void Take(string turn)
    {
        switch (turn)
        {
            case "match": Swap(new(2, 2), new(2, 1)); break;
            case "aside": Swap(new(3, 3), new(4, 3)); break;
            default:
                RackActionProcessMatches.QueueAction(null, Rack.GetPiece(Cell(turn))!, true, false, true, false);
                Rest();
                Rack.EndOfTurn(false, true);
                Rest();
                break;
        }
    }

    private void Restore()
    {
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
                if (IsPlain(Rack.GetPiece(new(x, y)))) RackActionColorChanger.ConvertPiece(Rack, new(x, y), _rows[Size - 1 - y][x] - 'a');
    }

    private static bool IsPlain(RackPiece? piece) => piece is { isPieceFruitOnly: true, HasSplitter: false, FrostCount: 0, IsJitterbug: false };

    private static string Tell(string goal)
    {
        Rack.CalculateWinLoseAndScore();
        var told = new List<string>();
        if (goal.Length > 0)
            told.Add(
                char.IsAsciiLetterLower(goal[0])
                    ? $"{Rack.Targets![0].CollectedCount}/{Rack.Targets[0].Goal}"
                    : Count(Enum.Parse<RackWinLose.EndCondition>(goal.Split(' ')[0])));
        told.AddRange(
            Rack.PieceManager.RackPiecesList.OfType<RackPiece>()
                .Where(static piece => !IsPlain(piece))
                .Select(static piece => $"{Name(piece)}@{piece.Position.X}{piece.Position.Y}"));
        told.AddRange(
            Rack.PanelCoordList.Where(static cell => Rack.GetMudLevel(cell) > 0).Select(static cell => $"mud{Rack.GetMudLevel(cell)}@{cell.X}{cell.Y}"));
        if (Rack.WinLose.GetMaxMoves() - Rack.WinLose.GetOriginalMaxMoves() is not 0 and var moves) told.Add($"{moves:+0;-0} moves");
        if (Rack.WinLose.IsOver) told.Add(Rack.WinLose.IsWin ? "won" : "lost");
        return told.Count > 0 ? string.Join(' ', told) : "nothing";
    }

    private static string Count(RackWinLose.EndCondition goal) => $"{Rack.WinLose.GetCleared(goal)}/{Rack.WinLose.GetTotal(goal)}";

    private static string Name(RackPiece piece)
    {
        var level = piece.Level > 0 ? $"{piece.Level}" : "";
        var name = piece switch
        {
            { IsJitterbug: true } => "bug",
            { HasSplitter: true } => "splitter",
            { isPieceFruitOnly: true } => "",
            _ => piece.ClassName + level
        };
        return piece.RawFrostCount > 0 ? $"{name}ice{piece.RawFrostCount}" : name;
    }

    private static string Goal(string goal)
    {
        if (goal.Length == 0) return "win = Score 999999\n";
        if (!char.IsAsciiLetterLower(goal[0])) return $"win = {goal}\n";
        var (name, count) = (goal.Split(' ')[0], goal.Split(' ')[1]);
        return $"target.it.{(name.Length == 1 ? "color" : "className")} = {name}\ntarget.it.goal = {count}\ntarget.it.type = FlyTo\ntarget.it.flyToUI = CollectorMaster1\nwin = Collect\n";
    }

    private static string Script(string things, out string[] board)
    {
        board = Board.Split(' ');
        var lines = new List<string>();
        foreach (var group in things.Split("; ", StringSplitOptions.RemoveEmptyEntries)
            .GroupBy(static thing => thing.Contains('=') ? thing : thing.Split(' ')[0]))
        {
            if (group.Key.Contains('='))
            {
                lines.Add(group.Key);
                continue;
            }

            var grid = (group.Key == "row" ? board : Enumerable.Repeat(new string('.', Size), Size)).Select(static row => row.ToCharArray()).ToArray();
            foreach (var thing in group.Select(static thing => thing.Split(' ')))
                foreach (var cell in thing[2..].Select(Cell)) grid[Size - 1 - (int)cell.Y][(int)cell.X] = thing[1][0];
            if (group.Key == "row") board = [.. grid.Select(static row => new string(row))];
            else lines.AddRange(grid.Select(row => $"{group.Key} = {new string(row)}"));
        }

        return string.Concat(lines.Select(static line => line + "\n"));
    }

    private static Vector2 Cell(string text) => new(text[0] - '0', text[1] - '0');
}
