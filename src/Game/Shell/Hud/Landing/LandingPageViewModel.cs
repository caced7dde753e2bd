/// <summary>
/// What the data say of the title: its painting, the art of an event in its place, and a line below the name where a language has a picture of it.
/// </summary>
public sealed class LandingPageViewModel : LocaleViewModel
{
    private const string _prefix = "LandingScreen-subtitle-logo";
    private const string LANDING_SCREEN_V2_SETTING = "landingpage_v2_enabled";

    public string LocaleSprite => QLocManager.Instance.OrNull() is { } language ? $"{_prefix}_{language.Locale}" : _prefix;

    public bool HasLocaleSprite => PictureAtlas.Look(LocaleSprite) != null;

    public bool UseBackgroundV2 => JXProtoDatabase.GetSetting(LANDING_SCREEN_V2_SETTING);

    public string Background => UseBackgroundV2 ? "home" : "title";

    public bool NeedSpecialLandingHUD => JXProtoDatabase.GetSetting("landingpage_special_screen_enabled");

    protected override void OnLocaleChanged()
    {
        NotifyPropertyChanged(nameof(LocaleSprite));
        NotifyPropertyChanged(nameof(HasLocaleSprite));
    }
}
