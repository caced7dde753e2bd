using System.Collections;

/// <summary>What the machine itself asks about tracking. This one has no such question, so there is never a reason to lead up to it.</summary>
public partial class AdTrackerManager
{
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
}
