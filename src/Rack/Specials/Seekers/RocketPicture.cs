namespace CoreRack;

/// <summary>The rocket above the board, its shadow on it, and the smoke behind it.</summary>
internal sealed class RocketPicture
{
    private const float FlightDepth = -10.1f;
    private const float ShadowDepth = -10.09f;
    private const float Size = 0.9f;
    private const float HighestRise = 1.5f;

    private readonly SceneObject? _rocket;
    private readonly SceneObject? _shadow;

    public RocketPicture(SceneObject parent, RackPieceSeeker seeker, Picture?[]? spriteOverrides)
    {
        _rocket = FindTemplate(seeker)?.Copy(parent);
        _shadow = Templates.Find("RackArt/RackItem_SeekerShadow")?.Copy(parent);
        if (!_rocket.Exists()) return;
        if (spriteOverrides is [_, { } picture, ..] && _rocket.GetBelow<SpriteRenderer>() is { } sprite) sprite.Picture = picture;
        if (seeker.SeenFruit.OrNull()?.GetBlueRibbon() is not { } bubble) return;
        bubble.SetParent(_rocket);
        bubble.IsActive = true;
    }

    /// <summary>Its smoke hangs on it.</summary>
    public SceneObject? Rocket => _rocket.OrNull();

    public void Show(RocketFlight flight)
    {
        var size = Size * (flight.Height / HighestRise * 0.75f + 1);
        if (_rocket.Exists())
        {
            _rocket.LocalPosition = new Vector3(flight.Position.X, flight.Position.Y + flight.Height, FlightDepth);
            _rocket.LocalScale = new Vector3(size, size, 1);
            _rocket.Angle = flight.ShownAngle - 90;
        }

        if (!_shadow.Exists()) return;
        _shadow.LocalPosition = new Vector3(flight.Position, ShadowDepth);
        _shadow.LocalScale = new Vector3(Size, Size, 1);
        _shadow.Angle = flight.ShownAngle - 90;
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
        return Templates.Find($"RackArt/RackItem_Seeker{color}_Flight") ?? Templates.Find($"RackArt/RackItem_Seeker{blue}_Flight");
    }
}
