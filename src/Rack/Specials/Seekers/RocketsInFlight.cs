/*
 * Shows rockets in flight as pictures with smoke trails, driven by three signals from the board.
 * Launch builds both and keeps them under the flight, Move hands the flight to its picture, and
 * Land takes the entry out and lets both go. Move and Land ignore a flight that has no entry.
 */
namespace CoreRack;

/// <summary>The rockets above the board, and the smoke that they leave.</summary>
[ShownOnBoard]
public sealed class RocketsInFlight : RackPicture
{
    private readonly Dictionary<RocketFlight, (RocketPicture Picture, SceneObject? Smoke)> _rockets = [];

    protected override void OnCreated()
    {
        rack.Signs.RocketLaunched += Launch;
        rack.Signs.RocketMoved += Move;
        rack.Signs.RocketLanded += Land;
    }

    private void Launch(RocketFlight flight, RackPieceSeeker seeker, Picture?[]? pictures)
    {
        var rocket = new RocketPicture(Object, seeker, pictures);
        _rockets[flight] = (rocket, rocket.Rocket.OrNull() is { } thing ? View.OrNull()?.Particle.OrNull()?.RocketSmokeTrail2(thing) : null);
    }

    private void Move(RocketFlight flight)
    {
        if (_rockets.TryGetValue(flight, out var rocket)) rocket.Picture.Show(flight);
    }

    private void Land(RocketFlight flight)
    {
        if (!_rockets.Remove(flight, out var rocket)) return;
        if (rocket.Smoke.Exists())
        {
            // The smoke moves over to this layer first, so it no longer depends on the rocket.
            rocket.Smoke.SetParent(Object);
            View.OrNull()?.Particle.OrNull()?.Release(rocket.Smoke, 1);
        }

        rocket.Picture.Land();
    }
}
