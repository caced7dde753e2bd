namespace Orvane.Core.Platform;

public static class DeviceInfoConstants
{
    /// <summary>Stands for every fact that can't be found out.</summary>
    public const string UnknownValue = "Unknown";
}
