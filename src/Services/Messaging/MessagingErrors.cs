namespace Orvane.Qkit.Services.Messaging;

public enum SavePushNotificationContactError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
    ResourceNotFound = -407,
}

public enum SendPushNotificationError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
    RequestThrottled = -4047,
}

public enum SendBatchPushNotificationError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
}

public enum SaveEmailContactError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
    InvalidAddress = -400,

    /// <summary>A first letter went there a moment ago, or there were many today.</summary>
    TooSoon = -429,
}

public enum SendEmailError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
}

public enum SendBatchEmailError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
}

public enum SendA2UError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
}

public enum SendBatchA2UError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
}

public enum ShowOptInConsentError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
}

public enum OptInStatusError
{
    Unknown = -1,
    PreconditionFailure = -2,
    InternalError = -3,
    WrongNumber = -403,

    /// <summary>Or it was guessed at too often.</summary>
    NumberIsOld = -410,
}
