using static Stage.Ui;

/// <summary>What the morning paper is, for who asks.</summary>
public sealed class DailyLevelInfoDialog : ModalDialog, IHasLayout
{
    public Element Layout() => EventAbout.Layout("teal", "DailyLevel_",
        EventView.Layout("doorstep", EventAbout.ViewWidth, EventAbout.ViewHeight, .5f, static step =>
        {
            EventView.Thing(step, "event-puzzle", 720, 610, 130, 4);
            EventView.Figure(step, "marzel", 540, 694, 290, "point", 5);
        }),
        ["event-puzzle", "clock", "gift"], Button("green", Say("OK"), 260, 72).OnEnter().Answers("OK", true), true).CanClose();
}
