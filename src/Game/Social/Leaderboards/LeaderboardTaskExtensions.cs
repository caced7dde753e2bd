using Orvane.Core.Tasks;

public static class LeaderboardTaskExtensions
{
    /// <summary>
    /// Null when there was no answer at all. When the game has begun anew meanwhile nobody hears it: whoever asked is gone, and would pay into the
    /// new game what that one pays by itself.
    /// </summary>
    public static void ContinueWithCallback<T>(this Task<T> task, Action<T?> callback) where T : class
    {
        var game = JXGameManager.ReloadCount;
        task.Callback(ended =>
        {
            if (game == JXGameManager.ReloadCount) callback(ended.IsCompletedSuccessfully ? ended.Result : null);
        });
    }
}
