using System.Globalization;
using Orvane.Core.Tasks;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Storage;

/// <summary>
/// What players show of themselves: how far they are, their face, their name. Each publishes his own whenever his game is saved, and reads that of others.
/// </summary>
public partial class BlobSummaryManager : Manager<BlobSummaryManager>
{
    public const string timeFormat = "yyyy-MM-dd HH:mm:ss";
    public const string SummaryBlobV1Name = "summary";

    private const int MostAtOnce = 100;

    private readonly Friend _activePlayer = new() { isSelf = true };

    /// <summary>Null when he shows nothing, or nobody could be asked.</summary>
    public delegate void DeserializeSummaryBlobSuccessCallback(Friend? deserializedFriend);

    /// <summary>By the player's number; null when nobody could be asked.</summary>
    public delegate void DeserializeMultipleSummaryBlobsSuccessCallback(Dictionary<string, Friend>? friends);

    public static string PlayerID => JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture);

    /// <summary>The player himself, as others see him.</summary>
    public static Friend? GetActivePlayer()
    {
        if (Instance.OrNull() is not { } manager) return null;
        manager.GenerateLocalPlayer();
        return manager._activePlayer;
    }

    public void DeserializeSummaryBlob(string id, DeserializeSummaryBlobSuccessCallback callback) =>
        DeserializeMultipleSummaryBlobs([id], friends => callback(friends?.GetValueOrDefault(id)));

    /// <summary>Whoever is known already gets the news in place. A summary that can't be read is left out.</summary>
    public void DeserializeMultipleSummaryBlobs(IEnumerable<string> friendIDs, DeserializeMultipleSummaryBlobsSuccessCallback callback) =>
        Read(
            [.. friendIDs.Distinct().Where(static id => long.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number > 0)],
            0, [], callback);

    private static void Read(List<string> ids, int start, Dictionary<string, Friend> friends, DeserializeMultipleSummaryBlobsSuccessCallback callback)
    {
        if (start >= ids.Count || Packages.Storage?.Service is not { } storage)
        {
            callback(start >= ids.Count ? friends : null);
            return;
        }

        var players = ids.Skip(start)
            .Take(MostAtOnce)
            .Select(static id => new BlobId(new Pid(long.Parse(id, CultureInfo.InvariantCulture)), SummaryBlobV1Name));
        storage.GetBlobs([.. players], false, false).Callback(ended =>
        {
            if (!ended.IsCompletedSuccessfully || !ended.Result.IsSuccessful)
            {
                callback(null);
                return;
            }

            foreach (var (blob, answer) in ended.Result.Blobs)
                if (answer is { IsSuccessful: true, Blob.Blob: { } text } && ParseSummaryBlob(blob.UserId.ToString()!, text) is { } friend)
                    friends[friend.PlayerID!] = friend;
            Read(ids, start + MostAtOnce, friends, callback);
        });
    }

    private static Friend? ParseSummaryBlob(string friendPID, string blobData)
    {
        if (Json.Deserialize(blobData) is not JsonMap face || OrvaneUtil.GetDictionary(face, "SummaryData") is not { } summary) return null;
        var friend = SocialManager.GetFriendByPID(friendPID) ?? new Friend(new Dictionary<string, string> { ["playerId"] = friendPID, ["qid"] = friendPID });
        friend.UpdateFromSummaryData(summary);
        return friend;
    }
}
