/*
 * Holds one run of the golden-ticket event: its start and length, the ids of its items and loot
 * tables, and its leaderboard rewards. The two timestamps aren't data fields and stay 0 until
 * SetupTimestamp works them out from the text and the length, or Again sets them on a copy.
 */
using System.Globalization;
using MarzelMatch.Data;

/// <summary>One timeframe of the golden-ticket event.</summary>
[ProtoDerivedFromData(605)]
public class ProtoGoldenTicketTimeframe : ProtoData
{
    [Field(1)] public string? startTime { get; set; } // date and time as text
    [Field(2)] public int durationSeconds { get; set; }
    [Field(3)] public string? baseLEItemId { get; set; }
    [Field(4)] public string? eliteLEItemId { get; set; }
    [Field(5)] public string? leg1LootTableRootId { get; set; }
    [Field(6)] public string? leg2LootTableRootId { get; set; }
    [Field(7), NoEffect("all evenings have one setting")] public string? onOffMasterSetting { get; set; }
    [Field(8)] public string? eliteLEItemPuzzleIcons { get; set; }
    [Field(9), NoEffect("a lantern's picture is that of the thing itself")] public string? baseLEItemIcon { get; set; }
    [Field(10), NoEffect("a lantern's picture is that of the thing itself")] public string? eliteLEItemIcon { get; set; }
    [Field(11), NoEffect("leaderboardRewards stands in the same record")] public string? leaderboardRewardsId { get; set; }
    [Field(12)] public ProtoGoldenTicketLeaderboardReward[]? leaderboardRewards { get; set; }
    [Field(13)] public string? eliteLEItemPuzzleIconsV2 { get; set; }

    public long startTimestamp { get; set; } // Unix seconds
    public long EndTimestamp { get; set; }

    /// <summary>Works out when it starts and ends. A start that can't be read changes nothing.</summary>
    public void SetupTimestamp()
    {
        // Without a start text the present startTimestamp stays, and the end is still counted from
        // it: 1000 with a duration of 3600 gives 4600.
        if (!string.IsNullOrEmpty(startTime))
        {
            if (!DateTime.TryParse(startTime, CultureInfo.InvariantCulture, out var start)) return;
            startTimestamp = OrvaneUtil.ToUnixTime(start);
        }

        EndTimestamp = startTimestamp + durationSeconds;
    }

    /// <summary>The same at another time.</summary>
    public ProtoGoldenTicketTimeframe Again(string name, long start)
    {
        // The copy is shallow, so it shares the leaderboardRewards array and its rows with this
        // one. Its start text is emptied so that a later SetupTimestamp keeps the given start
        // instead of going back to the old one.
        var copy = (ProtoGoldenTicketTimeframe)MemberwiseClone();
        (copy.id, copy.startTime, copy.startTimestamp, copy.EndTimestamp) = (name, "", start, start + durationSeconds);
        return copy;
    }
}
