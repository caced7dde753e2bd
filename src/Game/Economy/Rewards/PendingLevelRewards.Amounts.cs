using System.Globalization;

public partial class PendingLevelRewards
{
    public const string PREMIUM_GRANT_MASTER_SETTING = "premium_level_grant_enabled";
    public const string PREMIUM_AMOUNT_VAR_SETTING = "premium_level_grant_Base_amount";
    public const string PREMIUM_MAX_AMOUNT_VAR_SETTING = "premium_level_grant_Max_amount";
    public const string PREMIUM_HIGHSCORE_MASTER_SETTING = "high_score_enabled";
    public const string PREMIUM_HIGHSCORE_AMOUNT_SETTING = "high_score_amount";
    public const string REWARD_HC_REGULAR = "reward_hc_regular";
    public const string REWARD_HC_HIGHSCORE = "reward_hc_highscore";
    public const string REWARD_SC_REGULAR = "reward_sc_regular";
    public const string REWARD_SUGAR = "reward_sugar";
    public const string REWARD_CROWN = "reward_crown";

    private const string kSupersEffectDecaySetting = "skip_supers_effect_decay";
    private const string kSupersEffectBaseSetting = "skip_supers_effect_base";
    private const string kOneMoveLiftSetting = "skip_one_move_lift";
    private const string kOneMoveBaseSetting = "skip_one_move_base";
    private const string kRandomMinSetting = "skip_random_min";
    private const string kRandomMaxSetting = "skip_random_max";
    private const string kLateSkipBumpSetting = "late_skip_bump";
    private const string kBumpCoefficientSetting = "skip_bump_coefficient";
    private const string kMaxRandomRangeHCGrant = "skip_hc_rand_grant_max";
    private const string SoftCurrencyTarget = "softcurrency";

    private const float LeastSugarPerSuper = 0.5f;
    private const float MostSugarPerSuper = 1.25f;

    private static int _calculatedHC;
    private static int _calculatedSugar;

    private int _calculatedScore;
    private int _supersCount = -1;
    private long _timeHeroModeStarted;

    /// <summary>The player skipped the bonus round after the win: its results are then estimated.</summary>
    public static bool HeroModeSkipped { get; set; }

    public static bool VarioHCWinBonusGrant => SettingOf(PREMIUM_GRANT_MASTER_SETTING) > 0;
    public static bool VarioHighScoreHCWinBonusGrant => SettingOf(PREMIUM_HIGHSCORE_MASTER_SETTING) > 0;
    public static int VarioHighScoreAmountHCWinBonusGrant => SettingOf(PREMIUM_HIGHSCORE_AMOUNT_SETTING);

    /// <summary>What the first three stars on the running level bring besides; 0 where the player has had them, or it pays none.</summary>
    public static int GoldForThreeStars =>
        VarioHighScoreHCWinBonusGrant && GameSession.Rack.OrNull() is { } rack && IsBelowThreeStars(rack) ? VarioHighScoreAmountHCWinBonusGrant : 0;

    /// <summary>What a win pays in any case, where it pays gold.</summary>
    public static int VarioBaseHCWinBonusGrant(ProtoArcadeLevel? level) => SettingOf(PREMIUM_AMOUNT_VAR_SETTING + level?.Kind.GoldSettings);

    public static int VarioMaxHCWinBonusGrant(ProtoArcadeLevel? level) =>
        SettingOf(PREMIUM_MAX_AMOUNT_VAR_SETTING + level?.Kind.GoldSettings) + VarioBaseHCWinBonusGrant(level);

    /// <summary>One for a new level, and those that were collected on the board.</summary>
    public static int GetSoftCurrencyCollected(bool newLevelCompleted)
    {
        var stars = CountStars(newLevelCompleted);
        GameNotifications.UpdateStarCount(stars);
        return stars;
    }

    /// <summary>Gold for the special pieces that were left on the board of the newest level.</summary>
    public static int GetHardCurrencyCollected() =>
        GameSession.Rack.OrNull() is { } rack ? PaidGold(rack, HeroModeSkipped ? Math.Max(_calculatedHC, rack.SupersAfterWin) : rack.SupersAfterWin) : 0;

    /// <summary>Gold for the first three stars on a level.</summary>
    public int GetHardCurrencyHighScoreCollected() => IsEligibleForHighScore() ? GoldForThreeStars : 0;

    public bool IsEligibleForHighScore() =>
        GameSession.Rack.OrNull() is { Stars: >= 3 } rack && IsBelowThreeStars(rack);

    /// <summary>What was gathered, or is reckoned to have been; who skips the bonus round late keeps what he has.</summary>
    public static int GetSugarCurrencyCollected()
    {
        if (GameSession.Rack.OrNull()?.IsSugarLevel() != true) return 0;
        var gathered = SugarCollectorWidget.Instance.OrNull()?.SugarBagsCollected ?? 0;
        return HeroModeSkipped ? Math.Max(_calculatedSugar, gathered) : gathered;
    }

    public int GetTotalSuperCount()
    {
        if (_supersCount >= 0) return _supersCount;
        if (GameSession.Rack.OrNull() is not { } rack) return 0;
        return _supersCount = rack.PieceManager.RackPiecesList.Count(piece => piece is { IsVisibleFruit: true, isPieceSuper: true });
    }

    /// <summary>So many of the pieces that lie there now carry sugar.</summary>
    public static int GetTotalSugarOnRackCount() =>
        GameSession.Rack.OrNull()?.PieceManager.RackPiecesList.Count(static piece => piece is { IsVisibleFruit: true, HasSugar: true }) ?? 0;

    /// <summary>A new board.</summary>
    public void ClearCachedSkipValues()
    {
        HeroModeSkipped = false;
        _calculatedHC = 0;
        _calculatedSugar = 0;
        _calculatedScore = 0;
        _supersCount = -1;
    }

    /// <summary>The bonus round begins: from here on the player can skip it.</summary>
    public void OnHeroModeActive(bool active)
    {
        if (!active) return;
        CalcHCEstimate();
        CalcSugarEstimate();
        CalcScoreEstimate();
        _timeHeroModeStarted = JXTime.CurrentUnix();
    }

    public void Skipped() => HeroModeSkipped = true;

    public void OnGameEnded(bool won)
    {
        if (won) NoteWin();
    }

    /// <summary>
    /// The win is decided, and its bonus round is still to come. Whoever closes the game meanwhile gets what skipping it would have brought.
    /// </summary>
    public void NoteWin()
    {
        if (GameSession.Rack.OrNull() is not { RackDef: { IsTestLevel: false, IsBonusLevel: false, Level: { name: { } name } level } } rack
            || GameProgressManager.Instance.OrNull() is not { } progress)
            return;
        _supersCount = -1; // fruit may have fallen since
        var (score, isNew) = (EstimateScore(rack), progress.NewLevelBeaten(name));
        var stars = Math.Max(isNew ? 1 : 0, Math.Max(rack.Stars, rack.StarsFor(score)));
        var gold = PaidGold(rack, EstimateGold(rack))
            + (stars >= 3 ? GoldForThreeStars : 0);
        progress.NoteWin(
            new(new(name, true, rack.WinLose.GetMovesRemaining(), isNew, stars), score, CountStars(isNew && level.Kind.PaysStar), gold, EstimateSugar(rack)));
    }

    public void CalcHCEstimate()
    {
        if (GameSession.Rack.OrNull() is { } rack) _calculatedHC = EstimateGold(rack);
    }

    public void CalcSugarEstimate()
    {
        if (GameSession.Rack.OrNull() is { } rack) _calculatedSugar = EstimateSugar(rack);
    }

    public void CalcScoreEstimate()
    {
        if (GameSession.Rack.OrNull() is not { } rack) return;
        Track("pre_hero_mode_score", Text(rack.Score), 1);
        _calculatedScore = EstimateScore(rack);
        Track("hero_mode_score_estimate", Text(_calculatedScore), 1);
    }

    /// <summary>Gives a win whose bonus round was skipped its estimated score, and a star at least.</summary>
    public void WinSkipScoreUpdate()
    {
        if (!HeroModeSkipped || GameSession.Rack.OrNull() is not { } rack) return;
        rack.SetAndLockTotalPoints(_calculatedScore < rack.Score ? (int)MathF.Round(rack.Score * ShareOf(kLateSkipBumpSetting)) : _calculatedScore);
        rack.SetStarsForWin(Math.Max(1, (int)rack.Stars));
        GameNotifications.UpdateFinalCalculatedScore(_calculatedScore);
        var helpers = $"{rack.ExtraMovesConsumed}_{rack.PowerUpsUsed}_{rack.BoostsUsed}";
        Track("win_points_total", helpers, rack.Score);
        Track("win_stars_earned", helpers, (int)rack.Stars);
    }

    private static int CountStars(bool isNewLevel) => (isNewLevel ? 1 : 0)
        + (GameSession.Rack.OrNull()?.RackDef.TargetManager.GetCurrentPanelTargets()?.Find(static target =>
            target.ClassName.ToLowerInvariant() == SoftCurrencyTarget)?.CollectedCount
            ?? 0);

    /// <summary>What of the gold that was gathered the level pays: only the newest one does, and only up to its limit.</summary>
    private static int PaidGold(Rack rack, int gathered)
    {
        var level = rack.RackDef.Level;
        if (!VarioHCWinBonusGrant || !rack.GrantForSupersOnWin || GameProgressManager.Instance.OrNull() is not { } progress) return 0;
        return level != null && (level == progress.GetLastUnlockedLevel() || level.Kind.GoldSettings != "")
            ? Math.Min(gathered, VarioMaxHCWinBonusGrant(level))
            : 0;
    }

    private static bool IsBelowThreeStars(Rack rack) =>
        rack.RackDef.Kind is { PaysStar: true, KeepsHighScore: true } && GameProgressManager.Instance.OrNull()?.GetLevelStars(rack.RackDef.LevelName) <= 2;

    private int EstimateGold(Rack rack)
    {
        var (supers, moves) = (GetTotalSuperCount(), rack.WinLose.GetMovesRemaining());
        return VarioBaseHCWinBonusGrant(rack.RackDef.Level)
            + (supers > 0 || moves > 0 ? supers + moves + Random.Shared.Next(Math.Max(0, SettingOf(kMaxRandomRangeHCGrant)) + 1) : 0);
    }

    private int EstimateSugar(Rack rack)
    {
        if (!rack.IsSugarLevel() || SugarCollectorWidget.Instance.OrNull() is not { } collector) return 0;
        var perSuper = LeastSugarPerSuper + Random.Shared.NextSingle() * (MostSugarPerSuper - LeastSugarPerSuper);
        return collector.SugarBagsCollected + (int)MathF.Ceiling(perSuper * GetTotalSuperCount());
    }

    private int EstimateScore(Rack rack)
    {
        var (supers, moves) = (GetTotalSuperCount(), rack.WinLose.GetMovesRemaining());
        if (supers == 0 && moves <= 0) return rack.Score;
        supers = Math.Min(5, supers);
        moves = Math.Clamp(moves, 1, 30);
        var growth = supers * supers;
        var bonus = (moves - 1) * (moves - 1) / 144f * (SettingOf(kSupersEffectBaseSetting) + growth * SettingOf(kSupersEffectDecaySetting))
            + (SettingOf(kOneMoveBaseSetting) + growth * SettingOf(kOneMoveLiftSetting));
        var (from, to) = (bonus * ShareOf(kRandomMinSetting), bonus * ShareOf(kRandomMaxSetting) + ShareOf(kBumpCoefficientSetting) * rack.Score);
        return rack.Score + 100 * (int)MathF.Ceiling((from + Random.Shared.NextSingle() * (to - from)) / 100);
    }

    private static int SettingOf(string name) => JXProtoDatabase.GetSetting(name);

    /// <summary>Asked for as a float on purpose: beside a whole number a setting turns into one too, and 1.05 isn't any.</summary>
    private static float ShareOf(string name) => JXProtoDatabase.GetSetting(name);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static void Track(string classValue, string family, int value)
    {
        var level = GameSession.Rack.OrNull()?.RackDef.Level;
        StatManager.TrackCount("gameplay", level == null ? "" : Text(level.levelNum), "how_level_ended", classValue, family,
            Text(GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level?.name) ?? 0), value);
    }

    private void TrackHeroMode()
    {
        var length = _timeHeroModeStarted < 1 || HeroModeSkipped ? 0 : Math.Abs(JXTime.CurrentUnix() - _timeHeroModeStarted);
        Track("hero_mode_skipped", HeroModeSkipped ? "1" : "0", 1);
        Track("hero_mode_length", length.ToString(CultureInfo.InvariantCulture), 1);
    }
}
