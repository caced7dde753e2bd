using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Orvane.Core.Util;
using RandomNumberGenerator = System.Security.Cryptography.RandomNumberGenerator;

namespace Orvane.Publishing;

/// <summary>
/// What the law gives a player: he sees what is stored of him, and can have it deleted. He reads it in a browser, which knows no token; a number
/// that his game has asked for opens the page for a quarter of an hour.
/// </summary>
public sealed class Compliance : PublisherService
{
    private const int SecondsOfPin = 900;
    private const int MostPins = 5; // of one account

    public override string Tables =>
        """
        CREATE TABLE IF NOT EXISTS pins (hash BLOB PRIMARY KEY, account INTEGER, expires INTEGER);
        CREATE TABLE IF NOT EXISTS deleted (account INTEGER PRIMARY KEY, time INTEGER);
        """;

    internal override PersonalTable[] Personal => [
        new("replies", "player", "Answers of the last minutes", PersonalTable.Nobody), new("room", "player", "How much there is of you", PersonalTable.Nobody),
    ];

    internal PublisherService[] Services { get; set; } = [];

    public static bool IsDeleted(Database database, long account) => database.Value<long>("SELECT count(*) FROM deleted WHERE account = $0", account) > 0;

    public override void AddRoutes(Routes routes)
    {
        routes.Post("compliance/v1/apps/{app}/players/{player}/pin", MakePin);
        routes.Get("compliance/data/{player}/{pin}", ShowData, Access.Anyone);
        routes.Get("compliance/delete/{player}/{pin}", AskToDelete, Access.Anyone);
        routes.Post("compliance/delete/{player}/{pin}", Delete, Access.Anyone);
    }

    private static PublisherReply MakePin(Call call)
    {
        call.DemandPlayer(call["player"]);
        var pin = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        call.Database.Run("DELETE FROM pins WHERE expires <= $0", call.Now);
        call.Database.Run("INSERT INTO pins VALUES ($0, $1, $2)", Hash(pin), call.Account, call.Now + SecondsOfPin);
        call.Database.Run(
            "DELETE FROM pins WHERE account = $0 AND rowid <= (SELECT rowid FROM pins WHERE account = $0 ORDER BY rowid DESC LIMIT 1 OFFSET $1)",
            call.Account, MostPins);
        return PublisherReply.Json(
            new JsonMap { ["status_code"] = 0, ["data"] = new JsonMap { ["app_id"] = call["app"], ["player_id"] = call.Player, ["pin"] = pin } },
            isSecret: true);
    }

    private PublisherReply ShowData(Call page)
    {
        var call = Open(page);
        var rows = Services.SelectMany(static service => service.Personal)
            .Select(table => (table.Name, Count: call.Database.Value<long>($"SELECT count(*) FROM {table.Table} WHERE {table.Column} = $0", call.Player)))
            .Where(static row => row.Count > 0);
        return BrowserPage.Write("What is stored of you", $"""
            <p>You are player {call.Player}. Beside your account, there are:</p>
            <ul>{string.Concat(rows.Select(static row => $"<li>{WebUtility.HtmlEncode(row.Name)}: {row.Count}</li>"))}</ul>
            <p><a href="/compliance/delete/{call.Player}/{page["pin"]}">Delete all of it</a></p>
            """);
    }

    private PublisherReply AskToDelete(Call page) => BrowserPage.Write("Delete your account?", $"""
        <p>Everything of player {Open(page).Player} goes, on this server and in his game. Nobody can bring it back. What another computer had of its own before you signed in there stays.</p>
        <form method="post"><button>Delete it</button></form>
        """);

    /// <summary>
    /// What belongs to his number goes, everywhere, with his names. A computer on which he was only signed in is its own again: what it had before is
    /// somebody's who may not even be him.
    /// </summary>
    private PublisherReply Delete(Call page)
    {
        Remove(Open(page), isAsked: true);
        return BrowserPage.Write(
            "Done",
            "<p>Nothing of you is left here. Your own game clears itself the next time it asks. Where you were signed in on another computer, you are signed out, and what that one had before is still there.</p>");
    }

    /// <param name="isAsked">By himself: then his game clears itself, too. What a host does isn't the player's wish, and the game on his own computer
    /// stays his.</param>
    internal void Remove(Call call, bool isAsked)
    {
        var accounts = Identities.AccountsOf(call.Database, call.Player);
        call.Database.Settle();
        Clear(call);
        foreach (var (account, network) in accounts)
        {
            call.Database.Run("DELETE FROM players WHERE account = $0", account);
            call.Database.Run("DELETE FROM pins WHERE account = $0", account);
            if (account != call.Player && network == Identities.Anonymous) continue;
            if (isAsked) call.Database.Run("INSERT OR REPLACE INTO deleted VALUES ($0, $1)", account, call.Now);
            else call.Database.Run("DELETE FROM tokens WHERE account = $0", account);
            call.Database.Run("DELETE FROM accounts WHERE id = $0", account);
        }
        // Also when his first computer is somebody else's by now.
        if (isAsked) call.Database.Run("INSERT OR REPLACE INTO deleted VALUES ($0, $1)", call.Player, call.Now);
    }

    private void Clear(Call call)
    {
        foreach (var service in Services) service.Forget(call);
        foreach (var table in Services.SelectMany(static service => service.Personal))
            call.Database.Run($"DELETE FROM {table.Table} WHERE {table.Column} = $0", call.Player);
    }

    /// <summary>The same call, made by the player to whom the number was given.</summary>
    private static Call Open(Call page)
    {
        var account = page.Database.Value<long>("SELECT account FROM pins WHERE hash = $0 AND expires > $1", Hash(page["pin"]), page.Now);
        var player = account == 0 ? 0 : Identities.PlayerOf(page.Database, account);
        return player != 0 && page["player"] == Call.Id(player)
            ? page.As(account, player)
            : throw new PublisherError(403, "PERMISSION_DENIED", "This page has been open for too long. Open it from the game once more.");
    }

    private static byte[] Hash(string pin) => SHA256.HashData(Encoding.UTF8.GetBytes(pin));
}
