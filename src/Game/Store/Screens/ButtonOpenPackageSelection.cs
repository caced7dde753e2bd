/*
 * Leads from a tap to the store: listeners are told first, then GameHelper may still refuse, and
 * only after that is the tap counted and the out-of-currency state pushed.
 */
using System.Globalization;

/// <summary>The plus beside a purse: opens the store.</summary>
public class ButtonOpenPackageSelection : JXButtonAction
{
    /// <summary>What the purse holds.</summary>
    public string CurrencyName = "";

    public static event Action? onOpenPackageSelection;

    public override void PerformAction()
    {
        // Disabled dialogs block the tap only once the UI manager has loaded.
        if (CurrencyName == "" || (JXUIManager.HasLoaded && !JXUIManager.DialogsEnabled)) return;
        onOpenPackageSelection.Tell();
        if (!GameHelper.OnPurchaseOrSpend("Map_HUD", "", -1)) return;
        StatManager.TrackCount(
            "ui_nav", "map", "store", "click", InventoryHelper.GetHardCurrencyOwned().ToString(CultureInfo.InvariantCulture),
            GameProgressManager.GetLastUnlockedLevelName(), 1);
        InventoryHelper.PushOutOfCurrencyState(CurrencyName);
    }
}
