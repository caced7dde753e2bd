namespace Orvane.Qkit.Services.Track;

/// <summary>Counts something.</summary>
public class QTrackCount : QTrackEvent
{
    public QTrackCount(string name, string version) : base(name, version) => ClientDeviceTs = TimeUtil.CurrentTimestamp;

    public string? Attribute { set => Put("attribute", value); }
    public string? Class { set => Put("class", value); }
    public string? Family { set => Put("family", value); }
    public string? Genus { set => Put("genus", value); }
    public string? Kingdom { set => Put("kingdom", value); }
    public string? Phylum { set => Put("phylum", value); }
    public string? Counter { set => PutIfSet("counter", value); }
    public string? OverrideAppId { set => PutIfSet("overrideAppId", value); }
    public string? OverrideSnid { set => PutIfSet("overrideSnid", value); }
    public long? AppLoadId { set => Put("appLoadId", value); }
    public long? ClientDeviceTs { set => Put("clientDeviceTs", value); }
    public long? ClientId { set => Put("clientId", value); }
    public long? PlayerId { set => Put("playerId", value); }
    public long? Value { set => Put("value", value); }
}
