/*
 * Draws one catapult out of joints and pictures and moves it. Build and BuildLarge both place the
 * object and set its depth, then Assemble hangs the frame, the arm and the feet on it and keeps
 * the arm with its loaded and its empty picture. Show tears these parts down and assembles them
 * anew for the other strength, while Throw swings the arm and exchanges the two pictures. What
 * flies off is drawn elsewhere, starting from Mouth.
 */
using System.Collections;

/// <summary>A catapult for fruit of one colour, or the large one. Its foot stands where its object is.</summary>
public sealed class FruitCatapult : Component
{
    /// <summary>
    /// In degrees; the arm goes there from 0 and comes back.
    /// </summary>
    private const float Swing = -95;

    private string _colour = "";
    private int _depth;
    private bool _isStrong;
    private SceneObject _arm = null!;
    private SceneObject _loaded = null!;
    private SceneObject _empty = null!;
    private Tween? _trembling;

    /// <param name="colour">As its pictures are called: Red, Blue, Yellow, Quilla, Green, Orange.</param>
    public static FruitCatapult Build(SceneObject parent, string colour, float x, float y, float size, bool isStrong, int depth = 4)
    {
        // The depth is set in here already, because Assemble derives the depth of each part from
        // it.
        var catapult = Place(parent, x, y, size, depth);
        (catapult._colour, catapult._isStrong) = (colour, isStrong);
        catapult.Assemble();
        return catapult;
    }

    public static FruitCatapult BuildLarge(SceneObject parent, float x, float y, float size, int depth = 4)
    {
        var catapult = Place(parent, x, y, size, depth);
        catapult.Assemble(
            "super-catapult-frame", "super-catapult-arm", new(10, 124), [("super-catapult-wheel", new(-62, 26)), ("super-catapult-wheel", new(62, 26))]);
        return catapult;
    }

    /// <summary>What it holds leaves it.</summary>
    public Vector3 Mouth => _arm.Position;

    /// <param name="isStrong">It has legs and a heap of fruit in its spoon: what it throws counts more.</param>
    public void Show(bool isStrong)
    {
        // Without a change nothing is rebuilt, so repeated calls neither replace the parts nor
        // punch the catapult again.
        if (_isStrong == isStrong) return;
        _isStrong = isStrong;
        Object.DestroyChildren();
        Assemble();
        Object.Punch(.12f, .5f);
    }

    /// <summary>One more piece of fruit drops into it.</summary>
    public void Load()
    {
        // Many pieces can drop in at once; while one tremble still runs, further ones are left out
        // instead of piling up.
        if (_trembling is { IsDone: false }) return;
        _trembling = Object.Punch(.06f, .25f);
    }

    public void Throw() => StartRoutine(SwingArm());

    private static FruitCatapult Place(SceneObject parent, float x, float y, float size, int depth)
    {
        var cart = parent.AddChild("Catapult");
        (cart.LocalPosition, cart.LocalScale) = (EventView.At(x, y), new(size));
        return cart.Add<FruitCatapult>(catapult => catapult._depth = depth);
    }

    private void Assemble()
    {
        if (_isStrong)
            Assemble("catapult-frame-high", $"GR_{_colour}_Boosted_CannonBody", new(6, 94),
                [($"GR_{_colour}_Boosted_LeftLeg", new(-27, 46)), ($"GR_{_colour}_Boosted_RightLeg", new(30, 46))]);
        else
            Assemble("catapult-frame", $"GR_{_colour}_CannonBody", new(6, 62),
                [($"GR_{_colour}_LeftWheel", new(-33, 17)), ($"GR_{_colour}_RightWheel", new(36, 15))]);
    }

    private void Assemble(string frame, string arm, Vector2 axle, (string Picture, Vector2 At)[] feet)
    {
        // Layers from back to front: with a depth of 4 the frame lies at 4, the arm at 5 and the
        // feet at 6.
        Hang(Object, frame, default, _depth);
        _arm = Hang(Object, arm, axle, _depth + 1);
        // Hang returns the joint, not the picture, so the picture is fetched from below it by
        // name. The empty arm hangs on the same joint, and one turn moves both.
        _loaded = _arm.Child(arm)!;
        _empty = Put(_arm, arm + "-empty", _depth + 1);
        _empty.IsActive = false;
        foreach (var (picture, at) in feet) Hang(Object, picture, at, _depth + 2);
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
        // The fruit vanishes after .1 of the .15 seconds that the swing takes, so it seems to
        // leave while the arm is still moving.
        yield return Wait.Seconds(.1f);
        (_loaded.IsActive, _empty.IsActive) = (false, true);
        yield return Wait.Seconds(.2f);
        _arm.TurnTo(0, .5f);
        // Slightly longer than the way back of .5, so the arm is at rest before it looks loaded
        // again. The whole throw takes .85 seconds.
        yield return Wait.Seconds(.55f);
        (_loaded.IsActive, _empty.IsActive) = (true, false);
    }
}
