namespace Orvane.Qkit.Services.Vario;

/// <summary>Why a call about experiments failed as a whole.</summary>
public enum VarioServiceError
{
    InvalidPayload = -117,
    MaxRequestBodySizeExceeded = -116,
    UnexpectedResult = -115,
    BadGateway = -114,
    LookupErrorAttributeDefinitions = -113,
    LookupInvalidClientidGroups = -112,
    LookupErrorClientidGroups = -111,
    InternalError = -110,
    ClientTimeout = -109,
    ExperimentAssignmentFailure = -108,
    InvalidMessagePayload = -107,
    InvalidPayloadAssignMulti = -106,
    QidNotFound = -105,
    SnidAndUserIdNotFound = -104,
    InvalidPayloadAssign = -103,
    InvalidContentType = -102,
    InvalidAuthorization = -101,
    PathNotFound = -100,
    ImplementationError = -2,
    Unknown = -1,
}
