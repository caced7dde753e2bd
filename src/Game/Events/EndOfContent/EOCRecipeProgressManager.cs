using Orvane.Core.Util;

/// <summary>
/// The week's recipe: some courses, each of so many levels, and before the next one begins, the last must cool. A new week begins a new recipe.
/// </summary>
public sealed class EOCRecipeProgressManager
{
    private const long ROLLOVER_BASE_EPOCH = 1538499600; // a Tuesday, 17:00 UTC
    private const long Week = 604800;
    private const int SecondsInHour = 3600;

    private long _rolloverTime;

    /// <summary>Counted from 0.</summary>
    public int CurrentTier { get; private set; }

    /// <summary>Won for this course.</summary>
    public int CurrentLevelInTier { get; private set; }

    /// <summary>How many of them he has seen go into the pot.</summary>
    public int LevelsShown { get; set; }

    public long CooldownEndDate { get; private set; }

    /// <summary>The last recipe went with its week, and he hasn't heard of it yet.</summary>
    public bool IsWeekOver { get; set; }

    public static EOCRecipeTierData[] Tiers => JXProtoDatabase.GetDataByTypeAndId<EOCConfig>("EOC_Config")?.RecipeTiers ?? [];

    /// <summary>The picture of what this course will be.</summary>
    public string? DishOfCourse => Tiers.ElementAtOrDefault(CurrentTier) is { } course ? "dish-" + course.Dish : null;

    public bool IsInLastTier => CurrentTier + 1 >= Tiers.Length;

    public int TotalLevelsForCurrentTier => GetLevelQuantityForTier(CurrentTier);

    public bool HasFinishedTier => CurrentLevelInTier >= TotalLevelsForCurrentTier;

    /// <summary>0 when nothing cools.</summary>
    public int GetActiveCooldownSeconds => (int)new Rest(CooldownEndDate, GetCooldownForTier(CurrentTier)).Left(JXTime.CurrentServerTimeWithOffset);

    /// <summary>When this recipe's week ends; 0 as long as nobody knows what day it is.</summary>
    public long RolloverTime =>
        _rolloverTime == 0 && JXTime.Instance.OrNull() is { HasReceivedAnyServerTimeUpdate: true } ? _rolloverTime = ComputeNewRolloverTime() : _rolloverTime;

    public int SecondsLeftToRollover => (int)Math.Max(0, RolloverTime - JXTime.CurrentServerTimeWithOffset);

    public int TotalLevelsForAllTiers => Enumerable.Range(0, Tiers.Length).Sum(GetLevelQuantityForTier);

    public int TotalLevelsProgressed => Enumerable.Range(0, CurrentTier).Sum(GetLevelQuantityForTier) + CurrentLevelInTier;

    /// <summary>A course of no level would be done before it began.</summary>
    public static int GetLevelQuantityForTier(int tier) => Math.Max(1, (int)JXProtoDatabase.GetSetting($"eoc_tier_{tier}_level_count"));

    /// <summary>In seconds, before that course.</summary>
    public static int GetCooldownForTier(int tier) => (int)MathF.Round((float)JXProtoDatabase.GetSetting($"eoc_cooldown_timer{tier + 1}") * SecondsInHour);

    public void AddLevelsToProgress(int count) => CurrentLevelInTier = Math.Min(CurrentLevelInTier + count, TotalLevelsForCurrentTier);

    /// <summary>What is in the pots is for that sweet.</summary>
    public void AssignCurrentTierProgressToItem(EOCBoxItemState item)
    {
        item.PercentProgressed = 100 * TotalLevelsProgressed / Math.Max(1, TotalLevelsForAllTiers);
        item.MaximumTierCompleted = (item.TimesClaimed > 0 ? Tiers.Length : CurrentTier) - 1;
        item.MaximumLevelProgressed = Math.Max(item.MaximumLevelProgressed, TotalLevelsProgressed);
    }

    /// <summary>The next course, or the first of another recipe; but first this one cools.</summary>
    public void AdvanceTier()
    {
        Begin(IsInLastTier ? 0 : CurrentTier + 1);
        CooldownEndDate = JXTime.CurrentServerTimeWithOffset + GetCooldownForTier(CurrentTier);
    }

    public void FastForwardCooldown() => CooldownEndDate = 0;

    public void ChangeRecipe() => Begin(0);

    /// <summary>The recipe is for another week than the one that runs: that is over, or still to come when the clock has run ahead.</summary>
    public bool IsForAnotherWeek =>
        JXTime.CurrentServerTime > 0
            && RolloverTime is var end
            && (end < JXTime.CurrentServerTimeWithOffset || end > JXTime.CurrentServerTimeWithOffset + Week);

    /// <summary>However long he was away, one week has turned over.</summary>
    public void BeginWeek()
    {
        IsWeekOver |= RolloverTime < JXTime.CurrentServerTimeWithOffset && (CurrentTier > 0 || CurrentLevelInTier > 0); // whoever hadn't begun has lost nothing
        _rolloverTime = ComputeNewRolloverTime();
        CooldownEndDate = 0;
        ChangeRecipe();
    }

    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { "Current_Rollover_Time", _rolloverTime }, { "Current_Tier", CurrentTier }, { "Level_In_Tier", CurrentLevelInTier }, { "Levels_Shown", LevelsShown },
        { "Cooldown_End_Date", CooldownEndDate }, { "Week_Over", IsWeekOver },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        _rolloverTime = OrvaneUtil.GetOrDefault(data, "Current_Rollover_Time", 0L);
        CurrentTier = Math.Clamp(OrvaneUtil.GetOrDefault(data, "Current_Tier", 0), 0, Math.Max(0, Tiers.Length - 1));
        CurrentLevelInTier = OrvaneUtil.GetOrDefault(data, "Level_In_Tier", 0);
        LevelsShown = OrvaneUtil.GetOrDefault(data, "Levels_Shown", 0);
        CooldownEndDate = OrvaneUtil.GetOrDefault(data, "Cooldown_End_Date", 0L);
        IsWeekOver = OrvaneUtil.GetOrDefault(data, "Week_Over", false);
    }

    /// <summary>When the week that runs now ends.</summary>
    public static long ComputeNewRolloverTime()
    {
        var now = JXTime.CurrentServerTimeWithOffset;
        return now - (now - ROLLOVER_BASE_EPOCH) % Week + Week;
    }

    private void Begin(int tier)
    {
        (CurrentTier, CurrentLevelInTier, LevelsShown) = (tier, 0, 0);
        if (tier == 0) GameProgressManager.Instance.OrNull()?.ResetEocLevelAttempts();
    }
}
