namespace Orvane.Qkit.Services.Common;

/// <summary>
/// Where the publisher is. Unless somebody names another one, it lives in the game's own process, and whoever carries requests recognises
/// this address: nothing reaches the network.
/// </summary>
public static class OrvaneServicesUrls
{
    public const string InProcess = "http://publisher.localhost/";

    private static Dictionary<OrvaneServicesEnvironment, string> _urls = [];

    public static string Of(OrvaneServicesEnvironment environment) => _urls.GetValueOrDefault(environment, InProcess);

    /// <summary>Before the first service is built.</summary>
    public static void Use(OrvaneServicesEnvironment environment, string url) => _urls[environment] = url.EndsWith('/') ? url : url + "/";
}
