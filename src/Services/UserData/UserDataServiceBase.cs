/*
 * Sets out what can be asked about players, and the few things that can be written. Each question
 * gives a task with a UserDataQueryResult, whose map is handed over unread, so the caller must
 * know the keys that belong to its question. UserDataService carries them out, one request for
 * each call. Where a method has networkLevel, false means this game's app ID and true the one for
 * all apps.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.UserData;

/// <summary>What the publisher knows about players beyond this game. It answers as it likes; nobody reads it here.</summary>
public abstract class UserDataServiceBase : IDisposable
{
    /// <summary>Whom to invite first.</summary>
    public enum RankType
    {
        /// <summary>
        /// UserDataService sends the names, not the numbers, so renaming a member changes the
        /// request and renumbering it doesn't.
        /// </summary>
        SGASN_INVITE_NEW_INSTALLS = 0,
        SGASN_INVITE_LAPSED = 1,
        SGASN_INVITE_NEW_TO_NETWORK = 2,
        SGASN_INVITE_RETENTION = 3,
        SGASN_INVITE_OUTOFGAME_ASN = 4,
        SGASN_INVITE_OUTOFGAME_ASN_LAPSED = 5,
    }

    public enum DSType
    {
        /// <summary>
        /// Sent by name as well. GetASNOfFriends takes two of them, one to include and one to
        /// exclude.
        /// </summary>
        DS_TYPE_ASN = 0,
        DS_TYPE_NONASN_CLICKER = 1,
        DS_TYPE_NONASN_SENDER = 2,
    }

    /// <summary>
    /// A default value comes from the type through which the caller holds the service, so an
    /// override has to repeat the same one.
    /// </summary>
    public abstract Task<UserDataQueryResult> GetUserAttributes(Snid snid, IEnumerable<string> attrs, IEnumerable<Qid> qids, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetUserAttributesV2(IEnumerable<string> appIds, IEnumerable<string> attrs, IEnumerable<Qid> qids);
    /// <summary>
    /// Included apps come first, then excluded ones; both have the same type, so the compiler won't
    /// notice a swap.
    /// </summary>
    public abstract Task<UserDataQueryResult> GetFriendsByApp(
        IEnumerable<string> includedApps, IEnumerable<string> excludedApps, Snid snid, IEnumerable<Qid> qids);
    /// <summary>
    /// Null or empty apps send the question without a list of apps.
    /// </summary>
    public abstract Task<UserDataQueryResult> GetPaymentAmountsByApp(IEnumerable<string>? apps, Snid snid, Qid qid);
    public abstract Task<UserDataQueryResult> GetHashForQid(string vendor, Qid qid);
    public abstract Task<UserDataQueryResult> GetQidForHash(string hash);
    public abstract Task<UserDataQueryResult> GetASNv2(Snid snid, Qid qid, IEnumerable<int> weeks, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetLikelyToShareFriends(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetTopHelpers(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetRecommendedByGameHistory(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetRecommendedAppsWeb(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetRecommendedAppsMobile(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetOutOfNetworkFriends(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetNonASN(Snid snid, Qid qid, IEnumerable<int> weeks, bool networkLevel = false);
    /// <summary>
    /// The version is sent even when the caller leaves it at 3; experimentName only when it isn't
    /// empty.
    /// </summary>
    public abstract Task<UserDataQueryResult> GetOptimalGiftRecipients(
        Snid snid, Qid qid, IEnumerable<Qid> friends, int bucketSize, string? experimentName, int version = 3, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetOptimalInviteRecipients(
        Snid snid, Qid qid, IEnumerable<Qid> friends, IEnumerable<Qid> neighbors, RankType rankType, IEnumerable<string>? otherApps, int bucketSize,
        string? experimentName, int version = 3, bool networkLevel = false);
    /// <summary>
    /// friends and allFriends have the same type, as do includeType and excludeType, so mind their
    /// order.
    /// </summary>
    public abstract Task<UserDataQueryResult> GetASNOfFriends(
        Snid snid, Qid qid, IEnumerable<Qid> friends, IEnumerable<Qid> allFriends, int bucketSize, DSType includeType, DSType excludeType, string wdDays,
        string rankByEngagementTypes, bool allowNonFriend, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetActiveFriends(Snid snid, Qid qid, bool excludeNeighbors);
    public abstract Task<UserDataQueryResult> GetMutualFriends(Snid snid, Qid qid, Qid qid2);
    public abstract Task<UserDataQueryResult> RecommendRandomFriendsByEngagement(Snid snid, Qid qid, int numFriends, int lowerLimit, int upperLimit);
    public abstract Task<UserDataQueryResult> GetLevel(Snid snid, Qid qid, bool networkLevel = false);
    /// <summary>
    /// The methods that write answer like those that ask: success means that the call went through,
    /// and whatever the publisher says about the write is in Results.
    /// </summary>
    public abstract Task<UserDataQueryResult> SetLevel(Snid snid, Qid qid, string level, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetVisit(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> SetVisit(Snid snid, Qid qid, string clientId, string version, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetInstall(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> SetInstall(Snid snid, Qid qid, string clientId, string version, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> GetAchievement(Snid snid, Qid qid, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> SetAchievement(Snid snid, Qid qid, string achievement, int count, bool networkLevel = false);
    public abstract Task<UserDataQueryResult> UpdateAchievement(Snid snid, Qid qid, string achievement, bool add, int delta, bool networkLevel = false);

    /// <summary>
    /// There is nothing to release here, and UserDataService leaves it at that; the client it was
    /// given isn't disposed with it.
    /// </summary>
    public virtual void Dispose() => GC.SuppressFinalize(this);
}
