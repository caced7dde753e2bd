namespace Orvane.Payments.IAP;

/// <summary>As whom this kit speaks to the payments service.</summary>
public static class PackageInfo
{
    public const string PackageName = "Orvane.Payments.IAP";
    public const string PackageVersion = "8.0.0";
    public const string ReleaseVersion = "QKIT-2022-R5-CS";
}
