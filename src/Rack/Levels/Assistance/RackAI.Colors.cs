namespace CoreRack;

/// <summary>Colouring cells so that nothing matches by itself.</summary>
public sealed partial class RackAI
{
    private readonly List<AiRackPiece> _possibleLocationPieces = [];
    private readonly List<int> _randomizedColorList = [];

    /// <summary>By flat index: the colours of the pieces that can be swapped, and <see cref="AnyColor"/> for everything else.</summary>
    private int[] _colorsInPlace = [];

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

        if (_colorsInPlace.Length != _rackPieceList.Length) _colorsInPlace = new int[_rackPieceList.Length];
        for (var i = 0; i < _colorsInPlace.Length; i++) _colorsInPlace[i] = _rackPieceList[i] is { IsOpen: false, IsSwapable: true } piece ? piece.FoodIndex : AnyColor;
    }

    private void ReopenPieces()
    {
        foreach (var piece in _possibleLocationPieces)
        {
            piece.IsOpen = true;
            _colorsInPlace[piece.PositionIndex] = AnyColor;
        }
    }

    /// <summary>Begins with each colour of the pool in turn.</summary>
    private bool TryRotations(List<int> colors, bool square, bool three, bool twoInRow, bool exactLength)
    {
        if (exactLength ? colors.Count != _possibleLocationPieces.Count : colors.Count < _possibleLocationPieces.Count) return false;
        for (var first = 0; first < colors.Count; first++)
        {
            _randomizedColorList.Clear();
            for (var i = 0; i < colors.Count; i++) _randomizedColorList.Add(colors[(first + i) % colors.Count]);
            ReopenPieces();
            if (TryRandomizeColors(square, three, twoInRow)) return true;
        }

        return false;
    }

    private bool TryRandomizeColors(bool square, bool three, bool twoInRow)
    {
        foreach (var piece in _possibleLocationPieces)
        {
            piece.IsOpen = false;
            var choice = 0;
            while (choice < _randomizedColorList.Count && (WasRefused(choice) || !IsAccepted(piece, _randomizedColorList[choice], square, three, twoInRow))) choice++;
            if (choice == _randomizedColorList.Count) return false;
            _colorsInPlace[piece.PositionIndex] = piece.FoodIndex;
            _randomizedColorList.RemoveAt(choice);
        }

        return true;
    }

    /// <summary>The same colour stands further ahead in the list, and was of no use there.</summary>
    private bool WasRefused(int choice) => _randomizedColorList.IndexOf(_randomizedColorList[choice]) < choice;

    private bool IsAccepted(AiRackPiece piece, int color, bool square, bool three, bool twoInRow)
    {
        piece.FoodIndex = color;
        var index = piece.PositionIndex;
        return !Makes3OfAKindIndexLookup(index, color)
            && !(twoInRow && CheckForPatternSet(index, _twoInRowInPlaceSet, color))
            && !CheckForPatternSet(index, _squareInPlaceSet, color)
            && !(three && CheckForPatternSet(index, _threeInRowPatternSet, color))
            && !(square && CheckForPatternSet(index, _squarePatternSet, color));
    }
}
