using static Stage.Ui;

/// <summary>The machine runs: what it gives to each level, and what came with it.</summary>
[Dialog(Results = ["Take", "OpenBars"])]
public sealed class SugarMachineRewardDialog : ModalDialog, IHasLayout
{
    private SceneObject _body = null!;

    public Element Layout() => Dialog("gold", Say("SugarMachine_Runs"), Column(14).Named("Body").Do(body => _body = body), 600).CanClose("Take");

    private static Element Share(MFSModelSendMarzelBar bars) => Button("white", Say("MFS_inbox_SendMarzelBar_title"), 230, 46).Named("Share").OnClick(() =>
    {
        if (bars.GetMaxCellSelectionAllowed() > 0) Dialogs.OpenOnce(new ArcadeMFSDialog(bars));
    });

    /// <summary>The arguments are the machine, how much of a feast it is, what is known of the bars, and how many there were.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [int machine, CelebrationIntensity feast, SugarMachineManager.MarzelBarRewardState state, int bars]) return;
        GameNotifications.RaiseStartCelebration(feast);
        StatManager.TrackCount(Counter, "machine_dialog", "click_collect", "marzel_bar", $"{machine + 1}", GameProgressManager.GetLastUnlockedLevelName(), 2);
        Space(480, 6).Build(_body);
        Icon(MachinePictures.Of(machine), 230).Build(_body);
        var gifts = Row(40, Column(4, Icon(MachinePictures.Sweet(machine), 76), Text(Say("SugarMachine_InEveryLevel"), TextStyle.Lead)));
        if (bars > 0) gifts = Row(40, gifts, Column(4, Icon(MarzelBarManager.MARZEL_BAR_ICON_NAME, 76), Text(Say("XAmount", "n", bars), TextStyle.Lead)));
        gifts.Build(_body);
        Text(Say("SugarMachineRewardInfo", "num", MachinePictures.Minutes(machine))).Build(_body);
        var take = Button("green", Say("SugarMachine_Take"), 250, 70).OnEnter().Answers("Take");
        (bars > 0 ? Row(16, Button("white", Say("MarzelBar_Open"), 190, 70, MarzelBarManager.MARZEL_BAR_ICON_NAME).Named("OpenBars").Answers("OpenBars"), take) : take).Build(_body);
        if (bars > 0 && state == SugarMachineManager.MarzelBarRewardState.Online) Share(new MFSModelSendMarzelBar()).Build(_body);
    }
}
