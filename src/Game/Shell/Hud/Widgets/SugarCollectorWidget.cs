/// <summary>Counts the sugar that is gathered in a level: on the board, and in the bonus round after a win.</summary>
public sealed class SugarCollectorWidget : Component
{
    public static SugarCollectorWidget? Instance { get; private set; }

    /// <summary>In the running level; it stays until the next one begins.</summary>
    public int SugarBagsCollected { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        RackNotifications.Shown.GatherSugarBag += OnUpdateGather;
        RackNotifications.Shown.RestartLevel += ResetValues;
        RackNotifications.Shown.StartLevel += ResetValues;
        RackNotifications.Shown.LevelQuit += ResetValues;
        GameNotifications.OnBannerFullyDone += Win;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.GatherSugarBag -= OnUpdateGather;
        RackNotifications.Shown.RestartLevel -= ResetValues;
        RackNotifications.Shown.StartLevel -= ResetValues;
        RackNotifications.Shown.LevelQuit -= ResetValues;
        GameNotifications.OnBannerFullyDone -= Win;
        if (Instance == this) Instance = null;
    }

    private void OnUpdateGather() => SugarBagsCollected++;

    /// <summary>The count stays: the bonus round adds to it, and the level pays by it.</summary>
    private void Win() => LegendsManager.Instance.OrNull()?.SetSugarBagsCollected(SugarBagsCollected);

    private void ResetValues() => SugarBagsCollected = 0;
}
