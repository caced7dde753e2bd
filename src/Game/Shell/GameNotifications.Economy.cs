/// <summary>The player's tools, ads, purchases and the inbox.</summary>
public static partial class GameNotifications
{
    // Power-ups

    public static event Action? PowerupBar;
    public static void RaisePowerupBar() => PowerupBar.Tell();

    public static event Action? PowerupPurchased;
    public static void RaisePowerupPurchased() => PowerupPurchased.Tell();

    public static event Action? PowerupHide;
    public static void RaisePowerupHide() => PowerupHide.Tell();

    public static event Action<DesperateBuyPackage>? DesperateBuyDialogOpenedEvent;
    public static void RaiseDesperateBuyDialogOpened(DesperateBuyPackage package) => DesperateBuyDialogOpenedEvent.Tell(package);

    public static event Action? PreLevelOutOfCurrency;
    public static void RaisePreLevelOutOfCurrency() => PreLevelOutOfCurrency.Tell();

    public static event Action<string>? OnPreLevelPowerupSelected;
    public static void RaisePreLevelPowerupSelected(string powerupID) => OnPreLevelPowerupSelected.Tell(powerupID);

    public static event Action<string>? OnPreLevelPowerupDeselected;
    public static void RaisePreLevelPowerupDeselected(string powerupID) => OnPreLevelPowerupDeselected.Tell(powerupID);

    public static event Action<string>? OnPowerupSelected;
    public static void RaisePowerupSelected(string powerupID) => OnPowerupSelected.Tell(powerupID);

    public static event Action? OnPowerupDeselected;
    public static void RaisePowerupDeselected() => OnPowerupDeselected.Tell();

    public static event Action<string>? OnFruitSelected;
    public static void RaiseOnFruitSelected(string ccrackPiece) => OnFruitSelected.Tell(ccrackPiece);

    public static event Action<int, int, bool>? OnColorChangerPowerupSelected;
    public static void RaiseOnColorChangerPowerupSelected(int powerupPosition, int powerupCount, bool isColorChanger) =>
        OnColorChangerPowerupSelected.Tell(powerupPosition, powerupCount, isColorChanger);

    public static event Action? OnColorChangerGemSelected;
    public static void RaiseOnColorChangerGemSelected() => OnColorChangerGemSelected.Tell();

    // Ads

    public static event Action? RewardAdsRefreshed;
    public static void RaiseRewardAdsRefreshed() => RewardAdsRefreshed.Tell();

    public static event Action? AdWatched;
    public static void RaiseAdWatched() => AdWatched.Tell();

    public static event Action<bool>? WatchToEarnHUDEnabled;
    public static void RaiseWatchToEarnHUDEnabled(bool enabled) => WatchToEarnHUDEnabled.Tell(enabled);

    public static event Action? OnInterstitialAdShown;
    public static void RaiseOnInterstitialAdShown() => OnInterstitialAdShown.Tell();

    // Purchases, dialogs and widgets

    public static event Action<bool>? HideShow3DObjects;
    public static void RaiseHideShow3DObjects(bool show) => HideShow3DObjects.Tell(show);

    /// <summary>A reward landed: the widget shows this amount while the others still fly.</summary>
    public static event Action<string, string, int, int, string>? CurrencyWidgetUpdate;
    public static void RaiseCurrencyWidgetUpdate(string inventoryName, string itemName, int amount, int delta, string reason) =>
        CurrencyWidgetUpdate.Tell(inventoryName, itemName, amount, delta, reason);

    public static event Action<bool>? ConfirmDialogExit;
    public static void RaiseConfirmDialogExit(bool isConfirmed) => ConfirmDialogExit.Tell(isConfirmed);

    public static event Action? HudElementPressed;
    public static void RaiseHudElementPressed() => HudElementPressed.Tell();

    public static event Action<string>? OnConvoClosed;
    public static void RaiseConvoClosed(string convoID) => OnConvoClosed.Tell(convoID);

    public static event Action? OnStarterPackLimitedTimeExpired;
    public static void RaiseStarterPackLimitedTimeExpired() => OnStarterPackLimitedTimeExpired.Tell();

    // The inbox

    public static event Action? InboxItemsChanged;
    public static void RaiseInboxItemsChanged() => InboxItemsChanged.Tell();

    public static event Action? InboxItemsRemoved;
    public static void RaiseInboxItemsRemoved() => InboxItemsRemoved.Tell();

    // Special cases

    public static event Action<string>? PowerupUsed;

    public static void RaisePowerupUsed(string? powerupID)
    {
        if (!string.IsNullOrEmpty(powerupID)) PowerupUsed.Tell(powerupID);
    }
}
