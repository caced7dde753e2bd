/// <content>His part in a race is his for as long as that goes on, whatever the clock says meanwhile.</content>
public sealed partial class ZuzuvevedezUrizivFeatureManager
{
    private readonly EarlierParts _earlier = new();

    /// <summary>When the race began in which he rows; 0 when he doesn't.</summary>
    private long _race;

    /// <summary>The end of this race has paid him already, while the clock was ahead.</summary>
    private bool _hasPrizes;

    /// <summary>A race begins, or goes on: he sits where he sat in it.</summary>
    private void TakeSeat(long race)
    {
        if (PendingLeaderboardRewardStartTime != 0) return;
        if (_race > 0 && _race != race) LeaveBoat(); // the clock has gone to or fro
        if (!Context.IsTeamAssigned && _earlier.TakeUp($"{race}") is { } part) RestoreRace(part);
        if (Context.IsTeamAssigned) _race = race;
    }

    private void LeaveBoat()
    {
        if (_race > 0) _earlier.PutAside($"{_race}", GetBlobDataToSave());
        (Result, CurrentLevelAttempts, lastMilestoneRewarded, SeenInfoDialog, SeenTeaserDialog, _race, _hasPrizes) =
            (null, 0, "", false, false, 0, false);
        Context.ClearData();
        Board?.LeaderboardData.tier = null;
    }

    private void RestoreRace(JsonMap data)
    {
        Context.RestoreFromBlobData(OrvaneUtil.GetDictionary(data, "Context") ?? []);
        CurrentLevelAttempts = OrvaneUtil.GetOrDefault(data, "CurrentLevelAttempts", 0);
        SeenInfoDialog = OrvaneUtil.GetOrDefault(data, "HasSeenInfo", false);
        lastMilestoneRewarded = OrvaneUtil.GetOrDefault(data, "LastMilestoneRewarded", "")!;
        _race = OrvaneUtil.GetOrDefault(data, "Race", 0L);
        _hasPrizes = OrvaneUtil.GetOrDefault(data, "HasPrizes", false);
        Board?.LeaderboardData.tier = LeaderboardTierString;
    }
}
