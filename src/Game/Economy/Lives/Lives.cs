/// <summary>The lives on one machine.</summary>
public class Lives(int lives, long timestamp, long infLivesTimestamp, long infLivesDuration, bool showExpiration)
{
    private int livesCount = lives;

    /// <summary>When the next life comes back, in Unix seconds; it counts while some are missing.</summary>
    public long NextRefillTimestamp { get; set; } = timestamp;

    /// <summary>Since when lives are unlimited, and for how many seconds.</summary>
    public long infiniteLivesTimestamp = infLivesTimestamp;
    public long infiniteLivesDuration = infLivesDuration;

    public bool showDialogOnComplete = showExpiration;

    public int LivesCount
    {
        get => livesCount;
        set
        {
            if (livesCount == value) return;
            livesCount = value;
            GameNotifications.RaiseLivesChanged();
        }
    }
}
