public static partial class JXSystemMessageManager
{
    /// <summary>What the game itself writes. The folder may be one that the player has named, with other things in it.</summary>
    private static string[] _ownFiles = ["UserBlob*", "FriendBlob*", "preferences.json*", "publisher.db*", "device", "passthrough_data_repository.json*", "purchase_requests.json*"];
    private static string[] _ownFolders = ["DLC", "IAP", "trackCallsNormal", "trackCallsHigh", "trackCallsBatched"];

    /// <summary>The account is to be deleted: nothing of it stays on this machine, and nothing is saved any more.</summary>
    public static void DeleteAllUserData()
    {
        ResetAndSuspendBlobSaves();
        Packages.InAppPurchase?.Dispose(); // it would write its files anew
        Packages.SocialAuthAnonymous?.Channel?.ResetStoredSession();
        Preferences.DeleteAll();
        PlayerPrefsUtils.Save("deleteAllUserData");
        Packages.StopCounting();
        ClearFolder(UserFolder.Path);
    }

    private static void ResetAndSuspendBlobSaves()
    {
        JXGameManager.DeleteUserBlob();
        JXOrvaneAuthInitializer.AuthCheckDisabled = true;
        JXGameManager.CloudSyncIsBusy = true;
        if (JXGameManager.Instance.OrNull() is not { } manager) return;
        (manager.AutomaticCloudSyncDisabled, manager.AutomaticBlobSaveDisabled) = (true, true);
        manager.CloudSyncInstance = null;
        manager.DisableBlobSaveAndCloudSync(); // also the save on closing, which would bring everything back
    }

    private static void ClearFolder(string? folder)
    {
        if (folder == null || UserFolder.IsTaken) return;
        try
        {
            foreach (var file in _ownFiles.SelectMany(pattern => Directory.GetFiles(folder, pattern))) File.Delete(file);
            foreach (var own in _ownFolders.Select(name => Path.Combine(folder, name)).Where(Directory.Exists)) Directory.Delete(own, true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            JXDebugLog.SplunkLog($"&folder={folder} caused exception={error}", nameof(ClearFolder));
        }
    }
}
