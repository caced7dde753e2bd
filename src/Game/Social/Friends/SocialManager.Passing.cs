using System.Collections;

/// <content>Friends who go past the player on their way.</content>
public partial class SocialManager
{
    private const float SecondsBetweenLooksWhileAway = 600;

    /// <summary>How far they were when the game last heard of them, by their numbers.</summary>
    private readonly Dictionary<string, int> _levels = [];
    private Routine? _looking;

    protected override void OnPause(bool isPaused)
    {
        _looking?.Stop();
        if (isPaused) _looking = StartRoutine(LookWhileAway());
    }

    private static IEnumerator LookWhileAway()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooksWhileAway);
            GameFacebookWrapper.Instance.OrNull()?.LookForNewFriends();
        }
    }

    private void TellWhoHasPassed()
    {
        var own = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? 0;
        foreach (var (number, friend) in AppUserFriends)
        {
            var level = MapHUDMenuSocialTab.LevelOf(friend);
            if (own > 0 && level > own && _levels.TryGetValue(number, out var before) && before <= own)
                NotificationManager.TellWhileAway("level", $"{QLoc.T("Dialogs", "TabbedHUD_FriendLevel")} {level}", QLoc.T2("Dialogs", "Ranking_PassedBy", "name", friend.ContextSensitiveName));
            _levels[number] = level;
        }
    }
}
