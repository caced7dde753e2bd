namespace Orvane.Qkit.Services.Track;

public sealed class QTrackDeviceId : QTrackCount
{
    public QTrackDeviceId() : base("count.device_id", "1.0.0") => Counter = "device_id";

    public string? DeviceId { set => Kingdom = value; }
}

public sealed class QTrackDeviceLocale : QTrackCount
{
    public QTrackDeviceLocale() : base("count.device_locale", "1.0.0") => (Counter, Phylum) = ("locale", "device_platform_lang");

    public string? DeviceLang { set => Kingdom = value; }
}
