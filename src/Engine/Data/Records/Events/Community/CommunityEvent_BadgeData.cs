using MarzelMatch.Data;

/// <summary>A sort of spoon that lies on fruit. An experiment changes its numbers by those that begin with "override"; below 0 they say nothing.</summary>
public class CommunityEvent_BadgeData
{
    /// <summary>Tells it from the badges of others.</summary>
    [Field(1)] public string identifier { get; set; } = "";

    [Field(2), IconReferenceValidator] public string icon { get; set; } = "";

    /// <summary>How it looks on a sheet.</summary>
    [Field(8), IconReferenceValidator] public string sign { get; set; } = "";

    [Field(3)] public int badgeMultiplier { get; set; }
    [Field(4)] public int maxBadgesToCollect { get; set; }
    [Field(5)] public int minimumBadgesOnScreen { get; set; }
    [Field(6)] public int maximumBadgesOnScreen { get; set; }
    [Field(7)] public float badgeDropChance { get; set; }

    [Field(9)] public int override_badgeMultiplier { get; set; } = -1;
    [Field(10)] public int override_maxBadgesToCollect { get; set; } = -1;
    [Field(11)] public int override_minimumBadgesOnScreen { get; set; } = -1;
    [Field(12)] public int override_maximumBadgesOnScreen { get; set; } = -1;
    [Field(13)] public float override_badgeDropChance { get; set; } = -1;

    /// <summary>Points for the kettle.</summary>
    public int BadgeMultiplier => override_badgeMultiplier >= 0 ? override_badgeMultiplier : badgeMultiplier;

    /// <summary>In one level.</summary>
    public int MaxBadgesToCollect => override_maxBadgesToCollect >= 0 ? override_maxBadgesToCollect : maxBadgesToCollect;

    /// <summary>With fewer of them on the board each new fruit brings one.</summary>
    public int MinimumBadgesOnScreen => override_minimumBadgesOnScreen >= 0 ? override_minimumBadgesOnScreen : minimumBadgesOnScreen;

    public int MaximumBadgesOnScreen => override_maximumBadgesOnScreen >= 0 ? override_maximumBadgesOnScreen : maximumBadgesOnScreen;

    /// <summary>That new fruit brings one in between, from 0 to 1.</summary>
    public float BadgeDropChance => override_badgeDropChance >= 0 ? override_badgeDropChance : badgeDropChance;
}
