/*
 * Keeps the choices for the advertiser's side in the preferences and hands them to the manager.
 * Layout shows the stored values and writes each change back through Store. SetSettingsFromPrefs
 * later gives the manager what was stored, and other code reads single choices through the static
 * properties. Environment and mediator also go to the manager at once if there is one, while
 * switches are only stored.
 */
using Orvane.Ads.Engine.Integration;
using static Orvane.Ads.Engine.AdsRunner;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>How the advertiser's side is set up. It stays from one start to the next, and most of it counts from then on.</summary>
public sealed class QADEUISettingsManager : Component
{
    /// <summary>
    /// Holds the environment's name, not its place in the list.
    /// </summary>
    private const string EnvironmentKey = "QADE.EnvironmentDropDownValue";
    private const string MediatorKey = "QADE.Mediator";
    private const string LumbraEnabledKey = "QADE.LumbraEnabled";
    private const string SurfaceNameEnabledKey = "QADE.SurfaceNameEnabled";
    private const string AutomationDialogEnabledKey = "QADE.AutomationDialogEnabled";
    private const string UseSafeAreaOnlyForBannersEnabledKey = "QADE.UseSafeAreaOnlyForBannersEnabled";
    private const float ToastSeconds = 3;

    /// <summary>What can be switched, whether it is on before anybody has, and what the manager does with it.</summary>
    private static readonly (string Key, string Text, bool IsOn, Action<QADEManager, bool>? Apply)[] _switches =
    [
        ("QADE.DevelopmentModeEnabled", "Development mode", true, static (ads, isOn) => ads.SetDevelopmentModeEnabled(isOn)),
        ("QADE.AdaptiveBannerRotateEnabled", "Banners turn with the screen", true, static (ads, isOn) => ads.SetAdaptiveBannerRotateEnabled(isOn)),
        ("QADE.BannerHiddenLoad", "Banners load while hidden", true, static (ads, isOn) => ads.SetBannerHiddenLoadEnabled(isOn)),
        ("QADE.ContinueLoadingI12", "Interstitials go on loading", true, static (ads, isOn) => ads.SetContinueLoadingI12Enabled(isOn)),
        ("QADE.AutomatedInAppPurchaseTrackingEnabled", "Purchases are tracked", false,
            static (ads, isOn) => ads.SetAutomatedInAppPurchaseTrackingEnabled(isOn)),
        ("QADE.NetworksTestModeEnabled", "Test advertisements", true, static (ads, isOn) => ads.SetNetworksTestModeEnabled(isOn)),
        (LumbraEnabledKey, "Exchange", false, static (ads, isOn) => ads.SetLumbraEnabled(isOn)),
        (SurfaceNameEnabledKey, "Say where it is shown", true, null),
        (AutomationDialogEnabledKey, "Notices wait for an answer", true, null),
        (UseSafeAreaOnlyForBannersEnabledKey, "Banners in the safe area", true, null),
    ];

    /// <summary>As long as nobody has chosen, an exchange is described to the advertiser's side, and stays switched off there.</summary>
    public static bool LumbraEnabled => IsOn(LumbraEnabledKey, true);

    /// <summary>
    /// This and the next two have no action in the table, so they work only where these properties
    /// are read. The default here has to agree with the one in the table, or the switch would show
    /// something else than what counts.
    /// </summary>
    public static bool SurfaceNameEnabled => IsOn(SurfaceNameEnabledKey, true);

    public static bool AutomationDialogEnabled => IsOn(AutomationDialogEnabledKey, true);
    public static bool UseSafeAreaOnlyForBannersEnabled => IsOn(UseSafeAreaOnlyForBannersEnabledKey, true);

    /// <summary>The stored one.</summary>
    public static string EnvironmentName => Preferences.GetString(EnvironmentKey, nameof(QAPEnvironment.production));

    /// <summary>
    /// Also gives "gam" while nothing is stored, which OnMediatorSelected relies on.
    /// </summary>
    private static string MediatorName => Preferences.GetString(MediatorKey, nameof(Mediator.gam));

    /// <summary>Sets the manager up as it was left. What nobody has changed stays as the manager has it.</summary>
    public static void SetSettingsFromPrefs()
    {
        // Without a manager nothing is applied and nothing is kept for later, so this has to be
        // called once there is one.
        if (QADEManager.Instance.OrNull() is not { } ads) return;
        if (Preferences.HasKey(EnvironmentKey)) ads.SetEnvironment(EnvironmentFromString(EnvironmentName));
        if (Preferences.HasKey(MediatorKey)) ads.SetDefaultMediator(MediatorFromString(MediatorName));
        // A key is there only after somebody has used the switch. The defaults in the table are
        // therefore shown, but not sent to the manager.
        foreach (var (key, _, isOn, apply) in _switches)
            if (Preferences.HasKey(key)) apply?.Invoke(ads, IsOn(key, isOn));
    }

    /// <summary>
    /// Parse throws for a name that the enum doesn't have, and it minds upper and lower case.
    /// Renaming a member would break a stored choice.
    /// </summary>
    public static QAPEnvironment EnvironmentFromString(string name) => Enum.Parse<QAPEnvironment>(name);
    public static Mediator MediatorFromString(string name) => Enum.Parse<Mediator>(name);

    /// <summary>
    /// Switches are stored as 1 or 0 and don't reach the manager from here. The lists offer the
    /// enums' own names, so what is chosen can be parsed again.
    /// </summary>
    public Element Layout() => Column(
        20, Row(
            18, Chosen("Environment", Choice(EnvironmentName, 190, Enum.GetNames<QAPEnvironment>()), OnSettingsEnvironmentSelected),
            Chosen("Mediator", Choice(MediatorName, 190, Enum.GetNames<Mediator>()), OnMediatorSelected),
            Chosen("Banners",
                Choice(QADEUIBannerManager.bannerPosition.ToString(), 190, Enum.GetNames<BannerRectangle.BannerPosition>()),
                OnSettingsBannerLocationSelected)),
        Grid(2, 10, [.. _switches.Select(static one => Row(
            12,
            Switch(IsOn(one.Key, one.IsOn)).Named(one.Key).With<Toggle>(toggle => toggle.Changed += isOn => Store(one.Key, isOn ? 1 : 0)),
            Line(one.Text).Sized(300, 30)))]));

    /// <summary>
    /// Any number but 0 is on. With no stored value and a default of true, GetInt returns 1 and the
    /// result is true.
    /// </summary>
    private static bool IsOn(string key, bool otherwise) => Preferences.GetInt(key, otherwise ? 1 : 0) != 0;

    private static Element Chosen(string text, Element choice, Action<string> changed) =>
        Column(4, Text(text, TextStyle.Note), choice.Named(text).With<DropDown>(list => list.Changed += changed));

    private static void OnSettingsEnvironmentSelected(string name)
    {
        // Stored first, so the choice is kept even without a manager. The menu reads it for its
        // exchange settings only when it is created, so those don't follow a change made here.
        Store(EnvironmentKey, name);
        QADEManager.Instance.OrNull()?.SetEnvironment(EnvironmentFromString(name));
        Toast("Environment changed to " + name);
    }

    private static void OnMediatorSelected(string name)
    {
        // Choosing the current one again stores nothing. If "gam" is chosen before anything is
        // stored, the key stays absent and SetSettingsFromPrefs leaves the manager's mediator
        // alone.
        if (name == MediatorName) return;
        Store(MediatorKey, name);
        QADEManager.Instance.OrNull()?.SetDefaultMediator(MediatorFromString(name));
        Toast($"Mediator changed to {name}. Restart the app to use the new mediator.");
    }

    /// <summary>
    /// Kept only in the banner page's static member and not stored, unlike the two choices beside
    /// it.
    /// </summary>
    private static void OnSettingsBannerLocationSelected(string name) => QADEUIBannerManager.bannerPosition = Enum.Parse<BannerRectangle.BannerPosition>(name);

    /// <summary>
    /// The value has to be text for what GetString reads and a number for what GetInt reads. Each
    /// change is saved at once.
    /// </summary>
    private static void Store(string key, object value)
    {
        Preferences.Set(key, value);
        Preferences.SaveBeside();
    }

    /// <summary>
    /// Without a toast manager the message is dropped, and the choice still counts.
    /// </summary>
    private static void Toast(string message) => UIToastManager.Instance.OrNull()?.Toast(message, ToastSeconds);
}
