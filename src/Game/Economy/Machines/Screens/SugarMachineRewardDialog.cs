using System.Collections;
using static Stage.Ui;

/// <summary>The machine runs: what it gives to each level, and what came with it.</summary>
[Dialog(Results = ["Take", "OpenBars"])]
public sealed class SugarMachineRewardDialog : ModalDialog, IHasLayout, ITakesLeave
{
    private readonly List<GameReward> _gifts = [];
    private readonly List<SceneObject> _places = [];
    private SceneObject _body = null!;

    public static void OpenExample() => DoModal<SugarMachineRewardDialog>(0, CelebrationIntensity.Medium, SugarMachineManager.MarzelBarRewardState.Online, 1);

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
        var gifts = Gift(new GameReward { IconName = MachinePictures.Sweet(machine), Quantity = 1 }, Say("SugarMachine_InEveryLevel"));
        if (bars > 0)
            gifts = Row(40, gifts,
                Gift(
                    new GameReward { RewardId = GameReward.REWARD_INV_MARZELBAR, IconName = MarzelBarManager.MARZEL_BAR_ICON_NAME, Quantity = bars },
                    Say("XAmount", "n", bars)));
        gifts.Build(_body);
        Text(Say("SugarMachineRewardInfo", "num", MachinePictures.Minutes(machine))).Build(_body);
        var take = Button("green", Say("SugarMachine_Take"), 250, 70).Named("Take").OnEnter().Answers("Take");
        (bars > 0
            ? Row(16, Button("white", Say("MarzelBar_Open"), 190, 70, MarzelBarManager.MARZEL_BAR_ICON_NAME).Named("OpenBars").Answers("OpenBars"), take)
            : take).Build(_body);
        if (bars > 0 && state == SugarMachineManager.MarzelBarRewardState.Online) Share(new MFSModelSendMarzelBar { ClassValue = "marzel_bar" }).Build(_body);
    }

    private Element Gift(GameReward gift, string words)
    {
        _gifts.Add(gift);
        return Column(4, Icon(gift.IconName!, 76), Text(words, TextStyle.Lead)).Do(_places.Add);
    }

    /// <summary>All of it is his since the machine has started; he sees where to find it, unless he opens the bars at once.</summary>
    public IEnumerator TakeLeave()
    {
        if (Result != "OpenBars") yield return RewardFlights.Fly(this, _gifts, _places);
    }
}
