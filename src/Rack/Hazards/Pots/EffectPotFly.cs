using System.Collections;

namespace CoreRack;

/// <summary>Fruit that is thrown in a bow onto a cell; half-way it is largest.</summary>
[ShownOnBoard]
public sealed class EffectPotFly : RackPicture
{
    private const float FlightDepth = -0.2f;
    private const int FlyingOrder = 400;

    protected override void OnCreated() => rack.Signs.Plays<PotFlight>(Fly);

    private static IEnumerator Fly(PotFlight flight)
    {
        if (flight.Piece?.fruit.OrNull() is not { } fruit) yield break;
        SetSortOrder(fruit, FlyingOrder);
        while (flight.IsInTheAir)
        {
            fruit.Object.LocalPosition = new Vector3(FallingBow.At(flight), FlightDepth);
            fruit.SetSize(1 + MathF.Sin(MathF.PI * flight.Share));
            yield return null;
        }

        if (!fruit.Exists()) yield break;
        fruit.FitScale();
        SetSortOrder(fruit, 0);
    }

    private static void SetSortOrder(Fruit fruit, int value)
    {
        if (fruit.RootSpriteRenderer.Exists()) fruit.RootSpriteRenderer.SortingOrder = value;
        if (fruit.Plumper.Exists()) fruit.Plumper.SetSortingOrder(value);
    }
}
