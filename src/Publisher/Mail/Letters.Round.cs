using RandomNumberGenerator = System.Security.Cryptography.RandomNumberGenerator;

namespace Orvane.Publishing;

/// <summary>
/// The letters that wait, and how they leave. Each has a row until the mail server answers for it, so that neither the end of this program nor that of the
/// mail server takes one away. Before a letter itself goes out, that is written down, too: who is cut off just then can't know whether it has arrived, and
/// doesn't send it again after his next start. A mail server that hangs up without an answer hasn't taken it: then it is sent again, under the same name.
/// </summary>
public sealed partial class Letters
{
    private const int FirstLetter = 0;
    private const int SecondsOfTyped = 7 * 86400; // an address whose number never came back isn't kept
    private const int SecondsOfTrying = 4 * 86400;
    private const int ShortestRest = 5;
    private const int LongestRest = 600;
    private const int ShortestRestOfOne = 60;
    private const int LongestRestOfOne = 4 * 3600;

    private static readonly TimeSpan _lookAgain = TimeSpan.FromSeconds(2); // a letter to all is written by another program
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan _usualAnswer = TimeSpan.FromSeconds(5);

    private readonly CancellationTokenSource _end = new();
    private readonly SemaphoreSlim _news = new(0, 1);
    private Uri? _home;
    private Task _round = Task.CompletedTask;

    /// <summary>Somebody hosts this publisher and has a mail server.</summary>
    private bool IsOpen => _home != null;

    /// <summary>From now on players are asked whether they want letters, and what waits is sent.</summary>
    /// <param name="second">Takes over while the mail server thinks about a letter that it has got from the first, and the other way round.</param>
    /// <param name="home">Under which address everybody reaches this publisher.</param>
    public void Begin(Publisher publisher, IMailer mailer, IMailer second, Uri home)
    {
        _home = home;
        publisher.Do(0, static call => GiveUp(call.Database, "is_given"));
        _round = Task.Run(() => GoRound(publisher, mailer, second));
    }

    /// <summary>The letter that is just being handed over still leaves.</summary>
    public async Task Finish()
    {
        await _end.CancelAsync().ConfigureAwait(false);
        await Task.WhenAny(_round, Task.Delay(_patience)).ConfigureAwait(false);
    }

    /// <summary>To all who want letters; two players with one address get one.</summary>
    /// <returns>How many; null for one that was written before.</returns>
    internal static int? WriteToAll(Call call, string texts)
    {
        if (call.Database.Value<long>("SELECT count(*) FROM mail_letters WHERE texts = $0", texts) > 0) return null;
        var players = call.Database.Rows("SELECT min(player) FROM mail_addresses WHERE state = $0 GROUP BY mark", static row => row.GetInt64(0), State.Wanted);
        if (players.Count == 0) return 0;
        call.Database.Run("INSERT INTO mail_letters (time, texts, sent, refused, unsure) VALUES ($0, $1, 0, 0, 0)", call.Now, texts);
        var letter = call.Database.Value<long>("SELECT last_insert_rowid()");
        foreach (var player in players) Queue(call.Database, player, letter, call.Now);
        return players.Count;
    }

    /// <summary>What is still to be sent leaves from here, and not also from a copy: who goes on from that one can't know how many have arrived.</summary>
    internal static void LeaveBehind(Database copy)
    {
        if (copy.Has("mail_waiting", "player")) GiveUp(copy, "true"); // older servers wrote none
    }

    private static int GiveUp(Database database, string which) =>
        database.Run($"UPDATE mail_letters SET unsure = unsure + (SELECT count(*) FROM mail_waiting WHERE letter = mail_letters.id AND {which})")
            + database.Run($"DELETE FROM mail_waiting WHERE {which}");

    private static void Queue(Database database, long player, long letter, long now) =>
        database.Run(
            "INSERT INTO mail_waiting (player, letter, name, is_given, since, time) VALUES ($0, $1, $2, 0, $3, $3)",
            player, letter,
            Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(LettersOfNonce)),
            now);

    /// <summary>Somebody waits for his number.</summary>
    private void Hurry()
    {
        if (_news.CurrentCount == 0) _news.Release(); // within the publisher's lock, so nobody else does the same
    }

    private static void Stop(Database database, long player) => database.Run("DELETE FROM mail_waiting WHERE player = $0", player);

    private async Task GoRound(Publisher publisher, IMailer mailer, IMailer second)
    {
        var rest = TimeSpan.Zero;
        Task leftBehind = Task.CompletedTask;
        while (!_end.IsCancellationRequested)
        {
            try
            {
                if (publisher.Do(0, FindNext) is not var (id, letter)) await _news.WaitAsync(_lookAgain, _end.Token).ConfigureAwait(false);
                else
                {
                    var given = new TaskCompletionSource();
                    var sending = HandOver(publisher, mailer, id, letter, given);
                    await Task.WhenAny(sending, Task.WhenAll(leftBehind, TakesLong(given.Task))).ConfigureAwait(false);
                    if (!sending.IsCompleted)
                    {
                        (leftBehind, mailer, second) = (sending, second, mailer);
                        _ = sending.ContinueWith(
                            ended => Tell(ended.Exception!.InnerException!), default, TaskContinuationOptions.OnlyOnFaulted, TaskScheduler.Default);
                        continue;
                    }

                    rest = await sending.ConfigureAwait(false) != DeliveryResult.Away
                        ? TimeSpan.Zero
                        : TimeSpan.FromSeconds(Math.Clamp(rest.TotalSeconds * 2, ShortestRest, LongestRest));
                    if (rest > TimeSpan.Zero) await _news.WaitAsync(rest, _end.Token).ConfigureAwait(false);
                }
            }
            catch (OperationCanceledException)
            {
                break;
            }
            catch (Exception error) when (error is not OutOfMemoryException)
            {
                Tell(error);
                await Task.Delay(_lookAgain).ConfigureAwait(false);
            }
        }

        await leftBehind.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        void Tell(Exception error) => publisher.Watch?.Note("Letters wait", error.GetType().Name); // its own words might name an address
    }

    /// <param name="given">Set when nobody else finds the letter any more.</param>
    private static async Task<DeliveryResult> HandOver(Publisher publisher, IMailer mailer, long id, Letter letter, TaskCompletionSource given)
    {
        var (result, reason) = await mailer.Send(letter, () =>
        {
            publisher.Do(0, call => NoteGiven(call, id));
            given.SetResult();
        }).ConfigureAwait(false);
        publisher.Do(0, call => Note(call, id, result));
        if (reason != "")
            publisher.Watch?.Note(result == DeliveryResult.Away ? "All letters wait for the mail server" : "The mail server doesn't take a letter", reason);
        return result;
    }

    private static async Task TakesLong(Task given)
    {
        await given.ConfigureAwait(false);
        await Task.Delay(_usualAnswer).ConfigureAwait(false);
    }

    /// <summary>Somebody waits for his number: that comes before news. One that was given, but whose end couldn't be written down, may have arrived.</summary>
    private (long Id, Letter Letter)? FindNext(Call call)
    {
        call.Database.Run(
            "DELETE FROM mail_waiting WHERE player IN (SELECT player FROM mail_addresses WHERE state = 0 AND time <= $0)", call.Now - SecondsOfTyped);
        call.Database.Run("DELETE FROM mail_addresses WHERE state = 0 AND time <= $0", call.Now - SecondsOfTyped);
        return call.Database.Rows(
            """
            SELECT mail_waiting.id, name, address, mark, language, nonce, texts FROM mail_waiting JOIN mail_addresses USING (player) LEFT JOIN mail_letters ON letter = mail_letters.id
            WHERE mail_waiting.id = (SELECT id FROM mail_waiting WHERE time <= $0 AND NOT is_given ORDER BY letter <> 0, time, id LIMIT 1)
            """,
            row => ((long, Letter)?)(row.GetInt64(0),
                Write(row.GetString(1), row.GetString(2), row.GetString(3), row.GetString(4), row.GetString(5), row.IsDBNull(6) ? null : row.GetString(6))),
            call.Now)
            .FirstOrDefault();
    }

    /// <param name="texts">Null for the first letter, which only brings the number.</param>
    private Letter Write(string name, string address, string mark, string language, string nonce, string? texts)
    {
        var words = LetterWords.In(language);
        var end = new Uri(_home!, EndPage.Replace("{mark}", texts == null ? MarkOfFirst(mark) : mark, StringComparison.Ordinal));
        var (subject, text) = texts == null
            ? (words["subject"], words["first"].Replace("{number}", NumberOf(nonce), StringComparison.Ordinal))
            : LetterFile.Choose(texts, language);
        return new Letter(name, address, subject, $"{text}\n\n-- \n{words[texts == null ? "stranger" : "end"]}\n{end}\n", end);
    }

    private static int NoteGiven(Call call, long id)
    {
        call.Database.Settle();
        return call.Database.Run("UPDATE mail_waiting SET is_given = 1 WHERE id = $0", id);
    }

    private static int Note(Call call, long id, DeliveryResult result)
    {
        var waits = call.Database.Rows(
            "SELECT letter, since, is_given FROM mail_waiting WHERE id = $0",
            static row => (Letter: row.GetInt64(0), Since: row.GetInt64(1), IsGiven: row.GetBoolean(2)),
            id);
        if (waits is not [var (letter, since, isGiven)]) return 0; // he has said no meanwhile
        var age = call.Now - since;
        // Who hangs up in the middle of a letter may do so each time.
        var isAboutIt = result == DeliveryResult.Later || (result == DeliveryResult.Away && isGiven);
        if (isAboutIt && age >= SecondsOfTrying) result = DeliveryResult.Refused;
        if (result is DeliveryResult.Later or DeliveryResult.Away)
        {
            var rest = Math.Clamp(age, result == DeliveryResult.Later ? ShortestRestOfOne : ShortestRest, isAboutIt ? LongestRestOfOne : LongestRest);
            return call.Database.Run("UPDATE mail_waiting SET is_given = 0, time = $1 WHERE id = $0", id, call.Now + rest); // the others go first
        }

        call.Database.Run("DELETE FROM mail_waiting WHERE id = $0", id);
        return call.Database.Run(
            $"UPDATE mail_letters SET {(result == DeliveryResult.Taken ? "sent = sent + 1" : "refused = refused + 1")} WHERE id = $0", letter);
    }
}
