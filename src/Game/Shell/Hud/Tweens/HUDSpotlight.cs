/// <summary>A bright spot on a darkened screen.</summary>
public class HUDSpotlight : Component
{
    public Widget? spotlight;
}
