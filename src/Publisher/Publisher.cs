using System.Diagnostics;
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Orvane.Publishing;

/// <summary>
/// The publisher of the game: accounts, saves, boards, squads and whatever else players share. It lives in the game's own process, or behind a
/// server for several players; it neither opens a socket nor reads a clock, so both hosts and all tests get the same answers.
/// </summary>
public sealed partial class Publisher : IDisposable
{
    private const int SecondsThatRepliesAreKept = 600;

    private readonly Lock _gate = new();
    private readonly Routes _routes = new();
    private readonly Room _room;
    private readonly Func<DateTime> _clock;
    private readonly string? _path;
    private long _caller;

    /// <param name="database">Its file; null keeps everything in memory.</param>
    /// <param name="isGuest">Another one works with the same file and has the players on its lines.</param>
    public Publisher(string? database, Func<DateTime> clock, bool isGuest = false)
    {
        IsGuest = isGuest;
        _clock = clock;
        _path = database;
        Lines = new Lines(this);
        var folder = Path.GetDirectoryName(database);
        Words = new Words(folder);
        Telephones = new Telephones(folder);
        Shop = new Shop(folder);
        var key = new OwnKey(folder);
        Letters = new Letters(key);
        Database = new Database(database);
        _room = new Room(Database);
        try
        {
            Compliance = new Compliance();
            Boards = new Boards(folder);
            Company = new Company(this, Boards);
            Experiments = new Experiments(folder);
            Prepare(Compliance.Services =
            [
                new Accounts(key),
                new Identities(),
                new Circle(),
                new Friends(),
                Compliance,
                new Storage(folder),
                Experiments,
                new Guilds(),
                new Conversations(),
                Boards,
                new Logs(),
                new Counts(),
                Shop,
                Words,
                Letters,
                new Messages(),
                new Support(),
                Telephones,
                new UserData(),
                new BatchedCalls(),
                new House(),
                Company,
            ]);
            KeepOldNumbersFree();
        }
        catch
        {
            Database.Dispose();
            throw;
        }
    }

    /// <summary>False for one that forgets everything when it ends.</summary>
    public bool Remembers => _path != null;

    /// <summary>Null for one without a host who would read it.</summary>
    public Watch? Watch { get; set; }

    public Database Database { get; }
    public Lines Lines { get; }
    public Shop Shop { get; }
    public Letters Letters { get; }

    /// <summary>Its own players. They stay away until somebody invites them.</summary>
    public Company Company { get; }

    internal Words Words { get; }
    internal Telephones Telephones { get; }
    internal Boards Boards { get; }
    internal Experiments Experiments { get; }
    internal Shares Shares { get; } = new();

    /// <summary>Seconds since 1970.</summary>
    public long Now => (long)(_clock() - DateTime.UnixEpoch).TotalSeconds;

    internal bool IsGuest { get; }

    internal Compliance Compliance { get; }

    /// <summary>
    /// Answers one request at a time, from any thread. What a failed one wrote is undone. To read it and to write the answer, nobody else has to wait for.
    /// </summary>
    public PublisherReply Answer(PublisherRequest request)
    {
        var since = Stopwatch.GetTimestamp();
        PublisherError? fault = null;
        try
        {
            request.Unpack();
        }
        catch (Exception error) when (error is PublisherError or InvalidDataException)
        {
            fault = error as PublisherError ?? new PublisherError(400, "publisher.malformed", "The request can't be unpacked.");
        }

        var time = Stopwatch.GetElapsedTime(since);
        PublisherReply reply;
        long caller;
        lock (_gate)
        {
            since = Stopwatch.GetTimestamp();
            _caller = 0;
            var isKept = false;
            try
            {
                if (fault != null) throw fault;
                Database.Begin();
                reply = AnswerOnce(request);
                // Nothing has been done yet.
                if (request.Network != "" && reply.IsTooLong)
                    throw new PublisherError(413, "publisher.tooLarge", "That is more than one answer may hold. Ask for less.");
                Database.End(reply.Status < 400);
                isKept = reply.Status < 400;
            }
            catch (PublisherError error)
            {
                reply = error.ToReply();
                Undo();
                if (reply.Status is 413 or 429)
                    Watch?.Note("A caller is refused", $"{(_caller == 0 ? "somebody" : $"player {_caller}")} asks for more than his share");
            }
            catch (Exception error) when (error is not OutOfMemoryException)
            {
                if (error is SqliteException trouble && IsDamage(trouble)) NoteDamage(trouble);
                reply = PublisherReply.Error(503, "publisher", error.GetType().Name);
                Undo();
                Watch?.Note("A call failed, and not by its caller's fault", $"{request.Method} {string.Join('/', request.Path.Take(2))}: {error.Message}");
            }

            Lines.SendWaiting(isKept);
            caller = _caller;
        }

        reply.Headers["x-timestamp"] = Now.ToString(CultureInfo.InvariantCulture);
        _ = reply.Body;
        Shares.Spend(request, caller, time + Stopwatch.GetElapsedTime(since));
        return reply;
    }

    public void Dispose()
    {
        lock (_gate) Database.Dispose();
    }

    /// <summary>Something that the house itself does, in a player's name or in nobody's.</summary>
    internal T Do<T>(long player, Func<Call, T> work)
    {
        lock (_gate)
        {
            var isKept = false;
            try
            {
                Database.Begin();
                var result = work(new Call(this, new PublisherRequest("POST", ""), player, player, []));
                Database.End(true);
                isKept = true;
                return result;
            }
            finally
            {
                if (!isKept) Undo();
                Lines.SendWaiting(isKept);
            }
        }
    }

    /// <summary>Whose token came along; 0 for none that holds. A host asks before he reads or keeps much for somebody.</summary>
    public long AccountOf(PublisherRequest request)
    {
        lock (_gate)
        {
            try
            {
                return Accounts.Identify(Database, request, Now);
            }
            catch (Exception error) when (error is PublisherError or SqliteException)
            {
                return 0;
            }
        }
    }

    /// <summary>Whose token it is; 0 when it doesn't hold.</summary>
    internal long FindPlayer(string token)
    {
        lock (_gate)
        {
            try
            {
                var account = Accounts.FindAccount(Database, token, Now);
                return account == 0 || Compliance.IsDeleted(Database, account) ? 0 : Identities.PlayerOf(Database, account);
            }
            catch (SqliteException)
            {
                return 0; // whoever reads the lines has no use for the trouble with the file
            }
        }
    }

    /// <summary>A player is there and listens, though he asks nothing.</summary>
    internal void Accompany(long player)
    {
        lock (_gate)
        {
            var isKept = false;
            try
            {
                Database.Begin();
                Company.Accompany(player);
                Database.End(true);
                isKept = true;
            }
            catch (SqliteException error)
            {
                Undo();
                Watch?.Note("The publisher's file is in trouble", error.Message);
            }

            Lines.SendWaiting(isKept);
        }
    }

    /// <summary>What one of the house's own players asks, within the call of somebody else.</summary>
    /// <exception cref="PublisherError">He may not, or there is no such thing.</exception>
    internal PublisherReply AnswerAt(long time, PublisherRequest request, long player)
    {
        var names = new Dictionary<string, string>();
        var route = _routes.Find(request.Method, request.Path, names)
            ?? throw new InvalidOperationException($"There is no call {request.Method} {string.Join('/', request.Path)}.");
        return route.Answer(new Call(this, request, player, player, names, time));
    }

    private void Undo()
    {
        try
        {
            Database.End(false);
        }
        catch (Exception error) when (error is SqliteException or InvalidOperationException)
        {
            // the file itself is the trouble, and has undone it
        }
    }

    private void Prepare(PublisherService[] services)
    {
        Database.Begin(); // whoever is cut off before its end begins it anew
        var tables = TablesNow();
        Database.Run(
            "CREATE TABLE IF NOT EXISTS replies (player INTEGER, request TEXT, time INTEGER, status INTEGER, headers TEXT, body BLOB, PRIMARY KEY (player, request))");
        Database.Run("CREATE INDEX IF NOT EXISTS old_replies ON replies (time)");
        Database.Run("CREATE TABLE IF NOT EXISTS news (id INTEGER PRIMARY KEY, player INTEGER, text TEXT)");
        Database.Run("DELETE FROM replies WHERE time <= $0", Now - SecondsThatRepliesAreKept);
        foreach (var service in services)
        {
            if (service.Tables != "") Database.Run(service.Tables);
            service.Prepare(Database);
            service.AddRoutes(_routes);
        }

        PersonalTable[] personal = [.. services.SelectMany(static service => service.Personal)];
        _room.Prepare(personal, !IsGuest);
        foreach (var table in personal) Database.Index(table.Table, table.Column); // somebody who leaves takes it all along, and nobody waits for that
        if (IsGuest && TablesNow() != tables)
            throw new IOException(
                "An older server keeps its players here, and couldn't go on if its tables changed now. Start this one here in its place first; --copy works before that, too.");
        Database.End(true);

        long TablesNow() => Database.Value<long>("PRAGMA schema_version");
    }

    /// <summary>A client that lost the answer asks again with the same id: it gets the same answer, and nothing is done twice.</summary>
    private PublisherReply AnswerOnce(PublisherRequest request)
    {
        if (request.Path is [""] && request.Method != "POST") return PublisherReply.Done();
        Shares.Count(request, Now);
        var isHouse = request.Headers.GetValueOrDefault("auth-type") == "app";
        if (request.Network != "" && isHouse)
            throw new PublisherError(403, "PERMISSION_DENIED", "Only a player speaks from outside, with his token.");
        var names = new Dictionary<string, string>();
        if (_routes.Find(request.Method, request.Path, names) is not { } route) return PublisherReply.Error(404, "publisher", "There is no such call.");
        if (route.Access == Access.House && !isHouse) throw new PublisherError(403, "PERMISSION_DENIED", "Only the publisher itself does that.");
        var account = route.Access == Access.Anyone ? 0 : isHouse ? request.NamedPlayer : Accounts.Identify(Database, request, Now);
        var player = account == 0 ? 0 : Identities.PlayerOf(Database, account);
        Shares.DemandTime(request, _caller = player);
        var id = player != 0 && request.Method != "GET" ? request.Headers.GetValueOrDefault("x-request-id") : null;
        if (id != null && FindReply(player, id) is { } earlier) return earlier;
        if (player != 0 && !isHouse) Company.Attend(request, player);
        var (before, had) = (Database.Changes, _room.Of(player));
        var reply = route.Answer(new Call(this, request, account, player, names));
        if (player == 0 || Database.Changes == before) return reply;
        var has = _room.Of(player);
        if (request.Network != "") Room.Demand(has, had);
        var isKept = id != null && reply.Status < 400 && !reply.IsSecret;
        if (isKept) KeepReply(player, id!, reply);
        if (request.Network != "") Shares.Store(request, player, had.Bytes, has.Bytes + BytesOfLongReplies(player), Now);
        return reply;
    }

    private long BytesOfLongReplies(long player) =>
        Database.Value<long>("SELECT sum(octet_length(body)) FROM replies WHERE player = $0 AND octet_length(body) > $1", player, Share.BytesOfLongReply);

    private PublisherReply? FindReply(long player, string id) => Database.Rows(
        "SELECT status, headers, body FROM replies WHERE player = $0 AND request = $1 AND time > $2",
        row =>
        {
            var reply = new PublisherReply(row.GetInt32(0), (byte[])row[2]);
            if (row.GetString(1) is { Length: > 0 } type) reply.Headers["Content-Type"] = type;
            return reply;
        },
        player, id, Now - SecondsThatRepliesAreKept).FirstOrDefault();

    private void KeepReply(long player, string id, PublisherReply reply)
    {
        Database.Run("DELETE FROM replies WHERE time <= $0", Now - SecondsThatRepliesAreKept);
        Database.Run(
            "INSERT OR REPLACE INTO replies VALUES ($0, $1, $2, $3, $4, $5)",
            player, id, Now, reply.Status, reply.Headers.GetValueOrDefault("Content-Type") ?? "", reply.Body);
        Database.Run(
            """
            DELETE FROM replies WHERE rowid IN (
              SELECT id FROM (SELECT rowid AS id, row_number() OVER newest AS place, sum(octet_length(body) + octet_length(request) + $2) OVER newest AS bytes FROM replies WHERE player = $0 WINDOW newest AS (ORDER BY rowid DESC))
              WHERE place > 1 AND bytes > $1)
            """,
            player, Share.BytesOfReplies, Share.BytesOfEntry);
    }
}
