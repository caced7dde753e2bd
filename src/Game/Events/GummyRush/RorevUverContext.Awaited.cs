public class RorevUverContext
{
    public bool Is2xDamageDbActive { get; set; }
    public void FireSuperCannonOnDbPurchase() { }
}
