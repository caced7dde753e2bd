using System.Diagnostics.CodeAnalysis;

/// <summary>One kind of offer when there are no moves left.</summary>
public interface IDesperateBuy
{
    string Name { get; }

    /// <summary>Whether it wants to be the offer this time, and then which.</summary>
    bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package);
}

/// <summary>What was offered in this try of the level.</summary>
public interface DesperateBuyContext
{
    Rack? Rack { get; }

    /// <summary>With the one that is chosen now.</summary>
    int SurfaceCountForCurrentLevelAttempt { get; }

    List<string> TypesShownSoFarThisAttempt { get; }
}
