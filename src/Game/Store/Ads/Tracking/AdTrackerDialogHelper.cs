/// <summary>Makes the states that ask about tracking. Without a game that has states there is none.</summary>
public class AdTrackerDialogHelper
{
    /// <summary>To be pushed by the caller.</summary>
    public JXGameState? ShowSoftPermissionPrompt()
    {
        if (JXGlobals.GetManager<JXGameStateManager>() is not { } states) return null;
        var state = states.Object.Add<AdTrackerDialogState>();
        state.SetupSoftPrompt(AdTrackerManager.Instance.OrNull()?.SoftPromptSeenCount ?? 0);
        return state;
    }

    /// <summary>The machine's own question: here it is only counted.</summary>
    public JXGameState? ShowHardPrompt(string classValue)
    {
        if (JXGlobals.GetManager<JXGameStateManager>() is not { } states) return null;
        var state = states.Object.Add<AdTrackerDialogState>();
        AdTrackerManager.TrackHardPromptStat("view", classValue);
        return state;
    }
}
