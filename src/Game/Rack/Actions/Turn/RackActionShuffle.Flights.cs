/*
 * Sends a piece's fruit from one place to another and gives the piece its new position when the
 * fruit lands. Each launch adds one to _moving and each landing takes one off, so the count says
 * how many flights are under way. The two have to stay in balance.
 */
namespace CoreRack;

/// <summary>The pieces fly to their new places, each with its shadow below.</summary>
public sealed partial class RackActionShuffle
{
    private const string ShadowTemplate = "RackArt/RackItem_Shadow";
    private const float FlightDuration = 0.6f;

    /// <summary>By how much some flights are longer than others.</summary>
    private const float FlightVariation = 0.5f;

    private void ProjectileLaunchFruit(RackPiece piece, Vector2 from, Vector2 to)
    {
        // Leaves before the count goes up, since without a fruit no landing would bring it down
        // again.
        if (!piece.fruit.Exists()) return;
        _moving++;
        // NextSingle is at least 0 and below 1, so a flight takes from 0.6 to just under 0.9
        // seconds; a draw of 0.5 gives 0.75.
        var duration = FlightDuration * (1 + FlightVariation * Random.Shared.NextSingle());
        var visual = piece.fruit.Object;
        var landing = SpriteUtil.GetSlopeLocalPosition(new Vector3(to, 0));
        var flight = visual.Add<EffectProjectile>();
        flight.startingScale = 1;
        flight.doSpringsOnImpact = false;
        flight.Init(GameSession.RackView!, new Vector3(from, visual.LocalPosition.Z), landing, null, duration,
            CoreRackSettings.GetSetting("Orchel_SplitterFly_ProjectileHeight"), CreateLaunchedFruitShadow(piece.fruit), 1, _ => OnFruitLanded(piece, to));
    }

    private static SceneObject? CreateLaunchedFruitShadow(Fruit fruit)
    {
        // Without the template the fruit flies with no shadow.
        if (Templates.Find(ShadowTemplate) is not { } template) return null;
        var shadow = template.Copy(fruit.Object.Parent);
        shadow.LocalPosition = fruit.Object.LocalPosition;
        SpriteUtil.SetSortingOrder(shadow, 0);
        if (shadow.Get<SpriteRenderer>() is { } sprite) sprite.Picture = fruit.Object.GetBelow<SpriteRenderer>()?.Picture;
        return shadow;
    }

    private void OnFruitLanded(RackPiece piece, Vector2 place)
    {
        // Set before the count drops, so whoever sees zero finds the pieces in place.
        piece.Position = place;
        _moving--;
    }
}
