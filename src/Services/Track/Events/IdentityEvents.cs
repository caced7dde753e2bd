namespace Orvane.Qkit.Services.Track;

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
    public new DateTime BirthDate
    {
        set => base.BirthDate = value == default ? null : value.ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture);
    }
    public new EGender Gender { set => base.Gender = Word(value, "other", "male", "female"); }
    public string? ZipCode { set => Zip = value; }

    /// <summary>Where he was asked; nothing as long as a part is missing.</summary>
    private void SetChannel(string? app, string? surface, ESourceLocation location)
    {
        (_sourceAppId, _surfaceLocation, _sourceLocation) = (app, surface, location);
        Channel = string.IsNullOrEmpty(app) || string.IsNullOrEmpty(surface) ? null : $"{app}_{surface}_{Word(location, "internal", "external")}";
    }
}
