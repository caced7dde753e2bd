public class RorevUverContext
{
    public bool Is2xDamageDbActive { get; set; }
    public RorevUverGameHudController? GameHudController { get; set; }
    public void FireSuperCannonOnDbPurchase() { }
}
