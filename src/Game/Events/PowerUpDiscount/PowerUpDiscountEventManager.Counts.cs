/*
 * Builds the statistics of tool days from the current chest, level and sale. Track adds the level,
 * the chest and the times played to each count, so callers give only what happened. OnSession is
 * called by the stat session event that the class subscribes to in OnCreated.
 */
using System.Globalization;
using Game.DiscountEvent;

namespace Game.PowerUpDiscount;

/// <content>What is counted of it.</content>
public sealed partial class PowerUpDiscountEventManager
{
    private const string Counter = "powerup_discount";

    /// <summary>Tools may cost less at the same time.</summary>
    private static string Sale => "discount_sale_surfacing" + (DiscountEventManager.IsSaleActive ? "on" : "off");

    /// <summary>
    /// The level being played, if it has a name, otherwise the last one unlocked.
    /// </summary>
    private static string LevelNow =>
        GameSession.Rack.OrNull()?.RackDef.LevelName is { Length: > 0 } level ? level : GameProgressManager.GetLastUnlockedLevelName();

    /// <summary>
    /// Empty without a progress manager.
    /// </summary>
    private static string Played => $"{GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(LevelNow)}";

    /// <summary>
    /// Chest 3 with a target of 250 gives "milestone3_250". It is read at each call, so in
    /// OpenChest the counts before the number goes up name the opened chest, and the last one names
    /// the next.
    /// </summary>
    private string Chest => $"milestone{EventContext.MilestoneCount}_{EventContext.TargetPoints}";

    /// <summary>He looks at the meter, or at something else again.</summary>
    public void TrackMeter(string what) =>
        StatManager.TrackCount("dialog", "powerup_discount_ui", "", what, $"{EventContext.TargetPoints}", EventContext.CurrentPoints);

    /// <summary>He has pressed the chest.</summary>
    public void TrackChest(string screen) => Track("milestone_meter", screen, EventContext.CurrentPoints, Sale);

    protected override void TrackPage(string what) => StatManager.TrackCount("dialog", Counter, "", what, "discount_sale_surfacing_on", 1);

    private void Track(string what, string classValue, int value, string sale = "") =>
        StatManager.TrackCount(Counter, LevelNow, what, classValue, Chest, Played, sale, value);

    private void OnSession(bool hasEnded, int today)
    {
        // Only the start of a session is noted.
        if (hasEnded) return;
        Note("powerup_wallet_points", $"powerup_{EventContext.CurrentPoints}");
        // The average is written with a decimal point whatever the player's language.
        Note(
            "powerup_usage_points_14davg",
            (GameProgressManager.Instance.OrNull()?.PowerUpUsedPerDay14.GetAverage() ?? 0).ToString(CultureInfo.InvariantCulture));

        void Note(string what, string value) => StatManager.TrackCount("game_stats", what, "session_start", value, today);
    }
}
