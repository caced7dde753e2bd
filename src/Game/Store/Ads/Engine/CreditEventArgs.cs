namespace Orvane.Ads.Engine;

/// <summary>How it went with a credit: for which slot, and where in the game the clip was shown.</summary>
public abstract record CreditEventArgs(string? SlotName, string? SurfaceName);

public sealed record CreditSuccessEventArgs(
    string? SlotName, string? SurfaceName, string? RewardType, string? RewardValue, string? RewardValidity, string? RewardValiditySignature)
        : CreditEventArgs(SlotName, SurfaceName);

public sealed record CreditFailureEventArgs(string? SlotName, string? SurfaceName, string? ErrorCode, string? ErrorMessage)
    : CreditEventArgs(SlotName, SurfaceName);
