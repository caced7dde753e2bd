using System.Globalization;

/// <summary>Tells at each start how many levels a day the player has won within the last month.</summary>
public sealed class PlayerStatsTracker : Manager<PlayerStatsTracker>
{
    protected override void OnCreated()
    {
        base.OnCreated();
        JXEngineNotifications.GameDidLoad += OnGameLoad;
    }

    protected override void OnDestroyed() => JXEngineNotifications.GameDidLoad -= OnGameLoad;

    private static void OnGameLoad()
    {
        var average = GameProgressManager.Instance.OrNull()?.LevelsWonPerDay30.GetAverage() ?? 0;
        StatManager.TrackCount("30dma", "", average.ToString(CultureInfo.InvariantCulture), "", "", "", 1);
    }
}
