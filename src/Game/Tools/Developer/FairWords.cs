using Orvane.Core.Util;
using MessageTypes = JXDebugConsole.MessageTypes;

/// <summary>What the console knows of the lantern fair.</summary>
public static class FairWords
{
    public static void Teach() => JXDebugConsole.RegisterCommand("paid", static _ =>
    {
        if (GoldenTicketManager.Instance.OrNull() is not { Records: var paid }) return;
        foreach (var week in (JsonMap[])[.. paid.WeeklyRushData.Values.OfType<JsonMap>(), paid.AllRushData])
            foreach (var (number, stalls) in week) Say($"Evening {number}", stalls as JsonMap ?? []);
        Say("This evening", paid.LevelGrantDataDictionary);
        foreach (var place in paid.LeaderboardData.Values.OfType<JsonMap>())
            Say($"Week of {Date(place, "StartTime"):d}, place {OrvaneUtil.GetOrDefault(place, "Rank", 0)}: {List(place, "LeaderboardRewards")}");
        if (!GoldenTicketRecords.IsCsRequirementGTV2Enabled) Say("It notes nothing down now: the menu (F2) has a switch for that.");
    }, "what the lantern fair has paid: each stall of each evening, and the places in its ranking");

    private static void Say(string evening, JsonMap stalls)
    {
        foreach (var (number, stall) in stalls)
            if (stall is JsonMap paid) Say($"{evening}, stall {number}, {Date(paid, "TimeStamp"):g}: {List(paid, "GrantitemsDelta")}");
    }

    private static DateTime Date(JsonMap record, string name) => JXTime.ToLocalDateTime(OrvaneUtil.GetOrDefault(record, name, 0L));

    private static string List(JsonMap record, string name) =>
        OrvaneUtil.GetDictionary(record, name) is { Count: > 0 } items ? string.Join(", ", items.Select(static item => $"{item.Value} {item.Key}")) : "nothing";

    private static void Say(string text) => JXDebugConsole.Log(text, MessageTypes.System);
}
