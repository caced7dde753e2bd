namespace Orvane.Qkit.Services.Track;

public sealed class QTrackClientBuildVersion : QTrackCount
{
    public QTrackClientBuildVersion() : base("count.client_build_version", "1.0.0") => Counter = "client_build_version";

    public string? ClientBuildVersion { set => Kingdom = value; }
}

public sealed class QTrackClientPlatform : QTrackCount
{
    public QTrackClientPlatform() : base("count.client_platform", "1.0.0") => Counter = "client_platform";

    public string? ClientPlatform { set => Kingdom = value; }
}
