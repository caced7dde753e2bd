namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>Which manifest lists what is needed. The worst answer of all systems counts.</summary>
public enum ManifestSufficiency
{
    /// <summary>The one in use.</summary>
    ManifestSufficient = 0,

    /// <summary>Only the newer one, or it has to be taken in any case.</summary>
    NewManifestSufficient = 1,

    NeitherSufficient = 2,
}
