using MarzelMatch.Data;

/// <summary>A card that may pop up at fixed points of the game, and what must hold for it.</summary>
[ProtoDerivedFromData(216)]
public class ProtoInterstitial : ProtoData
{
    [Field(1)] public InterstitialType interstitialType { get; set; }
    [Field(2)] public string? masterSettingName { get; set; }
    [Field(4)] public string? cooldownSettingName { get; set; } // the named setting holds the cooldown in hours
    [Field(5)] public string? consecutiveWinSettingName { get; set; }
    [Field(6)] public string? levelLockQRTKey { get; set; }
    [Field(7)] public int levelLockDefault { get; set; }
    [Field(10)] public ProtoExpression? customRequirementsAfterLoading { get; set; }
    [Field(11)] public ProtoExpression? customRequirementsMap { get; set; }
    [Field(12)] public ProtoExpression? customRequirementsAfterLevelAttempt { get; set; }
    [Field(13), NoEffect("no card comes outside its points")] public ProtoExpression? customRequirementsForSpecialPop { get; set; }
    [Field(14)] public bool saveFirstSeenTime { get; set; }
    [Field(15)] public bool BlockFurtherInterstitials { get; set; }
    [Field(16)] public string? maxViewCountSettingName { get; set; }

    // Kept in the saved game. Times are Unix seconds, 0 for never.
    public long cooldownExpiresAt { get; set; }
    public long firstSeenTime { get; set; }
    public long lastSentTime { get; set; }
    public int viewCount { get; set; }
}
