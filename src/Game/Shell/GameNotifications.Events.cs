/// <summary>The live events and feature modes.</summary>
public static partial class GameNotifications
{
    // The daily level

    public static event Action<int>? DailyLevelBadgeCollected;
    public static void RaiseDailyLevelBadgeCollected(int total) => DailyLevelBadgeCollected.Tell(total);

    public static event Action? OnDailyLevelLeaderboardRankChanged;
    public static void RaiseDailyLevelLeaderboardRankChanged() => OnDailyLevelLeaderboardRankChanged.Tell();

    public static event Action? OnDailyLevelRankDown;
    public static void RaiseDailyLevelRankDown() => OnDailyLevelRankDown.Tell();

    /// <summary>Another paper has come, today's was opened for the first time, or yesterday's has an end or is paid.</summary>
    public static event Action? OnDailyLevelChangedStates;
    public static void RaiseDailyLevelChangedStates() => OnDailyLevelChangedStates.Tell();

    public static event Action? OnDailyLevelMilestoneRewardStarted;
    public static void RaiseDailyLevelMilestoneRewardStarted() => OnDailyLevelMilestoneRewardStarted.Tell();

    public static event Action? OnDailyLevelMilestoneRewardDoneWaiting;
    public static void RaiseDailyLevelMilestoneRewardDoneWaiting() => OnDailyLevelMilestoneRewardDoneWaiting.Tell();

    public static event Action? OnDailyLevelMilestoneReset;
    public static void RaiseDailyLevelMilestoneReset() => OnDailyLevelMilestoneReset.Tell();

    // Leagues and the team contest

    public static event Action? OnLeaguesLeaderboardRankChanged;
    public static void RaiseLeaguesLeaderboardRankChanged() => OnLeaguesLeaderboardRankChanged.Tell();

    public static event Action? OnLeaguesBoosterPurchased;
    public static void RaiseLeaguesBoosterPurchased() => OnLeaguesBoosterPurchased.Tell();

    /// <summary>The change, not the sum.</summary>
    public static event Action<int>? EventLeaguePointsModified;
    public static void RaiseEventLeaguePointsModified(int leaguePoints) => EventLeaguePointsModified.Tell(leaguePoints);

    public static event Action? OnZuzuvevedezUrizivTeamJoined;
    public static void RaiseZuzuvevedezUrizivTeamJoined() => OnZuzuvevedezUrizivTeamJoined.Tell();

    public static event Action? OnZuzuvevedezUrizivTeamScoresRefreshed;
    public static void RaiseZuzuvevedezUrizivTeamScoresRefreshed() => OnZuzuvevedezUrizivTeamScoresRefreshed.Tell();

    public static event Action? OnZuzuvevedezUrizivTeamScoresUpdated;
    public static void RaiseZuzuvevedezUrizivTeamScoresUpdated() => OnZuzuvevedezUrizivTeamScoresUpdated.Tell();

    public static event Action? OnZuzuvevedezUrizivLeaderboardRankRefreshed;
    public static void RaiseZuzuvevedezUrizivLeaderboardRankRefreshed() => OnZuzuvevedezUrizivLeaderboardRankRefreshed.Tell();

    public static event Action? OnZuzuvevedezUrizivW2EFinished;
    public static void RaiseZuzuvevedezUrizivW2EFinished() => OnZuzuvevedezUrizivW2EFinished.Tell();

    // The order board, the star sink and the boxes at the end of the levels

    public static event Action<string>? OnOrderCompleteEvent;
    public static void RaiseOrderCompleteEvent(string orderType) => OnOrderCompleteEvent.Tell(orderType);

    public static event Action? OnGroupCompleteEvent;
    public static void RaiseGroupCompleteEvent() => OnGroupCompleteEvent.Tell();

    /// <summary>A chest of the workshop was opened, and its sheet has gone.</summary>
    public static event Action<ProtoOrderBoardMilestoneRewardData>? OnOBRewardDialogClosed;
    public static void RaiseOBRewardDialogClosed(ProtoOrderBoardMilestoneRewardData rewards) => OnOBRewardDialogClosed.Tell(rewards);

    /// <summary>One of the smaller chests on the way.</summary>
    public static event Action<ProtoOrderBoardMilestoneRewardData>? OnOBMiniRewardDialogClosed;
    public static void RaiseOBMiniRewardDialogClosed(ProtoOrderBoardMilestoneRewardData rewards) => OnOBMiniRewardDialogClosed.Tell(rewards);

    /// <summary>Gadgets whose last cogwheel was found.</summary>
    public static event Action<List<OrderBoardPowerup>>? OnOBPowerupUnlocked;
    public static void RaiseOBPowerupUnlocked(List<OrderBoardPowerup> gadgets) => OnOBPowerupUnlocked.Tell(gadgets);

    /// <summary>One that found nothing to do came back.</summary>
    public static event Action<OrderBoardPowerup>? OnOBPowerupGranted;
    public static void RaiseOnOBPowerupGranted(OrderBoardPowerup gadget) => OnOBPowerupGranted.Tell(gadget);

    public static event Action? OnOBPowerupInRAQStatusChanged;
    public static void RaiseOBPowerupInRAMStatusChanged() => OnOBPowerupInRAQStatusChanged.Tell();

    public static event Action<bool>? OnStarSinkProcessStarted;
    public static void RaiseOnStarSinkProcessStarted(bool ended) => OnStarSinkProcessStarted.Tell(ended);

    public static event Action? OnActiveChocolateBoxChanged;
    public static void RaiseOnActiveChocolateBoxChanged() => OnActiveChocolateBoxChanged.Tell();

    public static event Action? OnPreviewChocolateBoxChanged;
    public static void RaiseOnPreviewChocolateBoxChanged() => OnPreviewChocolateBoxChanged.Tell();

    // The sugar machines

    public static event Action<int>? SugarMachineUnlocked;
    public static void RaiseSugarMachineUnlocked(int machineId) => SugarMachineUnlocked.Tell(machineId);

    /// <summary>One has begun to run, or has stopped.</summary>
    public static event Action<bool, int>? SugarMachineAnimationsEvent;
    public static void RaiseSugarMachineAnimationsEvent(bool startMachine, int machineId) => SugarMachineAnimationsEvent.Tell(startMachine, machineId);

    public static event Action<bool>? SugarHudSetDormant;
    public static void RaiseSugarHudSetDormant(bool open) => SugarHudSetDormant.Tell(open);

    public static event Action<bool>? SetMachineStartButton;
    public static void RaiseSetMachineStartButton(bool enable) => SetMachineStartButton.Tell(enable);

    // Other modes

    public static event Action<int>? FudgeLayerCompleted;
    public static void RaiseFudgeLayerCompleted(int fudgeLayer) => FudgeLayerCompleted.Tell(fudgeLayer);

    public static event Action<int>? EventCandySpent;
    public static void RaiseEventCandySpent(int candyCount) => EventCandySpent.Tell(candyCount);

    public static event Action<int>? EventEnergyGumsSpent;
    public static void RaiseEventEnergyGumsSpent(int energyGumsCount) => EventEnergyGumsSpent.Tell(energyGumsCount);

    // The mirror of counted statistics

    public static event Action<string, string, string, string, string, string, string, int>? OnStatTracking;
    public static void RaiseOnStatTracking(
        string counter, string kingdom, string phylum, string classValue, string family, string genus, string milestone, int val) =>
        OnStatTracking.TellEach(listener => listener(counter, kingdom, phylum, classValue, family, genus, milestone, val));
}
