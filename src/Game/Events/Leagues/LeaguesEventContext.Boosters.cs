using Orvane.Core.Util;

/// <content>Gusts: one blows at a time.</content>
public sealed partial class LeaguesEventContext
{
    public const string StrongestBoosterId = "10x_booster";

    /// <summary>In a package: an hour of it.</summary>
    public const string StrongestBoosterItem = "leagues_10x_booster";

    private const string ShownBoosterSetting = "leagues_master_Booster_toshow";

    private long _boosterSeconds;

    /// <summary>Empty when none blows.</summary>
    public string CurrentActiveBoosterId { get; private set; } = "";

    /// <summary>A clock that is wrong for an evening blows nothing away that was bought.</summary>
    public long CurrentBoosterPurchaseTimestamp { get; private set; }

    /// <summary>When the sale of the league's own package began; 0 for none.</summary>
    public long BundleActivatedTimestamp { get; private set; }

    public long BundleLastPopupTimestamp { get; private set; }

    /// <summary>What blows now, for as long as it does altogether.</summary>
    public LeaguesBooster? CurrentActiveBoosterObj =>
        GetBoosterById(CurrentActiveBoosterId) is { } booster && BoosterSecondsLeft > 0 ? booster with { ActiveForDuration = _boosterSeconds } : null;

    public long BoosterSecondsLeft =>
        CurrentActiveBoosterId == "" ? 0 : new Rest(CurrentBoosterPurchaseTimestamp + _boosterSeconds, _boosterSeconds).Left(JXTime.SteadyUnix);

    internal static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    public LeaguesBooster? GetBoosterById(string? id) => LeaguesScores.Boosters.FirstOrDefault(booster => booster.BoosterId == id);

    /// <summary>Which one is offered before a level.</summary>
    public LeaguesBooster? GetBoosterForPLD()
    {
        var boosters = LeaguesScores.Boosters.Where(static booster => booster.Cost > 0).ToList();
        return ((string)JXProtoDatabase.GetSetting(ShownBoosterSetting) == "Max" ? boosters.FindLast(IsBoosterUnlocked) : null) ?? boosters.FirstOrDefault();
    }

    public bool IsBoosterUnlocked(LeaguesBooster booster) => Tier >= booster.UnlockTier;

    public void UpdateActiveBoosterAndTimestamp(LeaguesBooster booster)
    {
        (CurrentActiveBoosterId, CurrentBoosterPurchaseTimestamp, _boosterSeconds) = (booster.BoosterId, JXTime.SteadyUnix, booster.ActiveForDuration);
        JXGameManager.RequestSaveUserBlob();
    }

    public void ResetBoosterIdAndTimestamp()
    {
        (CurrentActiveBoosterId, CurrentBoosterPurchaseTimestamp, _boosterSeconds) = ("", 0, 0);
        JXGameManager.RequestSaveUserBlob();
    }

    public void UpdateBundleActivatedTimestamp(long timestamp)
    {
        BundleActivatedTimestamp = timestamp;
        JXGameManager.RequestSaveUserBlob();
    }

    public void UpdateBundleLastPopupTimestamp(long timestamp)
    {
        BundleLastPopupTimestamp = timestamp;
        JXGameManager.RequestSaveUserBlob();
    }
}
