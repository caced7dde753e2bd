namespace Orvane.Core.Platform;

/// <summary>What is known about this machine.</summary>
public static class DeviceInfo
{
    private static DeviceInfoBase? _instance;

    public static DeviceInfoBase Instance => _instance ??= new DesktopDevice();

    public static ClientId GetClientId() => Instance.GetClientId();
    public static string DeviceUniqueIdentifier => Instance.DeviceUniqueIdentifier;
    public static double DeviceMemoryMB => Instance.DeviceMemoryMB;

    public static void InitializeWithCustomImplementation(DeviceInfoBase newValue) => _instance = newValue;
}
