using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>
/// What is tried out with some players, and the values that hold for all. Both stand in text files beside the publisher's own file, and a line
/// that is added there counts from the next question on:
/// <code>
/// experiments.txt    prices: cheap | life = 200 | moves = 5 | for = 2000001 2000004
///                    sale: on | offers = ON | start = 1798400000 | end = 1798800000 | first = exchange_gold_c | second = exchange_bundles_c
///                    sale: on | store = ON | tab = coin | start = 1798400000 | end = 1798800000
///                    message: on | enabled = 1 | start = 1798400000 | end = .. | type = rewardMOTD | reward = Reward_Inv_Gold-50 | for = 2000001
///                    message: on | enabled = 1 | start = 1798400000 | end = 1798800000 | text = hello | picture = cake.png
///                    regional_age_gate: on | show = 1 | min_age = 16
///                    ccpa_all_games: InCaNoStatus
/// runtime.txt        SystemMessageEnabled = true
///                    SystemMessageType = SYSTEM_MESSAGE
///                    SystemMessageText = There is cake at eight.
///                    interstitials_map = NotificationReward, CSRewardGrant, SaleSpecialOffer
///                    TOS_TimeStamp = 1798400000
///                    PP_Migration_Start_Timestamp = 1798400000
///                    PP_Migration_End_Timestamp = 1799600000
///                    dlc_ready_epoch = 1798400000
/// events.txt         GatherEvent001 = 3 | days = 4
/// messages/hello.json    {"root": {"en_US": {"title": "Hello", "description": "There is cake.", "action": "Fine"}, "de_DE": ..}}
/// </code>
/// The list names the cards that come by themselves at home; content/data/store.txt says what each is for. From the first of these times on, everybody is
/// asked once more whether he agrees to the terms; between the other two he is told once that there is a new page about his data. The last one tells whoever
/// has played all levels when there will be more. A player gets the first line of an experiment that names him, or names nobody; content/data/experiments.txt
/// lists all experiments with their values, content/company/runtime.txt the values that hold for all. What follows from the date,
/// content/company/experiments.txt says, in words that count in the other file, too. What a message of the day shows lies in the folder "messages": without
/// its picture nobody sees it.
/// </summary>
public sealed class Experiments(string? folder) : PublisherService
{
    private const string Runtime = "qrt-serverless/qrt/{game}/{client}/";

    private const int MostAtOnce = 200;
    private const string Messages = "messages";

    /// <summary>Asked at every start; who gets no answer to it can't play.</summary>
    private const string AgeGate = "regional_age_gate: off | regional_age_gate_show = false";

    private readonly TextLines _experiments = new(folder, "experiments.txt");
    private readonly TextLines _events = new(folder, "events.txt");
    private readonly TextLines _runtime = new(folder, "runtime.txt");
    private readonly TextLines _campaigns = new(folder, Campaigns.FileName);
    private readonly TextLines _shop = new(folder, Shop.FileName);
    private readonly TextLines _catalog = new(folder, Shop.CatalogName);
    private string[][] _looked = [];

    public override void AddRoutes(Routes routes)
    {
        routes.Post("optimize/v3/assignments", Assign);
        routes.Get(Runtime + "liveRev.JSON", _ => PublisherReply.Text(_runtime.Revision.ToString(CultureInfo.InvariantCulture)), Access.Anyone);
        routes.Get("prod/motdimages/{file}", Fetch, Access.Anyone);
        routes.Get("prod/streamingjsons/{file}", Fetch, Access.Anyone);
        routes.Get(Runtime + "{page}",
            _ => PublisherReply.Json(_runtime.Read().Select(static line => TextLines.Split(line, '=')).Where(static pair => pair.Name != "")
                .DistinctBy(static pair => pair.Name).ToDictionary(static pair => pair.Name, static pair => Json.Deserialize(pair.Value) ?? pair.Value)),
            Access.Anyone);
    }

    /// <summary>A name leads to nothing outside the folder.</summary>
    private PublisherReply Fetch(Call call)
    {
        var name = call["file"];
        if (folder == null || name != Path.GetFileName(name) || name.Contains('\\') || name.StartsWith('.'))
            return PublisherReply.Error(404, "publisher", "There is no such file.");
        var path = Path.Combine(folder, Messages, name);
        return File.Exists(path) ? new PublisherReply(200, File.ReadAllBytes(path)) : PublisherReply.Error(404, "publisher", "There is no such file.");
    }

    private PublisherReply Assign(Call call)
    {
        var player = Call.Id(call.Player);
        if (call.Text("qid") is { Length: > 0 } asked) call.DemandPlayer(asked);
        List<string[]> lines = [.. call.Telephones.Describe(call).Select(static line => line.Split(" | ")), .. LinesAt(call.Now)];
        var answers = new JsonList();
        List<string> names = [.. (OrvaneUtil.GetList<object>(call.Json, "assignments") ?? []).OfType<JsonMap>().Take(MostAtOnce)
            .Select(static entry => OrvaneUtil.GetOrDefault(entry, "experiment", ""))];
        if (names.Count > 1) TellOfSlips(call, names); // a game that starts asks for all that it knows
        foreach (var name in names)
        {
            answers.Add(lines.Select(line => Read(line, name, player, call.Now)).FirstOrDefault(static answer => answer != null)
                ?? new JsonMap
                {
                    ["experiment"] = name,
                    ["error"] = new JsonMap { ["code"] = "EXPERIMENT_DOES_NOT_EXIST", ["message"] = "Nobody tries this." }
                });
        }
        return PublisherReply.Json(new JsonMap { ["data"] = answers });
    }

    /// <summary>A slip of the host's pen changes nothing, and nobody would tell him. He hears of it once, until he writes there again.</summary>
    private void TellOfSlips(Call call, List<string> known)
    {
        string[][] lines = [_experiments.Read(), _runtime.Read(), _events.Read(), _campaigns.Read(), _shop.Read(), _catalog.Read()];
        if (call.Watch is not { } watch || lines.SequenceEqual(_looked)) return;
        _looked = lines;
        var published = new PublishedData(folder);
        List<string> unread =
        [
            .. lines[0].SelectMany(line => FindUnread(line, known, published)),
            .. lines[1].Where(line => TextLines.Split(line, '=').Name is var key && !Values.IsAskedOfAll(key) && !published.Has(key)),
            .. lines[2].Where(line => !EventPlan.IsRead(line, call.Now)),
            .. lines[3].SelectMany(line => Campaigns.FindUnread(line, published)),
            .. lines[4].Where(static line => !Shop.IsRead(line)),
            .. lines[5].Length == 0 || Shop.IsCatalog(string.Join('\n', lines[5])) ? (string[])[] : [Shop.CatalogName],
        ];
        if (unread.Count > 0) watch.Note("No game reads this in your text files", string.Join("; ", unread));
    }

    /// <summary>The whole line, or those of its values that change nothing.</summary>
    private static IEnumerable<string> FindUnread(string line, List<string> known, PublishedData published)
    {
        var parts = line.Split(" | ");
        var (name, variant) = TextLines.Split(parts[0], ':');
        if (variant == "" || (!known.Contains(name) && !published.Has(name))) return [line];
        List<string[]> rows = [.. TextLines.ReadOwn("data/experiments").Select(static row => row.Split(" | ")).Where(row => row.Length > 2 && row[0] == name)];
        string[] values = [.. rows.Select(static row => row[1]), "for", "in"];
        return parts.Skip(1)
            .Where(part => TextLines.Split(part, '=') is var (variable, value)
                && (!(values.Contains(variable) || published.Has(variable))
                    || (variable == "reward" && Rewards.FindUnknown(value, published).Any())
                    || rows.Exists(row => row[1] == variable && !Values.Fits(row[2], value))))
            .Select(part => $"{name}: {part}");
    }

    /// <summary>How much a squad of that race has to do in what the player's calendar names for that time; null when there is nothing for squads.</summary>
    internal long? FindTarget(Call call, long start, long seconds, long race)
    {
        if (LinesAt(call.Now)
            .Select(line => Read(line, "events", Call.Id(call.Player), call.Now))
            .FirstOrDefault(static answer => answer != null) is not { } events)
            return null;
        var time = string.Create(CultureInfo.InvariantCulture, $" {start} {seconds}");
        var names = OrvaneUtil.GetOrDefault((JsonMap)events["variables"], "calendar", "").Split(',', StringSplitOptions.TrimEntries)
            .Where(one => one.EndsWith(time, StringComparison.Ordinal)).Select(one => one[..^time.Length]).ToList();
        return EventPlan.ReadTargets(_events.Read())
            .Where(plan => names.Exists(name => name == plan.Name || name.StartsWith(plan.Name + "_c", StringComparison.Ordinal)))
            .Select(plan => (long?)plan.Targets[Math.Clamp(race, 0, plan.Targets.Length - 1)]).FirstOrDefault();
    }

    private List<string[]> LinesAt(long now) => [.. _experiments.Read()
        .Append(AgeGate)
        .Append(Shop.Describe(_shop.Read()))
        .Append("events: calendar | calendar = " + EventPlan.Write(now, _events.Read()))
        .Concat(TextLines.ReadOwn("company/experiments"))
        .Select(static line => line.Split(" | "))];

    /// <summary>Null when the line is about another experiment, or for other players or times.</summary>
    private static JsonMap? Read(string[] line, string name, string player, long now)
    {
        var (experiment, variant) = TextLines.Split(line[0], ':');
        if (experiment != name || variant == "") return null;
        var variables = new JsonMap();
        foreach (var (variable, value) in line.Skip(1).Select(static part => TextLines.Split(part, '=')))
        {
            if (variable == "for" ? !value.Split(' ').Contains(player) : variable == "in" && !Calendar.Holds(value, now)) return null;
            if (variable is not ("for" or "in")) variables[variable] = value;
        }
        return new JsonMap { ["experiment"] = name, ["variant"] = variant, ["variables"] = variables };
    }
}
