/// <summary>While this sheet is open, no interstitial comes.</summary>
public sealed class BlocksInterstitials : Component
{
    protected override void OnFirstRun() => Set(true);

    protected override void OnDestroyed() => Set(false);

    private static void Set(bool blocks)
    {
        if (InterstitialManager.Instance.OrNull() is { } cards) cards.BlockInterstitials = blocks;
    }
}
