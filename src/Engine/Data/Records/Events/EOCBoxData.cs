using MarzelMatch.Data;

/// <summary>A box of sweets.</summary>
public class EOCBoxData
{
    /// <summary>Its picture, by which its texts go as well.</summary>
    [Field(1), IconReferenceValidator] public string Id { get; set; } = "";

    /// <summary>The pictures of its sweets, in the order of their places.</summary>
    [Field(2)] public string[] Items { get; set; } = [];

    /// <summary>The content that brings it, if it comes later than the program.</summary>
    [Field(3)] public string? DLCScopeName { get; set; }
}
