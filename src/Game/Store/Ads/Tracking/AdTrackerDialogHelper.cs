/// <summary>Makes the state that asks about tracking; none in a game without states.</summary>
public class AdTrackerDialogHelper
{
    /// <summary>To be pushed by the caller.</summary>
    public JXGameState? ShowSoftPermissionPrompt()
    {
        if (JXGameStateManager.Instance.OrNull() is not { } states) return null;
        var state = states.Object.Add<AdTrackerDialogState>();
        state.SetupSoftPrompt(AdTrackerManager.Instance.OrNull()?.SoftPromptSeenCount ?? 0);
        return state;
    }
}
