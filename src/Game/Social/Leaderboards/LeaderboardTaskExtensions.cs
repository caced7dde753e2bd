using Orvane.Core.Tasks;

public static class LeaderboardTaskExtensions
{
    /// <summary>Null when there was no answer at all.</summary>
    public static void ContinueWithCallback<T>(this Task<T> task, Action<T?> callback) where T : class =>
        task.Callback(ended => callback(ended.IsCompletedSuccessfully ? ended.Result : null));
}
