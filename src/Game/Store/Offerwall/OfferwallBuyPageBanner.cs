using static Stage.Ui;

/// <summary>In the store: gold can be earned, too.</summary>
public static class OfferwallBuyPageBanner
{
    public static Element Layout() => Frame("row-own", 20, 8, Row(
        16,
        Icon("coins-pouch", 48),
        Text(QLoc.T2("Dialogs", "Offerwall_Banner")),
        Button("white", QLoc.T2("Dialogs", "Offerwall_Show"), 150, 48).Named("ShowOffers").OnClick(OnClickShowOffer)));

    public static void OnClickShowOffer()
    {
        if (TapjoyOfferwallManager.Instance.OrNull() is not { } manager) return;
        StatManager.TrackCount("offerwall", "store", "offerwall_option_click", 1);
        if (Packages.IsOnline)
        {
            manager.ShowOfferwallFromStore();
            return;
        }

        JXUIManager.Instance.OrNull()?.CloseDialogByType<IAPStoreViewModel>();
        ModalDialog.DoModal<OfflineDialog>();
    }
}
