using static Stage.Ui;

namespace Game.AdStop;

/// <summary>A few seconds before an advertisement, in which the player reads how to have none.</summary>
[Dialog(ViewModel = typeof(AdStopInterstitialViewModel))]
public class AdStopInterstitialDialog : ModalDialog, IHidesHud, IHasLayout
{
    public Element Layout() => Notice(
        "teal", Say("AdStop_Interstitial_Title"),
        Icon("", 200).ShowsPicture(nameof(AdStopInterstitialViewModel.Picture)).Over(1, 1, Icon("quince-ball-asleep", 72), -22, -24),
        Text(Say("AdStop_Interstitial_Body"), TextStyle.Lead).Sized(460),
        Timer("", 38).Shows(nameof(AdStopInterstitialViewModel.TimerText)));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Get<AdStopInterstitialViewModel>()?.Initialize(null, [this]);
    }
}
