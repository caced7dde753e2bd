using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace CoreRack;

/// <summary>Colouring cells so that nothing matches by itself.</summary>
public sealed partial class RackAI
{
    private readonly RefusedColors _refusedColors;

    /// <summary>For each trial the pool in its order, with the colours that cells got in front.</summary>
    private readonly List<int>[] _randomizedColorLists = [.. Enumerable.Range(0, RefusedColors.Trials).Select(static _ => new List<int>())];

    /// <summary>Hands out the colours in order and uses them up.</summary>
    private void AssignColors(List<int> cells, List<int> colors)
    {
        var used = Math.Min(cells.Count, colors.Count);
        for (var i = 0; i < used; i++) GetAIPieceFromPositionIndex(cells[i]).Set(colors[i], true);
        colors.RemoveRange(0, used);
    }

    /// <summary>Avoids lines and squares, and as long as that can be done also what is one swap away from them.</summary>
    private void RandomizeColors(List<int> cells, List<int> colors, bool checkThreePatterns, bool checkSquarePattern)
    {
        TopUpPool();
        var isDone = TryRotations(cells, colors, checkSquarePattern, checkThreePatterns, true)
            || TryRotations(cells, colors, checkSquarePattern, true, false)
            || TryRotations(cells, colors, checkSquarePattern, false, false);
        CountChoice(isDone ? eResultChoiceId.RemovePatterns : eResultChoiceId.UseHopper);
        if (!isDone) AssignColors(cells, colors);
    }

    /// <summary>Avoids lines only, so that there are moves.</summary>
    private void RandomizeColorsWithMatches(List<int> cells, List<int> colors)
    {
        if (cells.Count != colors.Count || !TryRotations(cells, colors, false, false, false)) AssignColors(cells, colors);
    }

    /// <summary>Begins with each colour of the pool in turn. The first order mostly does; if not, several are tried at once.</summary>
    private bool TryRotations(List<int> cells, List<int> colors, bool square, bool three, bool twoInRow)
    {
        if (colors.Count < cells.Count) return false;
        _refusedColors.Read(_pieces);
        if (TryRandomizeColors(cells, colors, 0, 1, square, three, twoInRow)) return true;
        if (!CanColorEach(cells, colors, square, three, twoInRow)) return false;
        for (var first = 1; first < colors.Count; first += RefusedColors.Trials)
        {
            if (TryRandomizeColors(cells, colors, first, Math.Min(RefusedColors.Trials, colors.Count - first), square, three, twoInRow)) return true;
        }

        return false;
    }

    /// <summary>False when a cell refuses all colours whatever the others get.</summary>
    private bool CanColorEach(List<int> cells, List<int> colors, bool square, bool three, bool twoInRow)
    {
        var pool = 0u;
        foreach (var color in colors) pool |= AiRackPiece.ToBit(color);
        foreach (var cell in cells)
            if ((pool & ~_refusedColors.Find(_margin + cell, square, three, twoInRow).ToScalar()) == 0) return false;
        return true;
    }

    /// <summary>
    /// Gives each cell the first colour that is left and that it doesn't refuse. The first order in which no cell refuses them all is taken; without
    /// one, the cells stay open.
    /// </summary>
    private bool TryRandomizeColors(List<int> cells, List<int> colors, int first, int trials, bool square, bool three, bool twoInRow)
    {
        for (var trial = 0; trial < trials; trial++)
        {
            var pool = CollectionsMarshal.AsSpan(colors);
            CollectionsMarshal.SetCount(_randomizedColorLists[trial], pool.Length);
            var order = CollectionsMarshal.AsSpan(_randomizedColorLists[trial]);
            pool[(first + trial)..].CopyTo(order);
            pool[..(first + trial)].CopyTo(order[^(first + trial)..]);
        }

        Span<uint> refused = stackalloc uint[RefusedColors.Trials], chosen = stackalloc uint[RefusedColors.Trials];
        var open = (1u << trials) - 1;
        for (var i = 0; i < cells.Count && open != 0; i++)
        {
            _refusedColors.Find(_margin + cells[i], square, three, twoInRow).CopyTo(refused);
            for (var left = open; left != 0; left &= left - 1)
            {
                var trial = BitOperations.TrailingZeroCount(left);
                if (TakeColor(CollectionsMarshal.AsSpan(_randomizedColorLists[trial]), i, refused[trial])) chosen[trial] = AiRackPiece.ToBit(_randomizedColorLists[trial][i]);
                else open &= ~(1u << trial);
            }

            _refusedColors.Set(_margin + cells[i], Vector256.Create<uint>(chosen));
        }

        if (open == 0)
        {
            foreach (var cell in cells) _refusedColors.Set(_margin + cell, Vector256<uint>.Zero);
            return false;
        }

        var best = _randomizedColorLists[BitOperations.TrailingZeroCount(open)];
        for (var i = 0; i < cells.Count; i++) GetAIPieceFromPositionIndex(cells[i]).Set(best[i], true);
        return true;
    }

    /// <summary>Brings the next colour that isn't refused to its place in the list; the others keep their order.</summary>
    private static bool TakeColor(Span<int> order, int place, uint refused)
    {
        var choice = place;
        while (choice < order.Length && (refused & AiRackPiece.ToBit(order[choice])) != 0) choice++;
        if (choice == order.Length) return false;
        var color = order[choice];
        for (; choice > place; choice--) order[choice] = order[choice - 1];
        order[place] = color;
        return true;
    }
}
