using System.Numerics;

namespace Orvane.Core.Platform;

/// <summary>
/// What can be known about a machine. What a source doesn't know is unknown, 0 or null. The publisher hears only what
/// <see cref="Qkit.Services.Track.TrackAppLoadIdProvider"/> tells it; the rest stays here, for the report of an error.
/// </summary>
public abstract class DeviceInfoBase
{
    public abstract ClientId GetClientId();

    /// <summary>
    /// Tells this machine from the others on which the same player plays: made by chance the first time, and kept beside the saved game.
    /// </summary>
    public abstract string DeviceUniqueIdentifier { get; }

    public abstract double DeviceMemoryMB { get; }

    /// <summary>Of this game.</summary>
    public virtual double CurrentMemoryMB => 0;

    /// <summary>What no program has taken yet; below 0 when nobody knows.</summary>
    public virtual double RemainingMemoryMB => -1;

    /// <summary>The player's own folder; empty without one.</summary>
    public virtual string PersistentDataPath => "";

    public virtual FormFactor FormFactor => FormFactor.Unknown;
    public virtual string Manufacturer => DeviceInfoConstants.UnknownValue;
    public virtual string DeviceModel => DeviceInfoConstants.UnknownValue;
    public virtual string OperatingSystem => DeviceInfoConstants.UnknownValue;
    public virtual Version? OperatingSystemVersion => null;

    /// <summary>Such as "de-AT".</summary>
    public virtual string PreferredLanguage => DeviceInfoConstants.UnknownValue;

    /// <summary>Such as "Europe/Vienna".</summary>
    public virtual string TimeZone => DeviceInfoConstants.UnknownValue;

    /// <summary>By which way it is in a network: "ethernet" or "wifi".</summary>
    public virtual string ConnectionType => DeviceInfoConstants.UnknownValue;

    public virtual string CPUManufacturerName => DeviceInfoConstants.UnknownValue;
    public virtual string CPUProcessorName => DeviceInfoConstants.UnknownValue;
    public virtual string CPUArchitectureName => DeviceInfoConstants.UnknownValue;
    public virtual int CPUMaxClockSpeedInMhz => 0;
    public virtual int CPUNumberOfLogicalCores => 0;

    /// <summary>How much of all processors this game has taken since it began.</summary>
    public virtual int CPULoadPercentage => -1;

    public virtual string GPUManufacturer => DeviceInfoConstants.UnknownValue;
    public virtual string GPUName => DeviceInfoConstants.UnknownValue;
    public virtual string GPUDriverVersion => DeviceInfoConstants.UnknownValue;
    public virtual string GraphicsApiName => DeviceInfoConstants.UnknownValue;
    public virtual string GraphicsApiVersion => DeviceInfoConstants.UnknownValue;
    public virtual string GraphicsApiFeatureLevel => DeviceInfoConstants.UnknownValue;

    /// <summary>0 without a battery.</summary>
    public virtual int DeviceBatteryLevelPercentage => 0;

    public virtual BatteryChargingStatus DeviceBatteryChargingStatus => BatteryChargingStatus.Unknown;

    public virtual int DisplayCount => 0;

    /// <summary>In pixels, whatever the game has of it.</summary>
    public virtual Vector2 MainDisplaySize => default;

    /// <summary>In inches.</summary>
    public virtual Vector2 MainDisplayPhysicalSize => default;

    public virtual int MainDisplayRefreshRate => 0;

    /// <summary>In pixels: what the game has of the display.</summary>
    public virtual int ScreenWidth => 0;

    /// <inheritdoc cref="ScreenWidth"/>
    public virtual int ScreenHeight => 0;

    public virtual double ScreenDpi => 0;

    public virtual string AudioPrimaryOutputDevice => DeviceInfoConstants.UnknownValue;

    /// <summary>0 without a loudspeaker.</summary>
    public virtual int AudioPrimaryOutputChannels => 0;

    /// <summary>What there is to play with besides mouse and keyboard.</summary>
    public virtual IReadOnlyList<string> DeviceControllerInfos => [];

    /// <summary>The disk on which the player's folder lies.</summary>
    public virtual IReadOnlyList<DeviceStorageInfo> DeviceStorageInfos => [];
}

public enum BatteryChargingStatus
{
    NoValue = -1,
    Unknown = 0,
    Charging = 1,
    Discharging = 2,
}

public sealed record DeviceStorageInfo(string RemainingSizeInBytes, string TotalSizeInBytes, bool IsExternalStorage);
