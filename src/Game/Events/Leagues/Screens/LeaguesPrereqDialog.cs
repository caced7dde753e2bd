using MarzelMatch.Leagues.State;
using static Stage.Ui;

/// <summary>A new week: the kite lies in the grass until the first level is won.</summary>
public sealed class LeaguesPrereqDialog(LeaguesEventFeatureManager manager) : ModalDialog, IFollows
{
    public static LeaguesPrereqDialog Example => new(LeaguesEventFeatureManager.Example);

    public object? Facts => manager.GetState() is Leagues_BeforeEligibleState && !manager.EventContext.HasWindDropped ? true : null;

    public Element Layout()
    {
        var hill = manager.EventContext.CurrentTierData;
        return Notice(
            "blue", Say("Leagues_Title"),
            EventView.Layout(KiteSky.Place, 420, 230, .45f, static scene =>
            {
                KiteSky.Fly(scene, "blue", 760, 210, .9f, new(700, 640));
                EventView.Figure(scene, "marzel", 470, 690, 320, "wave");
            }).Over(.1f, .14f, Icon(hill?.tierIcon ?? "", 74)),
            Text(Say("Leagues_YouFlyFrom", "name", Say(hill?.tierNameLocKey ?? "")), TextStyle.Lead), Text(Say("Leagues_FirstWind")).Sized(430, 54),
            Button("green", NextLevel.PlayText, 260, 72).OnEnter().Answers("Play")).CanClose();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("leagues", "motd", "view", 1);
    }

    public override void OnClose()
    {
        base.OnClose();
        StatManager.TrackCount("leagues", "motd", Result == "Play" ? "click_letsgo" : "click_close", 1);
        if (Result == "Play" && NextLevel.IsNear) NextLevel.Go();
    }
}
