namespace Orvane.Qkit.Services.Track;

/// <summary>The game has started.</summary>
public sealed class QTrackColdAppLoadId : QTrackCount
{
    private readonly bool _analyticsTriggered;

    public QTrackColdAppLoadId(bool analyticsTriggered = false) : base("count.cold_app_load_id", "1.0.0")
    {
        _analyticsTriggered = analyticsTriggered;
        Counter = "cold_app_load_id";
    }

    public long? ColdAppLoadId { set => Value = value; }

    public string? Action
    {
        set
        {
            Kingdom = _analyticsTriggered ? value : null;
            Phylum = _analyticsTriggered ? null : value;
        }
    }
}

/// <summary>The player is back.</summary>
public sealed class QTrackWarmAppLoadId : QTrackCount
{
    private readonly bool _analyticsTriggered;

    public QTrackWarmAppLoadId(bool analyticsTriggered = false) : base("count.warm_app_load_id", "1.0.0")
    {
        _analyticsTriggered = analyticsTriggered;
        Counter = "warm_app_load_id";
    }

    public long? WarmAppLoadId { set => Value = value; }

    public string? Action
    {
        set
        {
            Kingdom = _analyticsTriggered ? value : null;
            Phylum = _analyticsTriggered ? null : value;
        }
    }
}

/// <summary>The number under which servers know this run.</summary>
public sealed class QTrackServerLoadId : QTrackCount
{
    public QTrackServerLoadId() : base("count.server_load_id", "1.0.0") => Counter = "server_load_id";

    public long? ServerLoadId { set => Value = value; }
}

public sealed class QTrackColdAppLoadCounter : QTrackCount
{
    public QTrackColdAppLoadCounter() : base("count.cold_app_load_counter", "1.0.0") => Counter = "cold_app_load_counter";

    public long? ColdAppLoadCounter { set => Value = value; }
}

public sealed class QTrackWarmAppLoadCounter : QTrackCount
{
    public QTrackWarmAppLoadCounter() : base("count.warm_app_load_counter", "1.0.0") => Counter = "warm_app_load_counter";

    public long? WarmAppLoadCounter { set => Value = value; }
}
