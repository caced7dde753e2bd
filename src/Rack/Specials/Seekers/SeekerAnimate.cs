/*
 * Animates a piece by turning it about the x axis and changing its width. OnFirstRun notes the
 * starting scale and time and starts DoUpdate, which draws a new random target when a flap or
 * twitch is due and eases the shown values towards it. The timing rests on a frame number worked
 * out from elapsed time at 60 a second, not on the frames really drawn.
 */
namespace CoreRack;

/// <summary>A butterfly on the board: it flaps its wings and twitches, more so while it moves and when it has just come.</summary>
public sealed class SeekerAnimate : RackBehaviour
{
    private const float FramesPerSecond = 60;
    private const float MovingSmoothness = 0.8f;

    private Vector3 StartScale;
    private float frameTime;
    private float XRotate;
    private float XScale = 1;
    private int FlapCheck;
    private int TwitchCheck;
    private float targetXRotate;
    private float targetXScale = 1;
    private float FlapSmoothness;
    private float spawnTime;
    private Vector3 lastPos;

    /// <summary>Degrees about the x axis, and frames between two flaps.</summary>
    public FloatRange FlapRotate { get; set; }
    public FloatRange FlapTimingFrames { get; set; }
    public float RotateSmoothness { get; set; }

    /// <summary>Widths, and frames between two twitches, at rest and in motion.</summary>
    public FloatRange TwitchScale { get; set; } = 1;
    public FloatRange TwitchTimingFrames { get; set; }
    public FloatRange MoveTimingFrames { get; set; }
    public float TwitchSmoothness { get; set; }

    /// <summary>From so far in a step on, it counts as moving.</summary>
    public float movementDeltaTrigger { get; set; }

    public float spawnTwitchingTime { get; set; }

    protected override void OnFirstRun()
    {
        StartScale = Object.LocalScale;
        (FlapCheck, TwitchCheck) = (Any(FlapTimingFrames), Any(TwitchTimingFrames));
        spawnTime = Time.timeSinceLevelLoad;
        StartUpdateRoutine(DoUpdate, 1);
    }

    private static int Any(FloatRange range) => (int)MathF.Floor(range.At(Random.Shared.NextSingle()));

    /// <summary>
    /// A check of 0 can't be divided by, so it is due at frame 0 alone. A check of 30 is due at 0,
    /// 30, 60 and so on, which is every half second.
    /// </summary>
    private static bool IsDue(int frame, int check) => check == 0 ? frame == 0 : frame % check == 0;

    private void DoUpdate()
    {
        if (Time.deltaTime == 0) return;
        var frame = (int)(frameTime * FramesPerSecond);
        // Depth is left out, so a change of Z alone doesn't count as movement.
        var place = Object.Position with { Z = 0 };
        var isMoving = Vector3.Distance(place, lastPos) > movementDeltaTrigger || Time.timeSinceLevelLoad < spawnTime + spawnTwitchingTime;
        if (IsDue(frame, FlapCheck)) (targetXRotate, FlapCheck) = (FlapRotate.At(Random.Shared.NextSingle()), Any(FlapTimingFrames));
        // In motion the wait is drawn anew at each update, so twitches come irregularly. At rest,
        // a width target outside the range goes back to 1.
        if (isMoving) (TwitchCheck, FlapSmoothness) = (Any(MoveTimingFrames), MovingSmoothness);
        else if (targetXScale < TwitchScale.Min || targetXScale > TwitchScale.Max) targetXScale = 1;
        if (IsDue(frame, TwitchCheck))
        {
            var wildness = isMoving ? 2 : 1;
            targetXScale = new FloatRange(wildness * TwitchScale.Min, TwitchScale.Max / wildness).At(Random.Shared.NextSingle());
            (TwitchCheck, FlapSmoothness) = (Any(TwitchTimingFrames), TwitchSmoothness);
        }

        XRotate = float.Lerp(XRotate, targetXRotate, Math.Clamp(RotateSmoothness, 0, 1));
        XScale = float.Lerp(XScale, targetXScale, Math.Clamp(FlapSmoothness, 0, 1));
        // The width replaces the starting X scale instead of multiplying it.
        Object.LocalScale = StartScale with { X = XScale };
        Object.LocalAngles = new Vector3(XRotate, 0, 0);
        lastPos = place;
        frameTime += Time.deltaTime;
    }
}
