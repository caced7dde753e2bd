using System.Runtime.InteropServices;

namespace CoreRack;

/// <summary>Colouring cells so that nothing matches by itself.</summary>
public sealed partial class RackAI
{
    /// <summary>The pool in its order, with the colours that cells got in front.</summary>
    private readonly List<int> _randomizedColorList = new(UsualCount);

    /// <summary>Hands out the colours in order and uses them up.</summary>
    private void AssignColors(List<int> cells, List<int> colors)
    {
        var used = Math.Min(cells.Count, colors.Count);
        for (var i = 0; i < used; i++) _board[cells[i]].Set(colors[i], true);
        colors.RemoveRange(0, used);
    }

    /// <summary>Avoids lines and squares, and as long as that can be done also what is one swap away from them. False when no order did.</summary>
    private bool RandomizeColors(List<int> cells, List<int> colors, bool checkThreePatterns, bool checkSquarePattern)
    {
        TopUpPool();
        var isDone = TryRotations(cells, colors, checkSquarePattern, [(checkThreePatterns, true), (true, false), (false, false)]);
        CountChoice(isDone ? eResultChoiceId.RemovePatterns : eResultChoiceId.UseHopper);
        if (!isDone) AssignColors(cells, colors);
        return isDone;
    }

    /// <summary>Avoids lines only, so that there are moves.</summary>
    private void RandomizeColorsWithMatches(List<int> cells, List<int> colors)
    {
        if (cells.Count != colors.Count || !TryRotations(cells, colors, false, [(false, false)])) AssignColors(cells, colors);
    }

    /// <summary>In each pass begins with each colour of the pool in turn. The first order mostly does; if not, several are tried at once.</summary>
    private bool TryRotations(List<int> cells, List<int> colors, bool square, ReadOnlySpan<(bool Three, bool TwoInRow)> passes)
    {
        if (colors.Count < cells.Count) return false;
        square &= _rack.isSquareMatchEnabled;
        var trials = _sets.ColorTrials;
        var isRead = false;
        foreach (var (three, twoInRow) in passes)
        {
            if (TryRandomizeColors(cells, colors, square, three, twoInRow, out var refused)) return true;
            if (!ContainsOther(colors, refused)) continue;
            if (!isRead) trials.Read(_board, cells, colors);
            isRead = true;
            for (var first = 1; first < colors.Count; first += ColorSets.Trials)
                if (trials.TryColor(_board, cells, first, square, three, twoInRow)) return true;
        }

        return false;
    }

    /// <summary>
    /// Gives each cell the first colour that is left and that it doesn't refuse. If one refuses them all, the cells stay open, and it is told what that cell
    /// refuses whatever the others get.
    /// </summary>
    private bool TryRandomizeColors(List<int> cells, List<int> colors, bool square, bool three, bool twoInRow, out uint alwaysRefused)
    {
        alwaysRefused = 0;
        _randomizedColorList.Clear();
        _randomizedColorList.AddRange(CollectionsMarshal.AsSpan(colors));
        var order = CollectionsMarshal.AsSpan(_randomizedColorList);
        var refused = new RefusedColors<uint>(_board.Colors, _board.SwappableColors, _board.Swappable, _rack.Dimension.kMaxGridWidth);
        for (var i = 0; i < cells.Count; i++)
        {
            if (TakeColor(order[i..], refused.Find(cells[i], square, three, twoInRow))) _board[cells[i]].Set(order[i], true);
            else
            {
                for (var j = 0; j < i; j++) _board[cells[j]].Open();
                alwaysRefused = refused.Find(cells[i], square, three, twoInRow);
                return false;
            }
        }

        return true;
    }

    private static bool ContainsOther(List<int> colors, uint than)
    {
        foreach (var color in colors)
            if ((than & AiRackPiece.ToBit(color)) == 0) return true;
        return false;
    }

    /// <summary>Brings the first colour that isn't refused to the front; the others keep their order.</summary>
    private static bool TakeColor(Span<int> order, uint refused)
    {
        var choice = 0;
        while (choice < order.Length && (refused & AiRackPiece.ToBit(order[choice])) != 0) choice++;
        if (choice == order.Length) return false;
        var color = order[choice];
        for (; choice > 0; choice--) order[choice] = order[choice - 1];
        order[0] = color;
        return true;
    }
}
