using System.Collections;
using MarzelMatch.RorevUver;

/// <summary>The lane in which the big jelly stands, and what is left of it. Whatever is thrown at it bursts.</summary>
public sealed class JellyLane : Component
{
    public const float FlightTime = .45f;
    private const float HighestPoint = 120;
    private const int Splashes = 5;
    private const float WobbleTime = 1.3f;
    private const float BetweenThrows = 2.5f;

    /// <summary>The jelly at each lamp, and how high it still is.</summary>
    private static readonly (string Figure, float Height)[] _looks = [("jelly-whole", 1), ("jelly-bitten", .86f), ("jelly-half", .5f), ("jelly-last", .47f)];

    private SceneObject _jelly = null!;
    private float _size;
    private Puppet? _puppet;
    private int _hits;

    /// <summary>Where it is hit, in the world.</summary>
    public Vector3 Target => Object.ToWorld(new(0, _size * .4f, 0));

    /// <param name="size">Of the whole jelly.</param>
    public static JellyLane Build(SceneObject scene, RorevUverTier tier, float x, float y, float size)
    {
        var lane = scene.AddChild("Jelly").Add<JellyLane>();
        (lane.Object.LocalPosition, lane._size) = (EventView.At(x, y), size);
        lane.Show(tier);
        return lane;
    }

    /// <summary>Part of its sheets: who throws, and at what.</summary>
    public static Element Layout(float width, float height, RorevUverTier tier, Action<JellyLane, FruitCatapult>? use = null) => EventView.Layout(
        "jelly-lane", width, height, .5f, scene =>
        {
            var isWide = width > 400;
            var lane = isWide ? Build(scene, tier, 690, 640, 520) : Build(scene, tier, 716, 600, 500);
            var catapult = isWide ? FruitCatapult.Build(scene, "Red", 470, 706, 1.9f, false) : FruitCatapult.Build(scene, "Orange", 530, 706, 1.5f, false);
            EventView.Figure(scene, "marzel", isWide ? 890 : 760, 712, 215, "cheer", 8)!.FacesLeft = true;
            use?.Invoke(lane, catapult);
        }, 1);

    /// <summary>So much is left of it.</summary>
    public void Show(RorevUverTier tier)
    {
        _jelly.OrNull()?.Destroy();
        var (figure, height) = _looks[(int)tier];
        _puppet = EventView.Figure(Object, figure, 640, 360, _size * height); // the painting's middle is its foot
        _jelly = Object.Child(figure)!;
    }

    /// <summary>As long as somebody looks.</summary>
    public void ThrowAgainAndAgain(FruitCatapult catapult) => CallEvery(BetweenThrows, BetweenThrows, () =>
    {
        catapult.Throw();
        StartRoutine(Hit(catapult.Mouth, "jelly-shot-orange", 1, ""));
    });

    /// <summary>Fruit flies over to it, bursts there, and the jelly wobbles.</summary>
    /// <param name="picture">Of the shot.</param>
    public IEnumerator Hit(Vector3 from, string picture, float size, string sound = "JellyHit")
    {
        var shot = EventView.Part(Object, picture, 640, 360, size, 12);
        shot.Position = from;
        var to = Target;
        var top = (from + to) / 2 + Object.WorldScale * new Vector3(0, HighestPoint * size, 0);
        shot.MoveAlong([from, top, to], FlightTime, true);
        shot.TurnTo(MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI, .01f);
        yield return Wait.Seconds(FlightTime);
        shot.Destroy();
        if (sound != "") JXEngineNotifications.RaiseAudio(sound);
        _puppet?.Play("wobble");
        for (var i = 1; i <= Splashes; i++)
        {
            var splash = EventView.Part(Object, $"jelly-splash-{i}", 640, 360, size, 12);
            splash.Position = to;
            yield return Wait.Seconds(.06f);
            splash.Destroy();
        }

        var hit = ++_hits;
        yield return Wait.Seconds(WobbleTime);
        if (hit == _hits) _puppet?.Play("idle");
    }
}
