namespace Orvane.Core.Platform;

/// <summary>What the services are told about a machine, and the game wants to know of it.</summary>
public abstract class DeviceInfoBase
{
    public abstract ClientId GetClientId();

    /// <summary>
    /// Tells this machine from the others on which the same player plays: made by chance the first time, and kept beside the saved game.
    /// </summary>
    public abstract string DeviceUniqueIdentifier { get; }

    public abstract double DeviceMemoryMB { get; }
}
