using System.Collections;

/// <summary>What the machine itself asks about tracking. This one has no such question, so there is never a reason to lead up to it.</summary>
public partial class AdTrackerManager
{
    private bool _isWaitingForDialogs;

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

    public static void TrackHardPromptStat(string phylum, string classValue) => StatManager.TrackCount(Counter, HardPrompt, phylum, classValue, 1);

    /// <summary>Now, if the data insists; otherwise when nothing else is open.</summary>
    public void ShowHardPromptInFactory()
    {
        if (_isWaitingForDialogs || !this.Exists()) return;
        _isWaitingForDialogs = !_forceFlow;
        if (_forceFlow) ShowHardPrompt();
        else StartRoutine(crWaitForDialogsToBeClosed());
    }

    /// <summary>It is only counted.</summary>
    private static void ShowHardPrompt() => TrackHardPromptStat("view", "default_hard_prompt");

    private IEnumerator crWaitForDialogsToBeClosed()
    {
        while (!GlobalHelper.CanShowDialog()) yield return null;
        _isWaitingForDialogs = false;
        if (TransitionManager.Instance.OrNull() is { IsGameState: false }) ShowHardPrompt();
    }
}
