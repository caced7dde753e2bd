using System.Globalization;

namespace Orvane.Qkit;

public sealed class PackageVersionIdentifier(Version version, string id)
{
    public Version Version { get; set; } = version;
    public string Id { get; set; } = id;
}

/// <summary>What the services are made of, as short texts for a statistic.</summary>
public sealed class ReleaseInfo
{
    public Version QkitVersion { get; set; } = new(0, 0);
    public List<PackageVersionIdentifier> Packages { get; } = [];

    public void AddPackage(PackageVersionIdentifier package) => Packages.Add(package);

    public string VersionStatString() => string.Create(CultureInfo.InvariantCulture, $"{QkitVersion.Major}-{QkitVersion.Minor}-{QkitVersion.Build}");

    /// <summary>Sorts them by their ids.</summary>
    public string PackageStatString()
    {
        Packages.Sort(static (one, other) => string.CompareOrdinal(one.Id, other.Id));
        return string.Join(';', Packages.Select(static package => $"{package.Id}-{package.Version}"));
    }
}

public static class QkitReleaseInfo
{
    public static ReleaseInfo GetInfo()
    {
        var info = new ReleaseInfo { QkitVersion = new Version(2022, 5) };
        foreach (var (name, version) in PackageDataManager.GetVersions())
            if (PackageDataManager.GetPackageId(name) is { } id) info.AddPackage(new PackageVersionIdentifier(version, id));
        return info;
    }
}
