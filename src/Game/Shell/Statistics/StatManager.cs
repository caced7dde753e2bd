using System.Globalization;
using Orvane.Core.Platform;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;

/// <summary>
/// Everybody reports here what the player does. It is kept in his own folder, also when he plays at a server, and live events score from it. What
/// reports within a turn should hand over texts that exist already.
/// </summary>
public partial class StatManager : Component
{
    public const string TERMINOLOGY_DIALOG = "dialog";
    public const string TERMINOLOGY_DIALOG_VIEW = "view";

    private const string OPTIMIZED_STAT_CALLS = "optimized_stat_calls_list";
    private const string kGameStats = "game_stats";

    private static Random random = new();
    private static JsonMap? dictFromVario;

    private static BatchedTrackServiceBase? Service => Packages.Track?.BatchedService;

    public static void TrackCount(string counter, string? kingdom, int val) => WriteTrackCount(counter, kingdom, null, null, null, null, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, int val) =>
        WriteTrackCount(counter, kingdom, phylum, null, null, null, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, int val) =>
        WriteTrackCount(counter, kingdom, phylum, classValue, null, null, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, string? family, int val) =>
        WriteTrackCount(counter, kingdom, phylum, classValue, family, null, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, int val) =>
        WriteTrackCount(counter, kingdom, phylum, classValue, family, genus, null, val);

    public static void TrackCount(
        string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, string? milestone, int val) =>
        WriteTrackCount(counter, kingdom, phylum, classValue, family, genus, milestone, val);

    public static void TrackCount(string counter, Taxonomy taxonomy, int val) =>
        WriteTrackCount(counter, taxonomy.Kingdom, taxonomy.Phylum, taxonomy.Class, taxonomy.Family, taxonomy.Genus, null, val);

    public static void TrackCount(string counter, StatParameters parameters, int val) =>
        WriteTrackCount(counter, parameters._kingdom, parameters._phylum, parameters._classValue, parameters._family, parameters._genus, null, val);

    public static void TrackEconomy(
        int amount, string currency1, string? kingdom, string? phylum, string? classValue, string? family, string? genus, int? totalAmount,
        string currencyFlow) =>
        Service?.LogEconomy(amount, currency1, new Taxonomy(kingdom, phylum, classValue, family, genus), currencyFlow: currencyFlow, totalAmount: totalAmount);

    public static void TrackMilestone(string milestone, string value) => Service?.LogMilestone(Lower(milestone), Lower(value));

    /// <summary>Something that has words of its own for what it tells.</summary>
    public static void TrackEvent(QTrackEvent happened) => Service?.LogEvent(happened.ToTrackEvent());

    /// <summary>How long it took until there was something to be seen.</summary>
    public static void TrackLoadingTime(string kingdom, string phylum, float seconds) =>
        TrackCount("performance", kingdom, phylum, JXPlugin.GetModel(), Machine.SystemName, JXPlugin.GetBundleVersion(), (int)(seconds * 1000));

    /// <summary>Something was sent to these players.</summary>
    public static void TrackMessage(
        IEnumerable<long> playerIds, string channel, string status, string category, string subcategory, string creative, string genus) =>
        Service?.LogMessage([.. playerIds.Select(static id => new Qid(id))], channel, null, category, subcategory, creative, genus, status: status);

    /// <summary>The player has answered a message.</summary>
    public static void TrackMessageClick(long playerid, string channel, string category, string subcategory, string creative, string genus) =>
        Service?.LogMessageClick(null, channel, category, subcategory, creative, genus, overrideFromQid: new Qid(playerid));

    /// <summary>This machine and the player belong together.</summary>
    public static void TrackAssociate(string key, JsonMap? args = null)
    {
        args ??= new JsonMap { ["kingdom"] = JXPlugin.GetBundleVersion(), ["phylum"] = Machine.SystemName, ["class"] = JXPlugin.GetModel() };
        var value = OrvaneUtil.GetOrDefault(args, "value1", "");
        Service?.LogAssociate(
            key,
            value == "" ? DeviceInfo.DeviceUniqueIdentifier : value,
            new Taxonomy(Text("kingdom"), Text("phylum"), Text("class"), Text("family"), Text("genus")),
            OrvaneUtil.GetNullableInt64(args, "value2"), OrvaneUtil.GetNullableInt64(args, "value3"), Text("value4"));

        string? Text(string name) => OrvaneUtil.GetOrDefault(args, name, null);
    }

    /// <summary>
    /// A telephone number for whoever hosts the server. It is no count: it goes to him and nowhere else, and nothing of it is kept here. False when
    /// he hasn't said that he has it.
    /// </summary>
    public static async Task<bool> TrackVIPAssociate(string phoneNumber, string firstName)
    {
        if (Packages.ServicesCommon?.Client is not { HasUserAuth: true } client) return false;
        var ended = await client.RequestJson(
            $"telephone/v1/app/{OrvaneConstants.AppId}", WebMethod.Post, new JsonMap { ["number"] = phoneNumber, ["name"] = firstName })
            .Ended();
        return ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };
    }

    /// <summary>The player did something with another one.</summary>
    public static void TrackSocial(string action, long targetQid, string kingdom, string phylum, string classValue, string family, string genus) =>
        Service?.LogSocial(action, [new Qid(targetQid)], new Taxonomy(kingdom, phylum, classValue, family, genus), action);

    /// <summary>The reason that travels with a change of the player's goods; what is missing stands in it as a blank.</summary>
    public static string econReasonField(string? kingdom, string? phylum, string? classvalue, string? family, string? genus, string? currency2 = null,
        string? currency3 = null, string? currency4 = null, string? amount4 = null) =>
        string.Join('/', new[] { kingdom, phylum, classvalue, family, genus, currency2, currency3, currency4, amount4 }.Select(part => part ?? " "));

    public static string econReasonField(
        Taxonomy taxonomy, string? currency2 = null, string? currency3 = null, string? currency4 = null, string? amount4 = null) =>
        econReasonField(taxonomy.Kingdom, taxonomy.Phylum, taxonomy.Class, taxonomy.Family, taxonomy.Genus, currency2, currency3, currency4, amount4);

    /// <summary>The number of the level whose turn it is.</summary>
    public static int GetMaxLevelReached(int defaultValue = 0) => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? defaultValue;

    /// <summary>Sends what waits in the older queue. The counts themselves go by themselves.</summary>
    public static void Flush() => TolmClientV2.Singleton?.CheckInternetConnectionAndFlush();

    private static void WriteTrackCount(
        string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, string? milestone, int val)
    {
        if (TesselSimulator.IsSimulating || string.IsNullOrEmpty(counter) || ShouldThrottleLog(counter, kingdom, phylum) || Service is not { } service) return;
        (counter, kingdom, phylum, classValue) = (Lower(counter)!, Lower(kingdom), Lower(phylum), Lower(classValue));
        (family, genus, milestone) = (Lower(family), Lower(genus), Lower(milestone));
        service.LogCount(counter, val, new Taxonomy(kingdom, phylum, classValue, family, genus), milestone);
        GameNotifications.RaiseOnStatTracking(counter, kingdom!, phylum!, classValue!, family!, genus!, milestone!, val);
    }

    /// <summary>Some counts are so frequent that a part of them is enough. The table says how many of a hundred to leave out.</summary>
    private static bool ShouldThrottleLog(string counter, string? kingdom, string? phylum)
    {
        if (dictFromVario is not { Count: > 0 } table) return false;
        if (!table.TryGetValue($"{counter}_{kingdom}_{phylum}", out var percentage)
            && !table.TryGetValue($"{counter}_{kingdom}", out percentage)
            && !table.TryGetValue(counter, out percentage))
            return false;
        return int.TryParse(Convert.ToString(percentage, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var number)
            && number >= 1
            && number - 1 >= random.Next(100);
    }

    private static string? Lower(string? text) => text?.ToLowerInvariant();
}
