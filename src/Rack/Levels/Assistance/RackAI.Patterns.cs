namespace CoreRack;

/// <summary>Placing ready-made matches, and matches that are one swap away, on the new cells.</summary>
public sealed partial class RackAI
{
    /// <summary>Lines of three fit nearly everywhere, so a few places are enough to choose from.</summary>
    private const int kMatch3MaxPossibleCap = 20;

    private const int LargestShape = 5;
    private const int Kinds = (int)ePatternId.Match_5 + 1;

    private readonly PatternSets _sets;

    /// <summary>By kind: what is one swap away, and what is ready.</summary>
    private readonly List<Pattern>?[] PatternsList = new List<Pattern>?[Kinds];
    private readonly List<Pattern>?[] InPlaceList = new List<Pattern>?[Kinds];

    private readonly List<PatternApplyInfo> possiblePatterns = new(UsualCount);
    private readonly List<int> _distinctColors = new(UsualCount);

    /// <summary>By how often they stand in the pool at least: the colours.</summary>
    private readonly uint[] _dueColors = new uint[LargestShape + 1];

    /// <summary>By cell and number of cells that are filled: the colours for which there is a place.</summary>
    private uint[] _knownPlaces = [];

    private List<Pattern> _threeInRowDragPatterns = [];

    /// <summary>Those for which there was no place at all, a bit for each.</summary>
    private int _impossibleKinds;
    private int _firstOpen;
    private int _lastOpen;

    /// <summary>Prefer the place that uses the fewest new cells; else the most.</summary>
    private bool _chooseMinColors = true;

    /// <summary>Each board tries what is one swap away in an order of its own.</summary>
    private void ListPatternsByKind()
    {
        List<Pattern> splitter = [.. _sets.Splitter.Patterns], dragger = [.. _sets.Dragger.Patterns], barrel = [.. _sets.Barrel.Patterns];
        List<Pattern> three = [.. _sets.ThreeInRow.Patterns], square = [.. _sets.Square.Patterns];
        _threeInRowDragPatterns = [.. _sets.ThreeInRowDrag.Patterns];
        foreach (var patterns in (ReadOnlySpan<List<Pattern>>)[splitter, dragger, barrel, _threeInRowDragPatterns, three, square]) ShuffleList(patterns);

        PatternsList[(int)ePatternId.Match_5] = barrel;
        PatternsList[(int)ePatternId.Match_LT] = dragger;
        PatternsList[(int)ePatternId.Match_4] = splitter;
        PatternsList[(int)ePatternId.Match_Square] = square;
        PatternsList[(int)ePatternId.Match_3] = three;
        PatternsList[(int)ePatternId.TwoInRow] = _sets.TwoInRowInPlace.Patterns;
        InPlaceList[(int)ePatternId.Match_5] = _sets.BarrelInPlace.Patterns;
        InPlaceList[(int)ePatternId.Match_LT] = _sets.DraggerInPlace.Patterns;
        InPlaceList[(int)ePatternId.Match_4] = _sets.SplitterInPlace.Patterns;
        InPlaceList[(int)ePatternId.Match_3] = _sets.ThreeInRowInPlace.Patterns;
        InPlaceList[(int)ePatternId.Match_Square] = _sets.SquareInPlace.Patterns;
    }

    /// <summary>Places one of the first kind that fits, from the largest asked for down; several on request.</summary>
    private bool ApplyPatternArray(
        ePatternId start, ePatternId end, List<Pattern>?[] table, bool multiplePatterns, bool allowUnswappables, bool track, bool isMatch)
    {
        var isPlaced = false;
        PrepareForPatterns();
        for (var kind = start; kind >= end && (!isPlaced || multiplePatterns); kind--)
        {
            if (table[(int)kind] is not { } patterns || !TryApplyPatternSet(table, kind, patterns, allowUnswappables)) continue;
            isPlaced = true;
            if (track) CountPlacement(kind, isMatch);
            if (multiplePatterns) PrepareForPatterns();
        }

        return isPlaced;
    }

    private bool TryApplyPatternSet(List<Pattern>?[] table, ePatternId kind, List<Pattern> patterns, bool allowUnswappables)
    {
        if (allowUnswappables) _board.AllowUnswappables(true);
        var isBestKnown = ListPlaces(table, kind, patterns, allowUnswappables);
        if (allowUnswappables) _board.AllowUnswappables(false);
        if (possiblePatterns.Count == 0) _impossibleKinds |= 1 << (int)kind;
        while (possiblePatterns.Count > 0)
        {
            var best = isBestKnown ? possiblePatterns.Count - 1 : FindBestPlace();
            if (isBestKnown || maximumPossiblePatternType(possiblePatterns[best], table, kind))
            {
                ApplyAtWithColor(possiblePatterns[best]);
                return true;
            }

            possiblePatterns.RemoveAt(best);
        }

        return false;
    }

    private void PrepareForPatterns()
    {
        _impossibleKinds = 0;
        _board.FindQuietChoices();
        (_firstOpen, _lastOpen) = (int.MaxValue, 0);
        foreach (var cell in workingOpenList) (_firstOpen, _lastOpen) = (Math.Min(_firstOpen, cell), Math.Max(_lastOpen, cell));
        _distinctColors.Clear();
        _dueColors.AsSpan().Clear();
        foreach (var color in InputColorList)
        {
            var bit = AiRackPiece.ToBit(color);
            var count = 1;
            while (count < LargestShape && (_dueColors[count] & bit) != 0) count++;
            _dueColors[count] |= bit;
            if (count == 1) _distinctColors.Add(color);
        }
    }

    /// <summary>True when the last place listed is the best of all, so that the others weren't looked for.</summary>
    private bool ListPlaces(List<Pattern>?[] table, ePatternId kind, List<Pattern> patterns, bool areAllListed)
    {
        possiblePatterns.Clear();
        var known = workingOpenList.Count * (LargestShape + 1);
        if (_knownPlaces.Length < known) _knownPlaces = new uint[known];
        else _knownPlaces.AsSpan(0, known).Clear();
        foreach (var pattern in patterns)
        {
            if (!_board.FindPlaces(pattern, _firstOpen, _lastOpen, _dueColors[1])) continue;
            var bestNeeded = areAllListed ? 0 : _chooseMinColors ? 1 : pattern.PosIndicesSequence.Length;
            for (var i = 0; i < workingOpenList.Count; i++)
            {
                var listed = possiblePatterns.Count;
                TryApplyAt(pattern, i);
                for (; listed < possiblePatterns.Count; listed++)
                {
                    var isBest = possiblePatterns[listed].numColorsNeeded == bestNeeded && maximumPossiblePatternType(possiblePatterns[listed], table, kind);
                    if (!isBest && (kind != ePatternId.Match_3 || listed + 1 < kMatch3MaxPossibleCap)) continue;
                    possiblePatterns.RemoveRange(listed + 1, possiblePatterns.Count - listed - 1);
                    return isBest;
                }
            }
        }

        return false;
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

    /// <summary>Lists the places where one of the pattern's cells lies on a new cell.</summary>
    private void TryApplyAt(Pattern pattern, int openCell)
    {
        var (cells, target) = (pattern.PosIndicesSequence, workingOpenList[openCell]);
        foreach (var cell in cells)
        {
            var offset = target - cell;
            var colors = _board.Fitting[offset + cells[0]];
            if (colors == 0) continue;
            colors = LeaveDue(colors, pattern, offset, out var needed);
            ref var known = ref _knownPlaces[openCell * (LargestShape + 1) + needed];
            colors &= ~known;
            known |= colors;
            foreach (var color in _distinctColors)
                if ((colors & AiRackPiece.ToBit(color)) != 0) possiblePatterns.Add(new PatternApplyInfo(pattern, target, offset, color, needed));
        }
    }

    /// <summary>
    /// Of the colours with which the pattern fits those that are due for all cells that need one. The piece that is to move must be one that can.
    /// </summary>
    private uint LeaveDue(uint colors, Pattern pattern, int offset, out int needed)
    {
        needed = 0;
        foreach (var cellOffset in pattern.PosIndicesSequence) needed += _board.Colors[offset + cellOffset] == 0 ? 1 : 0;
        return colors & _dueColors[needed] & _board.Swappable[offset + pattern.PosIndicesSequence[pattern.KeyIndex]];
    }

    /// <summary>False when the same cells would also make a larger shape, which wasn't asked for.</summary>
    private bool maximumPossiblePatternType(PatternApplyInfo place, List<Pattern>?[] table, ePatternId kind)
    {
        if (_excludeColorIndicies.Contains(place.color)) return true;
        for (var larger = kind + 1; larger <= ePatternId.Match_5; larger++)
        {
            if (table[(int)larger] is not { } patterns || (_impossibleKinds & 1 << (int)larger) != 0) continue;
            foreach (var pattern in patterns)
            {
                if (CheckTryApplyAt(place, pattern)) return false;
            }
        }

        return true;
    }

    private bool CheckTryApplyAt(PatternApplyInfo place, Pattern pattern)
    {
        var neighbors = pattern.SeenFromEachCell;
        for (var cell = 0; cell < neighbors.Length; cell++)
        {
            var color = _board.FindColors(place.targetPos, neighbors[cell], pattern.IsSolved) & AiRackPiece.ToBit(place.color);
            if (color == 0) continue;
            var offset = place.targetPos - pattern.PosIndicesSequence[cell];
            if (LeaveDue(color, pattern, offset, out _) != 0 && IsCompletedBy(place, pattern, offset)) return true;
        }

        return false;
    }

    /// <summary>The place fills every cell that the pattern still needs.</summary>
    private bool IsCompletedBy(PatternApplyInfo place, Pattern pattern, int offset)
    {
        foreach (var cellOffset in pattern.PosIndicesSequence)
        {
            var index = offset + cellOffset;
            if (_board[index].IsOpen && !place.p.PosIndicesSequence.Contains(index - place.offset)) return false;
        }

        return true;
    }

    private void ApplyAtWithColor(PatternApplyInfo place)
    {
        foreach (var cellOffset in place.p.PosIndicesSequence)
        {
            var index = place.offset + cellOffset;
            var piece = _board[index];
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
