/// <summary>The player's tools, ads, purchases and the inbox.</summary>
public static partial class GameNotifications
{
    // Power-ups

    public static event Action? PowerupBar;
    public static void RaisePowerupBar() => PowerupBar?.Invoke();

    public static event Action? PowerupPurchased;
    public static void RaisePowerupPurchased() => PowerupPurchased?.Invoke();

    public static event Action? PowerupHide;
    public static void RaisePowerupHide() => PowerupHide?.Invoke();

    public static event Action? PreLevelOutOfCurrency;
    public static void RaisePreLevelOutOfCurrency() => PreLevelOutOfCurrency?.Invoke();

    public static event Action<string>? OnPreLevelPowerupSelected;
    public static void RaisePreLevelPowerupSelected(string powerupID) => OnPreLevelPowerupSelected?.Invoke(powerupID);

    public static event Action<string>? OnPreLevelPowerupDeselected;
    public static void RaisePreLevelPowerupDeselected(string powerupID) => OnPreLevelPowerupDeselected?.Invoke(powerupID);

    public static event Action<string>? OnPowerupSelected;
    public static void RaisePowerupSelected(string powerupID) => OnPowerupSelected?.Invoke(powerupID);

    public static event Action? OnPowerupDeselected;
    public static void RaisePowerupDeselected() => OnPowerupDeselected?.Invoke();

    public static event Action<string>? OnFruitSelected;
    public static void RaiseOnFruitSelected(string ccrackPiece) => OnFruitSelected?.Invoke(ccrackPiece);

    public static event Action<int, int, bool>? OnColorChangerPowerupSelected;
    public static void RaiseOnColorChangerPowerupSelected(int powerupPosition, int powerupCount, bool isColorChanger) =>
        OnColorChangerPowerupSelected?.Invoke(powerupPosition, powerupCount, isColorChanger);

    public static event Action? OnColorChangerGemSelected;
    public static void RaiseOnColorChangerGemSelected() => OnColorChangerGemSelected?.Invoke();

    // Ads

    public static event Action? RewardAdsRefreshed;
    public static void RaiseRewardAdsRefreshed() => RewardAdsRefreshed?.Invoke();

    public static event Action? AdWatched;
    public static void RaiseAdWatched() => AdWatched?.Invoke();

    public static event Action<bool>? WatchToEarnHUDEnabled;
    public static void RaiseWatchToEarnHUDEnabled(bool enabled) => WatchToEarnHUDEnabled?.Invoke(enabled);

    public static event Action? OnInterstitialAdShown;
    public static void RaiseOnInterstitialAdShown() => OnInterstitialAdShown?.Invoke();

    // Purchases, dialogs and widgets

    public static event Action<bool>? HideShow3DObjects;
    public static void RaiseHideShow3DObjects(bool show) => HideShow3DObjects?.Invoke(show);

    /// <summary>A reward landed: the widget shows this amount while the others still fly.</summary>
    public static event Action<string, string, int, int, string>? CurrencyWidgetUpdate;
    public static void RaiseCurrencyWidgetUpdate(string inventoryName, string itemName, int amount, int delta, string reason) =>
        CurrencyWidgetUpdate?.Invoke(inventoryName, itemName, amount, delta, reason);

    public static event Action<bool>? ConfirmDialogExit;
    public static void RaiseConfirmDialogExit(bool isConfirmed) => ConfirmDialogExit?.Invoke(isConfirmed);

    public static event Action? HudElementPressed;
    public static void RaiseHudElementPressed() => HudElementPressed?.Invoke();

    public static event Action<string>? OnConvoClosed;
    public static void RaiseConvoClosed(string convoID) => OnConvoClosed?.Invoke(convoID);

    public static event Action? OnStarterPackLimitedTimeExpired;
    public static void RaiseStarterPackLimitedTimeExpired() => OnStarterPackLimitedTimeExpired?.Invoke();

    // The inbox

    public static event Action? InboxItemsChanged;
    public static void RaiseInboxItemsChanged() => InboxItemsChanged?.Invoke();

    public static event Action? InboxItemsRemoved;
    public static void RaiseInboxItemsRemoved() => InboxItemsRemoved?.Invoke();

    public static event Action? OneTimeInviteGiftClaimed;
    public static void RaiseOneTimeInviteGiftClaimed() => OneTimeInviteGiftClaimed?.Invoke();

    // Special cases

    public static event Action<string>? PowerupUsed;

    public static void RaisePowerupUsed(string? powerupID)
    {
        if (!string.IsNullOrEmpty(powerupID)) PowerupUsed?.Invoke(powerupID);
    }
}
