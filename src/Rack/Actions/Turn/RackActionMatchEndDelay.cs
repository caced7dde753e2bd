/*
 * Counts its time down frame by frame and, meanwhile, is registered with the match passes among
 * its ancestors. Setup adds one to each pass and OnActionComplete takes one off, so the two must
 * stay paired.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Keeps the match passes above it open. Whoever queued it may cut it short.</summary>
public sealed class RackActionMatchEndDelay(float delay) : RackAction
{
    /// <summary>Seconds that are left.</summary>
    public float _delay { get; set; } = delay;

    public static RackActionMatchEndDelay? QueueAction(Rack rack, RackAction? parentAction, float delay) =>
        rack.Exists() && rack.ActionManager.Exists() ? rack.ActionManager.Queue(new RackActionMatchEndDelay(delay), parentAction) : null;

    public override void OnActionComplete()
    {
        TellPasses(-1);
        base.OnActionComplete();
    }

    protected override void Setup()
    {
        base.Setup();
        TellPasses(1);
    }

    protected override IEnumerator DoAction()
    {
        yield return WaitUntil(IsOver);
        OnActionComplete();
    }

    private bool IsOver()
    {
        // Tested before the subtraction, so a delay of zero or less is over at the first check.
        // Setting _delay to 0 from outside ends the wait at the next one.
        if (_delay <= 0) return true;
        _delay -= Time.deltaTime;
        return false;
    }

    private void TellPasses(int change)
    {
        // Goes up the whole chain, so nested passes are all told, not just the nearest.
        for (var above = ParentAction; above != null; above = above.ParentAction)
            if (above is RackActionProcessMatches pass) pass.CountDelays(change);
    }
}
