/*
 * Plays what is seen when frogs steal: a leap to the counter of moves, or a thief that carries off
 * a piece. The actions play a Theft or a LeapForMoves through rack.Signs and wait for the routine
 * registered here. It only shows things; the actions themselves take the moves and remove the
 * pieces.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A frog comes from a side for a piece.</summary>
public sealed record Theft(RackPiece Loot, int Side);

/// <summary>A frog that has got away goes to the counter of moves.</summary>
public sealed record LeapForMoves(RackPiece Frog);

/// <summary>The frogs that take pieces along. Two of them take turns, one from each side.</summary>
[ShownOnBoard]
public sealed class FrogThieves : RackPicture
{
    private const string SPAWN_TRIGGER = "Spawn";
    private const string GRAB_VAR = "Grab";
    private const string SETTING_MISSILE_DELAY = "CoreRack_StealMoves_MissileDelay";
    private const string SETTING_MISSILE_DURATION = "CoreRack_StealMoves_MissileDuration";
    private const string FLY_TO_MOVE_COUNTER_TRIGGER = "FlyToMoveCounter";
    private const string DEDUCT_FROM_MOVE_COUNTER = "DeductMoveCounter";
    private const float CurveScale = .3f;
    private const float CurveDirection = .75f;
    /// <summary>
    /// Seconds after which Steal stops waiting for the grab, so that a thief whose animation stalls
    /// can't hold up the game.
    /// </summary>
    private const float LongestTheft = 5;
    private const float InFront = -3;
    private const float BelowPaws = -.35f;
    private const float SizeOfLoot = .8f;

    protected override void OnCreated()
    {
        rack.Signs.Plays<Theft>(Steal);
        rack.Signs.Plays<LeapForMoves>(Leap);
    }

    private IEnumerator Leap(LeapForMoves leap)
    {
        // Without a counter or a picture of the frog there is nothing to show, and the waiting
        // action goes on at once.
        if (Host.Hud?.MovesNumber.OrNull() is not { } label || leap.Frog.fruit.OrNull() is not { } frog) yield break;
        leap.Frog.SetAnimationTrigger(FLY_TO_MOVE_COUNTER_TRIGGER);
        yield return new WaitForSeconds(CoreRackSettings.GetSetting(SETTING_MISSILE_DELAY));
        float seconds = CoreRackSettings.GetSetting(SETTING_MISSILE_DURATION);
        var start = frog.Object.LocalPosition;
        frog.Object.Add<EffectMissle>().Init(new Vector2(start.X, start.Y), Host.PlaceOfCounter(rack, label.Object), seconds, CurveScale, CurveDirection);
        // The missile flies by itself, so the same time is waited here before the number is marked
        // as written.
        yield return new WaitForSeconds(seconds);
        rack.Signs.RaiseNumberWritten(label.Object);
        leap.Frog.SetAnimationTrigger(DEDUCT_FROM_MOVE_COUNTER);
    }

    /// <summary>Until it has the piece, whose picture it carries away.</summary>
    private IEnumerator Steal(Theft theft)
    {
        var (piece, side) = theft;
        var name = FrogTemplates.Thief + side;
        // Each side keeps one thief, "Thief0" or "Thief1", which is copied once and then used
        // again.
        var thief = Object.Child(name).OrNull() ?? Templates.Find(FrogTemplates.ThiefPath)!.Copy(Object);
        var animator = thief.Get<Animator>()!;
        (thief.Name, thief.LocalPosition, thief.LocalScale) = (name, new Vector3(piece.Position, InFront), new Vector3(side == 0 ? 1 : -1, 1, 1));
        // Has to come before the trigger: a thief used before still has the flag set, and the wait
        // below would end at once.
        animator.SetBool(GRAB_VAR, false);
        animator.SetTrigger(SPAWN_TRIGGER);
        for (var time = 0f; animator.Exists() && !animator.GetBool(GRAB_VAR) && time < LongestTheft; time += Time.deltaTime) yield return null;
        // The caller destroys the piece as soon as this routine ends, so the thief carries a copy
        // of its picture.
        if (!thief.Exists() || thief.Child(FrogTemplates.Thief) is not { } paws || piece.CloneFruitObject() is not { } loot) yield break;
        loot.SetParent(paws);
        (loot.LocalPosition, loot.LocalScale) = (new Vector3(0, BelowPaws, 0), new Vector3(SizeOfLoot));
        // The routine ends here without waiting for the frog to leave, so the next thief can come
        // from the other side meanwhile.
        loot.DestroyAfter(FrogTemplates.Leaving);
    }
}
