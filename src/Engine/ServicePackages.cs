using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Log;

/// <summary>What of the way to the publisher everybody needs. All is null until the game starts.</summary>
public abstract class ServicePackages
{
    public static NetPackage? Net { get; set; }

    public static LogPackageBase? LogService { get; set; }

    /// <summary>The services can be reached now.</summary>
    public static bool IsOnline => Net is { NetStatus.IsOnline: true };
}
