/// <summary>What is offered at home, side by side. What is out of sight takes no room.</summary>
public sealed class OfferRow : Component
{
    protected override void OnLateFrame()
    {
        foreach (var offer in Object.Children) offer.Get<Box>()!.IsEnabled = offer.GetBelow<Widget>() != null;
    }
}
