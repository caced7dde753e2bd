namespace Orvane.Qkit.Services.Track;

public sealed class QTrackAdjustDeviceTracking : QTrackAssociate
{
    public enum EDeviceIdType { Idfv = 0, Idfa = 1, Gpsadid = 2, Aid = 3, Duid = 4 }

    public QTrackAdjustDeviceTracking() : base("associate.adjust_device_tracking", "1.0.3") => Attribute = "adjust_device_tracking";

    public string? Adid { set => Value4 = value; }
    public string? DeviceId { set => Value1 = value; }
    public EDeviceIdType DeviceIdType { set => Family = Word(value, "idfv", "idfa", "gpsadid", "aid", "duid"); }
    public string? OsVersion { set => Kingdom = value; }
    public string? Platform { set => Phylum = value; }
    public string? AppVersion { set => Genus = value; }
    public string? DeviceModel { set => Class = value; }
    public string? SnId { set => OverrideSnid = value; }
}

public sealed class QTrackAppsflyerDeviceTracking : QTrackAssociate
{
    public enum EDeviceIdType { Idfv = 0, Idfa = 1, Gpsadid = 2, Aid = 3, Duid = 4 }

    public QTrackAppsflyerDeviceTracking() : base("associate.appsflyer_device_tracking", "1.0.2") => Attribute = "appsflyer_device_tracking";

    public string? Afid { set => Value4 = value; }
    public string? DeviceId { set => Value1 = value; }
    public EDeviceIdType DeviceIdType { set => Family = Word(value, "idfv", "idfa", "gpsadid", "aid", "duid"); }
    public string? OsVersion { set => Kingdom = value; }
    public string? Platform { set => Phylum = value; }
    public string? AppVersion { set => Genus = value; }
    public string? DeviceModel { set => Class = value; }
    public string? SnId { set => OverrideSnid = value; }
}

public sealed class QTrackAppsflyerInitialization : QTrackCount
{
    public enum EAction { Initialize = 0, Bypass = 1 }

    public QTrackAppsflyerInitialization() : base("count.appsflyer_initialization", "1.0.0") => Counter = "appsflyer_initialization";

    public EAction Action { set => Kingdom = Word(value, "initialize", "bypass"); }
}

public sealed class QTrackFriendList : QTrackMessage
{
    public enum EAction { Created = 0, Accepted = 1, Viewed = 2, Deleted = 3 }

    public enum EGroup { Invite = 0, Bond = 1 }

    public enum EChannel { Graph = 0, GameClient = 1, GameBackend = 2 }

    public QTrackFriendList() : base("message.friend_list", "1.0.1")
    {
    }

    public EAction Action { set => OverrideFamily = Word(value, "created", "accepted", "viewed", "deleted"); }
    public EGroup Group { set => OverrideKingdom = Word(value, "invite", "bond"); }
    public new EChannel Channel { set => base.Channel = Word(value, "graph", "game_client", "game_backend"); }
    public long? Sender { set => FromPlayerId = value; }
    public long[]? Recipient { set => TargetPlayerIds = value; }
}

public sealed class QTrackGameLocale : QTrackCount
{
    public enum EPhylum { GameUiLang = 0, GameboardLang = 1 }

    public QTrackGameLocale() : base("count.game_locale", "1.0.0") => Counter = "locale";

    public new EPhylum Phylum { set => base.Phylum = Word(value, "game_ui_lang", "gameboard_lang"); }
}

public sealed class QTrackGoogleAid : QTrackCount
{
    public QTrackGoogleAid() : base("count.google_aid", "1.0.0") => Counter = "google_aid";

    public string? GoogleAid { set => Kingdom = value; }
}

public sealed class QTrackIdfa : QTrackCount
{
    public QTrackIdfa() : base("count.idfa", "1.0.0") => Counter = "idfa";

    public string? Idfa { set => Kingdom = value; }
}

public sealed class QTrackIdfv : QTrackCount
{
    public QTrackIdfv() : base("count.idfv", "1.0.0") => Counter = "idfv";

    public string? Idfv { set => Kingdom = value; }
}

public sealed class QTrackIosAdnetworkAttributionRegistration : QTrackCount
{
    public QTrackIosAdnetworkAttributionRegistration() : base("count.ios_adnetwork_attribution_registration", "1.0.0") => Counter = "count.ios_adnetwork_attribution_registration";

    public string? AppInstallTs { set => Class = value; }
    public long? IosAdAttributionInstallCallCount { set => Value = value; }
    public long? IosClientId { set => ClientId = value; }
}

public sealed class QTrackIosAppAdCv : QTrackCount
{
    public QTrackIosAppAdCv() : base("count.ios_app_ad_cv", "1.0.0") => Counter = "count.ios_app_ad_cv";

    public long? ConversionValue { set => Value = value; }
    public string? InstallTime { set => Class = value; }
}

public sealed class QTrackIosAttConsentCapture : QTrackCount
{
    public enum EAttAuthStatus { NotDetermined = 0, Authorized = 1, Denied = 2, Restricted = 3 }

    public enum EAttSurface { InApp = 0, OutApp = 1 }

    public QTrackIosAttConsentCapture() : base("count.ios_att_consent_capture", "1.0.0") => Counter = "count.ios_att_consent_capture";

    public EAttAuthStatus AuthorizationStatus { set => Kingdom = Word(value, "notDetermined", "authorized", "denied", "restricted"); }
    public EAttSurface Surface { set => Phylum = Word(value, "in_app", "out_app"); }
    public string? AppInstallTs { set => Class = value; }
    public long? IosClientId { set => ClientId = value; }
}

public sealed class QTrackIosAttConsentUpdate : QTrackCount
{
    public enum EAttAuthStatus { NotDetermined = 0, Authorized = 1, Denied = 2, Restricted = 3 }

    public enum EAttSurface { InApp = 0, OutApp = 1 }

    public QTrackIosAttConsentUpdate() : base("count.ios_att_consent_update", "1.0.0") => Counter = "count.ios_att_consent_update";

    public EAttAuthStatus AuthorizationStatus { set => Kingdom = Word(value, "notDetermined", "authorized", "denied", "restricted"); }
    public EAttSurface Surface { set => Phylum = Word(value, "in_app", "out_app"); }
    public string? AppInstallTs { set => Class = value; }
    public long? IosClientId { set => ClientId = value; }
}

public sealed class QTrackMessagingNotificationLocal : QTrackMessage
{
    public enum ESourceChannel { Pn = 0, Email = 1, A2u = 2, Sms = 3, Facebook = 4, Twitter = 5, Feed = 6 }

    public enum EAction { Sent = 0, Failed = 1, Received = 2, Opened = 3, Clicked = 4, Canceled = 5, Scheduled = 6 }

    public QTrackMessagingNotificationLocal() : base("message.messaging_notification_local", "1.0.0")
    {
    }

    public ESourceChannel SourceChannel { set => Channel = Word(value, "pn", "email", "a2u", "sms", "facebook", "twitter", "feed"); }
    public EAction Action { set => Status = Word(value, "sent", "failed", "received", "opened", "clicked", "canceled", "scheduled"); }
}

public sealed class QTrackPackageVersion : QTrackCount
{
    public enum ESdkType { Qkit = 0, Sdk3p = 1 }

    public QTrackPackageVersion() : base("count.package_version", "1.0.1") => Counter = "count.package_version";

    public string? PackageName { set => Genus = value; }
    public string? PackageVersion { set => Phylum = value; }
    public ESdkType SdkType { set => Family = Word(value, "qkit", "sdk_3p"); }
    public string? Language { set => Class = value; }
}

public sealed class QTrackPlayerAuth : QTrackInstall
{
    public QTrackPlayerAuth() : base("install.player_auth", "1.0.0")
    {
    }
}

public sealed class QTrackQkitRelease : QTrackCount
{
    public enum EPackageLanguage { CSharp = 0, CPlusPlus = 1 }

    public QTrackQkitRelease() : base("count.qkit_release", "1.0.0") => Counter = "qkit_release";

    public EPackageLanguage PackageLanguage { set => Kingdom = Word(value, "c_sharp", "c_plus_plus"); }
    public string? PackageVersion { set => Phylum = value; }
    public string? IndividualPackageDetails { set => Genus = value; }
}

public sealed class QTrackTimeZone : QTrackCount
{
    public QTrackTimeZone() : base("count.time_zone", "1.0.0") => Counter = "time_zone";

    public string? TimeZone { set => Kingdom = value; }
}

public sealed class QTrackUserAgent : QTrackCount
{
    public QTrackUserAgent() : base("count.user_agent", "1.0.0") => Counter = "user_agent";

    public string? Browser { set => Kingdom = value; }
    public string? BrowserVersion { set => Phylum = value; }
    public string? OperatingSystem { set => Class = value; }
    public string? Locale { set => Family = value; }
    public string? UserAgent { set => Genus = value; }
}

public sealed class QTrackWindowsAid : QTrackCount
{
    public QTrackWindowsAid() : base("count.windows_aid", "1.0.1") => Counter = "windows_aid";

    public string? WindowsAid { set => Kingdom = value; }
    public string? WindowsReferrer { set => Phylum = value; }
}

public sealed class QTrackWindowsLat : QTrackCount
{
    public enum EConsentSurface { InApp = 0, OutApp = 1 }

    public QTrackWindowsLat() : base("count.windows_lat", "1.0.0") => Counter = "count.windows_lat";

    public string? ConsentAuthStatus { set => Kingdom = value; }
    public EConsentSurface ConsentSurface { set => Phylum = Word(value, "in_app", "out_app"); }
    public string? AppInstallTs { set => Class = value; }
}

/// <summary>What a player has told of himself.</summary>
public sealed class QTrackPlayerDemographics : QTrackDemographic
{
    private string? _sourceAppId;
    private string? _surfaceLocation;
    private ESourceLocation _sourceLocation;

    public enum ESourceLocation { Internal = 0, External = 1 }

    public enum EGender { Other = 0, Male = 1, Female = 2 }

    public QTrackPlayerDemographics() : base("demographic.player_demographics", "1.0.0")
    {
    }

    public string? SourceAppId { set => SetChannel(value, _surfaceLocation, _sourceLocation); }
    public string? SurfaceLocation { set => SetChannel(_sourceAppId, value, _sourceLocation); }
    public ESourceLocation SourceLocation { set => SetChannel(_sourceAppId, _surfaceLocation, value); }
    public new DateTime BirthDate { set => base.BirthDate = value == default ? null : value.ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture); }
    public new EGender Gender { set => base.Gender = Word(value, "other", "male", "female"); }
    public string? ZipCode { set => Zip = value; }

    /// <summary>Where he was asked; nothing as long as a part is missing.</summary>
    private void SetChannel(string? app, string? surface, ESourceLocation location)
    {
        (_sourceAppId, _surfaceLocation, _sourceLocation) = (app, surface, location);
        Channel = string.IsNullOrEmpty(app) || string.IsNullOrEmpty(surface) ? null : $"{app}_{surface}_{Word(location, "internal", "external")}";
    }
}
