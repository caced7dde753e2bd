/*
 * Turns the JSON answer about one board into entries and metadata. The two constructors for a
 * success differ in where the entries lie and where their tier comes from, and both pass the list
 * to Read. A missing field throws, which LeaderboardV2ServiceJson turns into an error result. Made
 * from an error, the result has no entries and no metadata.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.LeaderboardV2;

/// <summary>A part of a board, the best first.</summary>
public sealed class GetLeaderboardDataResult : Result<LeaderboardError>
{
    /// <summary>Around a place.</summary>
    public GetLeaderboardDataResult(JsonMap data, LeaderboardId leaderboard, string? tier, bool hasExtra, int? periodOffset) : base(null)
    {
        // The list lies right under the board's id, and the entries get the tier that was asked
        // for.
        Read(CollectionsUtil.GetListOrThrow<object>(data, leaderboard.ToString()), leaderboard, tier, hasExtra, periodOffset);
        Metadata = LeaderboardMetadata.Read(data, leaderboard);
    }

    /// <summary>Around a player.</summary>
    public GetLeaderboardDataResult(JsonMap data, LeaderboardId leaderboard, Pid playerId, bool hasExtra, int? periodOffset) : base(null)
    {
        // Read first, because the entries take their tier from here; it is null without metadata.
        Metadata = LeaderboardMetadata.Read(data, leaderboard);
        var entries = CollectionsUtil.GetListOrThrow<object>(CollectionsUtil.GetDictionaryOrThrow(data, leaderboard.ToString()), playerId.ToString()!);
        Read(entries, leaderboard, Metadata?.Tier, hasExtra, periodOffset);
    }

    public GetLeaderboardDataResult(ErrorInfo<LeaderboardError> error) : base(error)
    {
    }

    public List<Entry> Entries { get; } = [];
    public LeaderboardMetadata? Metadata { get; }

    /// <summary>
    /// hasExtra has to match what the request asked for, since an entry without "extra" throws when
    /// it is set.
    /// </summary>
    private void Read(List<object> entries, LeaderboardId leaderboard, string? tier, bool hasExtra, int? periodOffset)
    {
        foreach (var entry in entries.Cast<JsonMap>())
        {
            Entries.Add(new Entry(
                leaderboard,
                new Pid(CollectionsUtil.GetStringOrThrow(entry, "id")),
                CollectionsUtil.GetLongOrThrow(entry, "rank"),
                CollectionsUtil.GetLongOrThrow(entry, "score"),
                hasExtra ? CollectionsUtil.GetStringOrThrow(entry, "extra") : null, tier, periodOffset));
        }
    }

    /// <summary>Sorts as on the board: the higher score first, then who came first. Two with the same score and player are the same.</summary>
    public sealed class Entry(LeaderboardId leaderboard, Pid playerId, long rank, long score, string? extra, string? tier, long? periodOffset)
        : IComparable<Entry>, IEquatable<Entry>
    {
        public LeaderboardId Leaderboard { get; } = leaderboard;
        public Pid PlayerId { get; } = playerId;
        public long Rank { get; } = rank;
        public long Score { get; } = score;
        public string? Extra { get; } = extra;
        public string? Tier { get; } = tier;
        public long? PeriodOffset { get; } = periodOffset;

        /// <summary>
        /// Turned round so that the better entry is the smaller: 90 against 70 compares 70 with 90
        /// and gives a negative number. Equal scores are ordered by player id, not by rank or time.
        /// Null sorts before an entry.
        /// </summary>
        public int CompareTo(Entry? other)
        {
            if (other is null) return 1;
            return other.Score != Score ? other.Score.CompareTo(Score) : PlayerId.CompareTo(other.PlayerId);
        }

        public bool Equals(Entry? other) => CompareTo(other) == 0;
        public override bool Equals(object? other) => other is Entry entry && Equals(entry);
        /// <summary>
        /// Built from the two fields that decide equality; change it together with CompareTo.
        /// </summary>
        public override int GetHashCode() => Score.GetHashCode() ^ PlayerId.GetHashCode();

        public static bool operator ==(Entry? one, Entry? other) => one is null ? other is null : one.Equals(other);
        public static bool operator !=(Entry? one, Entry? other) => !(one == other);
        /// <summary>
        /// Greater means further down the board: an entry with 70 is greater than one with 90. Null
        /// is less than an entry.
        /// </summary>
        public static bool operator >(Entry? one, Entry? other) => one is not null && one.CompareTo(other) > 0;
        public static bool operator >=(Entry? one, Entry? other) => one is null ? other is null : one.CompareTo(other) >= 0;
        public static bool operator <(Entry? one, Entry? other) => other > one;
        public static bool operator <=(Entry? one, Entry? other) => other >= one;
    }
}
