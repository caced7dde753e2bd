/*
 * Numbers the four tiers a rank reward can belong to; an unset one is Tier0.
 */
namespace MarzelMatch.RorevUver;

public enum RorevUverTier
{
    Tier0 = 0,
    Tier1 = 1,
    Tier2 = 2,
    Tier3 = 3,
}
