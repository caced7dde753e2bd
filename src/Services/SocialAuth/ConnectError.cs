namespace Orvane.SocialAuth.Common;

public enum ConnectError
{
    Unknown = -1,
    InternalError = -2,
    NotEnabled = -3,
    NoToken = -4,
    ExpiredToken = -5,

    /// <summary>The other network refused, can't be reached, or the player has thought better of it.</summary>
    ServiceLoginFailed = -6,
    NotYetImplemented = -7,
    Offline = -8,
    Cancelled = -9,
}
