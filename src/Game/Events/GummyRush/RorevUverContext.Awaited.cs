/// <summary>
/// Holds a level's settable state; setting it triggers nothing else.
/// </summary>
public class RorevUverContext : EventTypeContext
{
    public bool Is2xDamageDbActive { get; set; }
    public RorevUverGameHudController? GameHudController { get; set; }
    /// <summary>
    /// Always null, so callers must cope without it.
    /// </summary>
    public ProtoRegion? Region => null;
    public void FireSuperCannonOnDbPurchase() { }
}
