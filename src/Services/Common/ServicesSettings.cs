/*
 * Holds the values with which a service client is made; they can't be set from outside once the
 * object exists. They come in either through the long constructor, which checks its arguments, or
 * through the nested Builder, which is filled step by step and copied by Build. The setters are
 * private, and the Builder reaches them only because it is nested here.
 */
namespace Orvane.Qkit.Services.Common;

/// <summary>Where a client finds the services, and how long it waits for them.</summary>
public sealed class ServicesSettings
{
    private const uint UsualCompressionLength = 512;

    /// <summary>
    /// Build starts from this one. Left alone, it has no app id and no address, a zero timeout,
    /// which means no limit, and a compression length of 512.
    /// </summary>
    public ServicesSettings()
    {
    }

    public ServicesSettings(
        string? orvaneAppId, string? serviceUrl = null, float serviceTimeout = 10, bool compressPayloads = true,
        uint? minimumCompressionLength = UsualCompressionLength,
        OrvaneServicesEnvironment orvaneServicesEnvironment = OrvaneServicesEnvironment.Production)
    {
        // Must come before the checks: a null address is allowed here and replaced, so it doesn't
        // fail the check below.
        serviceUrl ??= OrvaneServicesUrls.Of(OrvaneServicesEnvironment.Production);
        var checks = new MultiPreconditions();
        checks.NotNull(orvaneAppId, "orvaneAppId");
        checks.NotNull(serviceUrl, "serviceUrl");
        // Zero passes and means no limit. NaN fails, since a comparison with it is false.
        checks.True(serviceTimeout >= 0, "serviceTimeout >= 0f");
        // After a failed check the properties keep their initial values, so the app id and the
        // address are null.
        if (!checks.IsSuccessful) return;
        OrvaneAppId = orvaneAppId;
        OrvaneServiceUrl = serviceUrl;
        ServiceTimeoutTimeSpan = TimeSpan.FromSeconds(serviceTimeout);
        MinimumCompressionLength = minimumCompressionLength;
        OrvaneServicesEnvironment = orvaneServicesEnvironment;
    }

    public string? OrvaneAppId { get; private init; }

    /// <summary>Ends with a slash.</summary>
    public string? OrvaneServiceUrl { get; private init; }

    /// <summary>Of one call; zero or less is no limit.</summary>
    public TimeSpan ServiceTimeoutTimeSpan { get; private init; }

    /// <summary>
    /// The same limit in seconds: a span of 1500 milliseconds reads as 1.5.
    /// </summary>
    public double ServiceTimeout => ServiceTimeoutTimeSpan.TotalSeconds;

    /// <summary>Who watches the time; null for the game's own dispatcher.</summary>
    public ThreadDispatcherBase? ThreadDispatcher { get; private init; }

    /// <summary>In bytes; shorter bodies are sent as they are. Null never compresses.</summary>
    public uint? MinimumCompressionLength { get; private init; } = UsualCompressionLength;

    public OrvaneServicesEnvironment OrvaneServicesEnvironment { get; private init; }

    /// <summary>An answer without a text is an answer, too.</summary>
    public bool AllowNullHttpResponses { get; private init; }

    /// <summary>
    /// Its own defaults differ from those of an empty ServicesSettings: the timeout begins at ten
    /// seconds, not at zero.
    /// </summary>
    public sealed class Builder
    {
        public Builder()
        {
        }

        /// <summary>
        /// Takes over values, so later changes to the builder leave the given settings as they
        /// were. The argument must not be null, as it is read without a check.
        /// </summary>
        public Builder(ServicesSettings settings)
        {
            OrvaneAppId = settings.OrvaneAppId;
            OrvaneServiceUrl = settings.OrvaneServiceUrl;
            ServiceTimeoutTimeSpan = settings.ServiceTimeoutTimeSpan;
            ThreadDispatcher = settings.ThreadDispatcher;
            MinimumCompressionLength = settings.MinimumCompressionLength;
            OrvaneServicesEnvironment = settings.OrvaneServicesEnvironment;
        }

        public string? OrvaneAppId { get; set; }
        public string? OrvaneServiceUrl { get; set; }
        public TimeSpan ServiceTimeoutTimeSpan { get; set; } = TimeSpan.FromSeconds(10);
        public ThreadDispatcherBase? ThreadDispatcher { get; set; }
        public uint? MinimumCompressionLength { get; set; } = UsualCompressionLength;
        public OrvaneServicesEnvironment OrvaneServicesEnvironment { get; set; }
        public bool AllowCustomServiceUrl { get; set; }
        public bool AllowNullHttpResponses { get; set; }

        public ServicesSettings Build()
        {
            Preconditions.NotNull(OrvaneAppId, "ServicesSettings.OrvaneAppId");
            Preconditions.True(ServiceTimeoutTimeSpan >= TimeSpan.Zero, "ServiceTimeoutTimeSpan is negative.");
            // Only a null or empty address is replaced by that of the chosen environment; one set
            // by the caller is kept, whatever the environment.
            if (string.IsNullOrEmpty(OrvaneServiceUrl)) OrvaneServiceUrl = OrvaneServicesUrls.Of(OrvaneServicesEnvironment);
            return new ServicesSettings
            {
                OrvaneAppId = OrvaneAppId,
                OrvaneServiceUrl = OrvaneServiceUrl,
                ServiceTimeoutTimeSpan = ServiceTimeoutTimeSpan,
                ThreadDispatcher = ThreadDispatcher,
                MinimumCompressionLength = MinimumCompressionLength,
                OrvaneServicesEnvironment = OrvaneServicesEnvironment,
                AllowNullHttpResponses = AllowNullHttpResponses,
            };
        }
    }
}
