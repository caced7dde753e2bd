/*
 * Gathers what the membership's screens have in common: the speech bubble, the offer inside the
 * lives dialog, the forced loss of a level, and statistics with their gaps filled in. It keeps no
 * state and reads the managers anew at each call; where one is missing, a default or no action
 * takes its place. OpenSubscriptionMainDialog decides whether the offer may appear and then leaves
 * the copying to OpenSubscriptionMainDialogViewModel, which repeats none of those checks.
 */
using System.Globalization;
using CoreRack;
using MarzelMatch.Subscription.VM;

namespace MarzelMatch.Subscription;

/// <summary>What the membership's screens share.</summary>
public static class SubscriptionHelper
{
    /// <summary>How often the running level was tried.</summary>
    public static int LevelAttemptNumber =>
        GameSession.Rack.OrNull() is { } rack && GameProgressManager.Instance.OrNull() is { } progress
            ? progress.GetLevelPlayedCount(rack.RackDef.LevelName)
            : 1;

    /// <summary>How often moves were offered in this try.</summary>
    public static string DesperateBuyAttemptNumber =>
        DesperateBuyManager.Instance.OrNull()?.GetCurrentContext().SurfaceCountForCurrentLevelAttempt.ToString(CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// Fills an empty genus in TrackCount, but an empty family in TrackEconomy.
    /// </summary>
    private static string LastLevel => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum().ToString(CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// An empty player name counts as none, since the pattern asks for at least one character.
    /// </summary>
    public static string GetName() =>
        FactoryRevealManager.Instance.OrNull()?.PlayerName is { Length: > 0 } name ? name : QLoc.T2("Dialogs", "ContractName_My_Friend");

    /// <summary>Opens the bubble below the object, or closes the one that is there.</summary>
    public static void OnClickOpenTooltip(SceneObject? TooltipParent, string? kSpeechBubblePath)
    {
        if (!TooltipParent.Exists() || string.IsNullOrEmpty(kSpeechBubblePath)) return;
        // Whatever bubble is below the parent is closed, even one from another path, so a parent
        // shows one at a time and a second click only closes.
        if (TooltipParent.GetBelow<SpeechTooltip>() is { } open) open.Destroy();
        else if (JXAssetManager.LoadPrefab(kSpeechBubblePath)?.Copy(TooltipParent).Get<SpeechTooltip>() is { } bubble)
            bubble.SetTextLabel(QLoc.T2("Dialogs", "Subs_MainUI_Tooltip", "playerName", GetName()));
    }

    /// <summary>Shows the offer, or what a member has of it, inside the dialog about lives.</summary>
    public static void OpenSubscriptionMainDialog(Template? SubscriptionDialog, SceneObject? SubscriptionPanel)
    {
        // If any of these fails, nothing opens and nothing is counted either.
        if (SubscriptionDialog == null
            || !SubscriptionPanel.Exists()
            || !SubscriptionManager.IsOnline
            || SubscriptionManager.Instance.OrNull() is not { IsSubscriptionFeatureActiveForMe: true } manager)
            return;
        OpenSubscriptionMainDialogViewModel(SubscriptionDialog, SubscriptionPanel);
        TrackCount("get_lives_dialog", "click_buy_subscription", "dialog", "subscription", ms: manager.PriceShownToUser);
    }

    public static void OpenSubscriptionMainDialogViewModel(Template SubscriptionDialog, SceneObject SubscriptionPanel)
    {
        SubscriptionPanel.IsActive = true;
        // A model that is initialized by the time it is copied is left alone, so Initialize
        // doesn't run on it a second time.
        if (SubscriptionDialog.Copy(SubscriptionPanel).Get<Subscription_MainDialogViewModel>() is { IsInitialized: false } model) model.Initialize(null, null);
    }

    /// <param name="cs">What is counted.</param>
    public static void TrackCount(
        string kd, string phy, string cs, string cv = "", int val = 1, string genus = "", string family = "", string ms = "") => StatManager.TrackCount(
        cs, kd, phy, cv, family != "" ? family : SubscriptionManager.Instance.OrNull()?.SubscriptionsBundleName ?? "",
        genus != "" ? genus : LastLevel, ms, val);

    /// <summary>
    /// An empty genus becomes the attempt at the running level: on the third try "3" is sent, and
    /// "1" when no level runs.
    /// </summary>
    public static void TrackEconomy(
        string kd, string phy, string cv, string curr, string family, int amount, string genus = "", int? totalAmt = null) => StatManager.TrackEconomy(
        amount, curr, kd, phy, cv, family != "" ? family : LastLevel,
        genus != "" ? genus : LevelAttemptNumber.ToString(CultureInfo.InvariantCulture), totalAmt, "free_credit");

    /// <summary>The level is lost once more, and what comes after a loss begins anew.</summary>
    public static void SetRackToLostState() => GameSession.Rack.OrNull()?.WinLose.SetLoseState(RackWinLose.LossReasonStateEnum.Forced);
}
