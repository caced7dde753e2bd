namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>How the menu says what happens.</summary>
public static class Commons
{
    public enum DebugUIType
    {
        /// <summary>Goes by itself.</summary>
        Toast = 0,

        /// <summary>Waits until it was read.</summary>
        Dialog = 1,
    }

    private const float ToastSeconds = 3;

    /// <summary>What a test has to wait for stays until somebody has answered it.</summary>
    public static bool ShowAutomationDialog => QADEUISettingsManager.AutomationDialogEnabled;

    public static bool UseSafeAreaForBanners => QADEUISettingsManager.UseSafeAreaOnlyForBannersEnabled;

    public static DebugUIType GetAutomationUIType() => ShowAutomationDialog ? DebugUIType.Dialog : DebugUIType.Toast;

    public static void ShowDebugUI(DebugUIType debugUIType, string message)
    {
        if (debugUIType == DebugUIType.Dialog) UIDialogManager.Instance.OrNull()?.ShowDialog(message);
        else UIToastManager.Instance.OrNull()?.Toast(message, ToastSeconds);
    }
}
