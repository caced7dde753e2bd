namespace CoreRack;

/// <summary>Colouring cells so that nothing matches by itself.</summary>
public sealed partial class RackAI
{
    private readonly List<int> _randomizedColorList = [];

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

    /// <summary>Begins with each colour of the pool in turn.</summary>
    private bool TryRotations(List<int> cells, List<int> colors, bool square, bool three, bool twoInRow)
    {
        if (colors.Count < cells.Count) return false;
        for (var first = 0; first < colors.Count; first++)
        {
            _randomizedColorList.Clear();
            for (var i = first; i < colors.Count; i++) _randomizedColorList.Add(colors[i]);
            for (var i = 0; i < first; i++) _randomizedColorList.Add(colors[i]);
            if (TryRandomizeColors(cells, square, three, twoInRow)) return true;
            if (first == 0 && !CanColorEach(cells, colors, square, three, twoInRow)) return false;
        }

        return false;
    }

    /// <summary>False when a cell refuses all colours whatever the others get.</summary>
    private bool CanColorEach(List<int> cells, List<int> colors, bool square, bool three, bool twoInRow)
    {
        var pool = 0u;
        foreach (var color in colors) pool |= AiRackPiece.ToBit(color);
        foreach (var cell in cells)
            if ((pool & ~FindRefused(cell, square, three, twoInRow)) == 0) return false;
        return true;
    }

    /// <summary>Gives each cell the first colour that is left and that it doesn't refuse. If one refuses them all, the cells stay open.</summary>
    private bool TryRandomizeColors(List<int> cells, bool square, bool three, bool twoInRow)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            var refused = FindRefused(cells[i], square, three, twoInRow);
            var choice = i;
            while (choice < _randomizedColorList.Count && (refused & AiRackPiece.ToBit(_randomizedColorList[choice])) != 0) choice++;
            if (choice == _randomizedColorList.Count)
            {
                while (--i >= 0) GetAIPieceFromPositionIndex(cells[i]).Open();
                return false;
            }

            var color = _randomizedColorList[choice];
            GetAIPieceFromPositionIndex(cells[i]).Set(color, true);
            for (; choice > i; choice--) _randomizedColorList[choice] = _randomizedColorList[choice - 1]; // the others keep their order
        }

        return true;
    }
}
