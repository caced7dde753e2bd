namespace Orvane.Qkit.Services.Storage;

public static class StorageStatusCode
{
    /// <summary>The blob is still the one that the caller knows.</summary>
    public static string NotModified { get; set; } = "1.1";
}
