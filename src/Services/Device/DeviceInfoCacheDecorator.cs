/*
 * Puts a memory in front of another DeviceInfoBase. A property reads through Keep when its fact
 * lasts as long as the game runs, or through Ask when it can change; Keep itself calls Ask on a
 * miss and stores a usable answer in _known. Ask turns an exception, null or empty text into the
 * unknown value its caller names, so a failed try isn't stored and the next read tries again. Some
 * properties then raise negative numbers to 0 before they hand them out.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Orvane.Core.Platform;

/// <summary>
/// Asks a source once for what stays as it is while the game runs, and each time for the rest. It never fails: what can't be found out is unknown, and
/// asked for again.
/// </summary>
public sealed class DeviceInfoCacheDecorator(DeviceInfoBase baseInstance) : DeviceInfoBase
{
    private const string Unknown = DeviceInfoConstants.UnknownValue;

    /// <summary>
    /// Keyed by the name of the member that asked, and holding values boxed as the T that Keep had
    /// there.
    /// </summary>
    private readonly ConcurrentDictionary<string, object> _known = new();

    public DeviceInfoBase BaseInstance { get; } = baseInstance;

    public override string DeviceUniqueIdentifier => Keep(static machine => machine.DeviceUniqueIdentifier, Unknown);
    public override string PersistentDataPath => Keep(static machine => machine.PersistentDataPath, "");
    public override FormFactor FormFactor => Keep(static machine => machine.FormFactor, FormFactor.Unknown);
    public override string Manufacturer => Keep(static machine => machine.Manufacturer, Unknown);
    public override string DeviceModel => Keep(static machine => machine.DeviceModel, Unknown);
    public override string OperatingSystem => Keep(static machine => machine.OperatingSystem, Unknown);
    public override Version? OperatingSystemVersion => Keep(static machine => machine.OperatingSystemVersion, null);
    public override string PreferredLanguage => Ask(static machine => machine.PreferredLanguage, Unknown);
    public override string TimeZone => Ask(static machine => machine.TimeZone, Unknown);
    public override string ConnectionType => Ask(static machine => machine.ConnectionType, Unknown);

    public override double DeviceMemoryMB => Keep(static machine => machine.DeviceMemoryMB, 0);
    public override double CurrentMemoryMB => Math.Max(0, Ask(static machine => machine.CurrentMemoryMB, 0));
    /// <summary>
    /// Not raised to 0 as CurrentMemoryMB is: a source says with a number below 0 that nobody
    /// knows, and that has to reach the caller.
    /// </summary>
    public override double RemainingMemoryMB => Ask(static machine => machine.RemainingMemoryMB, 0);

    public override string CPUManufacturerName => Keep(static machine => machine.CPUManufacturerName, Unknown);
    public override string CPUProcessorName => Keep(static machine => machine.CPUProcessorName, Unknown);
    public override string CPUArchitectureName => Keep(static machine => machine.CPUArchitectureName, Unknown);
    /// <summary>
    /// The 0d makes T a double though the source gives an int, because Keep's test for negative
    /// numbers matches doubles alone. So 3600 is stored as a double and cast back, while -1 comes
    /// out as 0 and isn't stored.
    /// </summary>
    public override int CPUMaxClockSpeedInMhz => (int)Keep(static machine => machine.CPUMaxClockSpeedInMhz, 0d);
    public override int CPUNumberOfLogicalCores => (int)Keep(static machine => machine.CPUNumberOfLogicalCores, 0d);
    public override int CPULoadPercentage => Ask(static machine => machine.CPULoadPercentage, -1);

    public override string GPUManufacturer => Keep(static machine => machine.GPUManufacturer, Unknown);
    public override string GPUName => Keep(static machine => machine.GPUName, Unknown);
    public override string GPUDriverVersion => Keep(static machine => machine.GPUDriverVersion, Unknown);
    public override string GraphicsApiName => Keep(static machine => machine.GraphicsApiName, Unknown);
    public override string GraphicsApiVersion => Keep(static machine => machine.GraphicsApiVersion, Unknown);
    public override string GraphicsApiFeatureLevel => Keep(static machine => machine.GraphicsApiFeatureLevel, Unknown);

    public override int DeviceBatteryLevelPercentage => Math.Max(0, Ask(static machine => machine.DeviceBatteryLevelPercentage, 0));

    /// <summary>
    /// NoValue is -1 and fails the comparison, so it becomes Unknown; Unknown, Charging and
    /// Discharging, from 0 to 2, pass as they are. Callers such as Describe then have one value to
    /// test for.
    /// </summary>
    public override BatteryChargingStatus DeviceBatteryChargingStatus =>
        Ask(static machine => machine.DeviceBatteryChargingStatus, BatteryChargingStatus.Unknown) is > BatteryChargingStatus.NoValue and var status
            ? status
            : BatteryChargingStatus.Unknown;

    public override int DisplayCount => Math.Max(0, Ask(static machine => machine.DisplayCount, 0));
    public override Vector2 MainDisplaySize => Ask(static machine => machine.MainDisplaySize, default);
    public override Vector2 MainDisplayPhysicalSize => Ask(static machine => machine.MainDisplayPhysicalSize, default);
    public override int MainDisplayRefreshRate => Math.Max(0, Ask(static machine => machine.MainDisplayRefreshRate, 0));

    // A window may have another size, and stand on another display, a moment later.
    public override int ScreenWidth => Math.Max(0, Ask(static machine => machine.ScreenWidth, 0));
    public override int ScreenHeight => Math.Max(0, Ask(static machine => machine.ScreenHeight, 0));
    public override double ScreenDpi => Math.Max(0, Ask(static machine => machine.ScreenDpi, 0));

    public override string AudioPrimaryOutputDevice => Ask(static machine => machine.AudioPrimaryOutputDevice, Unknown);
    public override int AudioPrimaryOutputChannels => Ask(static machine => machine.AudioPrimaryOutputChannels, 0);
    public override IReadOnlyList<string> DeviceControllerInfos => Ask(static machine => machine.DeviceControllerInfos, []);
    public override IReadOnlyList<DeviceStorageInfo> DeviceStorageInfos => Ask(static machine => machine.DeviceStorageInfos, []);

    public override ClientId GetClientId() => Keep(static machine => machine.GetClientId(), ClientId.Unknown);

    /// <summary>
    /// The compiler fills in fact with the calling member's name, such as "DeviceModel", so one
    /// member can keep one fact. The cast on a hit needs the same T as when the value was stored.
    /// </summary>
    private T Keep<T>(Func<DeviceInfoBase, T> ask, T unknown, [CallerMemberName] string fact = "")
    {
        if (_known.TryGetValue(fact, out var known)) return (T)known;
        var answer = Ask(ask, unknown);
        // Null is tested first, since Equals can't be called on it. An answer equal to unknown
        // isn't stored, which is why a fact missing now can still turn up at a later read.
        if (answer is null or string { Length: 0 } or < 0d || answer.Equals(unknown)) return unknown;
        _known[fact] = answer;
        return answer;
    }

    private T Ask<T>(Func<DeviceInfoBase, T> ask, T unknown)
    {
        try
        {
            return ask(BaseInstance) is { } answer and not string { Length: 0 } ? answer : unknown;
        }
        catch (Exception)
        {
            // Whatever the source throws ends here; the caller can't tell it from a source that
            // answered unknown.
            return unknown;
        }
    }
}
