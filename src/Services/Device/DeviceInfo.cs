/*
 * Gives the program one shared source of facts about the machine. Instance builds it on the first
 * read, a cache around a DesktopDevice, and keeps it in _instance; the shortcuts and Describe go
 * through Instance too. InitializeWithCustomImplementation puts another source in that field, and
 * later reads get the new one.
 */
using System.Globalization;

namespace Orvane.Core.Platform;

/// <summary>What is known about this machine.</summary>
public static class DeviceInfo
{
    private static DeviceInfoBase? _instance;

    public static DeviceInfoBase Instance => _instance ??= new DeviceInfoCacheDecorator(new DesktopDevice());

    public static ClientId GetClientId() => Instance.GetClientId();
    public static string DeviceUniqueIdentifier => Instance.DeviceUniqueIdentifier;
    public static double DeviceMemoryMB => Instance.DeviceMemoryMB;

    /// <summary>A few lines for whoever mends an error. No number that tells the machine from others, and nothing of who uses it.</summary>
    public static string Describe()
    {
        // Held in a local so that the whole report comes from one source, even if the shared one
        // is replaced meanwhile.
        var machine = Instance;
        // Length gives the diagonal: 16 by 9 inches make the root of 337, written as 18.4.
        var (display, inches) = (machine.MainDisplaySize, machine.MainDisplayPhysicalSize.Length());
        // The invariant culture keeps the decimal point the same wherever the game runs; an
        // OperatingSystemVersion of null leaves a blank.
        return string.Create(CultureInfo.InvariantCulture,
            $"""
            {machine.Manufacturer} {machine.DeviceModel}, {machine.OperatingSystem} {machine.OperatingSystemVersion}, {machine.PreferredLanguage}
            {machine.CPUProcessorName}, {machine.CPUArchitectureName}, {machine.CPUNumberOfLogicalCores} x {machine.CPUMaxClockSpeedInMhz} MHz, {machine.CPULoadPercentage} % taken by the game
            Memory: {machine.DeviceMemoryMB:0} MB, {machine.RemainingMemoryMB:0} free, {machine.CurrentMemoryMB:0} taken by the game
            {machine.GPUName} by {machine.GPUManufacturer}, {machine.GraphicsApiName} {machine.GraphicsApiVersion}, {machine.GPUDriverVersion}
            Displays: {machine.DisplayCount}, {display.X} x {display.Y} at {machine.MainDisplayRefreshRate} Hz and {inches:0.#} inches; the game has {machine.ScreenWidth} x {machine.ScreenHeight}
            Disk: {string.Join(", ", machine.DeviceStorageInfos.Select(static disk => $"{disk.RemainingSizeInBytes} of {disk.TotalSizeInBytes} bytes free"))}
            Battery: {(machine.DeviceBatteryChargingStatus is BatteryChargingStatus.Unknown ? "none" : $"{machine.DeviceBatteryLevelPercentage} %")}, network: {machine.ConnectionType}
            """);
    }

    public static void InitializeWithCustomImplementation(DeviceInfoBase newValue) => _instance = newValue;
}
