using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Orvane.Core.Util;
using RandomNumberGenerator = System.Security.Cryptography.RandomNumberGenerator;

namespace Orvane.Publishing;

/// <summary>
/// Who likes to hear of the host by mail, and where. A player types his address himself; the first letter brings a number, and nothing else is sent there
/// before he has typed that, too. Without a host who has set up his mail server nobody is asked for an address.
/// </summary>
public sealed partial class Letters(OwnKey key) : PublisherService
{
    /// <summary>The host's file that names his mail server.</summary>
    public const string Settings = "mail.txt";

    private const string Email = "messaging/v1/app/{app}/channel/email/";
    private const string EndPage = "letters/end/{mark}";

    private const int LongestAddress = 254;
    private const int LettersOfNonce = 16;
    private const int LengthOfMark = 32;
    private const int MostTries = 5;
    private const int SecondsOfNumber = 86400;

    // First letters in a day: nobody fills a stranger's mailbox with them.
    private const int MostOfPlayer = 5;
    private const int MostOfNetwork = 50;
    private const int SecondsOfDay = 86400;
    private const int SecondsBetween = 300; // to one address, and after each of them twice as long
    private const int MostDoublings = 8;
    private const int SecondsOfPeace = 365 * 86400; // for who says that he never asked

    private enum State
    {
        /// <summary>The number from the first letter is missing.</summary>
        Typed = 0,
        Wanted = 1,

        /// <summary>He wants none, and his address isn't kept.</summary>
        Unwanted = 2,
    }

    /// <summary>What a game hears; its own numbers for it are negative.</summary>
    private enum Fault
    {
        NoAddress = 400,
        WrongNumber = 403,
        NoLetters = 404,
        NumberIsOld = 410,
        TooSoon = 429,
    }

    /// <summary>A letter that waits never gets the number of one that is just being handed over.</summary>
    public override string Tables =>
        """
        CREATE TABLE IF NOT EXISTS mail_addresses (player INTEGER PRIMARY KEY, state INTEGER, address TEXT, mark TEXT, language TEXT, nonce TEXT, time INTEGER, tries INTEGER);
        CREATE INDEX IF NOT EXISTS mail_addresses_by_mark ON mail_addresses (mark);
        CREATE INDEX IF NOT EXISTS mail_addresses_typed ON mail_addresses (time) WHERE state = 0;
        CREATE TABLE IF NOT EXISTS mail_waiting (id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER, letter INTEGER, name TEXT, is_given INTEGER, since INTEGER, time INTEGER);
        CREATE INDEX IF NOT EXISTS mail_waiting_next ON mail_waiting (letter <> 0, time, id);
        CREATE TABLE IF NOT EXISTS mail_letters (id INTEGER PRIMARY KEY, time INTEGER, texts TEXT, sent INTEGER, refused INTEGER, unsure INTEGER);
        CREATE TABLE IF NOT EXISTS mail_asked (time INTEGER, asker INTEGER, mark TEXT, network TEXT, is_sent INTEGER);
        DROP TABLE IF EXISTS unwanted_letters;
        """;

    internal override PersonalTable[] Personal =>
        [new("mail_addresses", "player", "Your address for letters"), new("mail_waiting", "player", "Letters on their way to you", PersonalTable.Nobody)];

    public override void AddRoutes(Routes routes)
    {
        routes.Put(Email + "id/{id}", Type);
        routes.Post(Email + "consent", call => Answer(new JsonMap { ["ask_consent"] = IsOpen && StateOf(call) == null }));
        routes.Get(Email + "id/{id}/optouts", ShowChoice);
        routes.Post(Email + "id/{id}/optouts", Choose);
        routes.Get(EndPage,
            static call => Page(call, "ask", static words => $"<form method=\"post\"><button>{words["button"]}</button></form>"),
            Access.Anyone);
        routes.Post(EndPage, End, Access.Anyone);
    }

    /// <summary>How often an address was written to still counts, else one could begin anew with each new player. It is forgotten within a day.</summary>
    internal override void Forget(Call call) => call.Database.Run("UPDATE mail_asked SET asker = 0 WHERE asker = $0", call.Player);

    /// <summary>
    /// Where a player from outside who has typed it would be written to, and nobody else. No sign in it ends a line or begins another address.
    /// </summary>
    internal static bool IsAddress(string text) =>
        text.Length <= LongestAddress && text.Split('@') is [{ Length: > 0 and <= 64 } name, { Length: > 0 } place]
        && name.All(static sign => char.IsAsciiLetterOrDigit(sign) || "!#$%&'*+-/=?^_`{|}~.".Contains(sign, StringComparison.Ordinal))
        && place.Split('.') is { Length: > 1 } parts
        && parts.All(static part => part != "" && part[0] != '-' && part[^1] != '-' && part.All(static sign => char.IsLetterOrDigit(sign) || sign == '-'))
        && name.Split('.').All(static part => part != "");

    private static State? StateOf(Call call) => (State?)call.Database.Value<long?>("SELECT state FROM mail_addresses WHERE player = $0", call.Player);

    private static PublisherReply Answer(JsonMap data) => PublisherReply.Json(new JsonMap { ["status"] = 0, ["data"] = data });

    /// <summary>No failed call: a wrong number stays counted.</summary>
    private static PublisherReply Answer(Fault fault, string message) =>
        PublisherReply.Json(new JsonMap { ["status"] = (int)fault, ["error"] = new JsonMap { ["code"] = (int)fault, ["message"] = message } });

    private static PublisherReply NoLetters() => Answer(Fault.NoLetters, "Nobody here writes letters.");

    /// <summary>Games ask for the account or for the player, and only for their own.</summary>
    private static void DemandOwn(Call call)
    {
        if (call["id"] != Call.Id(call.Account)) call.DemandPlayer(call["id"]);
    }

    private PublisherReply Type(Call call)
    {
        DemandOwn(call);
        if (!IsOpen) return NoLetters();
        var address = call.Text("email").Trim();
        if (!IsAddress(address)) return Answer(Fault.NoAddress, "That is no address.");
        var mark = MarkOf(address);
        if (call.Database.Value<long>(
            "SELECT count(*) FROM mail_addresses WHERE player = $0 AND mark = $1 AND state = $2", call.Player, mark, State.Wanted) > 0)
            return Answer([]);
        call.Database.Run("DELETE FROM mail_asked WHERE time <= $0", call.Now - SecondsOfDay);
        if (Count("asker", call.Player).Count >= MostOfPlayer
            || (call.Request.Network is not ("" or Network.Here) && Count("network", call.Request.Network).Count >= MostOfNetwork)
            || IsResting(Count("asker", call.Player, mark)))
            return Answer(Fault.TooSoon, "A first letter is on its way, or there were enough of them today.");

        // He can't learn whether somebody else has asked for that address: then it looks the same to him, and nothing goes there.
        var isQuiet = IsResting(Count("is_sent", true, mark));
        call.Database.Run("INSERT INTO mail_asked VALUES ($0, $1, $2, $3, $4)", call.Now, call.Player, mark, call.Request.Network, !isQuiet);
        Stop(call.Database, call.Player);
        // Where nothing was sent, no number is right.
        call.Database.Run(
            "INSERT OR REPLACE INTO mail_addresses VALUES ($0, $1, $2, $3, $4, $5, $6, 0)",
            call.Player,
            State.Typed, address, mark, call.Text("locale"),
            isQuiet ? "" : Convert.ToHexString(RandomNumberGenerator.GetBytes(LettersOfNonce)),
            call.Now);
        if (!isQuiet) Queue(call.Database, call.Player, FirstLetter, call.Now);
        Hurry();
        return Answer([]);

        (int Count, long Last) Count(string column, object value, string? only = null) => call.Database.Rows(
            $"SELECT count(*), ifnull(max(time), 0) FROM mail_asked WHERE {column} = $0 AND mark = ifnull($1, mark)",
            static row => (row.GetInt32(0), row.GetInt64(1)), value, only)[0];

        bool IsResting((int Count, long Last) asked) => asked.Count > 0 && call.Now < asked.Last + (SecondsBetween << Math.Min(asked.Count - 1, MostDoublings));
    }

    private PublisherReply ShowChoice(Call call)
    {
        DemandOwn(call);
        if (!IsOpen) return NoLetters();
        return Answer(new JsonMap
        {
            ["global"] = new JsonMap { ["opt_out"] = 0 },
            ["apps"] = new JsonList { new JsonMap { ["app_id"] = call["app"], ["opt_out"] = StateOf(call) == State.Wanted ? 0 : 1 } },
        });
    }

    /// <summary>A no counts at once; a yes needs the number from the first letter.</summary>
    private PublisherReply Choose(Call call)
    {
        DemandOwn(call);
        if (!IsOpen) return NoLetters();
        foreach (var choice in (call.Json.GetValueOrDefault("apps") as JsonList ?? []).OfType<JsonMap>())
        {
            if (OrvaneUtil.GetOrDefault(choice, "app_id", "") != call["app"]) continue;
            if (OrvaneUtil.GetOrDefault(choice, "opt_out", 0) != 1) return Confirm(call);
            Stop(call.Database, call.Player);
            call.Database.Settle();
            call.Database.Run("INSERT OR REPLACE INTO mail_addresses VALUES ($0, $1, '', '', '', '', $2, 0)", call.Player, State.Unwanted, call.Now);
        }

        return Answer([]);
    }

    private PublisherReply Confirm(Call call)
    {
        if (StateOf(call) == State.Wanted) return Answer([]);
        var nonce = call.Database.Value<string>(
            "SELECT nonce FROM mail_addresses WHERE player = $0 AND state = $1 AND tries < $2 AND time > $3", call.Player, State.Typed, MostTries,
            call.Now - SecondsOfNumber);
        if (nonce == null) return Answer(Fault.NumberIsOld, "No number from a letter counts now. Ask for another one.");
        call.Database.Run("UPDATE mail_addresses SET tries = tries + 1 WHERE player = $0", call.Player);
        if (nonce == ""
            || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(call.Text("number").Trim()), Encoding.UTF8.GetBytes(NumberOf(nonce))))
            return Answer(Fault.WrongNumber, "The letter has another number.");
        call.Database.Run("UPDATE mail_addresses SET state = $1, nonce = '' WHERE player = $0", call.Player, State.Wanted);
        return Answer([]);
    }

    /// <summary>
    /// Whoever has a letter can end them for his address, and needs no game for that. From a first letter, when nobody has confirmed the address, somebody
    /// else had typed it: nobody can ask for it again for a year, whatever has become of that request meanwhile.
    /// </summary>
    private PublisherReply End(Call call)
    {
        var isFirst = call["mark"] is { Length: > LengthOfMark } first && first == MarkOfFirst(first[..LengthOfMark]);
        var mark = isFirst ? call["mark"][..LengthOfMark] : call["mark"];
        var players = call.Database.Rows(
            "SELECT player, state FROM mail_addresses WHERE mark = $0", static row => (Player: row.GetInt64(0), State: (State)row.GetInt32(1)), mark);
        if (players.Count > 0) call.Database.Settle();
        foreach (var (player, _) in players)
        {
            Stop(call.Database, player);
            call.Database.Run(
                "UPDATE mail_addresses SET state = $1, address = '', mark = '', language = '', nonce = '' WHERE player = $0", player, State.Unwanted);
        }

        if (isFirst && players.TrueForAll(static one => one.State == State.Typed)) Protect(call, mark);
        return Page(call, "ended", static _ => "");
    }

    /// <summary>As if it had been written to a year from now. Once is enough, however often he presses.</summary>
    private static void Protect(Call call, string mark) => call.Database.Run(
        "INSERT INTO mail_asked SELECT $0, 0, $1, '', 1 WHERE NOT EXISTS (SELECT 1 FROM mail_asked WHERE mark = $1 AND time > $2)",
        call.Now + SecondsOfPeace, mark, call.Now);

    private static PublisherReply Page(Call call, string says, Func<LetterWords, string> more)
    {
        var (language, words) = LetterWords.ForBrowser(call.Request.Headers.GetValueOrDefault("Accept-Language", ""));
        return BrowserPage.Write(words["title"], $"<p>{words[says]}</p>{more(words)}", language[..2]);
    }

    /// <summary>
    /// By which a letter names its address in a link. Nobody can make one up, and nobody reads the address out of it. What stands behind a plus changes
    /// nothing: it comes into the same mailbox, which would have a thousand names else.
    /// </summary>
    private string MarkOf(string address)
    {
        var parts = address.ToLowerInvariant().Split('@');
        var mailbox = parts[0].Split('+')[0] is { Length: > 0 } name ? name : parts[0];
        return Convert.ToHexStringLower(key.Sign($"address {mailbox}@{parts[1]}"))[..LengthOfMark];
    }

    /// <summary>The same in a first letter.</summary>
    private string MarkOfFirst(string mark) => mark + Convert.ToHexStringLower(key.Sign("first " + mark))[..LengthOfMark];

    /// <summary>It stands nowhere but in the letter.</summary>
    private string NumberOf(string nonce) => (BitConverter.ToUInt64(key.Sign("number " + nonce)) % 1_000_000).ToString("000000", CultureInfo.InvariantCulture);
}
