using System.Collections;

/// <summary>A catapult for fruit of one colour, or the large one. Its foot stands where its object is.</summary>
public sealed class FruitCatapult : Component
{
    private const float Swing = -95;

    private SceneObject _arm = null!;
    private SceneObject _loaded = null!;
    private SceneObject _empty = null!;
    private Tween? _trembling;

    /// <param name="colour">As its pictures are called: Red, Blue, Yellow, Quilla, Green, Orange.</param>
    /// <param name="isStrong">On legs: it throws more.</param>
    public static FruitCatapult Build(SceneObject parent, string colour, float x, float y, float size, bool isStrong, int depth = 4) => Build(
        parent, x, y, size, depth, isStrong ? "catapult-frame-high" : "catapult-frame", $"GR_{colour}{(isStrong ? "_Boosted" : "")}_CannonBody",
        isStrong ? new(6, 94) : new(6, 62),
        isStrong
            ? [($"GR_{colour}_Boosted_LeftLeg", new(-27, 46)), ($"GR_{colour}_Boosted_RightLeg", new(30, 46))]
            : [($"GR_{colour}_LeftWheel", new(-33, 17)), ($"GR_{colour}_RightWheel", new(36, 15))]);

    public static FruitCatapult BuildLarge(SceneObject parent, float x, float y, float size, int depth = 4) =>
        Build(
            parent, x, y, size, depth, "super-catapult-frame", "super-catapult-arm", new(10, 124),
            [("super-catapult-wheel", new(-62, 26)), ("super-catapult-wheel", new(62, 26))]);

    /// <summary>What it holds leaves it.</summary>
    public Vector3 Mouth => _arm.Position;

    /// <summary>One more piece of fruit drops into it.</summary>
    public void Load()
    {
        if (_trembling is { IsDone: false }) return;
        _trembling = Object.Punch(.06f, .25f);
    }

    public void Throw() => StartRoutine(SwingArm());

    private static FruitCatapult Build(
        SceneObject parent, float x, float y, float size, int depth, string frame, string arm, Vector2 axle, (string Picture, Vector2 At)[] feet)
    {
        var cart = parent.AddChild("Catapult");
        (cart.LocalPosition, cart.LocalScale) = (EventView.At(x, y), new(size));
        Hang(cart, frame, default, depth);
        var catapult = cart.Add<FruitCatapult>();
        catapult._arm = Hang(cart, arm, axle, depth + 1);
        catapult._loaded = catapult._arm.Child(arm)!;
        catapult._empty = Put(catapult._arm, arm + "-empty", depth + 1);
        catapult._empty.IsActive = false;
        foreach (var (picture, at) in feet) Hang(cart, picture, at, depth + 2);
        return catapult;
    }

    /// <summary>Turns around its own joint.</summary>
    private static SceneObject Hang(SceneObject cart, string picture, Vector2 at, int depth)
    {
        var joint = cart.AddChild("Joint");
        joint.LocalPosition = new(at, 0);
        Put(joint, picture, depth);
        return joint;
    }

    // The painting's middle is the joint.
    private static SceneObject Put(SceneObject joint, string picture, int depth) => EventView.Part(joint, picture, 640, 360, 1, depth);

    private IEnumerator SwingArm()
    {
        _arm.TurnTo(Swing, .15f);
        yield return Wait.Seconds(.1f);
        (_loaded.IsActive, _empty.IsActive) = (false, true);
        yield return Wait.Seconds(.2f);
        _arm.TurnTo(0, .5f);
        yield return Wait.Seconds(.55f);
        (_loaded.IsActive, _empty.IsActive) = (true, false);
    }
}
