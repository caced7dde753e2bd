using System.Collections;

/// <summary>The player is at the prize wheel: first with what waits for him, then with the wheel, then with his prize.</summary>
public partial class PrizeWheelState : JXGameState
{
    /// <summary>Tells that the wheel is there, once.</summary>
    public const string Lesson = "FTUE_PrizeWheel";

    private const int HARD_CURRENCY_COUNT = 20;
    private const string PartnerPageSetting = "crossgame_partner_2_page";

    /// <summary>Goes there, unless he is there already.</summary>
    public static void Open()
    {
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not PrizeWheelState } states) return;
        states.PushGameState<PrizeWheelState>();
        if (FTUEManager.Instance.OrNull() is { } lessons) lessons.JustPressedPrizeWheelButton = true;
        if (JXQuestManager.Instance.OrNull() is { } quests) quests.CompleteQuestForStarSink(quests.GetQuest(Lesson)); // who has found it needn't be told of it
    }

    public override void OnEnterState()
    {
        base.OnEnterState();
        StartState();
    }

    public override void OnExitState()
    {
        base.OnExitState();
        ExitState();
    }

    public virtual void StartState()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        StartRoutine(CrossGameManager.Instance.OrNull()?.GetGiftInbox() is { Count: > 0 } gifts ? ShowInbox(gifts) : ShowWheel());
    }

    public virtual void ExitState()
    {
        StopRoutines();
        HUDTween.RaiseReset(HUDTweenType.disperse);
    }

    public virtual void CloseAction() => Leave();

    private IEnumerator ShowInbox(GiftInbox gifts)
    {
        string?[] answer = ["Cancel"];
        yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<GiftInboxDialog>(gifts), answer);
        if (answer[0] == "OK") yield return ShowWheel();
        else CloseAction();
    }

    private IEnumerator ShowWheel()
    {
        var asksForCircle = false;
        if (!CrossGameManager.Instance.Exists()) JXDebugLog.SplunkLog("PrizeWheelState: the cross-game manager is missing");
        else
            while (true)
            {
                string?[] answer = ["Close"];
                var wheel = CrossGameManager.GetWheel();
                yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<SocialDailyBonusDialog>(wheel), answer);
                if (answer[0] == "Restart") continue; // a new day has begun
                asksForCircle = answer[0] == "Facebook";
                if (answer[0] == "Award" && wheel.ItemWon is { } prize) yield return ShowPrize(prize);
                break;
            }

        CloseAction();
        if (asksForCircle) FBConnectDialog.Offer(); // whoever comes to another game of his there leaves no wheel behind
    }

    /// <summary>A prize of this game is the player's since the wheel began to turn; one of another game leads there.</summary>
    private static IEnumerator ShowPrize(BriselReward prize)
    {
        string?[] answer = ["Cancel"];
        yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<BriselCrossAwardDialog>(CrossGameManager.GetAwardType(prize.AppKey, true), prize), answer);
        if (answer[0] == "SendPlay") PartnerPage.Open(JXQRuntime.GetOrDefault(PartnerPageSetting, JXProtoDatabase.GetSetting(PartnerPageSetting) ?? ""));
    }
}
