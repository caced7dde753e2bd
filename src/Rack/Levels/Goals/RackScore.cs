namespace CoreRack;

/// <summary>The score of the running level and the stars it earns.</summary>
public sealed class RackScore : RackBaseHelper
{
    private readonly RackDef? _definition;
    private readonly int _standardScore = CoreRackSettings.GetSetting("Orchel_scoring_standard");
    private readonly int _heroModeScore = CoreRackSettings.GetSetting("hero_mode_scoring");
    private readonly int _increaseOn = CoreRackSettings.GetSetting("Orchel_scoring_standard_increase_on");
    private readonly int _increaseBy = CoreRackSettings.GetSetting("Orchel_scoring_standard_increase_by");
    private readonly int _cascadePopBonusIncreaseBy = CoreRackSettings.GetSetting("Orchel_scoring_cascade_bonus_increase_by");
    private readonly int _cascadePopBonusIncreaseOn = CoreRackSettings.GetSetting("Orchel_scoring_cascade_bonus_increase_on");
    private readonly int _multiplierMatch3 = CoreRackSettings.GetSetting("Orchel_scoring_match_3_multiplier");
    private readonly int _multiplierMatch4 = CoreRackSettings.GetSetting("Orchel_scoring_match_4_multiplier");
    private readonly int _multiplierMatch5 = CoreRackSettings.GetSetting("Orchel_scoring_match_5_multiplier");
    private readonly int _multiplierMatchLT = CoreRackSettings.GetSetting("Orchel_scoring_match_lt_multiplier");
    private readonly int _multiplierMatchSquare = CoreRackSettings.GetSetting("Orchel_scoring_match_square_multiplier");
    private readonly int _multiplierMatchSuperT = CoreRackSettings.GetSetting("Orchel_scoring_match_super_t_multiplier");
    private readonly int _multiplierPF = CoreRackSettings.GetSetting("Orchel_scoring_pf_multiplier");
    private readonly float _multiplierCollapse = CoreRackSettings.GetSetting("Orchel_scoring_collapse_multiplier");

    /// <summary>Pieces scored in this turn: they raise what later ones are worth.</summary>
    private int _selectionCount;
    private int _displayedPoints;

    /// <summary>The stars are settled, whatever the points say.</summary>
    private bool _setStarsCalled;

    public RackScore(Rack rack) : base(rack) => _definition = rack.RackDef;

    public int EventMultiplier { get; set; } = 1;
    public int Points { get; set; }

    /// <summary>0 to 3, with a fraction.</summary>
    public float Stars { get; set; }

    /// <summary>Points of this turn that aren't banked yet.</summary>
    public int SubTotal { get; set; }

    public bool LockScore { get; set; }

    public void Init()
    {
        Points = 0;
        Stars = 0;
        _selectionCount = 0;
        SubTotal = 0;
        LockScore = false;
        Recalculate();
    }

    public void Recalculate()
    {
        if (!_setStarsCalled) Stars = Math.Clamp(CalculateStarsForPoints(Points), 0, 3);
    }

    public int AddPieceToScoreSubtotal(RackPiece piece, PieceMatch? match, int bonusMultiplier, int cascadeIndex, bool ignoreMultipliers = false)
    {
        var score = GetPieceScore(piece, match, cascadeIndex, bonusMultiplier, ignoreMultipliers);
        SubTotal += score;
        _selectionCount++;
        return score;
    }

    /// <summary>What each brings before anything multiplies it.</summary>
    public int PointsOfPiece => _rack.HeroModeActive ? _heroModeScore : _standardScore;

    /// <summary>What a piece is worth; 0 when it has scored in this turn already.</summary>
    public int GetPieceScore(RackPiece piece, PieceMatch? match, int cascadeIndex, float multiplier, bool ignoreMultipliers)
    {
        if (piece.WasScored) return 0;
        piece.WasScored = true;
        var score = PointsOfPiece;
        score += Steps(_selectionCount, _increaseOn) * _increaseBy;
        if (cascadeIndex >= 1) score += _cascadePopBonusIncreaseBy * (Steps(cascadeIndex - 1, _cascadePopBonusIncreaseOn) + 1);
        if (ignoreMultipliers) return score;
        score = (int)MathF.Round(GetPieceMultiplier(piece.IsExploding, match, multiplier) * (score * piece.CollectableValue())) * piece._scoreMultiplier;
        return piece.IsJitterbug ? score * 2 : score;
    }

    public float GetPieceMultiplier(bool isExploding, PieceMatch? match, float multiplier)
    {
        if (isExploding) multiplier *= _multiplierPF;
        else if (match != null) multiplier *= ShapeMultiplier(match);
        if (_rack.CollapseCountThisTurn >= 1) multiplier *= _multiplierCollapse * _rack.CollapseCountThisTurn + 1;
        return multiplier * EventMultiplier;
    }

    public int AddRockRemovalScore() => AddRemovalScore("Orchel_scoring_rock_removal");
    public int AddMudRemovalScore() => AddRemovalScore("Orchel_scoring_mud_removal");
    public int AddFrostRemovalScore() => AddRemovalScore("Orchel_scoring_frost_removal");
    public void ResetSelectionCount() => _selectionCount = 0;

    /// <summary>Banks the points of this turn; those made in the opponent's turn are lost.</summary>
    public void Total()
    {
        if (LockScore) return;
        if (!_rack.IsInVersusLevel || _rack.Tiles.CurrTurn == RackTile.Owner.Yours)
        {
            Points += SubTotal;
            SubTotal = 0;
            Recalculate();
        }
        else SubTotal = 0;
    }

    public void SetAndLockTotalPoints(int points)
    {
        Points = points;
        LockScore = true;
        _setStarsCalled = false;
        Recalculate();
        _setStarsCalled = true;
    }

    public void SetStarsForWin(int stars)
    {
        Stars = stars;
        _setStarsCalled = true;
    }

    public void SetPointsForOneStar()
    {
        Points = Math.Max(Points, StarGoal(0));
        Recalculate();
    }

    /// <summary>How much of the first star is earned; without one, how far the goals have come.</summary>
    public float CalculateStar1() => StarGoal(0) is > 0 and var goal ? Math.Clamp(Points / (float)goal, 0, 1) : _definition?.WinLose.GetFraction() ?? 0;

    /// <summary>What brings back the score that stands now, also in the middle of a turn.</summary>
    public Action GetRackScoreUndoRedo()
    {
        var (subTotal, selected, points, stars) = (SubTotal, _selectionCount, Points, Stars);
        return () => (SubTotal, _selectionCount, Points, Stars) = (subTotal, selected, points, stars);
    }

    public float CalculateStarsForPoints(int points)
    {
        int one = StarGoal(0), two = StarGoal(1), three = StarGoal(2);
        if (three > 0 && points > two) return three == two ? 2 : 2 + InverseLerp(points, two, three);
        if (two > 0 && one < points && points <= two) return two == one ? 1 : 1 + InverseLerp(points, one, two);
        return points < 0 || one == 0 ? 0 : points / (float)one;
    }

    public int StarGoal(int index) => _definition?.GetStarGoal(index) ?? 0;

    public static float InverseLerp(float value, float a, float b) => a == b ? 0 : (value - a) / (b - a);

    public void TrackDisplayedPoints(int points) => _displayedPoints += points;
    public int GetUndisplayPoints() => Points - _displayedPoints;

    /// <summary>Where the points of something stand that takes several cells.</summary>
    public static Vector2 FindCenterOfPop(IReadOnlyCollection<Vector2> cells) =>
        new(cells.Average(static cell => cell.X), cells.Average(static cell => cell.Y));

    public void Serialize(Dictionary<string, object?> dict)
    {
        dict["Points"] = Points;
        dict["Stars"] = Stars;
        dict["SelectionCount"] = _selectionCount;
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        Points = OrvaneUtil.GetOrDefault(dict, "Points", 0);
        Stars = OrvaneUtil.GetOrDefault(dict, "Stars", 0f);
        _selectionCount = OrvaneUtil.GetOrDefault(dict, "SelectionCount", 0);
    }

    private static int Steps(int count, int every) => every == 0 ? 0 : count / every;

    private int ShapeMultiplier(PieceMatch match) => match.Shape switch
    {
        PieceMatch.ShapeType.Line when match.HighestCount == 3 => _multiplierMatch3,
        PieceMatch.ShapeType.Line when match.HighestCount == 4 => _multiplierMatch4,
        PieceMatch.ShapeType.Line when match.HighestCount > 4 => _multiplierMatch5,
        PieceMatch.ShapeType.Square => _multiplierMatchSquare,
        PieceMatch.ShapeType.L or PieceMatch.ShapeType.T => _multiplierMatchLT,
        PieceMatch.ShapeType.SuperT => _multiplierMatchSuperT,
        _ => 1,
    };

    private int AddRemovalScore(string setting)
    {
        int score = CoreRackSettings.GetSetting(setting);
        SubTotal += score;
        return score;
    }
}
