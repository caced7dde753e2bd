using System.Collections;

/// <summary>Whether the content network and the publisher's services can be reached. It goes by what the network package knows.</summary>
public static class ConnectionSentry
{
    private const float _connectivityCheckDelay = 31;

    public static Observable<bool> S3Online { get; private set; } = new(false);
    public static Observable<bool> OrvaneOnline { get; private set; } = new(false);
    public static Observable<bool> AllOnline { get; private set; } = new(false);

    /// <param name="parent">As long as it is there, the answers are kept up to date.</param>
    public static void Initialize(Component parent)
    {
        (S3Online, OrvaneOnline) = (new(CheckS3Connection()), new(CheckOrvaneConnection()));
        AllOnline = new(S3Online.Value && OrvaneOnline.Value);
        if (Packages.Net is { NetStatus: { } status })
        {
            status.ConnectionUpdated -= OnNetStatusUpdated; // the game may have been loaded anew
            status.ConnectionUpdated += OnNetStatusUpdated;
        }

        parent.StartRoutine(CheckForConnectivity());
    }

    public static bool CheckS3Connection() => Packages.IsOnline;

    public static bool CheckOrvaneConnection() => Packages.IsOnline;

    public static void CheckConnectionStatus()
    {
        S3Online.Value = CheckS3Connection();
        OrvaneOnline.Value = CheckOrvaneConnection();
        AllOnline.Value = S3Online.Value && OrvaneOnline.Value;
    }

    private static void OnNetStatusUpdated(object? sender, EventArgs args) => CheckConnectionStatus();

    private static IEnumerator CheckForConnectivity()
    {
        while (true)
        {
            CheckConnectionStatus();
            yield return Wait.Seconds(_connectivityCheckDelay);
        }
    }
}
