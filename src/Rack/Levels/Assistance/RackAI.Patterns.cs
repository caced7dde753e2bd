namespace CoreRack;

/// <summary>Placing ready-made matches, and matches that are one swap away, on the new cells.</summary>
public sealed partial class RackAI
{
    /// <summary>Lines of three fit nearly everywhere, so a few places are enough to choose from.</summary>
    private const int kMatch3MaxPossibleCap = 20;

    private const int LargestShape = 5;
    private const int Kinds = (int)ePatternId.Match_5 + 1;

    /// <summary>By kind: what is one swap away, and what is ready.</summary>
    private readonly PatternSet?[] PatternsList = new PatternSet?[Kinds];
    private readonly PatternSet?[] InPlaceList = new PatternSet?[Kinds];

    private readonly List<PatternApplyInfo> possiblePatterns = [];
    private readonly List<int> _distinctColors = [];

    /// <summary>By how often they stand in the pool at least: the colours.</summary>
    private readonly uint[] _dueColors = new uint[LargestShape + 1];

    /// <summary>By cell and number of cells that are filled: the colours for which there is a place.</summary>
    private uint[] _knownPlaces = [];

    private PatternSet _threeInRowPatternSet = null!;
    private PatternSet _threeInRowDragPatternSet = null!;
    private PatternSet _squarePatternSet = null!;
    private PatternSet _twoInRowInPlaceSet = null!;
    private PatternSet _squareInPlaceSet = null!;

    /// <summary>Prefer the place that uses the fewest new cells; else the most.</summary>
    private bool _chooseMinColors = true;

    private void MakePatternSets()
    {
        PatternSet splitter = new SplitterPattern(_rack.Dimension), dragger = new DraggerPattern(_rack.Dimension), barrel = new BarrelPattern(_rack.Dimension);
        _threeInRowPatternSet = new ThreeInRowPattern(_rack.Dimension);
        _threeInRowDragPatternSet = new ThreeInRowDragPattern(_rack.Dimension);
        _squarePatternSet = new SquarePattern(_rack);
        _twoInRowInPlaceSet = new TwoInRowInPlace(_rack.Dimension);
        _squareInPlaceSet = new SquareInPlace(_rack.Dimension);
        foreach (var set in (ReadOnlySpan<PatternSet>)[splitter, dragger, barrel, _threeInRowDragPatternSet, _threeInRowPatternSet, _squarePatternSet]) ShuffleList(set.Patterns);

        PatternsList[(int)ePatternId.Match_5] = barrel;
        PatternsList[(int)ePatternId.Match_LT] = dragger;
        PatternsList[(int)ePatternId.Match_4] = splitter;
        PatternsList[(int)ePatternId.Match_Square] = _squarePatternSet;
        PatternsList[(int)ePatternId.Match_3] = _threeInRowPatternSet;
        PatternsList[(int)ePatternId.TwoInRow] = _twoInRowInPlaceSet;
        InPlaceList[(int)ePatternId.Match_5] = new BarrelInPlace(_rack.Dimension);
        InPlaceList[(int)ePatternId.Match_LT] = new DraggerInPlace(_rack.Dimension);
        InPlaceList[(int)ePatternId.Match_4] = new SplitterInPlace(_rack.Dimension);
        InPlaceList[(int)ePatternId.Match_3] = new ThreeInRowInPlace(_rack.Dimension);
        InPlaceList[(int)ePatternId.Match_Square] = _squareInPlaceSet;
    }

    /// <summary>Places one of the first kind that fits, from the largest asked for down; several on request.</summary>
    private bool ApplyPatternArray(ePatternId start, ePatternId end, PatternSet?[] table, bool multiplePatterns, bool allowUnswappables, bool track, bool isMatch)
    {
        var isPlaced = false;
        for (var kind = start; kind >= end && (!isPlaced || multiplePatterns); kind--)
        {
            if (table[(int)kind] is not { } set || !TryApplyPatternSet(table, kind, set, allowUnswappables)) continue;
            isPlaced = true;
            if (track) CountPlacement(kind, isMatch);
        }

        return isPlaced;
    }

    private bool TryApplyPatternSet(PatternSet?[] table, ePatternId kind, PatternSet set, bool allowUnswappables)
    {
        ListDueColors();
        if (allowUnswappables) AllowUnswappables(true);
        ListPlaces(kind, set);
        if (allowUnswappables) AllowUnswappables(false);
        while (possiblePatterns.Count > 0)
        {
            var best = FindBestPlace();
            if (maximumPossiblePatternType(possiblePatterns[best], table, kind))
            {
                ApplyAtWithColor(possiblePatterns[best]);
                return true;
            }

            possiblePatterns.RemoveAt(best);
        }

        return false;
    }

    private void AllowUnswappables(bool isAllowed)
    {
        for (var i = 0; i < _pieces.Length; i++) _pieces[i].AllowUnswappable(isAllowed);
    }

    private void ListDueColors()
    {
        _distinctColors.Clear();
        Array.Clear(_dueColors);
        foreach (var color in InputColorList)
        {
            var bit = AiRackPiece.ToBit(color);
            var count = 1;
            while (count < LargestShape && (_dueColors[count] & bit) != 0) count++;
            _dueColors[count] |= bit;
            if (count == 1) _distinctColors.Add(color);
        }
    }

    private void ListPlaces(ePatternId kind, PatternSet set)
    {
        possiblePatterns.Clear();
        var known = workingOpenList.Count * (LargestShape + 1);
        if (_knownPlaces.Length < known) _knownPlaces = new uint[known];
        else Array.Clear(_knownPlaces, 0, known);
        var most = kind == ePatternId.Match_3 ? kMatch3MaxPossibleCap : int.MaxValue;
        for (var i = 0; i < set.Patterns.Count; i++)
        {
            if (!TryApplyAt(set, i, most)) return;
        }
    }

    private int FindBestPlace()
    {
        var best = 0;
        for (var i = 1; i < possiblePatterns.Count; i++)
        {
            int needed = possiblePatterns[i].numColorsNeeded, bestNeeded = possiblePatterns[best].numColorsNeeded;
            if (_chooseMinColors ? needed < bestNeeded : needed > bestNeeded) best = i;
        }

        return best;
    }

    /// <summary>Lists the places where one of the pattern's cells lies on a new cell; false once there are enough.</summary>
    private bool TryApplyAt(PatternSet set, int patternIndex, int most)
    {
        var pattern = set.Patterns[patternIndex];
        var neighbors = set.SeeFromCellsOf(patternIndex);
        for (var i = 0; i < workingOpenList.Count; i++)
        {
            var target = workingOpenList[i];
            for (var cell = 0; cell < neighbors.Length; cell++)
            {
                var colors = FindColors(target, neighbors[cell]);
                if (colors == 0) continue;
                var offset = target - pattern.PosIndicesSequence[cell];
                colors = LeavePossible(colors, pattern, offset, out var needed);
                ref var known = ref _knownPlaces[i * (LargestShape + 1) + needed];
                colors &= ~known;
                known |= colors;
                foreach (var color in _distinctColors)
                {
                    if ((colors & AiRackPiece.ToBit(color)) == 0) continue;
                    possiblePatterns.Add(new PatternApplyInfo(pattern, target, offset, color, needed));
                    if (possiblePatterns.Count >= most) return false;
                }
            }
        }

        return true;
    }

    /// <summary>The colours that all other cells of a pattern can have with a new one, as long as a piece can move into its hole.</summary>
    private uint FindColors(int target, in PatternNeighbors neighbors)
    {
        var pieces = _pieces;
        var place = _margin + target;
        return pieces[place + neighbors.First].Choices & pieces[place + neighbors.Second].Choices & pieces[place + neighbors.Third].Choices
            & pieces[place + neighbors.Fourth].Choices & pieces[place + neighbors.Hole].Swappable;
    }

    /// <summary>Those of the colours that are due for all cells that need one, and don't complete a line before its time.</summary>
    private uint LeavePossible(uint colors, Pattern pattern, int offset, out int needed)
    {
        needed = 0;
        foreach (var cellOffset in pattern.PosIndicesSequence)
        {
            if (GetAIPieceFromPositionIndex(offset + cellOffset).IsOpen) needed++;
            if (!pattern.IsSolved) colors &= ~FindLineColors(offset + cellOffset);
        }

        var key = GetAIPieceFromPositionIndex(offset + pattern.PosIndicesSequence[pattern.KeyIndex]);
        return colors & key.Swappable & _dueColors[needed];
    }

    /// <summary>False when the same cells would also make a larger shape, which wasn't asked for.</summary>
    private bool maximumPossiblePatternType(PatternApplyInfo place, PatternSet?[] table, ePatternId kind)
    {
        if (_excludeColorIndicies.Contains(place.color)) return true;
        for (var larger = kind + 1; larger <= ePatternId.Match_5; larger++)
        {
            for (var i = 0; i < table[(int)larger]?.Patterns.Count; i++)
            {
                if (CheckTryApplyAt(place, table[(int)larger]!, i)) return false;
            }
        }

        return true;
    }

    private bool CheckTryApplyAt(PatternApplyInfo place, PatternSet set, int patternIndex)
    {
        var pattern = set.Patterns[patternIndex];
        var neighbors = set.SeeFromCellsOf(patternIndex);
        for (var cell = 0; cell < neighbors.Length; cell++)
        {
            var color = FindColors(place.targetPos, neighbors[cell]) & AiRackPiece.ToBit(place.color);
            if (color == 0) continue;
            var offset = place.targetPos - pattern.PosIndicesSequence[cell];
            if (LeavePossible(color, pattern, offset, out _) != 0 && IsCompletedBy(place, pattern, offset)) return true;
        }

        return false;
    }

    /// <summary>The place fills every cell that the pattern still needs.</summary>
    private bool IsCompletedBy(PatternApplyInfo place, Pattern pattern, int offset)
    {
        foreach (var cellOffset in pattern.PosIndicesSequence)
        {
            var index = offset + cellOffset;
            if (GetAIPieceFromPositionIndex(index).IsOpen && !place.p.PosIndicesSequence.Contains(index - place.offset)) return false;
        }

        return true;
    }

    private void ApplyAtWithColor(PatternApplyInfo place)
    {
        foreach (var cellOffset in place.p.PosIndicesSequence)
        {
            var index = place.offset + cellOffset;
            ref var piece = ref GetAIPieceFromPositionIndex(index);
            if (piece.IsOpen)
            {
                piece.Set(place.color, true);
                InputColorList.Remove(place.color);
                workingOpenList.Remove(index);
            }

            piece.Promise();
        }
    }
}
