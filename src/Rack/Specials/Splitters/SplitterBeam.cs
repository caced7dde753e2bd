/*
 * Draws a beam as two halves that grow out of a cell and fade once they have reached their
 * lengths. Fire sets the values and starts the routine; DoUpdate adds up the time, from which Show
 * works out length and brightness.
 */
namespace CoreRack;

/// <summary>The light of a splitter: it runs from its piece to both sides until something stops it, and fades.</summary>
public sealed class SplitterBeam : RackBehaviour
{
    private const float FadeTime = 0.25f;
    private const float Narrow = 1;
    private const float Wide = 3;

    private float _time;
    private float _width;
    private float _right;
    private float _left;

    public SceneObject? Right;
    public SceneObject? Left;

    /// <summary>Lengths in cells from the middle of its own.</summary>
    public void Fire(float left, float right, bool isWide)
    {
        (_time, _left, _right, _width) = (0, left, right, isWide ? Wide : Narrow);
        StartUpdateRoutine(DoUpdate, 1);
        DoUpdate();
    }

    private void DoUpdate()
    {
        _time += Time.deltaTime;
        Show(Left, _left);
        Show(Right, _right);
    }

    private void Show(SceneObject? half, float reach)
    {
        if (!half.Exists()) return;
        var way = _time / CoreRackSettings.SplitterTimePerCell;
        // Full until the end is reached, then falling over 0.25 seconds: 0.125 seconds after
        // arrival it is 0.5.
        var light = 1 - Math.Clamp((way - reach) * CoreRackSettings.SplitterTimePerCell / FadeTime, 0, 1);
        half.IsActive = reach > 0 && light > 0;
        if (!half.IsActive) return;
        var length = Math.Min(way, reach);
        // Each half needs the ray as its first child and the head as its second.
        var (ray, head) = (half.Children[0], half.Children[1]);
        ray.LocalScale = new Vector3(length, _width * (0.4f + 0.6f * light), 1);
        // Moved by half its length, so that a centred ray grows one way: length 3 puts its middle
        // at 1.5.
        ray.LocalPosition = new Vector3(length / 2, 0, 0);
        head.LocalPosition = new Vector3(length, 0, 0);
        foreach (var part in half.Children)
            if (part.Get<SpriteRenderer>() is { } sprite) sprite.Tint = Color.White.WithAlpha(light);
    }
}
