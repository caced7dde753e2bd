using static Stage.Ui;

/// <summary>The fair has come: one picture, one sentence, and the way in.</summary>
public sealed class GoldenTicketMOTDDialog : ModalDialog, IHidesHud, IAsks<bool>, IHasLayout
{
    /// <summary>By the older rules, lanterns pay for it.</summary>
    private static string WayToLantern => GoldenTicketManager.Instance.OrNull() is { UsingV2: false }
        ? QLoc.T2("Dialogs", "GoldenTicket_Info3", "num", GoldenTicketRushHelper.GetTokensNeededForMilestone(0, 1))
        : QLoc.T("Dialogs", "GoldenTicket_Info3_V2");

    public Element Layout() => EventAbout.Layout(
        "violet", Say("GoldenTicket_Title"), Say("GoldenTicket_Story"), Street(),
        [("fair-ticket", Say("GoldenTicket_Info1")), ("heart", Say("GoldenTicket_Info2")), ("event-lanterns", WayToLantern)],
        Button("green", Say("GoldenTicket_Enter"), 290, 76, "golden-ticket", "1").Named("Enter").OnEnter().Answers(true, countedAs: "begin"))
        .CanClose(countedAs: "close")
        .Add<TriggerSound>(static sound => sound.sounds.soundIds = ["GoldenTicketRegionEnter"]);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        this.CountAs("gt_announcement",
            GoldenTicketManager.Instance.OrNull()?.ActiveTimeframe?.eliteLEItemId,
            "",
            $"{GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum()}");
    }

    private static Element Street() => new Element("Picture", static box =>
        (box.FixedWidth, box.FixedHeight) = (EventAbout.ViewWidth, EventAbout.ViewHeight)).Do(
        static place => place.AddChild("View", static view =>
        {
            view.Add<Panel>(static panel => (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, new(EventAbout.ViewWidth, EventAbout.ViewHeight))));
            view.AddChild("Street", static street => street.LocalPosition = new(130, 0, 0))
                .Add<PictureWidget>(static picture =>
                    (picture.PictureName, picture.Width, picture.Height, picture.Depth) = ("fair-street-level", 712, EventAbout.ViewHeight, -9));
            view.AddChild("Marzel", static marzel => marzel.LocalPosition = new(-70, -178, 0))
                .Add<FigureWidget>(static widget => (widget.Figure, widget.Pivot, widget.Height, widget.Depth) = ("marzel", Pivot.Bottom, 170, -3));
            view.AddChild("Lantern", static lantern => lantern.LocalPosition = new(48, -112, 0))
                .Add<PictureWidget>(static picture => (picture.PictureName, picture.Width, picture.Height, picture.Depth) = ("event-lanterns", 82, 82, -3));
        })).Over(.5f, 1, Timer(FairGoal.TimeLeft, 34).Add<FairClock>().Add<Panel>(static above => above.Depth = 1));
}
