using static Stage.Ui;

/// <summary>Tells of the offer wall, and leads there.</summary>
public sealed class OfferwallInterstitialDialog : ModalDialog, IHidesHud, IHasLayout
{
    private const string Place = "interstitial";

    public Element Layout() => Notice(
        "gold", Say("Offerwall_Title"), Icon("coins-jar", 150), Text(Say("Offerwall_About"), TextStyle.Lead.Sized(21)).Sized(440),
        Row(16,
            Button("white", Say("Offerwall_NotNow"), 170, 68).Answers("Close", true),
            Button("green", Say("Offerwall_Show"), 210, 68).Named("ShowOffers").OnEnter().OnClick(OnClickShowOffer)));

    public void OnClickShowOffer()
    {
        if (TapjoyOfferwallManager.Instance.OrNull() is not { } manager) return;
        StatManager.TrackCount("offerwall", Place, "offerwall_option_click", 1);
        if (Packages.IsOnline)
        {
            manager.ShowOfferwallFromInterstitial();
            return;
        }

        Dialogs.Close(this);
        DoModal<OfflineDialog>();
    }

    protected override void OnFirstRun()
    {
        StatManager.TrackCount("offerwall", Place, "offerwall_option_eligibility", "display", 1);
    }
}
