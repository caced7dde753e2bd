using System.Globalization;

/// <summary>What gives wind, and which gusts there are: the data, and what experiments say instead.</summary>
public static class LeaguesScores
{
    private const string LeaguesPointOverrideSettingId = "leagues_master_League_points";
    private const string BoosterOverride2xSettingId = "leagues_master_2x_booster";
    private const string BoosterOverride3xSettingId = "leagues_master_3x_booster";
    private const string BoosterOverride5xSettingId = "leagues_master_5x_booster";

    /// <summary>
    /// From the weakest. Their prices are settings; one that can't be read, or doesn't blow, ends the list, but for the storm that comes with a purchase.
    /// </summary>
    public static IReadOnlyList<LeaguesBooster> Boosters
    {
        get
        {
            var boosters = new List<LeaguesBooster>();
            var count = LeaguesEventFeatureManager.Instance.OrNull()?.EventContext.ScoreData?.numberOfBoosters ?? int.MaxValue;
            (string, int, int)[] known = [(BoosterOverride2xSettingId, 2, 0), (BoosterOverride3xSettingId, 3, 2), (BoosterOverride5xSettingId, 5, 4)];
            foreach (var (setting, multiplier, tier) in known.Take(count))
            {
                if (((string)JXProtoDatabase.GetSetting(setting)).Split(',', ';', ':') is not [var price, var time, ..]) break;
                if (!int.TryParse(price, CultureInfo.InvariantCulture, out var cost) || !long.TryParse(time, CultureInfo.InvariantCulture, out var seconds)
                    || seconds < 1) break;
                boosters.Add(Make(multiplier, tier, seconds, cost));
            }

            boosters.Add(Make(10, 0, JXTime.SECONDS_IN_A_DAY, 0));
            return boosters;

            static LeaguesBooster Make(int multiplier, int tier, long seconds, int cost) =>
                new(
                    string.Create(CultureInfo.InvariantCulture, $"{multiplier}x_booster"),
                    multiplier, tier, seconds, cost,
                    string.Create(CultureInfo.InvariantCulture, $"kite-gust-{multiplier}"));
        }
    }

    /// <summary>Of one piece, or of one move that is left. An experiment can say other values.</summary>
    public static int PointsFor(this Leagues_ScoreData scores, LeaguePieceType piece)
    {
        var points = piece switch
        {
            LeaguePieceType.Seeker => scores.LeaguePointsForSeeker,
            LeaguePieceType.Splitter => scores.LeaguePointsForSplitter,
            LeaguePieceType.Bubble => scores.LeaguePointsForBubble,
            LeaguePieceType.Gobstopper => scores.LeaguePointsForGobstopper,
            LeaguePieceType.Colorsplash => scores.LeaguePointsForColorsplash,
            LeaguePieceType.Moves => scores.LeaguePointsForMoves,
            _ => 0,
        };
        if (piece == LeaguePieceType.Invalid || (JsonMap?)JXProtoDatabase.GetSetting(LeaguesPointOverrideSettingId) is not { } others) return points;
        foreach (var other in OrvaneUtil.GetList<object>(others, "LeaguePoints") ?? [])
        {
            if (other is not JsonMap map || map.GetValueOrDefault("CandyType") is not string name || !Enum.TryParse<LeaguePieceType>(name, out var type)
                || !int.TryParse(map.GetValueOrDefault("Points") as string, CultureInfo.InvariantCulture, out var value)) break;
            if (type == piece) points = value;
        }

        return points;
    }

    /// <summary>0 for a level that doesn't count.</summary>
    public static int GetEventLevelScoreMultiplier(this Leagues_ScoreData scores, EventLevelType levelType) => levelType switch
    {
        EventLevelType.NewLevel => scores.NewLevelScoreMultiplier,
        EventLevelType.NewHardLevel => scores.HardLevelScoreMultiplier,
        _ => 0,
    };
}
