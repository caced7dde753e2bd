namespace CoreRack;

/// <summary>What one refill does for the player.</summary>
public sealed partial class RackAI
{
    private const int DrawRange = 10000;

    private int _fixedHopperIndex;

    /// <summary>How kind the last refill was: the dial itself is back in the middle when the refill's pieces are made.</summary>
    public float RefillDial { get; private set; } = NeutralDial;

    /// <summary>The colours of the new cells, in the order in which they were given.</summary>
    public List<int> Solve()
    {
        if (_rackDef.FixedHopper is { } hopper && FillFromFixedHopper(hopper) is { } fixedColors) return fixedColors;
        if (_rack.Host.IsTestingLevels) return InputColorList;

        var draw = getRandomPercent();
        _chooseMinColors = true;
        UpdateHelp();
        var matchChance = Chance.Secondaries[(int)eResultChoiceId.ForceMatch];
        UpdateGoalPercent();
        RefillDial = _chanceLerpValue;
        SetupChanceLerpValue();
        TopUpPool();

        if (_rack.CollapseSoftLimitReached || _rack.CollapseLimitReached || _rack.SolveNoMatchCollapseLimitOverride) return SolveNoMatch();
        if (_rackWinLose.IsOver) return SolveNoPattern();
        if (_rack.IsScrollingEnabled || OpenList.Count > _minPiecesForHighClear) return InputColorList;
        if (draw < DampenedMatchChance(draw, matchChance)) return SolveWithMatchAndPattern(true, true);

        // The results lie one after the other in [0, 1); what a ready-made match gives up falls to the pattern.
        draw -= matchChance;
        var patternChance = Chance.Secondaries[(int)eResultChoiceId.ForcePattern];
        if (draw < patternChance) return SolveWithMatchAndPattern(false, true);
        if (draw - patternChance < Chance.Secondaries[(int)eResultChoiceId.RemovePatterns]) return SolveNoPattern();
        CountChoice(eResultChoiceId.UseHopper);
        return InputColorList;
    }

    /// <summary>Less with every collapse of the turn, and less when a match lies there already.</summary>
    private float DampenedMatchChance(float draw, float chance)
    {
        if (draw >= chance || ConsecutiveMatch >= Chance.secondaryPopMaxNum) return 0;
        for (var i = 1; i < ConsecutiveMatch; i++) chance *= Chance.secondaryPopDepreciation;
        if (draw < chance && !GameInSwipeMode && existingMatchOnRack()) chance *= Chance.existingMatchPopDepreciation;
        return chance;
    }

    private List<int> SolveWithMatchAndPattern(bool tryToMatch, bool tryToPattern)
    {
        StartWorkingList(isShuffled: true);
        var isPlaced = tryToMatch && ApplyPatternArray(getWeightedId(Chance.Matches), ePatternId.Match_3, InPlaceList, false, false, true, true);
        if (tryToPattern && (!isPlaced || GameInSwipeMode))
            isPlaced |= ApplyPatternArray(getWeightedId(Chance.Patterns), ePatternId.TwoInRow, PatternsList, false, false, true, false);

        if (workingOpenList.Count == 0) return GetSolvedColors();
        if (!isPlaced || GameInSwipeMode) AssignColors(workingOpenList, InputColorList);
        else RandomizeColors(workingOpenList, InputColorList, true, true);
        return GetSolvedColors();
    }

    private List<int> SolveNoPattern()
    {
        StartWorkingList(isShuffled: false);
        RandomizeColors(workingOpenList, InputColorList, true, true);
        return GetSolvedColors();
    }

    private List<int> SolveNoMatch()
    {
        StartWorkingList(isShuffled: false);
        RandomizeColors(workingOpenList, InputColorList, false, false);
        return GetSolvedColors();
    }

    /// <summary>The colours that the level fixes, as long as there are any; then null.</summary>
    private List<int>? FillFromFixedHopper(List<int> hopper)
    {
        if (_fixedHopperIndex >= hopper.Count) return null;
        _solvedColors.Clear();
        while (_solvedColors.Count < OpenList.Count)
        {
            _solvedColors.Add(_fixedHopperIndex < hopper.Count
                ? _rack.ColorSet.ChangeIfNeeded(_rack, hopper[_fixedHopperIndex++])
                : _rack.Progress.ColorList.RemoveAndAddColor());
        }

        return _solvedColors;
    }

    /// <summary>A kind by its chance, from the largest down.</summary>
    private ePatternId getWeightedId(float[] chances)
    {
        var draw = getRandomPercent();
        for (var kind = ePatternId.Match_5; kind >= ePatternId.TwoInRow; kind--)
        {
            if (draw < chances[(int)kind]) return kind;
            draw -= chances[(int)kind];
        }

        return ePatternId.Invalid;
    }

    private float getRandomPercent() => RandomInt(DrawRange) / (float)DrawRange;
}
