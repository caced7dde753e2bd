namespace Orvane.Publishing;

/// <content>On some boards few play together, not only against each other: then they ask each other for lives, and send some.</content>
public sealed partial class Company
{
    /// <summary>Where a player finds what others have left for him.</summary>
    internal const string Box = "friend_append_log";

    private const int KindOfWish = 5;
    private const int FewestSecondsUntilLife = 5 * 60;
    private const int MostSecondsUntilLife = 20 * 60;
    private const double ShareWhoHelp = 0.5;

    /// <summary>What they have left in his box since he last looked, and what comes for his own wishes.</summary>
    internal void WriteAsMates(Call call)
    {
        if (!IsHere) return;
        Undisturbed(() =>
        {
            AnswerWishes(call);
            var since = publisher.Database.Value<long?>("SELECT until FROM company_mates WHERE player = $0", call.Player) ?? call.Now;
            publisher.Database.Run("INSERT OR REPLACE INTO company_mates VALUES ($0, $1)", call.Player, call.Now);
            List<long> mates = [.. boards.MatesOf(call).Where(IsOne)];
            foreach (var hour in HoursBetween(Math.Max(since, call.Now - SecondsOfDay) + 1, call.Now))
                foreach (var mate in mates)
                    if (Draw.Of((long)Question.Need, mate, call.Player, hour) < Activity(mate, hour) * RequestsInActiveHour
                        && Within(hour, mate) is var time
                        && time > since
                        && time <= call.Now)
                        Leave(mate, call.Player, time, KindOfWish);
        });
    }

    private void AnswerWishes(Call call)
    {
        foreach (var (id, mate, asked) in publisher.Database.Rows(
            "SELECT id, CAST(owner AS INTEGER), time FROM appended WHERE writer = $0 AND name = $1 AND CAST(owner AS INTEGER) BETWEEN $2 AND $3 AND text LIKE $4",
            static row => (row.GetInt64(0), row.GetInt64(1), row.GetInt64(2)),
            call.Player, Box, FirstId, Accounts.FirstId - 1,
            $"%appendInboxItemType:{KindOfWish};%"))
        {
            var time = asked + Draw.Between(FewestSecondsUntilLife, MostSecondsUntilLife, mate, id);
            if (time > call.Now) continue;
            publisher.Database.Run("DELETE FROM appended WHERE id = $0", id);
            if (Draw.Of((long)Question.Help, mate, id) < ShareWhoHelp) Leave(mate, call.Player, time, KindOfLife);
        }
    }

    private void Leave(long mate, long player, long time, int kind) => Ask(
        mate, time, "PUT", $"{StorageRoot}appendBlob/{Box}/user/{player}",
        new JsonMap { ["payload"] = new JsonMap { ["value"] = $"appendInboxItemKey:{mate};appendInboxItemType:{kind};" } });
}
