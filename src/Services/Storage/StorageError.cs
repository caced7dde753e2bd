namespace Orvane.Qkit.Services.Storage;

public enum StorageError
{
    Unknown = -1,
    InternalError = -2,
    AlreadyExists = -3,
    DoesNotExist = -4,

    /// <summary>Somebody else has written meanwhile.</summary>
    CasMismatch = -5,

    NegativeInitialValue = -6,

    /// <summary>From where the player is, as many as may have counted today.</summary>
    TooManyFromNetwork = -7,
}
