using System.Collections;

namespace CoreRack;

/// <summary>A wind carries a piece off, in so many seconds. Several go one behind the other.</summary>
public sealed record BlownAway(RackPiece Piece, int Index, float Seconds);

/// <summary>What flies off in a wind circles, grows and fades.</summary>
[ShownOnBoard]
public sealed class FlightInWind : RackPicture
{
    private const float FadeFrom = .8f;

    private static readonly Vector2 _end = new(9, 8);

    protected override void OnCreated() => rack.Signs.Plays<BlownAway>(Fly);

    private static IEnumerator Fly(BlownAway flight)
    {
        float width = CoreRackSettings.GetSetting("tornado_ellipse_width"), height = CoreRackSettings.GetSetting("tornado_ellipse_height");
        int loops = CoreRackSettings.GetSetting("tornado_loop_count");
        if (flight.Piece.fruit.OrNull() is not { } visual) yield break;
        var thing = visual.Object;
        var start = new Vector2(thing.LocalPosition.X, thing.LocalPosition.Y);
        for (var time = 0f; time < flight.Seconds && thing.Exists(); time += Time.deltaTime)
        {
            var share = time / flight.Seconds;
            var angle = share * MathF.Tau * loops;
            var shrunk = 1 - share * share;
            var place = Vector2.Lerp(start, _end, share) + new Vector2(width * (MathF.Cos(angle) - 1), -height * MathF.Sin(angle)) * shrunk;
            thing.LocalPosition = new Vector3(place, flight.Index * .1f - 5 - 2 * share);
            thing.LocalScale = new Vector3(1 + .5f * MathF.Sin(share * MathF.PI / 2));
            thing.Angle = share * 720;
            if (share > FadeFrom)
                foreach (var sprite in thing.AllBelow<SpriteRenderer>()) sprite.Color = sprite.Color.WithAlpha((1 - share) / (1 - FadeFrom));
            yield return null;
        }
    }
}
