/// <summary>Counts the sugar that is gathered in a level: on the board, and in the bonus round after a win.</summary>
public sealed class SugarCollectorWidget : Component
{
    public static SugarCollectorWidget? Instance { get; private set; }

    /// <summary>In the running level; it stays until the next one begins: the bonus round adds to it, and the level pays by it.</summary>
    public int SugarBagsCollected { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        RackNotifications.Shown.GatherSugarBag += OnUpdateGather;
        RackNotifications.Shown.RestartLevel += ResetValues;
        RackNotifications.Shown.StartLevel += ResetValues;
        RackNotifications.Shown.LevelQuit += ResetValues;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.GatherSugarBag -= OnUpdateGather;
        RackNotifications.Shown.RestartLevel -= ResetValues;
        RackNotifications.Shown.StartLevel -= ResetValues;
        RackNotifications.Shown.LevelQuit -= ResetValues;
        if (Instance == this) Instance = null;
    }

    private void OnUpdateGather() => SugarBagsCollected++;

    private void ResetValues() => SugarBagsCollected = 0;
}
