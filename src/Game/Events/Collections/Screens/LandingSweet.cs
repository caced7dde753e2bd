/*
 * Lets a new sweet drop into its box: hidden for .6 seconds, then shown at 3.4 times its size and
 * shrunk into place. Boxes and Sweet must be set before it lands.
 */
using System.Collections;
using System.Numerics;

/// <summary>A sweet that has just been made falls into its place in the box, once.</summary>
internal sealed class LandingSweet : Component
{
    private const float Wait = .6f;
    private const float Fall = .45f;
    private const float Above = 3.4f;

    public EOCBoxManager Boxes = null!;
    public EOCBoxItem Sweet = null!;

    protected override void OnFirstRun()
    {
        Object.LocalScale = Vector3.Zero;
        StartRoutine(Land());
    }

    private IEnumerator Land()
    {
        yield return Stage.Wait.Seconds(Wait);
        Object.LocalScale = new(Above);
        Object.ScaleTo(Vector3.One, Fall).With(Ease.InCubic);
        yield return Stage.Wait.Seconds(Fall);
        JXEngineNotifications.RaiseAudio("PralineLanded");
        Object.Punch(.25f, .4f);
        // Comes last, so a sweet whose fall is cut short stays queued.
        Boxes.RemoveFromClaimQueue(Sweet);
    }
}
