/*
 * Plants one tuft per cell over the area of the grass target and mows them in the order of
 * planting. At the end it raises the exit of GameboardReveal, which GameboardRevealController
 * turns into rack.ActivateReveal, and for that RackActionRevealCells is waiting.
 */
using System.Collections;

/// <summary>The tall grass over the hidden part of a board. It sways, is mown tuft by tuft, and is gone.</summary>
public sealed class GameBoardExpansionView : RackPicture
{
    private const float TimeBetweenTufts = 0.05f;
    private const float TimeOfTuft = 0.4f;

    private readonly List<Animator> _tufts = [];

    public Template? Tuft;

    protected override void OnFirstRun()
    {
        // Comes before the early return: even without tufts, MowAll then reports the end of the
        // reveal.
        Notifications.OnRevealSmoke += Mow;
        if (RackFeatureRevealCells.GetTarget(rack) is not { } target || Tuft == null) return;
        Object.LocalPosition = new Vector3(target.Position, 0);
        SetScale(target.Size);
    }

    protected override void OnDestroyed()
    {
        Notifications.OnRevealSmoke -= Mow;
        base.OnDestroyed();
    }

    /// <summary>A tuft for each cell, those in front over those behind them.</summary>
    public void SetScale(Vector2 size)
    {
        for (var y = (int)size.Y - 1; y >= 0; y--)
            for (var x = 0; x < size.X; x++)
            {
                var tuft = Tuft!.Copy(Object);
                // Lower rows lie further in front: of 3 rows, y = 2 gets a depth of -0.1 and y = 0
                // gets -0.3.
                tuft.LocalPosition = new Vector3(x, y, -0.1f * (size.Y - y));
                if ((x + y) % 2 == 1) tuft.LocalScale = new Vector3(-1, 1, 1);
                if (tuft.Get<Animator>() is { } animator) _tufts.Add(animator);
            }
    }

    private void Mow() => StartRoutine(MowAll());

    private IEnumerator MowAll()
    {
        foreach (var tuft in _tufts)
        {
            tuft.SetTrigger("Start");
            yield return new WaitForSeconds(TimeBetweenTufts);
        }

        // Gives the last tuft time to fall. 12 tufts take about 12 * 0.05 + 0.4 = 1 second in all.
        yield return new WaitForSeconds(TimeOfTuft);
        Notifications.RaiseAnimationStateBehaviorEvent(AnimationStateBehavior.EventIdentifier.GameboardReveal, AnimationStateBehavior.EventType.Exit);
        Object.Destroy();
    }
}
