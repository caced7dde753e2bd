/// <summary>Which build this is, and where it looks for new content.</summary>
public sealed class BuildInfo
{
    public string GitCommitSha = "";
    public string BranchName = "";
    public string BuildNumber = "";
    public string BuildConfiguration = "";
    public string DlcS3URL = "";

    /// <summary>What the content has to be made for; anything will do if it is empty.</summary>
    public string DlcAppVersion = "";

    /// <summary>This program. New content comes from a folder among the player's own things.</summary>
    public static BuildInfo Current => new()
    {
        BuildNumber = JXPlugin.GetBundleVersion(), DlcS3URL = UserFolder.At("Update") ?? ContentFolder.At("update"), DlcAppVersion = JXPlugin.GetBundleVersion(),
    };
}
