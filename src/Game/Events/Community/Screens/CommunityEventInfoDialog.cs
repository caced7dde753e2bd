using static Stage.Ui;

/// <summary>A kettle is put up, and there is room for the player. Whoever says no finds it at the side.</summary>
public sealed class CommunityEventInfoDialog(string timeLeft) : ModalDialog, IAsks<bool>, IHasLayout
{
    public static CommunityEventInfoDialog Example => new("6 d");

    public Element Layout() => Dialog("rose", Say("CommunityEvent_Title"), Row(
        30,
        JamKettle.Layout(320, 400, .3f, static scene => EventView.Figure(scene, "marzel", 470, 708, 270, "point", 8)).Over(.5f, 1, Timer(timeLeft, 34), 0, -2),
        Column(
            16, Space(400, 8), Line(Say("CommunityEvent_Story")), Fact("jam-spoon-wood", 1), Fact("jam-jar-3", 2), Fact("jam-spoon-gold", 3),
            Button("green", Say("CommunityEvent_Start"), 280, 74).Named("Start").OnEnter().Answers(true)).Sized(440, 400)), 880).CanClose();

    protected override void OnFirstRun()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        StatManager.TrackCount("community", "motd", "view", 1);
    }

    protected override void OnDestroyed()
    {
        HUDTween.RaiseReset(HUDTweenType.disperse);
        base.OnDestroyed();
    }

    private static Element Fact(string picture, int number) => Row(14, Icon(picture, 50).Sized(60, 50), Line(Say($"CommunityEvent_Info{number}")));
}
