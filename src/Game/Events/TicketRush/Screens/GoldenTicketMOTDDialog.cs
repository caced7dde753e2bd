using static Stage.Ui;

/// <summary>The fair has come: one picture, one sentence, and what it is good for.</summary>
public sealed class GoldenTicketMOTDDialog : ModalDialog, IAsks<bool>, IHasLayout
{
    public Element Layout() => Dialog("violet", Say("GoldenTicket_Title"), Row(36,
        new Element("Picture", static box => (box.FixedWidth, box.FixedHeight) = (320, 396)).Do(static place =>
        {
            place.AddChild("View", static view =>
            {
                view.Add<Panel>(static panel => (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, new(320, 396))));
                view.AddChild("Street", static street => street.LocalPosition = new(130, 0, 0)).Add<PictureWidget>(static picture => (picture.PictureName, picture.Width, picture.Height, picture.Depth) = ("fair-street-level", 704, 396, -9));
                view.AddChild("Marzel", static marzel => marzel.LocalPosition = new(-70, -178, 0)).Add<FigureWidget>(static widget => (widget.Figure, widget.Pivot, widget.Height, widget.Depth) = ("marzel", Pivot.Bottom, 170, -3));
                view.AddChild("Lantern", static lantern => lantern.LocalPosition = new(48, -112, 0)).Add<PictureWidget>(static picture => (picture.PictureName, picture.Width, picture.Height, picture.Depth) = ("event-lanterns", 82, 82, -3));
            });
        }).Over(.5f, 1, Timer(FairGoal.TimeLeft, 34).Add<FairClock>().Add<Panel>(static above => above.Depth = 1)),
        Column(20, Space(420, 16), Line(Say("GoldenTicket_Story")).Sized(420, 84), Point("fair-ticket", "GoldenTicket_Info1"), Point("heart", "GoldenTicket_Info2"), Point("event-lanterns", "GoldenTicket_Info3_V2"),
            Button("green", Say("GoldenTicket_HaveALook"), 290, 76).OnEnter().Answers(true, true, "close"))), 880);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        GoldenTicketManager.Count(this, "gt_announcement");
    }

    protected override void OnFirstRun()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        JXEngineNotifications.RaiseAudio("GoldenTicketRegionEnter");
    }

    protected override void OnDestroyed() => HUDTween.RaiseReset(HUDTweenType.disperse);

    private static Element Point(string icon, string text) => Row(16, Icon(icon, 52), Line(Say(text)).Sized(350, 50));
}
