using static Stage.Ui;

/// <summary>What the order board is about.</summary>
public sealed class OrderBoardInfoDialog : ModalDialog, IHasLayout
{
    public Element Layout() => EventAbout.Layout("gold", "OB_",
        EventView.Layout("kite-hill", 320, 400, .62f, static hill =>
        {
            EventView.Thing(hill, "order-board", 720, 350, 330);
            foreach (var (slip, wish, x) in new[] { ("order-cream", "wish-pipkins", 570), ("order-blue", "lantern", 720), ("order-rose", "wish-pikko", 870) })
            {
                EventView.Thing(hill, slip, x, 380, 190, 2);
                EventView.Thing(hill, wish, x, 366, 76, 3);
            }

            EventView.Figure(hill, "marzel", 690, 706, 230, "cheer", 4);
        }, 1),
        ["star", "workshop-level", "machine-gear"], Button("green", Say("OB_Start"), 240, 74).OnEnter().OnClick(OnClickCTA), true).CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Count("view");
    }

    private void OnClickCTA()
    {
        Count("click_awesome");
        Dialogs.Close(this);
    }

    private static void Count(string what) => StatManager.TrackCount(
        "dialog", OrderBoardProgressManager.Instance.OrNull() is { IsV2Active: true } ? "orderboard_motd_new" : "orderboard_motd", what, 1);
}
