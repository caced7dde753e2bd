using MarzelMatch.Leagues.State;
using static Stage.Ui;

/// <summary>The last hours of a week: the kites are being rolled up.</summary>
public sealed class LeaguesWaitingForRewardDialog(LeaguesEventFeatureManager manager) : ModalDialog, IFollows
{
    private Label _body = null!;

    public static LeaguesWaitingForRewardDialog Example => new(LeaguesEventFeatureManager.Example);

    /// <summary>As soon as the new week begins, there is a crate.</summary>
    public object? Facts => manager.GetState() is Leagues_WaitingForRewardState && manager.EventContext.HasWindDropped ? true : null;

    public Element Layout() => Notice(
        "blue", Say("Leagues_Waiting_Title"),
        EventView.Layout(KiteSky.Place, 420, 220, .4f, static scene =>
        {
            EventView.Figure(scene, "marzel", 420, 690, 330);
            EventView.Thing(scene, "kite-red-sail-1", 640, 620, 130, 3);
            EventView.Thing(scene, "kite-reel", 760, 650, 40, 3);
        }),
        Text(" ").With<Label>(label => _body = label).Sized(420, 60), Button("green", Say("OK"), 220, 72).OnEnter().Answers("Close")).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        StatManager.TrackCount("leagues", "cooldown_dialog", "view", 1);
    }

    protected override void OnFirstRun()
    {
        JXEngineNotifications.PeriodicUpdate1sec += Refresh;
        Refresh();
    }

    protected override void OnDestroyed() => JXEngineNotifications.PeriodicUpdate1sec -= Refresh;

    private void Refresh() =>
        _body.Text = Say("Leagues_Waiting_Body", "time", JXTime.SecondsAsFormattedString(Math.Max(0, manager.EventContext.SecondsLeftWithoutCooldown), 2));
}
