namespace CoreRack;

/// <summary>Colouring a whole board: a new one, and one that is shuffled.</summary>
public sealed partial class RackAI
{
    private const int MostAttempts = 10;

    /// <summary>Starts the level with the matches and chances that its script asks for, and with no others.</summary>
    public List<int> SolveInitialScreen()
    {
        _chooseMinColors = false;
        for (var attempt = 1; !TrySolveInitialScreen() && attempt < MostAttempts; attempt++)
        {
            // The colours that were left don't fit beside each other: other ones may.
            InputColorList.Clear();
            TakeColors(OpenList.Count);
            foreach (var cell in OpenList) _board[cell].Open();
        }

        _chooseMinColors = true;
        return GetSolvedColors();
    }

    private bool TrySolveInitialScreen()
    {
        StartWorkingList(isShuffled: true);
        PlaceEach(InitialRackSetup?.Matches, InPlaceList);
        PlaceEach(InitialRackSetup?.Patterns, PatternsList);
        return workingOpenList.Count == 0 || RandomizeColors(workingOpenList, InputColorList, true, true);
    }

    /// <summary>On drag levels the colours come as they are due.</summary>
    public List<int> SolveInitialScreenUseHopper()
    {
        StartWorkingList(isShuffled: false);
        AssignColors(workingOpenList, InputColorList);
        return GetSolvedColors();
    }

    /// <summary>Sees to it that there is a move, the smallest that fits; false when none does.</summary>
    public bool ShuffleBoard(out List<int> colors)
    {
        StartWorkingList(isShuffled: true);
        _chooseMinColors = false;
        var isPlaced = false;
        for (var kind = ePatternId.Match_3; kind <= ePatternId.Match_5 && !isPlaced; kind++)
            isPlaced = ApplyPatternArray(kind, kind, PatternsList, false, false, false, false)
                || ApplyPatternArray(kind, kind, PatternsList, false, true, false, false);
        _chooseMinColors = true;
        if (workingOpenList.Count > 0) RandomizeColorsWithMatches(workingOpenList, InputColorList);
        colors = GetSolvedColors();
        return isPlaced;
    }

    private void PlaceEach(OrderedDictionary<ePatternId, int>? counts, List<Pattern>?[] table)
    {
        foreach (var (kind, count) in counts ?? [])
        {
            for (var i = 0; i < count; i++) ApplyPatternArray(kind, kind, table, false, false, false, false);
        }
    }
}
