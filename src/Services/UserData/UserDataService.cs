/*
 * Turns each question about players into one POST to the publisher. The public methods only name
 * the remote method and its arguments. Ask leaves out the null ones, has Write turn the others
 * into JSON values and sends them under "userdata/". Read then awaits the call and wraps the
 * answer, or the failure, in a UserDataQueryResult. Nothing is kept from one call to the next but
 * the client and the settings.
 */
using System.Collections;
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.UserData;

public sealed class UserDataService(ServiceClientBase serviceClient, ServicesSettings settings) : UserDataServiceBase
{
    /// <summary>
    /// Goes out as the app ID in place of this game's own when networkLevel is true.
    /// </summary>
    private const string AllApps = "-2";

    public override Task<UserDataQueryResult> GetUserAttributes(Snid snid, IEnumerable<string> attrs, IEnumerable<Qid> qids, bool networkLevel = false) =>
        Ask("getUserAttributes", ("appId", App(networkLevel)), ("snid", snid), ("userAttrs", attrs), ("qids", qids));

    /// <summary>
    /// The caller names the apps here, so neither App nor the settings play a part.
    /// </summary>
    public override Task<UserDataQueryResult> GetUserAttributesV2(IEnumerable<string> appIds, IEnumerable<string> attrs, IEnumerable<Qid> qids) =>
        Ask("getUserAttributesV2", ("appIds", appIds), ("userAttrs", attrs), ("qids", qids));

    /// <summary>
    /// Each app list goes out as one string: "12" and "34" become "12,34", where
    /// GetUserAttributesV2 sends a JSON list. An empty list is still sent, as an empty string; a
    /// null one throws in string.Join before there is a request.
    /// </summary>
    public override Task<UserDataQueryResult> GetFriendsByApp(
        IEnumerable<string> includedApps, IEnumerable<string> excludedApps, Snid snid, IEnumerable<Qid> qids) =>
        Ask(
            "getFriendsByApp", ("excludedApps", string.Join(',', excludedApps)), ("includedApps", string.Join(',', includedApps)), ("snid", snid),
            ("qids", qids));

    /// <summary>
    /// With null or no apps the key is left out altogether. It is spelled "appids" here but
    /// "appIds" in GetUserAttributesV2; the keys are what the publisher receives, so they can't be
    /// evened out freely.
    /// </summary>
    public override Task<UserDataQueryResult> GetPaymentAmountsByApp(IEnumerable<string>? apps, Snid snid, Qid qid) =>
        Ask("getPaymentAmountsByApp", ("snid", snid), ("qid", qid), ("appids", Some(apps)));

    public override Task<UserDataQueryResult> GetHashForQid(string vendor, Qid qid) =>
        Ask("getHashForQid", ("vendor", vendor), ("qid", qid));

    public override Task<UserDataQueryResult> GetQidForHash(string hash) =>
        Ask("getQidForHash", ("hash", hash));

    /// <summary>
    /// The weeks stay numbers: 1 and 2 go out as a list of two ints, not of strings.
    /// </summary>
    public override Task<UserDataQueryResult> GetASNv2(Snid snid, Qid qid, IEnumerable<int> weeks, bool networkLevel = false) =>
        Ask("getASNv2", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid), ("weeks", weeks));

    public override Task<UserDataQueryResult> GetLikelyToShareFriends(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getLikelyToShareFriends", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> GetTopHelpers(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getTopHelpers", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> GetRecommendedByGameHistory(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getRecommendedByGameHistory", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> GetRecommendedAppsWeb(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getRecommendedAppsWeb", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> GetRecommendedAppsMobile(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getRecommendedAppsMobile", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> GetOutOfNetworkFriends(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getOutOfNetworkFriends", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> GetNonASN(Snid snid, Qid qid, IEnumerable<int> weeks, bool networkLevel = false) =>
        Ask("getNonASN", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid), ("weeks", weeks));

    /// <summary>
    /// The friends travel as "qids" here, but as "friends" in GetOptimalInviteRecipients. An empty
    /// experimentName is left out like a null one, because Some sees a string as a sequence of
    /// letters and finds none.
    /// </summary>
    public override Task<UserDataQueryResult> GetOptimalGiftRecipients(
        Snid snid, Qid qid, IEnumerable<Qid> friends, int bucketSize, string? experimentName, int version = 3, bool networkLevel = false) =>
        Ask("getOptimalGiftRecipients", ("appId", App(networkLevel)), ("bucketSize", bucketSize), ("snid", snid),
            ("version", version), ("qid", qid), ("qids", friends), ("experimentName", Some(experimentName)));

    /// <summary>
    /// The rank type goes out by its name, as "SGASN_INVITE_LAPSED", through the last case of
    /// Write.
    /// </summary>
    public override Task<UserDataQueryResult> GetOptimalInviteRecipients(
        Snid snid, Qid qid, IEnumerable<Qid> friends, IEnumerable<Qid> neighbors, RankType rankType, IEnumerable<string>? otherApps, int bucketSize,
        string? experimentName, int version = 3, bool networkLevel = false) =>
        Ask("getOptimalInviteRecipients", ("appId", App(networkLevel)), ("bucketSize", bucketSize), ("snid", snid), ("version", version), ("qid", qid),
            ("type", rankType), ("friends", friends), ("neighbors", neighbors), ("experimentName", Some(experimentName)), ("otherApps", Some(otherApps)));

    /// <summary>
    /// Both DSType values go out by name, each a single value though its key is in the plural.
    /// </summary>
    public override Task<UserDataQueryResult> GetASNOfFriends(
        Snid snid, Qid qid, IEnumerable<Qid> friends, IEnumerable<Qid> allFriends, int bucketSize, DSType includeType, DSType excludeType, string wdDays,
        string rankByEngagementTypes, bool allowNonFriend, bool networkLevel = false) =>
        Ask("getASNOfFriends", ("allFriends", allFriends), ("allowNonFriend", allowNonFriend), ("appId", App(networkLevel)),
            ("bucketSize", bucketSize), ("excludeTypes", excludeType),
            ("friends", friends), ("includeTypes", includeType), ("rankByEngagementTypes", rankByEngagementTypes), ("snid", snid),
            ("wdDays", wdDays), ("qid", qid));

    /// <summary>
    /// App without an argument means this game's ID; the caller can't ask across the network here.
    /// </summary>
    public override Task<UserDataQueryResult> GetActiveFriends(Snid snid, Qid qid, bool excludeNeighbors) =>
        Ask("getActiveFriends", ("appId", App()), ("excludeNeighbors", excludeNeighbors), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> GetMutualFriends(Snid snid, Qid qid, Qid qid2) =>
        Ask("getMutualFriends", ("appId", App()), ("snid", snid), ("qid", qid), ("qid2", qid2));

    /// <summary>
    /// The count and both limits are passed on as given; their order isn't checked.
    /// </summary>
    public override Task<UserDataQueryResult> RecommendRandomFriendsByEngagement(Snid snid, Qid qid, int numFriends, int lowerLimit, int upperLimit) =>
        Ask("recommendRandomFriendsByEngagement", ("appId", App()), ("lowerLimit", lowerLimit), ("numFriends", numFriends),
            ("snid", snid), ("upperLimit", upperLimit), ("qid", qid));

    public override Task<UserDataQueryResult> GetLevel(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getLevel", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> SetLevel(Snid snid, Qid qid, string level, bool networkLevel = false) =>
        Ask("setLevel", ("appId", App(networkLevel)), ("level", level), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> GetVisit(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getVisit", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> SetVisit(Snid snid, Qid qid, string clientId, string version, bool networkLevel = false) =>
        Ask("setVisit", ("appId", App(networkLevel)), ("clientId", clientId), ("snid", snid), ("version", version), ("qid", qid));

    public override Task<UserDataQueryResult> GetInstall(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getInstall", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> SetInstall(Snid snid, Qid qid, string clientId, string version, bool networkLevel = false) =>
        Ask("setInstall", ("appId", App(networkLevel)), ("clientId", clientId), ("snid", snid), ("version", version), ("qid", qid));

    public override Task<UserDataQueryResult> GetAchievement(Snid snid, Qid qid, bool networkLevel = false) =>
        Ask("getAchievement", ("appId", App(networkLevel)), ("snid", snid), ("qid", qid));

    public override Task<UserDataQueryResult> SetAchievement(Snid snid, Qid qid, string achievement, int count, bool networkLevel = false) =>
        Ask("setAchievement", ("achievement", achievement), ("appId", App(networkLevel)), ("count", count), ("snid", snid), ("qid", qid));

    /// <summary>
    /// add and delta go out side by side; no new count is worked out here.
    /// </summary>
    public override Task<UserDataQueryResult> UpdateAchievement(Snid snid, Qid qid, string achievement, bool add, int delta, bool networkLevel = false) =>
        Ask("updateAchievement", ("achievement", achievement), ("add", add), ("appId", App(networkLevel)), ("delta", delta), ("snid", snid), ("qid", qid));

    /// <summary>
    /// The number is sent as text, so a Snid of 1 becomes "1". The invariant culture keeps the
    /// device's language out of it, such as another minus sign.
    /// </summary>
    private static string SnidToIntString(Snid snid) => ((int)snid).ToString(CultureInfo.InvariantCulture);

    /// <summary>Null, which isn't sent, when there is nothing in it.</summary>
    private static object? Some(IEnumerable? values) => values?.Cast<object>().Any() == true ? values : null;

    /// <summary>
    /// The order of the cases matters. A string is also an IEnumerable, so it must be caught before
    /// the lists or it would go out letter by letter; a Snid must be caught before the last case to
    /// be sent by number. Lists are written item by item through this same method, and their items
    /// mustn't be null, since the last case calls ToString on them. Types not named here, such as
    /// long or an enum, become text.
    /// </summary>
    private static object Write(object value) => value switch
    {
        Snid snid => SnidToIntString(snid),
        string or bool or int => value,
        IEnumerable values => new JsonList(values.Cast<object>().Select(Write)),
        _ => value.ToString()!,
    };

    /// <summary>
    /// Read from the settings at each call. Should the ID be null, Ask leaves out "appId".
    /// </summary>
    private string App(bool networkLevel = false) => networkLevel ? AllApps : settings.OrvaneAppId!;

    /// <summary>
    /// Not async itself, because a span can't be a parameter of an async method. The body is
    /// therefore filled completely before Read takes over the waiting.
    /// </summary>
    private Task<UserDataQueryResult> Ask(string what, params ReadOnlySpan<(string Key, object? Value)> arguments)
    {
        var body = new JsonMap();
        foreach (var (key, value) in arguments)
        {
            // Only null is left out; false, 0 and an empty list are sent.
            if (value != null) body[key] = Write(value);
        }

        return Read(serviceClient.RequestJson("userdata/" + what, WebMethod.Post, body));
    }

    private static async Task<UserDataQueryResult> Read(Task<ServiceClientResult<JsonMap>> call)
    {
        var answer = await call.InPlace();
        // The map is read from the response's text. If that text holds something other than a map,
        // the cast gives null and the result is a success with empty Results. A failure keeps the
        // client's error as the inner one, beneath the general message.
        return answer.IsSuccessful
            ? new UserDataQueryResult(Json.Deserialize(answer.Response?.Text) as JsonMap)
            : new UserDataQueryResult("Internal error.", answer.ErrorInfo);
    }
}
