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
        if (TryRotations(cells, colors, checkSquarePattern, checkThreePatterns, true)
            || TryRotations(cells, colors, checkSquarePattern, true, false)
            || TryRotations(cells, colors, checkSquarePattern, false, false))
        {
            CountChoice(eResultChoiceId.RemovePatterns);
            return;
        }

        CountChoice(eResultChoiceId.UseHopper);
        AssignColors(cells, colors);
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
        }

        return false;
    }

    /// <summary>Gives each cell the first colour that it doesn't refuse. If one refuses them all, the cells stay open.</summary>
    private bool TryRandomizeColors(List<int> cells, bool square, bool three, bool twoInRow)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            var refused = FindRefused(cells[i], square, three, twoInRow);
            var choice = 0;
            while (choice < _randomizedColorList.Count && (refused & AiRackPiece.ToBit(_randomizedColorList[choice])) != 0) choice++;
            if (choice == _randomizedColorList.Count)
            {
                while (--i >= 0) GetAIPieceFromPositionIndex(cells[i]).Open();
                return false;
            }

            GetAIPieceFromPositionIndex(cells[i]).Set(_randomizedColorList[choice], true);
            _randomizedColorList.RemoveAt(choice);
        }

        return true;
    }

    /// <summary>The colours that would complete something there.</summary>
    private uint FindRefused(int cell, bool square, bool three, bool twoInRow)
    {
        var refused = FindLineColors(cell) | FindSwapColors(cell, _squareInPlaceSet);
        if (twoInRow) refused |= FindSwapColors(cell, _twoInRowInPlaceSet);
        if (three) refused |= FindSwapColors(cell, _threeInRowPatternSet);
        if (square) refused |= FindSwapColors(cell, _squarePatternSet);
        return refused;
    }

    /// <summary>The colours that would complete one of the patterns there, into whose hole a piece has still to move.</summary>
    private uint FindSwapColors(int cell, PatternSet set)
    {
        var found = 0u;
        var pieces = _pieces;
        var place = _margin + cell;
        foreach (var (first, second, third, hole) in set.SeenFromEachCell)
            found |= pieces[place + first].SwappableColor & pieces[place + second].SwappableColor & pieces[place + third].SwappableColor & pieces[place + hole].Swappable;
        return found;
    }
}
