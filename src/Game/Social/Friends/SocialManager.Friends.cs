using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;

/// <summary>Who is in the circle.</summary>
public partial class SocialManager
{
    private const int kMaxFriendsToCache = 500;

    private static OrderedDictionary<string, Friend> _friends = [];

    /// <summary>What they show of themselves has been asked for, with whatever answer.</summary>
    public static bool FriendSummariesLoaded { get; private set; }

    /// <summary>Those who play by their numbers, the others by their names.</summary>
    public static IReadOnlyDictionary<string, Friend> GetFriends() => _friends;

    public static Friend? GetFriendByPID(string? playerId) =>
        playerId != null && _friends.GetValueOrDefault(playerId) is { isAppUser: true } friend ? friend : null;

    /// <param name="userId">By what name the circle knows him.</param>
    public static Friend? GetFriendByUserId(string? userId) =>
        _friends.Values.FirstOrDefault(friend => string.Equals(friend.UserId, userId, StringComparison.OrdinalIgnoreCase));

    /// <summary>Those who play this game.</summary>
    public static Dictionary<string, Friend> AppUserFriends => _friends.Where(static friend => friend.Value.isAppUser).ToDictionary();

    public static Dictionary<string, Friend> NonAppUserFriends => _friends.Where(static friend => !friend.Value.isAppUser).ToDictionary();

    /// <summary>Whoever was there before stays the same record: others may hold it. Who has begun to play, or has another name, is another one.</summary>
    public void ProcessFriends()
    {
        var known = _friends;
        _friends = [];
        foreach (var (key, data) in GameFacebookWrapper.AppFriends.Concat(GameFacebookWrapper.NonAppFriends).Take(kMaxFriendsToCache))
        {
            var friend =
                known.GetValueOrDefault(key) is { } same && same.UserId == data.GetValueOrDefault("snUid") ? same : new Friend(data) { isFriend = true };
            if (friend.isAppUser) friend.AddPlayedApp((int)OrvaneApps.AppCode.MarzelMatch);
            _friends[key] = friend;
        }

        if (known.Count > 0 && _friends.Count > 0) // before, nobody was known, and nobody has come; afterwards he is out himself
        {
            StatManager.TrackFriends(AppFriendAction.Add, PlayersOnlyIn(_friends, known));
            StatManager.TrackFriends(AppFriendAction.Remove, PlayersOnlyIn(known, _friends));
        }

        if (IsToBeWelcomed) JXGameManager.CloudSyncNow();
        if (BlobSummaryManager.Instance.OrNull() is not { } summaries) return;
        summaries.DeserializeMultipleSummaryBlobs(AppUserFriends.Keys, _ =>
        {
            if (!this.Exists()) return;
            FriendSummariesLoaded = true;
            TellWhoHasPassed();
            JXEngineNotifications.RaiseFriendsDataUpdatedHandler(false);
        });
    }

    private static Pid[] PlayersOnlyIn(OrderedDictionary<string, Friend> friends, OrderedDictionary<string, Friend> others) =>
        [.. friends.Where(friend => friend.Value.isAppUser && !others.ContainsKey(friend.Key)).Select(static friend => new Pid(friend.Key))];
}
