/// <summary>The place at home of what is recommended. It stays empty for players who get no recommendations.</summary>
public class CrossPromoHUDSpawner : RoomHUDWidgetSpawner
{
    public override bool ShouldShowHUD => CrossPromoManager.Instance.OrNull()?.IsEligible() == true;

    public static Element Layout() => new Element("CrossPromo", static box => (box.FixedWidth, box.FixedHeight) = (84, 96))
        .Add<CrossPromoHUDSpawner>(static place => place.WidgetTemplate = new Template("CrossPromoWidget", CrossPromoWidget.Build));
}
