using MarzelMatch.Data;

/// <summary>A sort of spoon that lies on fruit.</summary>
public class CommunityEvent_BadgeData
{
    /// <summary>Tells it from the badges of others.</summary>
    [Field(1)] public string identifier { get; set; } = "";

    [Field(2), IconReferenceValidator] public string icon { get; set; } = "";

    /// <summary>How it looks on a sheet.</summary>
    [Field(8), IconReferenceValidator] public string sign { get; set; } = "";

    /// <summary>Points for the kettle.</summary>
    [Field(3)] public int points { get; set; }

    [Field(4)] public int mostInLevel { get; set; }

    /// <summary>With fewer of them on the board each new fruit brings one.</summary>
    [Field(5)] public int leastOnBoard { get; set; }

    [Field(6)] public int mostOnBoard { get; set; }

    /// <summary>That new fruit brings one in between, from 0 to 1.</summary>
    [Field(7)] public float dropChance { get; set; }
}
