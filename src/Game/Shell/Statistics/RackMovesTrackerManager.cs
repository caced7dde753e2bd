/*
 * Reports combinations of two specials and the outcome of hard and sugar levels as gameplay
 * counts. An attempt begins when OnLevelStart stores the level's name; while it is stored, each
 * listed match is sent at once and also summed in _collected. A win adds the level-type counts,
 * and the end of the attempt sends the sums and clears both name and sums. The win therefore has
 * to be announced before the end, or its counts would carry no level name.
 */
using System.Globalization;

namespace Orvane.Core.Net;

/// <summary>Counts which two specials the player brings together, and how he does on the hard and the sweet levels.</summary>
public sealed class RackMovesTrackerManager : Manager<RackMovesTrackerManager>
{
    private const string COUNTER_GAMEPLAY = "gameplay";
    private const string PHYLUM_HOW_LEVEL_ENDED = "how_level_ended";
    private const string PHYLUM_LEVEL_IN_PROGRESS = "level_in_progress";
    private const string CLASS_COMBOS = "combos";

    /// <summary>In the order in which their sums are told. Two are written wrongly in one place each; whoever reads the counts knows them so.</summary>
    private static readonly (RackEnums.MatchType Match, string Fired, string Collected)[] _pairs =
    [
        (RackEnums.MatchType.ComboSplitterToSplitter, "beam_beam", "beam_beam_collected"),
        (RackEnums.MatchType.ComboSeekerToSplitter, "beam_rocket", "beam_rocket_collected"),
        (RackEnums.MatchType.ComboPrizedFruitToSplitter, "beam_bubble", "beam_bubble_collected"),
        (RackEnums.MatchType.ComboBarrelToSplitter, "beam_gobstopper", "beam_gobstopper_collected"),
        (RackEnums.MatchType.ComboPaintToSplitter, "beam_colorsplash", "beam_colorsplash_collected"),
        (RackEnums.MatchType.ComboSeekerToSeeker, "rocket_rocket", "rocket_rocket_collected"),
        (RackEnums.MatchType.ComboSeekerToPrizedFruit, "rocket_bubble", "rocket_bubble_collected"),
        (RackEnums.MatchType.ComboSeekerToBarrel, "rocket_gobstopper", "rocket_gobstopper_collected"),
        (RackEnums.MatchType.ComboSeekerToPaint, "rocket_colorsplash", "rocket_colorspalsh_collected"),
        (RackEnums.MatchType.ComboPrizedFruitToPrizedFruit, "bubble_bubble", "bubble_bubble_collected"),
        (RackEnums.MatchType.ComboBarrelToPrizedFruit, "bubble_gobstopper", "bubble_gobstopper_collected"),
        (RackEnums.MatchType.ComboPaintToPrizedFruit, "bubble_colorsplash", "bubble_colorsplash_collected"),
        (RackEnums.MatchType.ComboBarrelToBarrel, "gobstopper_gobstopper", "gobstopper_gobstopper_collected"),
        (RackEnums.MatchType.ComboPaintToBarrel, "gosbtopper_colorsplash", "gobstopper_colorsplash_collected"),
        (RackEnums.MatchType.ComboPaintToPaint, "colorsplash_colorsplash", "colorsplash_colorsplash_collected"),
    ];

    /// <summary>
    /// Runs parallel to _pairs: the sum at an index belongs to the row at the same index.
    /// </summary>
    private readonly int[] _collected = new int[_pairs.Length];
    /// <summary>
    /// Null between attempts, which is how OnMatchType knows that a match belongs to no tracked
    /// level.
    /// </summary>
    private string? currentLevelName;

    protected override void OnCreated()
    {
        base.OnCreated();
        RackNotifications.Shown.RackMatchType += OnMatchType;
        RackNotifications.Shown.PostLevelAttemptEnded += OnPostLevelAttemptEnded;
        RackNotifications.Shown.StartLevel += OnLevelStart;
        RackNotifications.Shown.RackWin += OnLevelWin;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.RackMatchType -= OnMatchType;
        RackNotifications.Shown.PostLevelAttemptEnded -= OnPostLevelAttemptEnded;
        RackNotifications.Shown.StartLevel -= OnLevelStart;
        RackNotifications.Shown.RackWin -= OnLevelWin;
    }

    /// <summary>
    /// Adds how often the level has been played, read afresh for each count, or 1 when there is no
    /// progress manager.
    /// </summary>
    private static void Track(string? level, string phylum, string what, string family, int value) => StatManager.TrackCount(
        COUNTER_GAMEPLAY, level, phylum, what, family,
        (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 1).ToString(CultureInfo.InvariantCulture), value);

    private void OnLevelStart()
    {
        // A simulated level never stores its name here, so its matches don't reach the counts
        // through this start.
        if (TesselSimulator.IsSimulating || GameSession.Rack.OrNull()?.RackDef is not { } level) return;
        currentLevelName = level.LevelName;
        // Sent with 0 for an ordinary level too, so the starts of both kinds can be told from the
        // same count.
        Track(currentLevelName, "level_started", "is_hard_level", "", level.IsHardLevel ? 1 : 0);
        Track(currentLevelName, "level_started", "is_sugar_level", "", level.IsSugarLevel ? 1 : 0);
    }

    private void OnMatchType(RackEnums.MatchType matchType)
    {
        if (currentLevelName == null) return;
        for (var i = 0; i < _pairs.Length; i++)
        {
            // A match type that isn't in the table passes through the whole loop and leaves no
            // trace.
            if (_pairs[i].Match != matchType) continue;
            Track(currentLevelName, PHYLUM_LEVEL_IN_PROGRESS, CLASS_COMBOS, _pairs[i].Fired, 1);
            // Two splitter pairs in one attempt send beam_beam twice with 1, and at the end
            // beam_beam_collected once with 2.
            _collected[i]++;
        }
    }

    private void OnLevelWin()
    {
        // Takes the level's kind from the rack but its name from the start of the attempt, so the
        // rack must still be there.
        if (TesselSimulator.IsSimulating || GameSession.Rack.OrNull()?.RackDef is not { } level) return;
        Track(currentLevelName, PHYLUM_HOW_LEVEL_ENDED, "beat_hard_level", "", level.IsHardLevel ? 1 : 0);
        Track(currentLevelName, PHYLUM_HOW_LEVEL_ENDED, "beat_sugar_level", "", level.IsSugarLevel ? 1 : 0);
    }

    private void OnPostLevelAttemptEnded(LevelEnd end)
    {
        if (TesselSimulator.IsSimulating) return;
        // Only a won attempt reports the hat: 1 if it was earned, 0 if not or if the rack is gone.
        if (end.IsWon)
            Track(currentLevelName, PHYLUM_HOW_LEVEL_ENDED, "earned_hat", "", GameSession.Rack.OrNull() is { } rack && GameplayStats.EarnsHat(rack) ? 1 : 0);
        // Each pair is sent, even with a sum of 0, and under the level named by the event rather
        // than the stored name.
        for (var i = 0; i < _pairs.Length; i++) Track(end.Level, PHYLUM_HOW_LEVEL_ENDED, _pairs[i].Collected, "", _collected[i]);
        currentLevelName = null;
        // Has to follow the loop above; without it the next attempt would begin with this one's
        // sums.
        Array.Clear(_collected);
    }
}
