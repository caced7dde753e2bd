using System.Collections;

namespace CoreRack;

/// <summary>
/// The flights of collected pieces: along a curve to the goal's place on the screen, or in a bow to a figure below the board. Some only shrink.
/// They are there without graphics, too: until a piece has arrived, the board isn't at rest.
/// </summary>
public sealed partial class GoalFlights : RackPicture
{
    /// <summary>In front of all pieces.</summary>
    private const float FlightDepth = -10.1f;
    private const float ShrinkSeconds = 0.3f;

    protected override void OnCreated() => rack.Signs.Plays<RackItem_FlyToTarget>(Fly);

    private IEnumerator Fly(RackItem_FlyToTarget flight)
    {
        if (IsSimulating || flight.Piece.fruit.OrNull() is not { } fruit) return Array.Empty<object>().GetEnumerator();
        if (rack.HeroModeActive && CoreRackSettings.HeroModeShrinkPieces(rack)) return Shrink(fruit);
        if (fruit.GetBlueRibbon() is { } ribbon) ribbon.IsActive = false;
        if (flight.Target.FlyToUI.Length > 0) return FlyAlongCurve(flight, fruit);
        return rack.isDragOnlyLevel() || flight.Target.BalloonUseArchFlight ? FlyInBow(flight, fruit) : Shrink(fruit);
    }

    private static IEnumerator Shrink(Fruit fruit)
    {
        var scale = fruit.Object.LocalScale;
        for (var elapsed = 0f; fruit.Exists() && elapsed <= ShrinkSeconds;)
        {
            elapsed += Time.deltaTime;
            fruit.Object.LocalScale = Vector3.Lerp(scale, new Vector3(0, 0, 1), MathF.Min(1, elapsed / ShrinkSeconds));
            yield return null;
        }
    }

    /// <summary>Some pictures are drawn smaller than they were painted.</summary>
    private static float GetPictureScale(Fruit fruit) => fruit.GetGraphicsChild() is { } picture ? MathF.Max(picture.LocalScale.X, picture.LocalScale.Y) : 1;
}
