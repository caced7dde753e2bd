using static Stage.Ui;

/// <summary>Invites to fly along. However it is closed, the player takes part from then on.</summary>
public sealed class LeaguesInfoDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Dialog("blue", Say("Leagues_Title"), Row(
        30,
        EventView.Layout(KiteSky.Place, 320, 400, .3f, static scene =>
        {
            KiteSky.Fly(scene, "red", 560, 200, 1.25f, new(540, 584));
            KiteSky.Fly(scene, "blue", 340, 130, .8f, new(262, 640));
            KiteSky.Fly(scene, "green", 690, 350, .7f, new(700, 640));
            EventView.Figure(scene, "marzel", 430, 690, 330, "wave", 5);
        }).Over(.5f, 1, Timer(Say("Leagues_Until"), 34).Add<Panel>(static panel => panel.Depth = 1), 0, -2),
        Column(
            16, Space(400, 8), Line(Say("Leagues_Story")),
            Fact("rocket", "Leagues_Info1"), Fact("kite", "Leagues_Info2"), Fact("kite-crate-silver", "Leagues_Info3"),
            Button("green", Say("Leagues_Start"), 260, 74).OnEnter().Answers("Start", true)).Sized(440, 400)), 880);

    public override void OnClose()
    {
        base.OnClose();
        StatManager.TrackCount("leagues", "intro_dialog", "click_letsgo", 1);
        LeaguesEventFeatureManager.Instance.OrNull()?.GetState()?.StartEventIfEligible();
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        StatManager.TrackCount("leagues", "intro_dialog", "view", 1);
    }

    private static Element Fact(string picture, string text) => Row(14, Icon(picture, 50).Sized(60, 50), Line(Say(text)));
}
