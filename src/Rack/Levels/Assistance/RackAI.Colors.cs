namespace CoreRack;

/// <summary>Colouring cells so that nothing matches by itself.</summary>
public sealed partial class RackAI
{
    private readonly List<int> _randomizedColorList = [];

    /// <summary>For each new cell what the pieces around it complete.</summary>
    private readonly List<uint> _refusedColors = [];

    /// <summary>The other cells of patterns that hang on the colours of earlier new cells; <see cref="_patternEnds"/> tells where those of each cell end.</summary>
    private readonly List<(int First, int Second, int Third)> _openPatterns = [];
    private readonly List<int> _patternEnds = [];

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
        ListPatterns(cells, checkSquarePattern, checkThreePatterns);
        var isDone = TryRotations(cells, colors, true);
        if (!isDone && !checkThreePatterns) ListPatterns(cells, checkSquarePattern, true);
        isDone = isDone || TryRotations(cells, colors, false);
        if (!isDone) ListPatterns(cells, checkSquarePattern, false);
        isDone = isDone || TryRotations(cells, colors, false);
        CountChoice(isDone ? eResultChoiceId.RemovePatterns : eResultChoiceId.UseHopper);
        if (!isDone) AssignColors(cells, colors);
    }

    /// <summary>Avoids lines only, so that there are moves.</summary>
    private void RandomizeColorsWithMatches(List<int> cells, List<int> colors)
    {
        ListPatterns(cells, false, false);
        if (cells.Count != colors.Count || !TryRotations(cells, colors, false)) AssignColors(cells, colors);
    }

    /// <summary>The board around the new cells is the same for every order of colours, so it is looked at once.</summary>
    private void ListPatterns(List<int> cells, bool square, bool three)
    {
        _refusedColors.Clear();
        _openPatterns.Clear();
        _patternEnds.Clear();
        foreach (var cell in cells)
        {
            var refused = ListPatterns(cell, _sets.SquareInPlace);
            if (three) refused |= ListPatterns(cell, _sets.ThreeInRow);
            if (square) refused |= ListPatterns(cell, _sets.Square);
            _refusedColors.Add(refused);
            _patternEnds.Add(_openPatterns.Count);
            GetAIPieceFromPositionIndex(cell).SetAnyColor();
        }

        foreach (var cell in cells) GetAIPieceFromPositionIndex(cell).Open();
    }

    /// <summary>The colours that would complete one of the patterns there, into whose hole a piece has still to move.</summary>
    private uint ListPatterns(int cell, PatternSet set)
    {
        var refused = 0u;
        var pieces = _pieces;
        var place = _margin + cell;
        foreach (ref readonly var seen in set.SeenFromEachCell.AsSpan())
        {
            int first = place + seen.First, second = place + seen.Second, third = place + seen.Third;
            uint one = pieces[first].SwappableColor, two = pieces[second].SwappableColor, three = pieces[third].SwappableColor;
            var colors = one & two & three & pieces[place + seen.Hole].Swappable;
            if (colors == 0) continue;
            if ((one | two | three) == AiRackPiece.AnyColor) _openPatterns.Add((first, second, third));
            else refused |= colors;
        }

        return refused;
    }

    /// <summary>Begins with each colour of the pool in turn.</summary>
    private bool TryRotations(List<int> cells, List<int> colors, bool twoInRow)
    {
        if (colors.Count < cells.Count || !CanColorEach(colors)) return false;
        for (var first = 0; first < colors.Count; first++)
        {
            _randomizedColorList.Clear();
            for (var i = first; i < colors.Count; i++) _randomizedColorList.Add(colors[i]);
            for (var i = 0; i < first; i++) _randomizedColorList.Add(colors[i]);
            if (TryRandomizeColors(cells, twoInRow)) return true;
        }

        return false;
    }

    /// <summary>False when a cell refuses all colours whatever the others get.</summary>
    private bool CanColorEach(List<int> colors)
    {
        var pool = 0u;
        foreach (var color in colors) pool |= AiRackPiece.ToBit(color);
        foreach (var refused in _refusedColors)
            if ((pool & ~refused) == 0) return false;
        return true;
    }

    /// <summary>Gives each cell the first colour that is left and that it doesn't refuse. If one refuses them all, the cells stay open.</summary>
    private bool TryRandomizeColors(List<int> cells, bool twoInRow)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            var refused = FindRefused(i) | FindLineColors(cells[i]);
            if (twoInRow) refused |= FindNeighborColors(cells[i]);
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

    /// <summary>The colours that would complete a pattern at one of the new cells, now that the earlier ones have theirs.</summary>
    private uint FindRefused(int newCell)
    {
        var pieces = _pieces;
        var refused = _refusedColors[newCell];
        for (var i = newCell == 0 ? 0 : _patternEnds[newCell - 1]; i < _patternEnds[newCell]; i++)
        {
            var (first, second, third) = _openPatterns[i];
            refused |= pieces[first].SwappableColor & pieces[second].SwappableColor & pieces[third].SwappableColor;
        }

        return refused;
    }

    private uint FindNeighborColors(int cell)
    {
        var pieces = _pieces;
        int place = _margin + cell, row = _rack.Dimension.kMaxGridWidth;
        return pieces[place - 1].SwappableColor | pieces[place + 1].SwappableColor | pieces[place - row].SwappableColor | pieces[place + row].SwappableColor;
    }
}
