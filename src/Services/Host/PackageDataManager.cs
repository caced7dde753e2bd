namespace Orvane.Qkit;

/// <summary>
/// The packages that a service may be made of, each with an id of two letters that never changes. Names are those of the packages' own descriptors.
/// </summary>
public static class PackageDataManager
{
    private const string Descriptor = ".PackageInfo";

    /// <summary>A package keeps its place for good: from there comes its id.</summary>
    private const string Names = """
        Qkit.Ads.Qade Authentication.AppleGameCenter Authentication.AppleGameCenter.Ostel Authentication.Captcha.Ostel Authentication.Crossplay
        Authentication.Crossplay.Beacon Authentication.Facebook Authentication.Facebook.Ostel Authentication.GooglePlayGames Authentication.GooglePlayGames.Ostel
        Authentication.SignInWithApple Authentication.SignInWithApple.Ostel Authentication Authentication.Steam Authentication.Steam.Ostel Authentication.Ostel
        Content.QLocalization Content.QLocalization.Ostel Core.Build Core.CodeInjection Core.CustomCoroutines Core.CustomCoroutines.Ostel Core.ErrorHandling Core.JsonUtil
        Core.ManagedMemory Core.Net.NoEngine Core.Net Core.Net.Ostel Core.Performance Core.Platform Core.Platform.Ostel Core Core.Tasks Core.Tasks.Ostel Core.Util
        Core.OstelUtil Core.WebSocket Core.WebSocket.Ostel Core.QLogger Core.QLogger.Ostel GameEngine.UI Messaging.Braze.Authentication.Ostel
        Messaging.Braze.Payments.IAP.Ostel Messaging.Braze.Ostel Messaging.Notifications Metrics.Analytics.Services.Graph Metrics.Analytics.Services.Log Metrics.Analytics
        Metrics.UserAcquisition.Analytics.Ostel Metrics.UserAcquisition.Authentication.Ostel Metrics.UserAcquisition.Vario.Ostel
        Metrics.UserAcquisition.Payments.IAP.Ostel Metrics.UserAcquisition Metrics.UserAcquisition.QTrack.Ostel Metrics.QTrack IAP.Facebook.Ostel IAP.UWP.Ostel
        Payments.IAP.Impl Payments.IAP.Stripe.Ostel Payments.IAP Qkit.Services.Common Qkit.Services.Compliance Qkit.Services.Conversation
        Qkit.Services.Conversation.Beacon Qkit.Services.CsReport Qkit.Services.Vario Qkit.Services.Finder Qkit.Services.Graph Qkit.Services.Graph.Beacon
        Qkit.Services.Guilds Qkit.Services.Guilds.Beacon Qkit.Services.Identity Qkit.Services.LeaderboardV2 Qkit.Services.Log Qkit.Services.Media Qkit.Services.Messaging
        Qkit.Services.ProfanityFilter Qkit.Services.Profile Qkit.Services.Storage Qkit.Services.Track Qkit.Services.Beacon
        """;

    /// <summary>Modules whose descriptor isn't named after them.</summary>
    private const string Modules = """
        Core.CodeInjection.Ostel=Core.CodeInjection Core.ManagedMemory.Ostel=Core.ManagedMemory Core.Performance.Ostel=Core.Performance Core.Util.Ostel=Core.OstelUtil
        Messaging.Notifications.Ostel=Messaging.Notifications Metrics.UserAcquisition.Ostel=Metrics.UserAcquisition Payments.IAP.Facebook.Ostel=IAP.Facebook.Ostel
        Payments.IAP.Microsoft.UWP.Ostel=IAP.UWP.Ostel Payments.IAP.Steam.Ostel=Payments.IAP.Impl Payments.IAP.Ostel=Payments.IAP Services.Common=Qkit.Services.Common
        Services.Compliance=Qkit.Services.Compliance Services.Conversation=Qkit.Services.Conversation Services.Conversation.Beacon=Qkit.Services.Conversation.Beacon
        Services.CsReport=Qkit.Services.CsReport Services.Vario=Qkit.Services.Vario Services.Finder=Qkit.Services.Finder Services.Graph=Qkit.Services.Graph
        Services.Graph.Beacon=Qkit.Services.Graph.Beacon Services.Guilds=Qkit.Services.Guilds Services.Guilds.Beacon=Qkit.Services.Guilds.Beacon
        Services.Identity=Qkit.Services.Identity Services.Leaderboards=Qkit.Services.LeaderboardV2 Services.Log=Qkit.Services.Log Services.Media=Qkit.Services.Media
        Services.Messaging=Qkit.Services.Messaging Services.ProfanityFilter=Qkit.Services.ProfanityFilter Services.Profile=Qkit.Services.Profile
        Services.Storage=Qkit.Services.Storage Services.Track=Qkit.Services.Track Services.Beacon=Qkit.Services.Beacon
        """;

    /// <summary>Those that this game has.</summary>
    private const string Versions = """
        Core=1.1.0 Core.CustomCoroutines=1.1.26 Core.CustomCoroutines.Ostel=1.1.28 Core.ErrorHandling=1.0.3 Core.JsonUtil=1.1.8 Core.Net=3.4.7 Core.Net.Ostel=2.2.11
        Core.Platform=0.14.0 Core.Platform.Ostel=0.11.1 Core.Tasks=2.0.19 Core.Tasks.Ostel=3.0.13 Core.OstelUtil=2.2.11 Core.Util=3.4.7 Core.WebSocket=2.1.4
        Core.QLogger=2.1.4 Core.QLogger.Ostel=2.1.6 IAP.Facebook.Ostel=2.4.2 Payments.IAP=8.0.0 Payments.IAP.Stripe.Ostel=3.0.2 SocialAuth.Anonymous=1.1.9
        SocialAuth.Common=1.0.10 SocialAuth.Facebook=1.1.7 Qkit.Services.Auth=1.1.24 Qkit.Services.Common=4.1.4 Qkit.Services.Conversation=4.0.0
        Qkit.Services.Conversation.Beacon=2.3.4 Qkit.Services.Vario=1.3.4 Qkit.Services.Finder=1.0.2 Qkit.Services.Guilds=4.0.0 Qkit.Services.Guilds.Beacon=1.2.4
        Qkit.Services.LeaderboardV2=0.3.4 Qkit.Services.Location=1.0.0 Qkit.Services.Log=3.2.2 Qkit.Services.Messaging=1.0.4 Qkit.Services.Storage=1.2.4
        Qkit.Services.Track=8.0.0 Qkit.Services.UserData=1.0.0 Qkit.Services.Beacon=3.0.2
        """;

    private static readonly Dictionary<string, string> _ids = Split(Names).Index().ToDictionary(static name => FullName(name.Item), static name => $"{(char)('A' + name.Index / 26)}{(char)('A' + name.Index % 26)}");
    private static readonly Dictionary<string, string> _classes = Pairs(Modules).ToDictionary(static pair => pair.Name, static pair => FullName(pair.Value));

    public static string? GetPackageId(string className) => _ids.GetValueOrDefault(className);

    public static string? GetClassNameForAssemblyKey(string assemblyKey) => _classes.GetValueOrDefault(assemblyKey);

    public static KeyValuePair<string, string>[] GetPackageNamesAndIds() => [.. _ids];

    internal static IEnumerable<(string ClassName, Version Version)> GetVersions() => Pairs(Versions).Select(static pair => (FullName(pair.Name), Version.Parse(pair.Value)));

    private static string FullName(string name) => $"Orvane.{name}{Descriptor}";

    private static string[] Split(string table) => table.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);

    private static IEnumerable<(string Name, string Value)> Pairs(string table) => Split(table).Select(static pair => pair.Split('=')).Select(static pair => (pair[0], pair[1]));
}
