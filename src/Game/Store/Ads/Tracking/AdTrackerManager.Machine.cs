using System.Collections;

/// <summary>What the machine itself asks about tracking. This one has no such question, so there is never a reason to lead up to it.</summary>
public partial class AdTrackerManager
{
    private bool _isWaitingForDialogs;

    public enum AdTrackingAuthorizationStatus
    {
        notDetermined = 0,
        restricted = 1,
        denied = 2,
        authorized = 3,
    }

    /// <summary>For cards that the data describes.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        ProtoExpression.RegisterFunction("ShouldShowAdTrackingPrompt", null, static (_, _) => ShouldShowPromptAtStartup());
        ProtoExpression.RegisterFunction("ShouldShowIDFAWatchToEarnDialog", null, static (_, _) => CanShowWatchToEarnMotd());
    }

    public static bool ShouldShowPromptAtStartup() => false;
    public static bool ShouldShowPromptAfterW2E() => false;
    public static bool CanShowWatchToEarnMotd() => false;
    public static AdTrackingAuthorizationStatus GetAdTrackingTransparencySetting() => AdTrackingAuthorizationStatus.notDetermined;

    public static void TrackHardPromptStat(string phylum, string classValue) => StatManager.TrackCount(Counter, HardPrompt, phylum, classValue, 1);

    /// <summary>Now, if the data insists; otherwise when nothing else is open.</summary>
    public JXGameState? ShowHardPromptInFactory()
    {
        if (_isWaitingForDialogs || !this.Exists()) return null;
        if (_forceFlow) return DialogHelper.ShowHardPrompt("default_hard_prompt");
        _isWaitingForDialogs = true;
        StartRoutine(crWaitForDialogsToBeClosed());
        return null;
    }

    private IEnumerator crWaitForDialogsToBeClosed()
    {
        while (!GlobalHelper.CanShowDialog()) yield return null;
        _isWaitingForDialogs = false;
        if (TransitionManager.Instance.OrNull() is { IsGameState: false }) DialogHelper.ShowHardPrompt("default_hard_prompt");
    }
}
