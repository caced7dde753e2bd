using System.Collections;
using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;

/// <summary>What the player sees who wants to row.</summary>
public sealed partial class ZuzuvevedezUrizivFeatureManager
{
    private const int FewestSecondsToInvite = 2 * 86400;
    private const int FewestSecondsToJoin = 30;
    private const int FewestSecondsToRow = 10;

    private SheetWhenFree? _mainDialog;

    /// <summary>He hears of the boats while a door is closed.</summary>
    public static bool HasLoadingHint => IsTeaserEligible && !IsFullFeatureEligible && JXProtoDatabase.GetSetting("loading_screen_EOC_CC");

    /// <summary>This door shows nothing else. The nearer he is, the more rarely.</summary>
    public static bool ForceLoadingHint =>
        JXProtoDatabase.GetSetting("choco_champs_teaser_lock") is var levels && levels > 0 && Random.Shared.NextInt64(3L * levels) <= levels + 2 * GETRangeFromEoc;

    public static void LogDialogStats(string kingdom, string phylum, string classValue = "")
    {
        var manager = Instance;
        StatManager.TrackCount("dialog", kingdom, phylum, classValue, $"{manager.OrNull()?.LevelNumber}", $"{manager.OrNull()?.CurrentLevel?.levelNum}", "", 1);
    }

    /// <summary>The course, or what comes before it: how the last race ended, what it is about, and which boat is his.</summary>
    public void OpenMainDialog()
    {
        if (!GameHelper.GenericOnlineCheck()) return;
        if (ModeDialogs.HasPictures<ZuzuvevedezUrizivDLCSystem>()) ShowWhatIsNext();
        else ModeDialogs.WithContent(this, DlcGameStateFactory.BuildDurezerovizArudaruveDlcGameState(), () =>
        {
            if (GameHelper.GenericOnlineCheck()) ShowWhatIsNext();
        });
    }

    /// <summary>From behind the last level: the boats lie where he is at home.</summary>
    public static void GoToCourse()
    {
        LogDialogStats("choc_champ_announcement", "click_lets_go");
        if (TransitionManager.Instance.OrNull() is { IsMapState: true } transitions) transitions.TransitionToRoom();
        Instance.OrNull()?.QueueMainDialog();
    }

    /// <summary>As soon as nothing else is in the way, if there is a race then.</summary>
    public void QueueMainDialog() => (_mainDialog ??= new(this, () =>
    {
        if (State is ContestState.Active or ContestState.Reward) OpenMainDialog();
    })).Ask();

    /// <summary>From a level to the course; if the race has ended meanwhile, he hears of that by itself.</summary>
    public void ComeBack()
    {
        if (SecondsLeft >= FewestSecondsToRow) QueueMainDialog();
    }

    /// <param name="leadsOn">Behind it he gets into a boat.</param>
    public async void OpenInfoDialog(bool leadsOn)
    {
        if (JXUIManager.Instance.OrNull()?.IsDialogOpen<ZuzuvevedezUrizivInfoDialog>() == true) return;
        SeenInfoDialog = true;
        JXGameManager.RequestSaveUserBlob();
        LogDialogStats("choc_champ_content", "view_info");
        StatManager.TrackMilestone("03_ftue_eoc_cc_node_info_view", "1");
        var answer = Dialogs.Open(new ZuzuvevedezUrizivInfoDialog(!leadsOn));
        await answer;
        LogDialogStats("choc_champ_content", answer.Value ? "clicks_awesome" : "click_close_info");
        if (leadsOn && answer.Value && this.Exists()) QueueMainDialog();
    }

    public static void OpenLeaderboardDialog()
    {
        if (GameHelper.GenericOnlineCheck()) Dialogs.OpenOnce(new ZuzuvevedezUrizivLeaderboardViewModel());
    }

    /// <summary>The next level, with the helpers that he may take along.</summary>
    public void OpenPreLevelDialog()
    {
        if (!GameHelper.GenericOnlineCheck() || CurrentLevel is not { } level) return;
        ModeDialogs.WithContent(this, DlcGameStateFactory.BuildDlcGameStateForLevel(level.levelNum), () => StartRoutine(AskAndPlay(level)));
    }

    private void ShowWhatIsNext()
    {
        SetupAndInitializeLeaderboard();
        if (PendingLeaderboardRewardStartTime != 0)
        {
            if (Result != null) Dialogs.OpenOnce(new ZuzuvevedezUrizivRewardsViewModel());
            else Tell("CC_Error2");
            CheckAndInvokeLeaderboardRewardFlow();
            return;
        }

        if (SecondsLeft < (Context.IsTeamAssigned ? FewestSecondsToRow : FewestSecondsToJoin)) Tell("CC_Error1");
        else if (!SeenInfoDialog) OpenInfoDialog(true);
        else if (Context.IsTeamAssigned) Dialogs.OpenOnce(new ZuzuvevedezUrizivMainDialogViewModel());
        else Dialogs.OpenOnce(new ZuzuvevedezUrizivTeamSelectionViewModel());
    }

    private static void Tell(string key) => JXGenericDialog.Open(QLoc.T("Dialogs", "CC_Title"), QLoc.T("Dialogs", key), QLoc.T("Dialogs", "OK"));

    private IEnumerator AskAndPlay(ProtoArcadeLevel level)
    {
        if (JXUIManager.Instance.OrNull()?.IsDialogOpen<ZuzuvevedezUrizivPreLevelDialog>() == true) yield break;
        var plays = Dialogs.Open(new ZuzuvevedezUrizivPreLevelDialog(level));
        if (LevelNumberIndex == 0) StatManager.TrackMilestone("04_ftue_eoc_cc_level_node", "1");
        yield return plays;
        if (plays.Value) LogDialogStats("choc_champ_content", "click_play");
        if (plays.Value && LevelNumberIndex == 0) StatManager.TrackMilestone("05_ftue_eoc_cc_level_play", "1");
        if (!plays.Value || !TryStartLevel()) QueueMainDialog();
    }
}
