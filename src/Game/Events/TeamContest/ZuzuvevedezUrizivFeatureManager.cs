/// <summary>
/// Red boat, blue boat: whoever has won all levels there are rows in one of them, with levels of its own. Each win is worth the more, the fewer
/// attempts it took. After two weeks the boat that is ahead has the cup.
/// </summary>
public sealed partial class ZuzuvevedezUrizivFeatureManager : Manager<ZuzuvevedezUrizivFeatureManager>, IUserBlobCallbacks2
{
    private const string EndReminder = "rezizirodod_champs_lb_ending_reminder";

    /// <summary>It has been explained to him.</summary>
    public bool SeenInfoDialog { get; private set; }

    /// <summary>He has heard of the boats while there were still levels to win.</summary>
    public bool SeenTeaserDialog { get; set; }

    public ZuzuvevedezUrizivContext Context { get; } = new();

    public ContestWatchToEarn? MainDialogWatchToEarn { get; private set; }
    public ContestWatchToEarn? PostLevelLossWatchToEarn { get; private set; }

    public static bool IsExperimentEnabled => JXProtoDatabase.GetSetting("choco_champs_experiment_enabled");

    /// <summary>How many levels he still has to win; very many as long as nobody knows.</summary>
    public static int GETRangeFromEoc =>
        EndContentManager.Instance.OrNull()?.MaxLevelPossible is > 1 and var last && GameProgressManager.Instance.OrNull() is { } progress
            ? last - progress.GetMaxLevelPassed() : int.MaxValue;

    public static bool IsWithinEligibleRangeFromEoc => JXProtoDatabase.GetSetting("choco_champs_teaser_lock") >= GETRangeFromEoc;

    public static bool IsTeaserEligible => IsExperimentEnabled && IsWithinEligibleRangeFromEoc;

    public static bool IsFullFeatureEligible => IsTeaserEligible && GETRangeFromEoc < 1;

    public ContestState State => PendingLeaderboardRewardStartTime != 0 ? ContestState.Reward
        : IsFullFeatureEligible ? ContestState.Active
        : IsTeaserEligible ? ContestState.Teaser
        : ContestState.Inactive;

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary
        {
            { "Context", Context.GetBlobDataToSave() },
            { "LevelNumberFromRegion", LevelNumberIndex },
            { "LevelNumberForPlayer", LevelNumber },
            { "MaxCCLevelPlayed", MaxCCLevelIndexPlayed },
            { "CyclingOldLevels", _cyclingOldLevels },
            { "CurrentLevelAttempts", CurrentLevelAttempts },
            { "HasSeenInfo", SeenInfoDialog },
            { "HasSeenTeaser", SeenTeaserDialog },
            { "PendingLBRewardST", PendingLeaderboardRewardStartTime },
            { "Race", _race },
            { "HasPrizes", _hasPrizes },
        };
        _earlier.Save(section);
        if (lastMilestoneRewarded != "") section.Add("LastMilestoneRewarded", lastMilestoneRewarded);
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        RestoreRace(data);
        _earlier.Restore(data);
        SeenTeaserDialog = OrvaneUtil.GetOrDefault(data, "HasSeenTeaser", false);
        LevelNumberIndex = OrvaneUtil.GetOrDefault(data, "LevelNumberFromRegion", 0);
        LevelNumber = OrvaneUtil.GetOrDefault(data, "LevelNumberForPlayer", 1);
        MaxCCLevelIndexPlayed = OrvaneUtil.GetOrDefault(data, "MaxCCLevelPlayed", -1);
        _cyclingOldLevels = OrvaneUtil.GetOrDefault(data, "CyclingOldLevels", false);
        PendingLeaderboardRewardStartTime = OrvaneUtil.GetOrDefault(data, "PendingLBRewardST", 0L);
        Result = null; // it may belong to another race
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        EventsAtHome.Add(this);
        MainDialogWatchToEarn = Object.Add<ZuzuvevedezUrizivMainDialogWatchToEarn>();
        PostLevelLossWatchToEarn = Object.Add<ZuzuvevedezUrizivPostLevelLossWatchToEarn>();
        RackNotifications.Shown.StartLevel += OnLevelStarted;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelAttemptEnded;
        GameNotifications.OnRoomScenesLoadCompletePost += OnRoomStands;
        JXEngineNotifications.PeriodicUpdate10sec += LookForResult;
    }

    protected override void OnDestroyed()
    {
        EventsAtHome.Remove(this);
        RackNotifications.Shown.StartLevel -= OnLevelStarted;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelAttemptEnded;
        GameNotifications.OnRoomScenesLoadCompletePost -= OnRoomStands;
        JXEngineNotifications.PeriodicUpdate10sec -= LookForResult;
        StopObserving();
    }

    /// <summary>At home there is time for all that has happened meanwhile.</summary>
    private void OnRoomStands()
    {
        if (!IsExperimentEnabled && !Context.IsTeamAssigned && PendingLeaderboardRewardStartTime == 0) return;
        SetupAndInitializeLeaderboard();
        CheckAndInvokeLeaderboardRewardFlow();
        HandlePendingMilestoneRewards();
        SetLocalNotificationForLeaderboardEndingReminder();
        if (IsUnknown()) ByItself.Invite("boats_race", () => OpenInfoDialog(true), IsUnknown);

        bool IsUnknown() => State == ContestState.Active && !SeenInfoDialog && SecondsLeft > FewestSecondsToInvite;
    }

    private void SetLocalNotificationForLeaderboardEndingReminder()
    {
        if (Board is { IsActive: true } board && Context.IsTeamAssigned)
            NotificationManager.Remind(
                EndReminder, QLoc.T("Dialogs", "CC_LB_Ending_Reminder_LN"),
                board.EndTimestamp - JXProtoDatabase.GetSetting("choco_champs_lb_ending_ln_timegap"));
    }
}
