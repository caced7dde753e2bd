/// <summary>What is offered at home, one thing at a time: the first that there is. The others stand in the menu and in the shop.</summary>
public sealed class OfferPlace : Component
{
    protected override void OnLateFrame()
    {
        var isFree = true;
        foreach (var offer in Object.Children)
        {
            var isOffered = offer.Children.Any(static place => place.Children.Any(HasWidget));
            foreach (var place in offer.Children) place.IsActive = isFree || !isOffered; // what has nothing to offer yet goes on looking for it
            offer.Get<Box>()!.IsEnabled = isOffered && isFree;
            isFree &= !isOffered;
        }
    }

    private static bool HasWidget(SceneObject thing) => thing.IsActive && (thing.Get<Widget>().Exists() || thing.Children.Any(HasWidget));
}
