/// <summary>The page on which a newer version of the game can be had.</summary>
public static class PlatformStoreURLUtility
{
    private const string StorePage = "KindleStoreURL"; // that of all systems without a store of their own

    public static bool HasPage => Page != "";

    private static string Page => HostPage.Of(StorePage, JXProtoDatabase.GetSetting(StorePage) ?? "");

    public static void OpenURL() => JXPlugin.OpenWebView(Page);
}
