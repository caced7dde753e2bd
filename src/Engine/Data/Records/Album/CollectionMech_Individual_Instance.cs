using MarzelMatch.Data;

/// <summary>One thing for the album. Its texts go by its picture's name.</summary>
public class CollectionMech_Individual_Instance
{
    [Field(1), IconReferenceValidator] public string ThumbnailImagePath { get; set; } = "";

    /// <summary>The content that brings its picture, if it comes later than the program.</summary>
    [Field(2)] public string? DLCScopeName { get; set; }
}
