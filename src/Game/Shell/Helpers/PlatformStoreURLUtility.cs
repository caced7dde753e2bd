/// <summary>The page on which a newer version of the game can be had.</summary>
public static class PlatformStoreURLUtility
{
    private const string StorePage = "KindleStoreURL"; // that of all systems without a store of their own

    /// <summary>Does nothing while there is no such page.</summary>
    public static void OpenURL() => JXPlugin.OpenWebView(JXQRuntime.GetOrDefault(StorePage, JXProtoDatabase.GetSetting(StorePage) ?? ""));
}
