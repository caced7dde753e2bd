using Orvane.Qkit;
using Orvane.Qkit.Services.Track;

public static partial class Packages
{
    /// <summary>Takes in whatever is counted, and brings it to the game's own publisher.</summary>
    public static TrackPackage? Track { get; private set; }

    private static void InitStatistics()
    {
        var folder = UserFolder.IsTaken ? null : UserFolder.Path;
        Track = new TrackPackage(ServicesCommon, HeartBeat, Net, MainThreadDispatcher, Preferences, folder);
        _ = new TolmClientV2(
            Net!.WebClient, Net.NetStatus, static () => SocialAuthCommon?.LoginMonitor?.GetPrimaryChannel()?.Session, static () => SocialAuthAnonymous?.Channel?.Session, folder);
        MainThreadDispatcher!.Script.Object.Add<Closing>();
    }

    /// <summary>When the game ends, what still waits is written down first.</summary>
    private sealed class Closing : Component
    {
        protected override void OnDestroyed()
        {
            Track?.Dispose();
            TolmClientV2.Singleton?.Dispose();
        }
    }
}
