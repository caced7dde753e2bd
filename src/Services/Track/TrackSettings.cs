namespace Orvane.Qkit.Services.Track;

/// <summary>How much waits, how much goes at once, and how much within a minute is too much.</summary>
public sealed class BatchedTrackSettings
{
    private bool _isInitialized;

    private BatchedTrackSettings()
    {
    }

    public event EventHandler? SettingsChanged;

    /// <summary>A new one with the usual values.</summary>
    public static Builder DefaultBuilder => new()
    {
        NormalPrioritySettings = new BatcherSettings(10000, 1, 1000, 5.0, 5),
        HighPrioritySettings = new BatcherSettings(10000, 1, 1000, 5.0, 5),
        MaxBatchesSentBeforeFlood = 100,
        MaxCallsSentBeforeFlood = 50000,
        MaxCallsQueuedBeforeFlood = 50000,
        FloodTime = TimeSpan.FromSeconds(60),
    };

    public BatcherSettings NormalPrioritySettings { get; set => Change(ref field, value); } = null!;
    public BatcherSettings HighPrioritySettings { get; set => Change(ref field, value); } = null!;
    public int MaxBatchesSentBeforeFlood { get; set => Change(ref field, value); }
    public int MaxCallsSentBeforeFlood { get; set => Change(ref field, value); }
    public int MaxCallsQueuedBeforeFlood { get; set => Change(ref field, value); }
    public TimeSpan FloodTime { get; set => Change(ref field, value); }

    /// <summary>Says of a call that was refused from where it came.</summary>
    public bool LogInvalidTrackCalls { get; set => Change(ref field, value); }

    public int FloodTimeInMilliseconds
    {
        get => (int)FloodTime.TotalMilliseconds;
        set => FloodTime = TimeSpan.FromMilliseconds(value);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (_isInitialized) SettingsChanged.Tell(this, EventArgs.Empty);
    }

    public sealed class Builder
    {
        public Builder()
        {
        }

        public Builder(BatchedTrackSettings settings)
        {
            (NormalPrioritySettings, HighPrioritySettings) = (settings.NormalPrioritySettings, settings.HighPrioritySettings);
            (MaxBatchesSentBeforeFlood, MaxCallsSentBeforeFlood) = (settings.MaxBatchesSentBeforeFlood, settings.MaxCallsSentBeforeFlood);
            (MaxCallsQueuedBeforeFlood, FloodTime, LogInvalidTrackCalls) =
                (settings.MaxCallsQueuedBeforeFlood, settings.FloodTime, settings.LogInvalidTrackCalls);
        }

        public BatcherSettings? NormalPrioritySettings { get; set; }
        public BatcherSettings? HighPrioritySettings { get; set; }
        public int MaxBatchesSentBeforeFlood { get; set; }
        public int MaxCallsSentBeforeFlood { get; set; }
        public int MaxCallsQueuedBeforeFlood { get; set; }
        public TimeSpan FloodTime { get; set; }
        public bool LogInvalidTrackCalls { get; set; }

        /// <summary>Null when something is missing or below 0.</summary>
        public BatchedTrackSettings? Build()
        {
            var checks = new MultiPreconditions();
            checks.NotNull(NormalPrioritySettings, "NormalPrioritySettings");
            checks.NotNull(HighPrioritySettings, "HighPrioritySettings");
            checks.True(MaxBatchesSentBeforeFlood >= 0, "MaxBatchesSentBeforeFlood >= 0");
            checks.True(MaxCallsSentBeforeFlood >= 0, "MaxCallsSentBeforeFlood >= 0");
            checks.True(MaxCallsQueuedBeforeFlood >= 0, "MaxCallsQueuedBeforeFlood >= 0");
            checks.True(FloodTime >= TimeSpan.Zero, "FloodTime.TotalSeconds >= 0");
            return !checks.IsSuccessful ? null : new BatchedTrackSettings
            {
                NormalPrioritySettings = NormalPrioritySettings!,
                HighPrioritySettings = HighPrioritySettings!,
                MaxBatchesSentBeforeFlood = MaxBatchesSentBeforeFlood,
                MaxCallsSentBeforeFlood = MaxCallsSentBeforeFlood,
                MaxCallsQueuedBeforeFlood = MaxCallsQueuedBeforeFlood,
                FloodTime = FloodTime,
                LogInvalidTrackCalls = LogInvalidTrackCalls,
                _isInitialized = true,
            };
        }
    }
}

/// <summary>All that the package needs to know.</summary>
public sealed class TrackSettings
{
    private TrackSettings()
    {
    }

    public BatchedTrackSettings? BatchedTrackSettings { get; private init; }

    /// <summary>Where unsent calls are kept; without it they end with the game.</summary>
    public string? StoragePath { get; private init; }

    public StandardPropsStrategyBase? StandardPropsStrategy { get; private init; }
    public string? AppVersion { get; private init; }
    public bool InitializeForServer { get; private init; }
    public int TrackHeartbeatIntervalSecs { get; private init; }

    public sealed class Builder
    {
        public Builder()
        {
        }

        public Builder(TrackSettings settings)
        {
            if (settings.BatchedTrackSettings is { } batched) BatchedTrackSettings = new BatchedTrackSettings.Builder(batched);
            (StoragePath, StandardPropsStrategy, AppVersion) = (settings.StoragePath, settings.StandardPropsStrategy, settings.AppVersion);
            (InitializeForServer, TrackHeartbeatIntervalSecs) = (settings.InitializeForServer, settings.TrackHeartbeatIntervalSecs);
        }

        public BatchedTrackSettings.Builder? BatchedTrackSettings { get; set; }
        public string? StoragePath { get; set; }
        public StandardPropsStrategyBase? StandardPropsStrategy { get; set; }
        public string? AppVersion { get; set; }
        public bool InitializeForServer { get; set; }
        public int TrackHeartbeatIntervalSecs { get; set; } = 60;

        public TrackSettings? Build() => !Preconditions.NotNull(BatchedTrackSettings, "TrackSettings") ? null : new TrackSettings
        {
            BatchedTrackSettings = BatchedTrackSettings!.Build(),
            StoragePath = StoragePath,
            StandardPropsStrategy = StandardPropsStrategy,
            AppVersion = AppVersion,
            InitializeForServer = InitializeForServer,
            TrackHeartbeatIntervalSecs = TrackHeartbeatIntervalSecs,
        };
    }
}

/// <summary>How often it is told how much was counted.</summary>
public sealed class TrackHeartbeatSettings
{
    private TrackHeartbeatSettings()
    {
    }

    public TimeSpan Interval { get; private init; }
    public bool InitializeForServer { get; private init; }

    public sealed class Builder
    {
        public TimeSpan Interval { get; set; } = TimeSpan.FromSeconds(60);
        public bool InitializeForServer { get; set; }

        /// <summary>Null without a time in between.</summary>
        public TrackHeartbeatSettings? Build() => Preconditions.True(Interval > TimeSpan.Zero, "Interval > TimeSpan.Zero")
            ? new TrackHeartbeatSettings { Interval = Interval, InitializeForServer = InitializeForServer }
            : null;
    }
}
