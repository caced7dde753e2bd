/*
 * Draws seekers while they are off their cells, answering signals from the board. Butterflies keep
 * their own fruit object, which is raised above the board, moved and put back in order on landing.
 * Rockets turn on their fruit object first; Launch then builds a separate picture with smoke, kept
 * in _rockets under the flight until Land removes it. Turning and sliding run as routines that
 * stop when the fruit object is gone.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Seekers above the board: butterflies, and rockets with the smoke that they leave.</summary>
[ShownOnBoard]
public sealed class SeekersInFlight : RackPicture
{
    private const int SEEKER_SORTING_ORDER = 400;
    /// <summary>
    /// Used twice in Turn, as the angle it starts from and as the correction for how the picture is
    /// drawn.
    /// </summary>
    private const float PictureTilt = 45.5f;
    private const float TORCH_SEEKER_SCALE_TIME = 0.4f;
    private const float CaughtDepth = -1.6f;

    private readonly Dictionary<RocketFlight, (RocketPicture Picture, SceneObject? Smoke)> _rockets = [];

    protected override void OnCreated()
    {
        rack.Signs.SeekerSent += Send;
        rack.Signs.MoveBecameSeeker += PutAtCounter;
        rack.Signs.ButterflyMoved += Move;
        rack.Signs.ButterflyLanded += static butterfly => butterfly.fruit.OrNull()?.SetSortingOrder(0);
        rack.Signs.SeekerCaught += (seeker, from, to, seconds) => StartRoutine(SlideFruit(seeker, from, to, seconds));
        rack.Signs.RocketAimed += (rocket, angle, seconds) => StartRoutine(Turn(rocket, angle, seconds));
        rack.Signs.RocketLaunched += Launch;
        rack.Signs.RocketMoved += Move;
        rack.Signs.RocketLanded += Land;
    }

    private static void Send(RackPieceSeeker seeker, SeekerType type, bool bringsBurst, Picture?[]? pictures)
    {
        if (seeker.fruit.OrNull() is not { } visual) return;
        // Only the first picture is used; a missing or empty list, or an empty first entry, leaves
        // the sprite as it is.
        if (pictures is [{ } picture, ..]) visual.SetSprite(picture);
        if (bringsBurst) AttachPrizedFruitBubble(visual);
        if (type == SeekerType.ButterflySeeker) visual.SetSortingOrder(SEEKER_SORTING_ORDER);
        else if (visual.GetSplitterMarker() is { } arrows) arrows.IsActive = false;
    }

    private void PutAtCounter(RackPieceSeeker seeker)
    {
        // Takes X and Y from the counter and keeps the depth.
        if (seeker._fruitObject.OrNull() is { } thing && Host.Hud is { } hud)
            thing.LocalPosition = new Vector3(hud.GetMovesGoalHudPosition(), thing.LocalPosition.Z);
    }

    /// <summary>Wraps it in the bubble of a prized fruit.</summary>
    private static void AttachPrizedFruitBubble(Fruit visual) =>
        visual.Object.AddMark(Fruit.Bubble, "RackItem_PrizedFruit", z: -0.001f, scale: 1.3f).SortingOrder = SEEKER_SORTING_ORDER;

    private static void Move(RackPieceSeeker butterfly, ButterflyFlight flight)
    {
        if (butterfly._fruitObject.OrNull() is { } thing) (thing.LocalPosition, thing.Angle) = (new Vector3(flight.Place, thing.LocalPosition.Z), flight.Tilt);
    }

    /// <summary>Into a torch, smaller and smaller.</summary>
    private static IEnumerator SlideFruit(RackPieceSeeker seeker, Vector2 from, Vector2 to, float seconds)
    {
        for (var time = 0f; time < seconds && seeker._fruitObject.OrNull() is { } thing;)
        {
            time += Time.deltaTime;
            // Size and place run on separate clocks: after 0.1 seconds the size is 0.75, however
            // long the slide takes. The last step can overshoot the time, so the clamp makes it
            // end at the target.
            var (size, place) = (1 - time / TORCH_SEEKER_SCALE_TIME, Vector2.Lerp(from, to, Math.Clamp(time / seconds, 0, 1)));
            thing.LocalScale = new Vector3(size, size, 1);
            thing.LocalPosition = new Vector3(place, SpriteUtil.GetZSortingOrder(place.Y, CaughtDepth));
            yield return null;
        }
    }

    /// <summary>On the spot, before it starts.</summary>
    private static IEnumerator Turn(RackPieceSeeker rocket, float launchAngle, float seconds)
    {
        for (var time = 0f; time < seconds && rocket._fruitObject.OrNull() is { } thing;)
        {
            time += Time.deltaTime;
            // It starts near 45.5 - 90 + 45.5 = 1 degree, and a launch angle of 90 ends near 45.5.
            thing.Angle = MathUtil.LerpAngle(PictureTilt, launchAngle, time / seconds) - 90 + PictureTilt;
            yield return null;
        }
    }

    private void Launch(RocketFlight flight, RackPieceSeeker seeker, Picture?[]? pictures)
    {
        var rocket = new RocketPicture(Object, flight, seeker, pictures);
        // Without a rocket object or a particle view there is no smoke, and the flight is still
        // kept.
        _rockets[flight] = (rocket, rocket.Rocket.OrNull() is { } thing ? View.OrNull()?.Particle.OrNull()?.RocketSmokeTrail2(thing) : null);
    }

    private void Move(RocketFlight flight)
    {
        if (_rockets.TryGetValue(flight, out var rocket)) rocket.Picture.Show(flight);
    }

    private void Land(RocketFlight flight)
    {
        // Taking the entry out first makes a second landing of the same flight do nothing.
        if (!_rockets.Remove(flight, out var rocket)) return;
        if (rocket.Smoke.Exists())
        {
            // Parted from the rocket before its picture lands, so the smoke can be released on its
            // own.
            rocket.Smoke.SetParent(Object);
            View.OrNull()?.Particle.OrNull()?.Release(rocket.Smoke, 1);
        }

        rocket.Picture.Land();
    }
}
