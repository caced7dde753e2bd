/*
 * Lists why an event was refused; VarioService finds members by name, so "NO_EVENT_TYPE" gives
 * NoEventType.
 */
namespace Orvane.Qkit.Services.Vario;

/// <summary>Why one event wasn't taken.</summary>
public enum LogEventError
{
    /// <summary>
    /// Also used for a code that matches no name here.
    /// </summary>
    Unknown = -1,
    InternalError = -2,
    ExperimentDoesNotExist = -3,
    PlatformNotFound = -4,
    ConfigurationNotFound = -5,
    NoEventType = -6,
    InvalidAssignEvent = -7,
    InvalidEventPayload = -8,
    InvalidEventPayloadExperiment = -9,
    InvalidEventPayloadEnvironment = -10,
    InvalidEventPayloadMac = -11,
    MissingEventPayload = -12,
    InvalidTrackingId = -13,
    InvalidPayloadEvents = -14,
    InvalidPayloadLogMulti = -15,
}
