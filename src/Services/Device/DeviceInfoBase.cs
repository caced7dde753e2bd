namespace Orvane.Core.Platform;

/// <summary>What the services are told about a machine, and the game wants to know of it. What a source doesn't know is unknown, 0 or null.</summary>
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

    public virtual FormFactor FormFactor => FormFactor.Unknown;
    public virtual string OperatingSystem => DeviceInfoConstants.UnknownValue;
    public virtual Version? OperatingSystemVersion => null;

    /// <summary>Such as "de-AT".</summary>
    public virtual string PreferredLanguage => DeviceInfoConstants.UnknownValue;

    public virtual string CPUArchitectureName => DeviceInfoConstants.UnknownValue;
    public virtual int CPUNumberOfLogicalCores => 0;

    /// <summary>How much of all processors this game has taken since it began.</summary>
    public virtual int CPULoadPercentage => -1;

    public virtual string GPUName => DeviceInfoConstants.UnknownValue;
    public virtual string GraphicsApiName => DeviceInfoConstants.UnknownValue;
    public virtual string GraphicsApiFeatureLevel => DeviceInfoConstants.UnknownValue;

    /// <summary>In pixels: what the game has of the display.</summary>
    public virtual int ScreenWidth => 0;

    /// <inheritdoc cref="ScreenWidth"/>
    public virtual int ScreenHeight => 0;

    public virtual double ScreenDpi => 0;
}
