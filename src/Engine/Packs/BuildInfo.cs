using Orvane.Qkit.Services.Common;

/// <summary>Which build this is, and where it looks for new content.</summary>
public sealed class BuildInfo
{
    public string BuildNumber = "";
    public string DlcS3URL = "";

    /// <summary>What the content has to be made for; anything will do if it is empty.</summary>
    public string DlcAppVersion = "";

    /// <summary>This program. New content comes from the server that the player has chosen, or from a folder among his own things.</summary>
    public static BuildInfo Current => new()
    {
        BuildNumber = JXPlugin.GetBundleVersion(),
        DlcS3URL = OrvaneServicesUrls.Server is { } server ? server + "content" : UserFolder.At("Update") ?? ContentFolder.At("update"),
        DlcAppVersion = JXPlugin.GetBundleVersion(),
    };
}
