namespace Orvane.SocialAuth.Common;

public sealed class SocialAuthCommonSettings
{
    public SocialAuthCommonSettings()
    {
    }

    public SocialAuthCommonSettings(float loginMonitoringInterval) => LoginMonitoringIntervalTimeSpan = TimeSpan.FromSeconds(loginMonitoringInterval);

    /// <summary>Between two looks at who is signed in.</summary>
    public TimeSpan LoginMonitoringIntervalTimeSpan { get; private init; }

    public float LoginMonitoringInterval => (float)LoginMonitoringIntervalTimeSpan.TotalSeconds;

    public ThreadDispatcherBase? ThreadDispatcher { get; private init; }

    /// <summary>Nothing is counted without one.</summary>
    public SocialAuthTrackAdapterBase? TrackAdapter { get; private init; }

    public sealed class Builder
    {
        public TimeSpan LoginMonitoringIntervalTimeSpan { get; set; } = TimeSpan.FromSeconds(3);
        public ThreadDispatcherBase? ThreadDispatcher { get; set; }
        public SocialAuthTrackAdapterBase? TrackAdapter { get; set; }

        public SocialAuthCommonSettings Build() => new()
        {
            LoginMonitoringIntervalTimeSpan = LoginMonitoringIntervalTimeSpan,
            ThreadDispatcher = ThreadDispatcher,
            TrackAdapter = TrackAdapter,
        };
    }
}
