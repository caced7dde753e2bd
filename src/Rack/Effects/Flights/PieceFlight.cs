namespace CoreRack;

/// <summary>A piece flies in a bow to another cell, with its shadow below. Only what is seen of it: the board knows nothing of that.</summary>
internal static class PieceFlight
{
    private const string ShadowTemplate = "RackArt/RackItem_Shadow";
    private const float FlightDuration = 0.6f;

    /// <summary>By how much some flights are longer than others.</summary>
    private const float FlightVariation = 0.5f;

    /// <summary>False for a piece that isn't seen.</summary>
    public static bool Throw(RackPiece piece, Vector2 to, Action onLanded)
    {
        if (!piece.fruit.Exists()) return false;
        var duration = FlightDuration * (1 + FlightVariation * Random.Shared.NextSingle());
        var visual = piece.fruit.Object;
        var flight = visual.Add<EffectProjectile>();
        flight.startingScale = 1;
        flight.doSpringsOnImpact = false;
        flight.Init(new Vector3(piece.Position, visual.LocalPosition.Z), SpriteUtil.GetSlopeLocalPosition(new Vector3(to, 0)), null, duration,
            CoreRackSettings.GetSetting("Orchel_SplitterFly_ProjectileHeight"), CreateLaunchedFruitShadow(piece.fruit), 1, _ => onLanded());
        return true;
    }

    private static SceneObject? CreateLaunchedFruitShadow(Fruit fruit)
    {
        if (Templates.Find(ShadowTemplate) is not { } template) return null;
        var shadow = template.Copy(fruit.Object.Parent);
        shadow.LocalPosition = fruit.Object.LocalPosition;
        SpriteUtil.SetSortingOrder(shadow, 0);
        if (shadow.Get<SpriteRenderer>() is { } sprite) sprite.Picture = fruit.Object.GetBelow<SpriteRenderer>()?.Picture;
        return shadow;
    }
}
