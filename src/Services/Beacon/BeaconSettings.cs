/*
 * Holds the checked settings of a connection and works out how long to wait before reconnecting. A
 * Builder collects the values, and its Build is the only way to an instance, as the constructor is
 * private. GetReconnectionDelay takes a delay from the strategy, caps it and spreads it by jitter.
 * The caller keeps the attempt count and the previous delay; only the random generator changes
 * here between calls.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>From which the time until the next try to connect grows.</summary>
public enum ReconnectionStrategy
{
    Constant = 0,
    Arithmetic = 1,
    Exponential = 2,
    CustomFunction = 3,
}

/// <summary>How that time is spread, so that not all players come back at once.</summary>
public enum JitterStrategy
{
    Full = 0,
    Equal = 1,
    Decorrelated = 2,
}

/// <summary>
/// Called only under CustomFunction. Its result is clamped like that of the other strategies, so a
/// negative one becomes zero.
/// </summary>
public delegate TimeSpan ReconnectionDelayFunction(BeaconSettings settings, int reconnectionAttempts);

/// <summary>Where the line leads, and how patient it is.</summary>
public sealed class BeaconSettings
{
    public const int UnlimitedRetryAttempts = -1;

    private const int SmallestBuffer = 1024;

    private BeaconSettings(Builder from)
    {
        // Build has already refused a null Host or WebSocketUri.
        Host = from.Host!;
        Port = from.Port;
        WebSocketUri = from.WebSocketUri!;
        ServiceTimeout = from.ServiceTimeout;
        PingTimeout = from.PingTimeout;
        PingInterval = from.PingInterval;
        ReconnectionStrategy = from.ReconnectionStrategy;
        ReconnectionDelayFunction = from.ReconnectionDelayFunction;
        ReconnectionInterval = from.ReconnectionInterval;
        ReconnectionIntervalMax = from.ReconnectionIntervalMax;
        JitterStrategy = from.JitterStrategy;
        // Pass a seeded generator to the Builder to get repeatable delays.
        JitterRandom = from.JitterRandom ?? new Random();
        MaxReconnectionAttempts = from.MaxReconnectionAttempts;
        MaxReestablishSessionAttempts = from.MaxReestablishSessionAttempts;
        TransportBufferSize = from.TransportBufferSize;
    }

    public string Host { get; }
    public int Port { get; }
    public Uri WebSocketUri { get; }

    /// <summary>A line over which nothing came for so long is dead.</summary>
    public TimeSpan ServiceTimeout { get; }

    /// <summary>After so long without a word it asks whether anybody is there.</summary>
    public TimeSpan PingTimeout { get; }

    public TimeSpan PingInterval { get; }
    public ReconnectionStrategy ReconnectionStrategy { get; }
    public ReconnectionDelayFunction? ReconnectionDelayFunction { get; }
    public TimeSpan ReconnectionInterval { get; }
    /// <summary>
    /// Null leaves only the limit of one day set in Cap.
    /// </summary>
    public TimeSpan? ReconnectionIntervalMax { get; }
    /// <summary>
    /// Null means no jitter: the capped delay is used as it is.
    /// </summary>
    public JitterStrategy? JitterStrategy { get; }
    public Random JitterRandom { get; }
    public int MaxReconnectionAttempts { get; }
    public int MaxReestablishSessionAttempts { get; }
    public int TransportBufferSize { get; }

    /// <summary>How long to wait before the next try.</summary>
    /// <param name="attempts">Tries since the last connection that stood, at least 1.</param>
    public TimeSpan GetReconnectionDelay(int attempts, TimeSpan previousDelay)
    {
        // With an interval of 5 seconds and a maximum of 60, attempt 4 gives 20 seconds for
        // Arithmetic and 40 for Exponential. Attempt 5 gives 25 for Arithmetic, while the 80 for
        // Exponential are cut to 60.
        var delay = Cap(ReconnectionStrategy switch
        {
            ReconnectionStrategy.Arithmetic => ReconnectionInterval.TotalMilliseconds * attempts,
            ReconnectionStrategy.Exponential => ReconnectionInterval.TotalMilliseconds * Math.Pow(2, attempts - 1),
            ReconnectionStrategy.CustomFunction => ReconnectionDelayFunction!(this, attempts).TotalMilliseconds,
            _ => ReconnectionInterval.TotalMilliseconds,
        });
        // From a delay of 20 seconds, Full draws between 0 and 20 and Equal between 10 and 20.
        // Decorrelated ignores that delay and draws between the interval and three times the
        // previous wait: 5 to 24 seconds after one of 8. That can exceed the maximum, so it is
        // capped again.
        return JitterStrategy switch
        {
            Beacon.JitterStrategy.Full => Draw(0, delay.Ticks),
            Beacon.JitterStrategy.Equal => Draw(delay.Ticks / 2, delay.Ticks / 2 * 2),
            Beacon.JitterStrategy.Decorrelated => Cap(Draw(ReconnectionInterval.Ticks, previousDelay.Ticks * 3).TotalMilliseconds),
            _ => delay,
        };
    }

    private TimeSpan Cap(double milliseconds)
    {
        // Clamped while still a double, because FromMilliseconds throws on values a TimeSpan can't
        // hold. Exponential growth from 5 seconds gets there at attempt 39.
        var delay = TimeSpan.FromMilliseconds(Math.Clamp(milliseconds, 0, TimeSpan.FromDays(1).TotalMilliseconds));
        // Comparing with a null maximum is false, so the delay then stays as it is.
        return ReconnectionIntervalMax < delay ? ReconnectionIntervalMax.Value : delay;
    }

    /// <summary>
    /// The upper bound is exclusive. NextLong throws when the bounds are reversed, which happens
    /// for Decorrelated after a short wait: with an interval of 5 seconds and a previous delay of
    /// 1, the bounds are 5 and 3, and the result is 5.
    /// </summary>
    private TimeSpan Draw(long least, long below) => new(least < below ? JitterRandom.NextLong(least, below) : least);

    public sealed class Builder
    {
        public string? Host { get; set; } = Server?.Host ?? "publisher.localhost";

        /// <summary>A server hears games on the port behind that of its calls.</summary>
        public int Port { get; set; } = Server?.Port + 1 ?? 8890;

        /// <summary>There it hears them, too.</summary>
        public Uri? WebSocketUri { get; set; } = new(Server is { } server ? "ws" + server.AbsoluteUri["http".Length..] : "wss://publisher.localhost");

        public TimeSpan ServiceTimeout { get; set; } = TimeSpan.FromSeconds(30);
        public TimeSpan PingTimeout { get; set; } = TimeSpan.FromSeconds(10);
        public TimeSpan PingInterval { get; set; } = TimeSpan.FromSeconds(10);
        public ReconnectionStrategy ReconnectionStrategy { get; set; } = ReconnectionStrategy.Arithmetic;
        public ReconnectionDelayFunction? ReconnectionDelayFunction { get; set; }
        public TimeSpan ReconnectionInterval { get; set; } = TimeSpan.FromSeconds(5);
        public TimeSpan? ReconnectionIntervalMax { get; set; } = TimeSpan.FromSeconds(60);
        public JitterStrategy? JitterStrategy { get; set; } = Beacon.JitterStrategy.Full;
        public Random? JitterRandom { get; set; }
        public int MaxReconnectionAttempts { get; set; } = UnlimitedRetryAttempts;
        public int MaxReestablishSessionAttempts { get; set; } = 10;
        public int TransportBufferSize { get; set; } = 65536;

        /// <summary>
        /// Read while a Builder is being created, so a later change of the address doesn't reach
        /// existing builders. WebSocketUri cuts off the leading "http", which turns http into ws
        /// and https into wss; another scheme would break that.
        /// </summary>
        private static Uri? Server => OrvaneServicesUrls.Server is { } url ? new Uri(url) : null;

        /// <summary>Null when something in it can't be; each such thing is reported.</summary>
        public BeaconSettings? Build()
        {
            var checks = new MultiPreconditions();
            checks.NotNullOrEmpty(Host, "\"Host\" is empty or null.");
            checks.True(Port > 0, "\"Port\" is 0 or negative number.");
            checks.NotNull(WebSocketUri, "\"WebSocketUri\" is null.");
            checks.True(ServiceTimeout >= TimeSpan.Zero, "\"ServiceTimeout\" is negative.");
            checks.True(PingTimeout > TimeSpan.Zero, "\"PingTimeout\" is not greater than 0.");
            checks.True(PingInterval > TimeSpan.Zero, "\"PingInterval\" is not greater than 0.");
            checks.True(ReconnectionInterval > TimeSpan.Zero, "\"ReconnectionInterval\" is not greater than 0.");
            // Null passes, since it stands for no maximum.
            checks.True(ReconnectionIntervalMax is not { } max || max > TimeSpan.Zero, "\"ReconnectionIntervalMax\" is not greater than 0.");
            // Zero is refused like -2; only -1 stands for trying without end.
            checks.True(MaxReconnectionAttempts is UnlimitedRetryAttempts or >= 1, "\"MaxReconnectionAttempts\"  must be >= 1 or == kUnlimitedRetryAttempts.");
            checks.True(MaxReestablishSessionAttempts >= 1, "\"MaxReestablishSessionAttempts\" is less than 1.");
            checks.True(TransportBufferSize >= SmallestBuffer, "\"TransportBufferSize\" is less than 1024 bytes.");
            // GetReconnectionDelay calls the function without a null test and relies on this.
            checks.True(
                ReconnectionStrategy != ReconnectionStrategy.CustomFunction || ReconnectionDelayFunction != null,
                "ReconnectionDelayFunction must not be null when ReconnectionStrategy is CustomFunction.");
            return checks.IsSuccessful ? new BeaconSettings(this) : null;
        }
    }
}
