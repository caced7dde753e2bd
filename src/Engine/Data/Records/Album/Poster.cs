using MarzelMatch.Data;

/// <summary>Invites to a region, as long as the player's next level lies between two others.</summary>
public class Poster
{
    [Field(1)] public int zoneNumber { get; set; }
    [Field(2)] public int minLevel { get; set; }

    /// <summary>0 for one that never hangs.</summary>
    [Field(3)] public int maxLevel { get; set; }

    /// <summary>Its picture, by which its text goes as well.</summary>
    [Field(4), IconReferenceValidator] public string assetPath { get; set; } = "";

    /// <summary>How the setting ends that lets it hang.</summary>
    [Field(5)] public string settingSuffix { get; set; } = "";
}
