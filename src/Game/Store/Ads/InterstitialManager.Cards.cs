/*
 * Turns an interstitial type into what the player sees, and keeps dialogs waiting until their
 * card's turn. ShowInterstitialDialog is the switch that hands each type to its manager or dialog.
 * QueueInterstitial stores a dialog under a surfacing point, and ShowQueued takes out the oldest
 * one of a given type and opens it. ProcessPrestitial and ProcessAdInterstitials deal with ads,
 * and TryShowMOTD waits for a message whose assets may be late. Most managers are looked up at the
 * moment of use, and a missing one means that nothing is shown.
 */
using System.Collections;
using Game.AdminTool.Managers;
using Game.AdStop;

/// <summary>What a card does when it comes, and the dialogs that wait for one.</summary>
public partial class InterstitialManager
{
    /// <summary>
    /// With three seconds between tries, 25 tries wait 75 seconds at most.
    /// </summary>
    private const int kMotdRetryCount = 25;
    private const float kMotdRetrySeconds = 3;

    /// <summary>
    /// Each point has its own list, oldest first. A list appears with its first dialog and stays
    /// when it is emptied, so a key alone doesn't mean that something waits.
    /// </summary>
    private readonly Dictionary<SurfacingPoint, List<InterstitialContext>> _queuedInterstitials = [];

    /// <summary>A dialog that waits for a card of its kind.</summary>
    public sealed record InterstitialContext(Type DialogType, InterstitialType InterstType, object?[] DialogArgs);

    /// <summary>
    /// Looks at the Map list only, where QueueRewardInterstitial puts its dialogs. With no list
    /// yet, the comparison with true turns null into false.
    /// </summary>
    private bool IsRewardDialogWaiting =>
        _queuedInterstitials.GetValueOrDefault(SurfacingPoint.Map)?.Exists(static context =>
            context.InterstType == InterstitialType.NotificationReward) == true;

    /// <summary>For cards that the data describes.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        // The instance is looked up at each evaluation and not when registering, so this can run
        // before a manager exists; until then the answer is false.
        ProtoExpression.RegisterFunction("isRewardDialogWaiting", null, static (_, _) => Instance.OrNull() is { IsRewardDialogWaiting: true });
        ProtoExpression.RegisterFunction("isMessageNew", null, static (_, _) => MOTDManager.Instance.OrNull()?.ShouldShowIndicator == true);
    }

    /// <summary>
    /// Returns nothing, so a caller can't tell whether a card really came up: many cases check a
    /// condition first and quietly do nothing.
    /// </summary>
    public static void ShowInterstitialDialog(InterstitialType type, SurfacingPoint point)
    {
        switch (type)
        {
            // Runs as a routine because the message may take a while; the call returns before
            // anything is shown.
            case InterstitialType.MOTD: Instance.OrNull()?.StartRoutine(TryShowMOTD()); break;
            case InterstitialType.StarterPack:
                // FirstSurface must not run for a player who hasn't unlocked the pack, so this
                // check comes before it.
                if (!StarterPackHelper.StarterPackUnlocked()) break;
                StarterPackHelper.FirstSurface();
                ModalDialog.QueueModal<StarterPackDialog>(LabelOf(point));
                break;
            case InterstitialType.IDFAW2E:
                if (AdTrackerManager.Instance.OrNull()?.AreAdsAvailable() == true) ModalDialog.QueueModal<IdfaWatchToEarnDialog>();
                break;
            case InterstitialType.IDFAPrompt: break; // the machine has no such question
            case InterstitialType.QadeAd: ProcessAdInterstitials(); break;
            case InterstitialType.DialogQueue: DialogQueue.Instance.OrNull()?.PumpQueue(DialogQueue.DialogType.CUSTOM); break;
            case InterstitialType.Quest: DialogQueue.Instance.OrNull()?.PumpQueue(DialogQueue.DialogType.QUEST); break;
            case InterstitialType.SaleSpecialOffer: IAPSaleHelper.saleInstance.OrNull()?.OpenIAPSpecialSaleOfferDialog(); break;
            case InterstitialType.Offerwall: TapjoyOfferwallManager.Instance.OrNull()?.ShowInterstitialDialog(); break;
            case InterstitialType.FBConnect: FBConnectDialog.Offer(isQueued: true); break;
            case InterstitialType.CrossPromo: CrossPromoDialog.QueueDialog(CrossPromoDialog.SurfacingPoint.RTL, false); break;
            case InterstitialType.AutoPopTasks_LostNote: OpenTasks(MapHUDMenuUIState.TaskSorting.sortingTaskLostNote, "AUTOTASK_TOASTER_LOSTNOTE"); break;
            case InterstitialType.AutoPopTasks_Reveal: OpenTasks(MapHUDMenuUIState.TaskSorting.sortingTaskReveal, "AUTOTASK_TOASTER_REVEAL"); break;
            case InterstitialType.AutoPopTasks_InBox: Dialogs.OpenOnce(new InboxDialog("AUTOTASK_TOASTER_INBOX")); break;
            case InterstitialType.AutoPopTasks_BeenAWhile: OpenTasks(MapHUDMenuUIState.TaskSorting.sortingTaskDefault, "AUTOTASK_TOASTER_BEENAWHILE"); break;
            case InterstitialType.Rux: RuxManager.Instance.OrNull()?.OpenFromHome(); break;
            case InterstitialType.DailyBonusV2: DailyBonusManagerV2.Instance.OrNull()?.ShowMainDialog(); break;
            case InterstitialType.DailyBonusV3: DailyBonusManagerV3.Instance.OrNull()?.ShowMainDialog(); break;
            case InterstitialType.PushNotifPermission: NotificationManager.Instance.OrNull()?.Permissions.ShowPushNotifSoftPrompt(LabelOf(point)); break;
            case InterstitialType.RateThisGame: RateGameUtil.PreRateGame(); break;
            case InterstitialType.Invite: Offer(new MFSModelSendInvites { ClassValue = LabelOf(point) }); break;
            case InterstitialType.NativeShare:
                if (NativeShare.Address != null) Dialogs.Queue(new NativeShareDialog(NativeShare.Standing));
                break;
            case InterstitialType.SendLife: Offer(new MFSModelSendLives { ClassValue = LabelOf(point) }); break;
            case InterstitialType.SendMove: Offer(new MFSModelSendMoves { ClassValue = LabelOf(point) }); break;
            case InterstitialType.SquadsCreateJoin: SquadsManager.Instance.OrNull()?.ShowEventMainDialog(); break;
            case InterstitialType.SquadsReIntroMOTD: SquadsManager.Instance.OrNull()?.OpenReIntoMOTDDialog(); break;
            case InterstitialType.GTv2_Intro: GoldenTicketManager.Instance.OrNull()?.OpenTransitionInterstitial(); break;
            case InterstitialType.GT_NewDeco: GoldenTicketManager.Instance.OrNull()?.OpenNewDecoInterstitial(); break;
            case InterstitialType.AdventureEvent_Intro: AdventureEventFeatureManager.Instance.OrNull()?.ShowIntroDialog(); break;
            case InterstitialType.BattlePassPurchaseDialog: EventManager.GetEventManagerStatic<BattlePassEventManager>().OrNull()?.OfferPass(); break;
            case InterstitialType.VipPhoneNumber: VIPPhoneNumberManager.ShowVipDialog(); break;
            case InterstitialType.CSRewardGrant: CSRewardGrantManager.ShowCSRewardGrantPopUp(); break;
            case InterstitialType.NotificationReward or InterstitialType.IncentivizedReward: break; // they only let go of what waits for them
            case InterstitialType.DLCRequired: break; // it only holds back the others
            // A new type without a case of its own lands here and shows nothing but a warning.
            default: StageLog.WarnOnce($"A card of the kind {type} has nothing to show yet"); break;
        }

        static void Offer(MFSModel gift)
        {
            // With no friends to send to, the dialog is left out.
            if (gift.GetFriends().Count > 0) Dialogs.Queue(new ArcadeMFSDialog(gift));
        }

        // Not static, since it needs the point: the last argument is true only after a level
        // attempt.
        void OpenTasks(MapHUDMenuUIState.TaskSorting sorting, string reason) =>
            MarzelTasksManager.OpenMapMenuState(true, MapHUDMenuUIState.eMapHUDTabs.eAtTasks, sorting, reason, point == SurfacingPoint.AfterLevelAttempt);
    }

    public void QueueInterstitial(SurfacingPoint point, InterstitialContext context)
    {
        // Makes the list the first time a point is used. Equal dialogs aren't merged: queued
        // twice, one is shown twice.
        if (!_queuedInterstitials.TryGetValue(point, out var waiting)) _queuedInterstitials.Add(point, waiting = []);
        waiting.Add(context);
    }

    /// <summary>Shows what the player is given, now or when he comes home next. The arguments are those of <see cref="GenericGameGrantDialog"/>.</summary>
    public void QueueRewardInterstitial(params object?[] setupArgs)
    {
        // Opens at once only if no interstitials are active and the Map point is free. Otherwise
        // it waits under Map as NotificationReward, which also makes isRewardDialogWaiting true.
        if (!InterstitialsActive && IsFree(SurfacingPoint.Map)) ModalDialog.QueueModal<GenericGameGrantDialog>(setupArgs);
        else QueueInterstitial(SurfacingPoint.Map, new(typeof(GenericGameGrantDialog), InterstitialType.NotificationReward, setupArgs));
    }

    /// <summary>
    /// Two points have fixed labels, and the others use their enum name, so Map gives "Map".
    /// Renaming such a member changes the label that dialogs receive.
    /// </summary>
    private static string LabelOf(SurfacingPoint point) => point switch
    {
        SurfacingPoint.AfterLevelAttempt => "after_level_attempt",
        SurfacingPoint.GameLoaded => "after_loading",
        _ => point.ToString(),
    };

    /// <summary>
    /// True when the player is asked whether he agrees to advertisements; that goes before all cards. What was to be seen while the game loaded is over.
    /// </summary>
    private static bool ProcessPrestitial(SurfacingPoint point)
    {
        // Without an ad manager there is nothing to ask, and false lets the cards go on.
        if (AdManager.Instance.OrNull() is not { } ads) return false;
        if (point == SurfacingPoint.GameLoaded) ads.DestroyPrestitialAd();
        // Comes before the check for availability, so that a prompt no longer wanted is gone by
        // then and isn't shown.
        if (!ads.ShouldShowGdprPrestitial) ads.DestroyGdprPrestitial();
        if (!ads.IsGdprAdAvailable) return false;
        ads.ShowGdpr();
        return true;
    }

    /// <summary>Some have a few seconds before them.</summary>
    private static void ProcessAdInterstitials()
    {
        // An ad must be available and also be due; the second question is asked only when the
        // first is answered yes.
        if (AdManager.Instance.OrNull() is not { IsInterstitialAdAvailable: true } ads || !ads.ShouldShowInterstitialAd()) return;
        // The stop dialog receives the showing of the ad as a callback, so the ad isn't shown from
        // here. If the stop manager is missing or not eligible, the ad comes straight away.
        if (AdStopManager.Instance.OrNull() is { } quiet && quiet.IsEligibleForInterstitial()) quiet.ShowInterstitialDialog(ads.ShowInterstitialAd);
        else ads.ShowInterstitialAd();
    }

    /// <summary>Its words and its picture may be on their way still. Whoever is busy when they come finds it in the menu.</summary>
    private static IEnumerator TryShowMOTD()
    {
        // Looks before each wait, so a message that is here already is shown without delay.
        for (var tries = 0; tries < kMotdRetryCount && !IsMessageHere(); tries++) yield return Wait.Seconds(kMotdRetrySeconds);
        // Asks again because the loop also ends when the tries run out. The player may have moved
        // on during the wait, so arrival and a free map are checked only now.
        if (IsMessageHere() && ByItself.IsArriving && IsFree(SurfacingPoint.Map)) JXGameStateManager.Instance.OrNull()?.PushGameState<MOTDTransitionState>();

        static bool IsMessageHere() => MOTDManager.Instance.OrNull()?.ValidateAssets() == true;
    }

    /// <summary>
    /// Returns true if a waiting dialog was queued for showing, and false if none of this type
    /// waits at this point. Dialogs of other types keep their place.
    /// </summary>
    private bool ShowQueued(InterstitialType type, SurfacingPoint point)
    {
        if (!_queuedInterstitials.TryGetValue(point, out var waiting) || waiting.Find(context => context.InterstType == type) is not { } first) return false;
        // Taken out before it is opened, so the same entry can't be shown again.
        waiting.Remove(first);
        ModalDialog.QueueModalWithType(first.DialogType, first.DialogArgs);
        return true;
    }
}
