/*
 * Describes a desktop computer to the services, drawing on the .NET runtime and on the helpers
 * Machine, Hardware, Screen and UserFolder. Nothing is cached here: a property asks its source
 * anew at each read, so some reads touch the disk or the network adapters. What can't be found
 * comes back as UnknownValue, 0, -1 or an empty list, depending on the property. The one thing
 * kept between runs is the machine's identifier, which ReadOrMake stores in the user's folder.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Stage;

namespace Orvane.Core.Platform;

internal sealed class DesktopDevice : DeviceInfoBase
{
    /// <summary>
    /// Names the file that holds the identifier; with another name, known machines would get new
    /// identifiers.
    /// </summary>
    private const string IdentifierName = "device";

    private const double Megabyte = 1 << 20;
    private const float MillimetresInInch = 25.4f;

    public override string DeviceUniqueIdentifier => ReadOrMake();
    public override string PersistentDataPath => UserFolder.Path ?? "";

    public override double DeviceMemoryMB => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte;
    public override double CurrentMemoryMB => Environment.WorkingSet / Megabyte;
    /// <summary>
    /// The load is that of the last garbage collection and is 0 before the first one, when the
    /// answer is -1. With 16384 MB in all and 6144 MB in use it gives 10240.
    /// </summary>
    public override double RemainingMemoryMB =>
        GC.GetGCMemoryInfo() is { MemoryLoadBytes: > 0 } memory ? (memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) / Megabyte : -1;

    public override FormFactor FormFactor => FormFactor.Desktop;
    public override string Manufacturer => Hardware.Maker ?? DeviceInfoConstants.UnknownValue;
    public override string DeviceModel => Hardware.Model ?? DeviceInfoConstants.UnknownValue;
    public override string OperatingSystem => Machine.System.ToString();
    public override Version? OperatingSystemVersion => Environment.OSVersion.Version;
    public override string PreferredLanguage => SystemLanguage.Code;
    public override string TimeZone => TimeZoneInfo.Local.Id;

    /// <summary>
    /// Takes the first adapter that is up and has a gateway, which passes over loopback. Whatever
    /// isn't Wi-Fi counts as "ethernet", tunnels included.
    /// </summary>
    public override string ConnectionType => NetworkInterface.GetAllNetworkInterfaces()
        .Where(static way => way.OperationalStatus == OperationalStatus.Up && way.GetIPProperties().GatewayAddresses.Count > 0)
        .Select(static way => way.NetworkInterfaceType == NetworkInterfaceType.Wireless80211 ? "wifi" : "ethernet")
        .FirstOrDefault(DeviceInfoConstants.UnknownValue);

    public override string CPUManufacturerName => Hardware.ProcessorMaker ?? DeviceInfoConstants.UnknownValue;
    public override string CPUProcessorName => Hardware.ProcessorName ?? DeviceInfoConstants.UnknownValue;
    /// <summary>
    /// Hardware.Megahertz must be null or a whole number in text, as int.Parse throws on anything
    /// else.
    /// </summary>
    public override int CPUMaxClockSpeedInMhz => int.Parse(Hardware.Megahertz ?? "0", CultureInfo.InvariantCulture);
    public override string CPUArchitectureName => RuntimeInformation.OSArchitecture.ToString();
    public override int CPUNumberOfLogicalCores => Environment.ProcessorCount;
    public override string GPUManufacturer => Machine.GraphicsMaker;
    public override string GPUName => Machine.GraphicsCard;
    /// <summary>
    /// Splits at the first space: "4.6.0 Maker 1.2" gives the driver "Maker 1.2", and
    /// GraphicsApiVersion takes "4.6.0". Without a space the driver is unknown.
    /// </summary>
    public override string GPUDriverVersion => Machine.GraphicsVersion.Split(' ', 2) is [_, var driver] ? driver : DeviceInfoConstants.UnknownValue;
    public override string GraphicsApiName => "OpenGL";
    public override string GraphicsApiVersion => Machine.GraphicsVersion.Split(' ')[0];
    public override string GraphicsApiFeatureLevel => Machine.ShaderLevel.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// A machine without a battery also gives 0; the charging status, then Unknown, tells it from
    /// an empty one.
    /// </summary>
    public override int DeviceBatteryLevelPercentage => Hardware.Battery?.Level ?? 0;

    public override BatteryChargingStatus DeviceBatteryChargingStatus =>
        Hardware.Battery is not { } battery ? BatteryChargingStatus.Unknown
            : battery.IsCharging ? BatteryChargingStatus.Charging
            : BatteryChargingStatus.Discharging;

    public override int DisplayCount => Machine.Display?.Count ?? 0;
    public override Vector2 MainDisplaySize => Machine.Display?.Size ?? default;
    /// <summary>
    /// A width of 508 millimetres gives 20 inches; without a display both sides are 0.
    /// </summary>
    public override Vector2 MainDisplayPhysicalSize => (Machine.Display?.Millimetres ?? default) / MillimetresInInch;
    public override int MainDisplayRefreshRate => Machine.Display?.RefreshRate ?? 0;
    public override int ScreenWidth => Screen.Width;
    public override int ScreenHeight => Screen.Height;
    public override double ScreenDpi => Screen.DotsPerInch;

    public override string AudioPrimaryOutputDevice => Hardware.SoundCard ?? DeviceInfoConstants.UnknownValue;
    public override int AudioPrimaryOutputChannels => Machine.SoundChannels;
    public override IReadOnlyList<string> DeviceControllerInfos => Machine.Controllers;

    public override int CPULoadPercentage
    {
        get
        {
            using var process = Process.GetCurrentProcess();
            var passed = DateTime.Now - process.StartTime;
            // An average since the process started, not the load of the moment, shared over all
            // cores: 30 seconds of processor time in 60 seconds on 4 cores gives 12. If the clock
            // was set back before the start time, the answer is -1.
            return passed > TimeSpan.Zero ? (int)Math.Clamp(100 * (Environment.CpuUsage.TotalTime / passed) / Environment.ProcessorCount, 0, 100) : -1;
        }
    }

    /// <summary>
    /// Tells of one disk, that of the user's folder, with sizes in bytes. The empty path is tested
    /// first because DriveInfo throws on it.
    /// </summary>
    public override IReadOnlyList<DeviceStorageInfo> DeviceStorageInfos =>
        PersistentDataPath == "" || new DriveInfo(PersistentDataPath) is not { IsReady: true } disk ? []
            : [new(Text(disk.AvailableFreeSpace), Text(disk.TotalSize), disk.DriveType == DriveType.Removable)];

    /// <summary>
    /// Any system other than macOS counts as PC.
    /// </summary>
    public override ClientId GetClientId() =>
        Machine.System != MachineSystem.MacOS ? ClientId.PC : RuntimeInformation.OSArchitecture == Architecture.Arm64 ? ClientId.ArmMAC : ClientId.MAC;

    private static string Text(long size) => size.ToString(CultureInfo.InvariantCulture);

    private static string ReadOrMake()
    {
        // Made before anything is read, since it is the answer whenever no stored name can be had:
        // no folder, no file, an empty file or a failed read.
        var made = Guid.NewGuid().ToString("N");
        if (UserFolder.At(IdentifierName) is not { } path) return made;
        try
        {
            if (File.Exists(path) && File.ReadAllText(path) is { Length: > 0 } known) return known;
            // If this write fails, the new name is still returned but not kept, so the next call
            // makes another.
            UserFolder.Replace(path, Encoding.ASCII.GetBytes(made));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            StageLog.Warning($"This machine's name can't be kept: {error.Message}");
        }
        return made;
    }
}
