using System.Collections;

namespace CoreRack;

/// <summary>The giant ball: it jumps, and comes down on everything around it.</summary>
public sealed partial class RackActionConsumeSMBomb
{
    /// <summary>After so many seconds it hits, seen or not.</summary>
    internal const float JumpTime = 0.6f;

    /// <summary>A square of five without its corners.</summary>
    private static readonly Vector2[] _kineticExplosionCoord =
    [
        new(-1, 2), new(0, 2), new(1, 2), new(-2, 1), new(-1, 1), new(0, 1), new(1, 1), new(2, 1), new(-2, 0), new(-1, 0),
        new(1, 0), new(2, 0), new(-2, -1), new(-1, -1), new(0, -1), new(1, -1), new(2, -1), new(-1, -2), new(0, -2), new(1, -2),
    ];

    private IEnumerator Smash(RackPieceSMGiantBomb ball)
    {
        yield return Jump(ball.SMAnimator);
        rack.Notifications.RaiseAudio("SugarBallSmash");
        Blast(ball.Position, _kineticExplosionCoord, RackActionConsumeRope.CellDividerConsumeType.AllSides, false);
        ClearGround(ball);
        yield return ShrinkAndDestroyFruit(ball, ShrinkTime, false, false);
        yield return WaitTicks("Jawbreaker_collapsedelay");
        yield return WaitForAboveActionsToComplete();
    }

    private static IEnumerator Jump(Animator? animator)
    {
        if (animator.Exists()) animator.SetTrigger("play_smash");
        yield return new WaitForSeconds(JumpTime);
    }
}
