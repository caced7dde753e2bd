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
}
