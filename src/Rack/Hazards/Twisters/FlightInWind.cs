/*
 * Animates the flight of pieces that a wind carries off. From its creation on it listens for
 * BlownAway and runs one Fly routine for each piece reported, so several flights can overlap. It
 * moves only the picture; RackActionTornadoFruit, which raises the sign, destroys the piece after
 * the same number of seconds.
 */
using System.Collections;

namespace CoreRack;

/// <summary>What flies off in a wind circles, grows and fades.</summary>
[ShownOnBoard]
public sealed class FlightInWind : RackPicture
{
    private const float FadeFrom = .8f;

    private static readonly Vector2 _end = new(9, 8);

    protected override void OnCreated() => rack.Signs.BlownAway += (piece, index, seconds) => StartRoutine(Fly(piece, index, seconds));

    private static IEnumerator Fly(RackPiece piece, int index, float seconds)
    {
        float width = CoreRackSettings.GetSetting("tornado_ellipse_width"), height = CoreRackSettings.GetSetting("tornado_ellipse_height");
        int loops = CoreRackSettings.GetSetting("tornado_loop_count");
        if (piece._fruitObject.OrNull() is not { } thing) yield break;
        var start = new Vector2(thing.LocalPosition.X, thing.LocalPosition.Y);
        for (var time = 0f; time < seconds && thing.Exists(); time += Time.deltaTime)
        {
            var share = time / seconds;
            var angle = share * MathF.Tau * loops;
            var shrunk = 1 - share * share;
            // At share 0 the added circle is zero, as the cosine is 1 and the sine 0, and towards
            // share 1 it shrinks to nothing. So the path leaves from the piece's own place and
            // closes in on _end without a jump.
            var place = Vector2.Lerp(start, _end, share) + new Vector2(width * (MathF.Cos(angle) - 1), -height * MathF.Sin(angle)) * shrunk;
            thing.LocalPosition = new Vector3(place, index * .1f - 5 - 2 * share);
            thing.LocalScale = new Vector3(1 + .5f * MathF.Sin(share * MathF.PI / 2));
            thing.Angle = share * 720;
            // At share .9 the alpha is .1 / .2 = .5.
            if (share > FadeFrom)
                foreach (var sprite in thing.AllBelow<SpriteRenderer>()) sprite.Color = sprite.Color.WithAlpha((1 - share) / (1 - FadeFrom));
            yield return null;
        }
    }
}
