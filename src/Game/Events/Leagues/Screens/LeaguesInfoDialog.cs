using static Stage.Ui;

/// <summary>Invites to fly along. However it is closed, the player takes part from then on.</summary>
public sealed class LeaguesInfoDialog(LeaguesEventFeatureManager manager, string button) : ModalDialog, IHasLayout
{
    public static LeaguesInfoDialog Example => new(LeaguesEventFeatureManager.Example, Say("OK"));

    public Element Layout() => EventAbout.Layout("blue", "Leagues_",
        EventView.Layout(KiteSky.Place, EventAbout.ViewWidth, EventAbout.ViewHeight, .3f, static scene =>
        {
            KiteSky.Fly(scene, "red", 560, 200, 1.25f, new(540, 584));
            KiteSky.Fly(scene, "blue", 340, 130, .8f, new(262, 640));
            KiteSky.Fly(scene, "green", 690, 350, .7f, new(700, 640));
            EventView.Figure(scene, "marzel", 430, 690, 330, "wave", 5);
        }).InFront(.5f, 1, EventTimer.Layout(manager), 0, -2),
        ["rocket", "kite", "kite-crate-silver"],
        Button("green", button, 260, 74).Named("Start").OnEnter().Answers("Start"))
        .CanClose();

    public override void OnClose()
    {
        base.OnClose();
        StatManager.TrackCount("leagues", "intro_dialog", "click_letsgo", 1);
        manager.OrNull()?.GetState()?.StartEventIfEligible();
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        StatManager.TrackCount("leagues", "intro_dialog", "view", 1);
        StatManager.TrackCount(
            "dialog", "leagues_event_announcement", "view", "",
            manager.EventContext.CurrentEventId, $"{StatManager.GetMaxLevelReached()}", 1);
    }
}
