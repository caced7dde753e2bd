public static partial class GameHelper
{
    /// <summary>The name under which data and stored screens know this build; not what it runs on.</summary>
    public const string PlatformId = "Android";

    /// <summary>Whether a platform, or a group of them, means this build.</summary>
    public static bool IsPlatform(string name) => name == PlatformId || name == "Mobile" || name == "AndroidNotKindle" && JXPlugin.GetManufacturer() != "Amazon";
}
