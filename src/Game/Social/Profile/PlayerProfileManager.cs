using System.Globalization;

/// <summary>The pages of players.</summary>
public class PlayerProfileManager : Manager<PlayerProfileManager>
{
    public const string RichProfilesSettingName = "enable_rich_profiles";

    /// <summary>Called with the records of a player's friends who play, by their numbers; null when they can't be had.</summary>
    public delegate void FriendsOfPlayerCallback(IReadOnlyDictionary<string, Friend>? friends);

    public static bool HasPages => JXProtoDatabase.GetSetting(RichProfilesSettingName);

    /// <summary>Opens above whatever is open. Somebody who can't be found is nobody's fault.</summary>
    public static void ShowRichProfile(Friend? friend)
    {
        if (!HasPages) return;
        if (friend?.PlayerID == BlobSummaryManager.PlayerID) ShowOwnProfile();
        else if (!GameHelper.OnPurchaseOrSpend("RichProfile", "", -1)) return; // it says that there is no connection
        else if (friend?.PlayerID == null) JXGenericDialog.OpenLocalized("RichProfile_NotFound_Title", "RichProfile_NotFound_Body", "OK");
        else Dialogs.OpenNext(new PlayerProfileRichView(friend));
    }

    /// <summary>What a player does on somebody's page.</summary>
    public static void Count(string kingdom, string phylum, Friend player) =>
        StatManager.TrackCount("dialog", kingdom, phylum, "not_in_party", player.getStatsFamilyType(), GlobalHelper.IsOnline ? "online" : "offline", 1);

    /// <summary>For lists that know only numbers: squads, boards. Who has gone on before the publisher answers isn't called back.</summary>
    public static void ShowRichProfile(string playerId)
    {
        if (playerId == BlobSummaryManager.PlayerID)
        {
            ShowOwnProfile(); // also before the publisher knows him
            return;
        }

        if (!HasPages || BlobSummaryManager.Instance.OrNull() is not { } summaries) return;
        var list = Dialogs.OnTop;
        LoadingSpinner.Show();
        summaries.DeserializeSummaryBlob(playerId, player =>
        {
            LoadingSpinner.Hide();
            if (Dialogs.OnTop == list) ShowRichProfile(player);
        });
    }

    public static void ShowOwnProfile()
    {
        if (HasPages && BlobSummaryManager.GetActivePlayer() is { } player) Dialogs.OpenNext(new PlayerProfileRichView(player));
    }

    public static void GetFriendsOfPlayer(string playerId, FriendsOfPlayerCallback callback)
    {
        if (BlobSummaryManager.Instance.OrNull() is not { } summaries) callback(null);
        else if (playerId == BlobSummaryManager.PlayerID) callback(SocialManager.AppUserFriends);
        else
            summaries.DeserializeSummaryBlob(playerId, player =>
            {
                if (player == null) callback(null);
                else
                    summaries.DeserializeMultipleSummaryBlobs(
                        player.MyAppFriends.Select(static id => id.ToString(CultureInfo.InvariantCulture)),
                        friends => callback(friends));
            });
    }
}
