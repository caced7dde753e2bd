/*
 * Draws one rocket and its shadow from the state of a RocketFlight. The constructor copies both
 * from templates and notes how far the seeker's picture stands from the course. Show is called as
 * the flight moves and lets that offset shrink with the distance left; Land destroys both copies.
 */
namespace CoreRack;

/// <summary>
/// The rocket above the board, and its shadow on it. It starts where its seeker is seen, which may be beside the board, and is on its course when it lands.
/// </summary>
internal sealed class RocketPicture
{
    private const float FlightDepth = -10.1f;
    private const float ShadowDepth = -10.09f;
    private const float Size = 0.9f;
    /// <summary>
    /// Equals the top of the climb in RocketFlight, so that height divided by it runs from 0 to 1.
    /// Change both together.
    /// </summary>
    private const float HighestRise = 1.5f;

    private readonly Rack _rack;
    private readonly SceneObject? _rocket;
    private readonly SceneObject? _shadow;

    /// <summary>From its course to where it starts, and how much of that is left.</summary>
    private readonly Vector2 _aside;
    private readonly float _distance;
    private float _share = 1;
    /// <summary>
    /// Where it was last shown; Show takes its direction from here.
    /// </summary>
    private Vector2 _place;

    public RocketPicture(SceneObject parent, RocketFlight flight, RackPieceSeeker seeker, Picture?[]? spriteOverrides)
    {
        _rack = seeker._rack;
        _rocket = FindTemplate(seeker)?.Copy(parent);
        _shadow = Templates.Find("RackArt/RackItem_SeekerShadow")?.Copy(parent);
        if (seeker.fruit.OrNull()?.Object.LocalPosition is { } start) _place = new Vector2(start.X, start.Y);
        (_aside, _distance) = (_place - flight.Position, Vector2.Distance(flight.Position, flight.Target));
        if (!_rocket.Exists()) return;
        // Only the second picture is for the rocket, and it is used only if it isn't null.
        if (spriteOverrides is [_, { } picture, ..] && _rocket.GetBelow<SpriteRenderer>() is { } sprite) sprite.Picture = picture;
        if (seeker.fruit.OrNull()?.GetBlueRibbon() is not { } bubble) return;
        // The bubble moves over to the rocket, so it flies along.
        bubble.SetParent(_rocket);
        bubble.IsActive = true;
    }

    /// <summary>Its smoke hangs on it.</summary>
    public SceneObject? Rocket => _rocket.OrNull();

    public void Show(RocketFlight flight)
    {
        // With 10 to fly and 5 left the share is 0.5, so half the offset remains. The minimum
        // keeps it from growing when the rocket first flies away or gets a farther target.
        _share = _distance == 0 ? 0 : MathF.Min(_share, Vector2.Distance(flight.Position, flight.Target) / _distance);
        var (place, angle) = (flight.Position + _aside * _share, flight.ShownAngle);
        // While an offset is blended in, the shown path differs from the course, so the angle
        // comes from the last shown step. This must precede the update of _place.
        if (_aside != Vector2.Zero) angle = MathF.Atan2(place.Y - _place.Y, place.X - _place.X) * 180 / MathF.PI;
        _place = place;
        // From 0.9 on the ground to 0.9 * 1.75 = 1.575 at the top.
        var size = Size * (flight.Height / HighestRise * 0.75f + 1);
        if (_rocket.Exists())
        {
            // Height lifts only the rocket; the shadow stays at the place itself, and the gap
            // shows how high it flies.
            _rocket.LocalPosition = new Vector3(place.X, place.Y + flight.Height, FlightDepth);
            _rocket.LocalScale = new Vector3(size, size, 1);
            // A course of 90 degrees, straight up, leaves the picture unturned.
            _rocket.Angle = angle - 90;
        }

        if (!_shadow.Exists()) return;
        _shadow.IsActive = _rack.ShowsCell(new(MathF.Round(place.X), MathF.Round(place.Y))); // the sky takes none
        _shadow.LocalPosition = new Vector3(place, ShadowDepth);
        _shadow.LocalScale = new Vector3(Size, Size, 1);
        _shadow.Angle = angle - 90;
    }

    public void Land()
    {
        if (_rocket.Exists()) _rocket.Destroy();
        if (_shadow.Exists()) _shadow.Destroy();
    }

    private static Template? FindTemplate(RackPieceSeeker seeker)
    {
        const string blue = "Blue";
        var color = seeker._rack.ColorSet.GetColorHintName(seeker.FoodIndex, blue);
        if (seeker._rack.Host.Legends is { AreLegendItemsCollectable: true } && seeker.RackTarget is { IsLumaraTarget: true } target)
            color = target.SpriteName.Length > 0 ? target.SpriteName : blue;
        // A colour without a template of its own falls back to blue; if that is missing too, no
        // rocket is shown.
        return Templates.Find($"RackArt/RackItem_Seeker{color}_Flight") ?? Templates.Find($"RackArt/RackItem_Seeker{blue}_Flight");
    }
}
