using System.Collections;

namespace CoreRack;

/// <summary>Pieces that are thrown onto other cells fly in bows, with their shadows below. It is over when the last has landed.</summary>
[ShownOnBoard]
public sealed class PiecesInFlight : RackPicture
{
    private const string ShadowTemplate = "RackArt/RackItem_Shadow";
    private const float FlightDuration = 0.6f;

    /// <summary>By how much some flights are longer than others.</summary>
    private const float FlightVariation = 0.5f;

    /// <summary>In seconds; nobody waits longer for one that has been lost.</summary>
    private const float LongestFlight = 5;

    protected override void OnCreated() => rack.Signs.Plays<PiecesThrown>(Throw);

    private static IEnumerator Throw(PiecesThrown thrown)
    {
        var inTheAir = 0;
        foreach (var (piece, to) in thrown.Moves)
        {
            if (piece.fruit.OrNull() is not { } fruit) continue;
            inTheAir++;
            ProjectileLaunchFruit(fruit, to, () => inTheAir--);
        }

        for (var time = 0f; inTheAir > 0 && time < LongestFlight; time += Time.deltaTime) yield return null;
    }

    private static void ProjectileLaunchFruit(Fruit fruit, Vector2 to, Action onLanded)
    {
        var start = new Vector3(fruit.Position, fruit.Object.LocalPosition.Z);
        var duration = FlightDuration * (1 + FlightVariation * Random.Shared.NextSingle());
        var flight = fruit.Object.Add<EffectProjectile>();
        flight.startingScale = 1;
        flight.doSpringsOnImpact = false;
        flight.Init(start,
            SpriteUtil.GetSlopeLocalPosition(new Vector3(to, 0)),
            null, duration,
            CoreRackSettings.GetSetting("Orchel_SplitterFly_ProjectileHeight"),
            CreateLaunchedFruitShadow(fruit), 1,
            landed =>
            {
                landed.LocalPosition = new Vector3(to, 0);
                SpriteUtil.SetPositionWithSortingOrder(landed, 0);
                onLanded();
            });
    }

    /// <summary>On the board, where the piece is.</summary>
    internal static SceneObject? CreateLaunchedFruitShadow(Fruit fruit)
    {
        if (Templates.Find(ShadowTemplate) is not { } template) return null;
        var shadow = template.Copy(fruit.Object.Parent);
        shadow.LocalPosition = fruit.Object.LocalPosition;
        SpriteUtil.SetSortingOrder(shadow, 0);
        if (shadow.Get<SpriteRenderer>() is { } sprite)
            (sprite.Picture, sprite.Color) = (fruit.Object.GetBelow<SpriteRenderer>()?.Picture, EffectProjectile.Ink);
        return shadow;
    }
}
