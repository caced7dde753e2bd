namespace Orvane.Core.Platform;

/// <summary>On what the game runs, as the services count it.</summary>
public enum ClientId
{
    Unknown = -1,
    Web = 1,
    PC = 273,
    MAC = 274,
    ArmMAC = 275,
}
