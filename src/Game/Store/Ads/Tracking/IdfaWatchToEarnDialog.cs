using System.Globalization;
using static Stage.Ui;

/// <summary>Offers a clip, and says how many players let advertisers recognise them.</summary>
[Dialog(ViewModel = typeof(IdfaWatchToEarnViewModel))]
public class IdfaWatchToEarnDialog : ModalDialog, IHidesHud, IHasLayout
{
    private const string Kind = "motd";

    public Element Layout() => Notice(
        "gold", Say("IdfaClip_Title"),
        Icon("film", 130).Over(1, 1, Price("", height: 36).Shows(nameof(IdfaWatchToEarnViewModel.CoinsCount)), 6, -14),
        Text("", TextStyle.Lead).Sized(460).Shows(nameof(IdfaWatchToEarnViewModel.OthersAllowIt)),
        Button("green", Say("DesperateBuy_Watch"), 260, 72).Named("Watch").OnEnter().OnClick(OnClickWatchToEarn)).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Get<IdfaWatchToEarnViewModel>()?.Initialize(null, null);
        StatManager.TrackCount(
            AdTrackerManager.Counter, Kind, "view",
            (AdTrackerManager.Instance.OrNull()?.CurrentW2EMotdAttemptCount ?? 0).ToString(CultureInfo.InvariantCulture), 1);
    }

    public void OnClickWatchToEarn()
    {
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not IdfaWatchToEarnAdState } states) return;
        StatManager.TrackCount(AdTrackerManager.Counter, Kind, "click_w2e", 1);
        if (Packages.IsOnline) states.PushGameState<IdfaWatchToEarnAdState>();
        else states.PushGameState<OfflineState>();
    }

    protected override void OnDestroyed()
    {
        StatManager.TrackCount(AdTrackerManager.Counter, Kind, "click_close", 1);
    }
}
