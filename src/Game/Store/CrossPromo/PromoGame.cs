/// <summary>Another game that is recommended here: how it is shown, and where it can be had.</summary>
public sealed class PromoGame(JsonMap campaign)
{
    public string Id { get; } = TextOf(campaign, "id");
    public string AndroidPackage { get; } = TextOf(campaign, "android_package");
    public string PlayUrlAndroid { get; } = TextOf(campaign, "play_url_android");
    public string InstallUrlAndroid { get; } = TextOf(campaign, "install_url_android");
    public string IconArtUrl { get; } = TextOf(campaign, "icon_art_url");
    public string LogoArtUrl { get; } = TextOf(campaign, "logo_art_url");
    public string Title { get; } = TextOf(campaign, "title");
    public string Message { get; } = TextOf(campaign, "message");

    /// <summary>As it was when somebody last looked.</summary>
    public bool IsInstalled { get; private set; } = JXPlugin.IsSpecifiedAppInstalled(TextOf(campaign, "android_package"));

    /// <summary>Without one there is nothing to recommend, and the log says why.</summary>
    public bool HasPage
    {
        get
        {
            if (PartnerPage.CanBeOpened(InstallUrlAndroid)) return true;
            StageLog.WarnOnce($"The game \"{Id}\" isn't recommended: its \"install_url_android\" is no address that begins with \"https://\".");
            return false;
        }
    }

    /// <summary>A page in either case.</summary>
    public string GetPlayOrInstallUrl() => IsInstalled ? PlayUrlAndroid : InstallUrlAndroid;

    public void UpdateIsInstalled() => IsInstalled = CheckIsInstalled();

    public bool CheckIsInstalled() => JXPlugin.IsSpecifiedAppInstalled(AndroidPackage);

    private static string TextOf(JsonMap campaign, string key) => OrvaneUtil.GetOrDefault(campaign, key, "");
}
