namespace Orvane.Qkit.Net;

/// <summary>How long requests may take and how often they are tried again. A time of zero is no limit.</summary>
public sealed class NetSettings
{
    private NetSettings(Builder builder)
    {
        ActiveCheckTimeoutTimeSpan = builder.ActiveCheckTimeoutTimeSpan;
        PeriodicCheckDelayTimeSpan = builder.PeriodicCheckDelayTimeSpan;
        ActiveCheckUrl = builder.ActiveCheckUrl;
        ActiveCheckPort = builder.ActiveCheckPort;
        LagSignalThresholdFraction = builder.LagSignalThresholdFraction;
        DefaultTimeoutTimeSpan = builder.DefaultTimeoutTimeSpan;
        DefaultProgressTimeoutTimeSpan = builder.DefaultProgressTimeoutTimeSpan;
        MaxInternalErrorRetries = builder.MaxInternalErrorRetries;
        MaxConcurrentRequests = builder.MaxConcurrentRequests;
        WebQueueWaitForInternetTimeoutTimeSpan = builder.WebQueueWaitForInternetTimeoutTimeSpan;
    }

    public TimeSpan ActiveCheckTimeoutTimeSpan { get; }
    public TimeSpan ActiveCheckArtificialLatency => TimeSpan.Zero;
    public TimeSpan PeriodicCheckDelayTimeSpan { get; }
    public string ActiveCheckUrl { get; }
    public int ActiveCheckPort { get; }

    /// <summary>After this part of its time a request counts as lagging.</summary>
    public float LagSignalThresholdFraction { get; }

    public TimeSpan DefaultTimeoutTimeSpan { get; }
    public TimeSpan DefaultProgressTimeoutTimeSpan { get; }
    public int MaxInternalErrorRetries { get; }
    public int MaxConcurrentRequests { get; }
    public TimeSpan WebQueueWaitForInternetTimeoutTimeSpan { get; }

    public sealed class Builder
    {
        public Builder()
        {
        }

        public Builder(NetSettings settings)
        {
            ActiveCheckTimeoutTimeSpan = settings.ActiveCheckTimeoutTimeSpan;
            PeriodicCheckDelayTimeSpan = settings.PeriodicCheckDelayTimeSpan;
            ActiveCheckUrl = settings.ActiveCheckUrl;
            ActiveCheckPort = settings.ActiveCheckPort;
            LagSignalThresholdFraction = settings.LagSignalThresholdFraction;
            DefaultTimeoutTimeSpan = settings.DefaultTimeoutTimeSpan;
            DefaultProgressTimeoutTimeSpan = settings.DefaultProgressTimeoutTimeSpan;
            MaxInternalErrorRetries = settings.MaxInternalErrorRetries;
            MaxConcurrentRequests = settings.MaxConcurrentRequests;
            WebQueueWaitForInternetTimeoutTimeSpan = settings.WebQueueWaitForInternetTimeoutTimeSpan;
        }

        public TimeSpan ActiveCheckTimeoutTimeSpan { get; set; } = TimeSpan.FromSeconds(5);
        public TimeSpan ActiveCheckArtificialLatency { get; set; }
        public TimeSpan PeriodicCheckDelayTimeSpan { get; set; } = TimeSpan.FromSeconds(10);

        /// <summary>The name of a host.</summary>
        public string ActiveCheckUrl { get; set; } = "localhost";

        public int ActiveCheckPort { get; set; } = 80;
        public float LagSignalThresholdFraction { get; set; } = .5f;
        public TimeSpan DefaultTimeoutTimeSpan { get; set; } = TimeSpan.FromSeconds(15);
        public TimeSpan DefaultProgressTimeoutTimeSpan { get; set; }
        public int MaxInternalErrorRetries { get; set; } = 3;
        public int MaxConcurrentRequests { get; set; } = 10;
        public TimeSpan WebQueueWaitForInternetTimeoutTimeSpan { get; set; } = TimeSpan.FromSeconds(5);

        public NetSettings Build() => new(this);
    }
}
