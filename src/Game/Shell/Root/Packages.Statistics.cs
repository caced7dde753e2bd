using Orvane.Qkit;
using Orvane.Qkit.Services.Track;

public abstract partial class Packages
{
    /// <summary>Takes in whatever is counted, and brings it to the game's own publisher.</summary>
    public static TrackPackageBase? Track => Find<TrackPackageBase>();

    /// <summary>What still waits is written down first.</summary>
    public static void StopCounting()
    {
        Track?.BatchedService?.Dispose();
        TolmClientV2.Singleton?.Dispose();
    }

    private static void InitStatistics()
    {
        _ = new TolmClientV2(
            Net!.WebClient,
            Net.NetStatus,
            static () => SocialAuthCommon?.LoginMonitor?.GetPrimaryChannel()?.Session,
            static () => SocialAuthAnonymous?.Channel?.Session,
            UserFolder.Writable is { } folder ? Path.Combine(folder, "trackCallsBatched") : null);
        MainThreadDispatcher!.Script.Object.Add<Closing>();
        var system = new SceneObject(OrvaneNativeCallbacks.GAME_OBJECT);
        Scenes.Keep(system);
        system.Add<OrvaneNativeCallbacks>();
    }

    /// <summary>Ends with the game.</summary>
    private sealed class Closing : Component
    {
        protected override void OnDestroyed() => StopCounting();
    }
}
