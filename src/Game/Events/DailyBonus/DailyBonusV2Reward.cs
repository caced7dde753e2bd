using System.Globalization;

/// <summary>What one day of a calendar gives.</summary>
public sealed class DailyBonusV2Reward : GameReward
{
    private const string Day = "Day";

    /// <summary>Its place in the day's list; with a reward for a date, the day itself.</summary>
    public int DayNum { get; private set; }

    public static DailyBonusV2Reward CreateDailyReward(string? rewardId, int quantity, int day, SourceType sourceType = SourceType.daily_bonus_v2)
    {
        var reward = Create<DailyBonusV2Reward>(rewardId, quantity.ToString(CultureInfo.InvariantCulture), sourceType);
        reward.DayNum = day;
        return reward;
    }

    /// <summary>From a setting: {"reward": "Reward_Inv_Gold", "amount": "100"}, the amount as a text. Null for anything else.</summary>
    public static DailyBonusV2Reward? CreateFromJson(object? json, int day)
    {
        if (json is JsonMap map && IsJSONValid(map) && map["reward"] is string reward)
            return CreateDailyReward(reward, int.Parse((string)map["amount"]!, CultureInfo.InvariantCulture), day);
        return null;
    }

    public static bool IsJSONValid(JsonMap jsonDict)
    {
        var problem = !jsonDict.ContainsKey("reward") ? "does not contain \"reward\" field"
            : !jsonDict.TryGetValue("amount", out var amount) ? "does not contain \"amount\" field"
            : amount is not string text || !int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) || number < 1 ? "contains non-integer value" : "";
        if (problem != "") JXDebugLog.SplunkLog("[DailyBonus] JSON Reward Override " + problem, logLevel: JXDebugLog.LogLevel.ERROR);
        return problem == "";
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var section = base.GetBlobDataToSave();
        section.Add(Day, DayNum);
        return section;
    }

    public override void RestoreFromBlobData(JsonMap data)
    {
        DayNum = OrvaneUtil.GetOrDefault(data, Day, 0);
        base.RestoreFromBlobData(data);
    }
}
