/// <summary>The player's best on one level. No figure ever gets worse.</summary>
public class ProgressLevelData
{
    public const string NotCompletedByFriend = "-1";

    private int _highScore;
    private float _stars;
    private float _maxCompletionRatio;

    /// <param name="levelPlayCount">How often it was played on this machine.</param>
    public ProgressLevelData(int highScore, float stars, bool unlocked, int levelPlayCount, float maxCompletionRatio, string levelCompletedById)
        : this(highScore, stars, unlocked, [], maxCompletionRatio, levelCompletedById)
    {
        if (GameProgressManager.GetCurrentDeviceId() is { Length: > 0 } device) LevelPlayCountDict[device] = levelPlayCount;
    }

    /// <param name="levelPlayCounts">By the machine on which it was played.</param>
    public ProgressLevelData(
        int highScore, float stars, bool unlocked, Dictionary<string, int> levelPlayCounts, float maxCompletionRatio, string levelCompletedById)
    {
        HighScore = highScore;
        Stars = stars is > 0 and < 1 ? 1 : stars;
        Unlocked = unlocked;
        LevelPlayCountDict = levelPlayCounts;
        MaxCompletionRatio = maxCompletionRatio;
        LevelCompletedById = levelCompletedById;
    }

    public bool Unlocked { get; set; }

    /// <summary>Who won the level for the player.</summary>
    public string LevelCompletedById { get; set; }

    public Dictionary<string, int> LevelPlayCountDict { get; }

    public int HighScore
    {
        get => _highScore;
        set => _highScore = Math.Max(_highScore, value);
    }

    public float Stars
    {
        get => _stars;
        set => _stars = MathF.Max(_stars, value);
    }

    /// <summary>Of the goals, in the best attempt: up to 1.</summary>
    public float MaxCompletionRatio
    {
        get => _maxCompletionRatio;
        set
        {
            if (value <= 1 && value > _maxCompletionRatio) _maxCompletionRatio = value;
        }
    }
}
