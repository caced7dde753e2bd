using System.Collections;

/// <summary>Who has won may go on to the next level without going home first, where the game's data wants it.</summary>
public partial class CheckForWinLossState
{
    /// <summary>Not after levels that aren't part of the journey, nor after its last one, nor for beginners.</summary>
    public static bool ShouldShowCrossroadsAfterWin(RackDef played) =>
        JXProtoDatabase.GetSetting("crossroads_enabled") && played is { IsBonusLevel: false, Level: { Kind.IsOnTheWay: true } level }
        && EndContentManager.Instance.OrNull()?.MaxLevelPossible != level.levelNum
        && !IsWantedAtHome
        && GameProgressManager.Instance.OrNull() is { } progress && progress.GetLastUnlockedLevelNum() > JXProtoDatabase.GetSetting("crossroads_level_lock");

    /// <summary>Something waits there: his kite, the first lanterns, his share of the jam, a piece of cake, a turn of the wheel.</summary>
    private static bool IsWantedAtHome =>
        LeaguesEventFeatureManager.Instance.OrNull() is { ShouldForceOpenMainDialogForFtue: true }
        || GoldenTicketManager.IsGoldenTicketFeatureAvailableWithDownload && !GoldenTicketManager.IsGoldenTicketFeatureFtueDone && Packages.IsOnline
        || EventManager.GetEventManagerStatic<CommunityEventManager>().OrNull() is { EventContext.IsQuestCompleteRewardPending: true }
        || EventManager.GetEventManagerStatic<FudgeFrenzyManager>().OrNull() is { IsRewardsPending: true }
        || EventManager.GetEventManagerStatic<SpinTheWheelEventManager>().OrNull() is { IsSpinAvailable: true };

    /// <param name="sheet">That of the win: it makes room.</param>
    private IEnumerator ShowCrossroadsDialog(ProtoArcadeLevel next, ModalDialog? sheet)
    {
        if (sheet.Exists()) Dialogs.Close(sheet, immediately: true);
        var way = Dialogs.Open(new CrossroadsDialog(next.name ?? ""));
        var billboard = way.IsCompleted ? null : way.Dialog.Get<CrossroadsDialogViewmodel>()?.Billboard;
        Count("view");
        yield return way;
        TransitionManager.Instance.OrNull()?.doDelayedPlayerProgress = false;
        var goesOn = way.Value == CrossroadsDialog.Way.NextLevel;
        Count(goesOn ? "click_nextlevel" : "click_backtofactory");
        if (goesOn) GoToPrelevelState(next, false);
        else PopStateAndReturnToMap(true);

        void Count(string what) =>
            StatManager.TrackCount("dialog", "crossroads_interstitial", what,
                billboard ?? "",
                FormattableString.Invariant($"{GameProgressManager.Instance.OrNull()?.GetMaxLevelPassed()}"),
                1);
    }
}
