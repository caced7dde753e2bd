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

    /// <summary>The server that answers in place of the game's own publisher; null when there is none.</summary>
    public static string? Server => _urls.GetValueOrDefault(OrvaneServicesEnvironment.Production);

    /// <summary>Before the first service is built.</summary>
    public static void Use(OrvaneServicesEnvironment environment, string url) => _urls[environment] = url.EndsWith('/') ? url : url + "/";

    /// <summary>All services are there.</summary>
    /// <exception cref="FormatException">No game could use it, or not without showing everybody on the way who plays.</exception>
    public static void UseServer(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            throw new FormatException($"{url} is no server; one looks like http://127.0.0.1:5000");
        if (address.Scheme == "http" && !address.IsLoopback) throw new FormatException($"{url} isn't on this machine, so it has to begin with https.");
        foreach (var environment in Enum.GetValues<OrvaneServicesEnvironment>()) Use(environment, address.AbsoluteUri);
    }
}
