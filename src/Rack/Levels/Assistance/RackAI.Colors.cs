namespace CoreRack;

/// <summary>Colouring cells so that nothing matches by itself.</summary>
public sealed partial class RackAI
{
    private const int NoColor = -1;

    /// <summary>The first of the new cells; the others follow downwards.</summary>
    private const int FirstNew = -2;

    private readonly List<AiRackPiece> _possibleLocationPieces = [];
    private readonly List<int> _randomizedColorList = [];
    private readonly RefusedColors _refusedColors = new();

    /// <summary>The colours of all pieces by flat index, with so many empty cells before and behind them that no pattern reaches beyond.</summary>
    private int[] _colorsInPlace = [];

    /// <summary>The same, without the pieces that can't be swapped.</summary>
    private int[] _swappableColors = [];

    /// <summary>The empty cells before the first one.</summary>
    private int Margin => 3 * _rack.Dimension.kMaxGridWidth + 3;

    /// <summary>Hands out the colours in order and uses them up.</summary>
    private void AssignColors(List<Vector2> cells, List<int> colors)
    {
        var used = 0;
        foreach (var cell in cells)
        {
            if (used >= colors.Count) break;
            if (GetAIPiece(cell) is not { IsOpen: true } piece) continue;
            piece.FoodIndex = colors[used++];
            piece.IsOpen = false;
        }

        colors.RemoveRange(0, used);
    }

    /// <summary>Avoids lines and squares, and as long as that can be done also what is one swap away from them.</summary>
    private void RandomizeColors(List<Vector2> cells, List<int> colors, bool checkThreePatterns, bool checkSquarePattern)
    {
        TopUpPool();
        ListPieces(cells);
        if (TryRotations(colors, checkSquarePattern, checkThreePatterns, true, false)
            || TryRotations(colors, checkSquarePattern, true, false, false)
            || TryRotations(colors, checkSquarePattern, false, false, false))
        {
            CountChoice(eResultChoiceId.RemovePatterns);
            return;
        }

        CountChoice(eResultChoiceId.UseHopper);
        ReopenPieces();
        AssignColors(cells, colors);
    }

    /// <summary>Avoids lines only, so that there are moves.</summary>
    private void RandomizeColorsWithMatches(List<Vector2> cells, List<int> colors)
    {
        ListPieces(cells);
        if (TryRotations(colors, false, false, false, true)) return;
        ReopenPieces();
        AssignColors(cells, colors);
    }

    private void ListPieces(List<Vector2> cells)
    {
        _possibleLocationPieces.Clear();
        foreach (var cell in cells)
        {
            if (GetAIPiece(cell) is { } piece) _possibleLocationPieces.Add(piece);
        }

        var length = _rackPieceList.Length + 2 * Margin;
        if (_colorsInPlace.Length != length) (_colorsInPlace, _swappableColors) = (new int[length], new int[length]);
        Array.Fill(_colorsInPlace, NoColor);
        Array.Fill(_swappableColors, NoColor);
        for (var i = 0; i < _rackPieceList.Length; i++)
        {
            if (_rackPieceList[i] is not { IsOpen: false, FoodIndex: >= 0 } piece) continue;
            _colorsInPlace[Margin + i] = piece.FoodIndex;
            if (piece.IsSwapable) _swappableColors[Margin + i] = piece.FoodIndex;
        }

        for (var i = 0; i < _possibleLocationPieces.Count; i++)
        {
            var place = Margin + _possibleLocationPieces[i].PositionIndex;
            _colorsInPlace[place] = _swappableColors[place] = FirstNew - i;
        }
    }

    private void ReopenPieces()
    {
        foreach (var piece in _possibleLocationPieces) piece.IsOpen = true;
    }

    /// <summary>Begins with each colour of the pool in turn.</summary>
    private bool TryRotations(List<int> colors, bool square, bool three, bool twoInRow, bool exactLength)
    {
        if (exactLength ? colors.Count != _possibleLocationPieces.Count : colors.Count < _possibleLocationPieces.Count) return false;
        ListPatterns(square, three, twoInRow);
        for (var first = 0; first < colors.Count; first++)
        {
            _randomizedColorList.Clear();
            for (var i = 0; i < colors.Count; i++) _randomizedColorList.Add(colors[(first + i) % colors.Count]);
            if (TryRandomizeColors()) return true;
        }

        return false;
    }

    private bool TryRandomizeColors()
    {
        _refusedColors.Restart();
        foreach (var piece in _possibleLocationPieces)
        {
            var refused = _refusedColors.GetNext();
            var choice = 0;
            while (choice < _randomizedColorList.Count && (refused >> _randomizedColorList[choice] & 1) != 0) choice++;
            if (choice == _randomizedColorList.Count) return false;
            piece.IsOpen = false;
            piece.FoodIndex = _randomizedColorList[choice];
            _refusedColors.Choose(piece.FoodIndex);
            _randomizedColorList.RemoveAt(choice);
        }

        return true;
    }

    /// <summary>The board around the new cells is the same for every order of colours, so it is looked at once.</summary>
    private void ListPatterns(bool square, bool three, bool twoInRow)
    {
        _refusedColors.Begin(_possibleLocationPieces.Count);
        for (var i = 0; i < _possibleLocationPieces.Count; i++)
        {
            var refused = FindRefused(i, _colorsInPlace, InPlaceList[(int)ePatternId.Match_3]!, isSwap: false) | FindRefused(i, _swappableColors, _squareInPlaceSet, isSwap: true);
            if (twoInRow) refused |= FindRefused(i, _swappableColors, _twoInRowInPlaceSet, isSwap: true);
            if (three) refused |= FindRefused(i, _swappableColors, _threeInRowPatternSet, isSwap: true);
            if (square) refused |= FindRefused(i, _swappableColors, _squarePatternSet, isSwap: true);
            _refusedColors.Add(refused);
        }
    }

    /// <summary>The colours that would complete one of the patterns there. Those that depend on earlier new cells are noted.</summary>
    /// <param name="isSwap">A piece has still to move into the pattern's hole.</param>
    private uint FindRefused(int newCell, int[] colors, PatternSet set, bool isSwap)
    {
        var refused = 0u;
        var index = _possibleLocationPieces[newCell].PositionIndex;
        var place = Margin + index;
        var firstLater = FirstNew - newCell;
        foreach (var (firstOffset, secondOffset, thirdOffset, hole) in set.SeenFromEachCell)
        {
            int first = colors[place + firstOffset], second = colors[place + secondOffset];
            if (first == NoColor || second == NoColor || first != second && first >= 0 && second >= 0) continue; // most end here
            var third = colors[place + thirdOffset];
            var color = Math.Max(first, Math.Max(second, third));
            if (third == NoColor || third >= 0 && third != color || Math.Max(first, second) >= 0 && Math.Max(first, second) != color) continue;
            if (Math.Min(first, Math.Min(second, third)) <= firstLater) continue;
            if (isSwap && GetAIPieceFromPositionIndex(index + hole) is not { IsSwapable: true }) continue;
            if (first == second && second == third && color >= 0)
            {
                refused |= 1u << color;
                continue;
            }

            // Those that are new must have the colour of the others, or any if all are new.
            var anyNew = FirstNew - Math.Min(first, Math.Min(second, third));
            _refusedColors.AddAfter(newCell, GetNew(first), GetNew(second), GetNew(third), color >= 0 ? 1u << color : uint.MaxValue);

            int GetNew(int cell) => cell <= FirstNew ? FirstNew - cell : anyNew;
        }

        return refused;
    }
}
