namespace Orvane.Ads.Engine;

public class AdEventArgs(string? stage = null) : EventArgs
{
    /// <summary>When the memory didn't suffice.</summary>
    public string? Stage { get; } = stage;
}

public class InterstitialAdEventArgs(string? surfaceName, string? stage = null) : AdEventArgs(stage)
{
    /// <summary>Where the game has shown it, if it said so.</summary>
    public string? SurfaceName { get; } = Utils.EmptyStringToNull(surfaceName);
}

public class RewardedAdEventArgs(string? surfaceName, bool didReceiveCredit = false, string? impressionId = null, string? stage = null)
    : InterstitialAdEventArgs(surfaceName, stage)
{
    public bool DidReceiveCredit { get; } = didReceiveCredit;

    /// <summary>Names this one showing; its credit has the same.</summary>
    public string? ImpressionId { get; } = impressionId;
}
