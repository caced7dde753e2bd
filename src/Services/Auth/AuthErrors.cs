/*
 * Gives each auth call its own enum of failure reasons, which the services put into the error
 * result for the caller. Numbers overlap between the enums: -3 is PasswordTooShort when
 * registering a device but InvalidPassword when issuing a token, so a bare number means nothing
 * without its enum.
 */
namespace Orvane.Qkit.Services.Auth;

public enum RegisterDeviceError
{
    Unknown = -1,
    InternalError = -2,
    PasswordTooShort = -3,
    InvalidPassword = -4,
}

public enum IssueTokenError
{
    Unknown = -1,
    InternalError = -2,
    InvalidPassword = -3,
    QidDeleted = -4,
}

public enum AssociateError
{
    Unknown = -1,
    InternalError = -2,
    InvalidToken = -3,
    TokenNotIssuedForUser = -4,
    TokenNotIssuedForApp = -5,
    InvalidSessionFormat = -6,
}

public enum AssignPlayerIdError
{
    Unknown = -1,
    InternalError = -2,
    UnrelatedQid = -3,
    InvalidSession = -4,
}

public enum RemovePlayerIdError
{
    Unknown = -1,
    InternalError = -2,
    Unauthorized = -3,
    InvalidSession = -4,
}

public enum MapQidsError
{
    Unknown = -1,
    InternalError = -2,
    InvalidSnuids = -3,
}
