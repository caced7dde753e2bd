/*
 * Pays crystals into the event's wallet once an advertisement has been watched to its reward. The
 * offer needs an active event to appear, and Watch checks for one again before it pays.
 */
using System.Collections;

/// <summary>For whoever lacks a few crystals: some for a clip.</summary>
public sealed class RorevUverShardsWatchToEarn : BaseEvent_WatchToEarn
{
    public int Amount => JXProtoDatabase.GetSetting("gummy_rush_shards_w2e_points");

    public override string AdPlacementId => "RorevUverAd";

    protected override EventTypeManager? Manager => EventManager.GetEventManagerStatic<RorevUverEventManager>();
    protected override bool _usesLTP => false;
    protected override bool _enabled => JXProtoDatabase.GetSetting("gummy_rush_shards_w2e_enabled");
    protected override int _frequencyCap => JXProtoDatabase.GetSetting("gummy_rush_shards_w2e_freq");

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        RorevUverEventManager.ActiveContext != null && base.MeetsSurfacingRequirements(shouldLog);

    public IEnumerator Watch()
    {
        var isEarned = false;
        // The callback only notes the outcome; it is read after the display has finished and this
        // routine goes on.
        yield return DisplayAdvertisement(success => isEarned = success, AdPlacementId);
        // The event is looked up after the clip, not before it, since it may end while the clip
        // runs; nothing is paid then.
        if (!isEarned || RorevUverEventManager.ActiveContext is not { } jelly) yield break;
        jelly.AddShardsToWallet(Amount);
        jelly.TrackShards(Amount, "insufficient_shards");
    }
}
