/// <summary>After a new level was won: some more crystals for a clip.</summary>
public sealed class RorevUverPostLevelWatchToEarn : PostLevelWatchToEarn
{
    /// <summary>
    /// RorevUverShardsWatchToEarn names the same placement; the reason passed to TrackShards tells
    /// the two payments apart.
    /// </summary>
    public override string AdPlacementId => "RorevUverAd";

    protected override EventTypeManager? Manager => EventManager.GetEventManagerStatic<RorevUverEventManager>();
    protected override bool IsOfUse => RorevUverEventManager.ActiveContext != null;
    protected override bool _usesLTP => false;
    protected override bool _enabled => JXProtoDatabase.GetSetting("gummy_rush_post_level_w2e_enabled");
    protected override int _frequencyCap => JXProtoDatabase.GetSetting("gummy_rush_post_level_w2e_freq");

    /// <summary>
    /// A lost level yields 0, whatever the setting says.
    /// </summary>
    public override int GetAwardAmount(bool playerWon) => playerWon ? JXProtoDatabase.GetSetting("gummy_rush_post_level_w2e_points") : 0;

    protected override void Pay(int amount)
    {
        // The context is looked up at the time of paying: without an active one, neither the
        // wallet nor the tracking is touched.
        RorevUverEventManager.ActiveContext?.AddShardsToWallet(amount);
        RorevUverEventManager.ActiveContext?.TrackShards(amount, "post_level_win");
    }
}
