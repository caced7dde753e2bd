/*
 * Plays the bar from its first stretch to the launch of its rockets. Stretch blasts two cells to
 * the left and right, waits, blasts two up and down, waits again, and hands over to LaunchRockets.
 * That swaps the bar for a single rocket piece, which serves as the source for the seekers, and
 * ends when the queued actions are through. The waits use StretchTime, as the animation clips do.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The bar: it stretches to both sides, then up and down, and is a rocket at last, which brings more.</summary>
public sealed partial class RackActionConsumeSMBomb
{
    private const string RocketPictures = "RackArt/RackItem_SeekerSM_Sprites";

    /// <summary>Its animation takes as long.</summary>
    internal const float StretchTime = 0.4f;

    /// <summary>
    /// Neither list has the bar's own cell (0, 0); its ground is cleared separately in
    /// LaunchRockets.
    /// </summary>
    private static readonly Vector2[] _horizontalExplosionCoord = [new(-1, 0), new(1, 0), new(-2, 0), new(2, 0)];
    private static readonly Vector2[] _verticalExplosionCoord = [new(0, 1), new(0, -1), new(0, 2), new(0, -2)];

    private IEnumerator Stretch(RackPieceSMBomb bar)
    {
        rack.Notifications.RaisePipkinMarvelbarPopup();
        if (bar.SMAnimator.Exists())
        {
            bar.SMAnimator.Object.IsActive = true;
            // Changes only how fast the clip plays. The blasts keep to StretchTime, so at any
            // speed but 1 picture and blast drift apart.
            bar.SMAnimator.Speed = CoreRackSettings.GetSetting("Marvelbar_animationSpeed");
        }

        // The animator may have been switched on only just now; it gets a frame to start before
        // the trigger is set.
        yield return null;
        bar.SMAnimator.OrNull()?.SetTrigger("horizontal");
        rack.Notifications.RaiseAudio("SugarBarStretch");
        // The blast comes as the stretch begins, not at its end. A blow along the row takes the
        // Vertical dividers, those it crosses; the one along the column takes the Horizontal ones.
        Blast(bar.Position, _horizontalExplosionCoord, RackActionConsumeRope.CellDividerConsumeType.Vertical, true);
        yield return new WaitForSeconds(StretchTime);
        // Looked up afresh after each wait, since the bar's animator may be gone by now.
        bar.SMAnimator.OrNull()?.SetTrigger("vertical");
        rack.Notifications.RaiseAudio("SugarBarStretch");
        Blast(bar.Position, _verticalExplosionCoord, RackActionConsumeRope.CellDividerConsumeType.Horizontal, true);
        yield return new WaitForSeconds(StretchTime);
        yield return LaunchRockets(bar);
    }

    /// <summary>The bar keeps its cell until they fly: nothing falls into them.</summary>
    private IEnumerator LaunchRockets(RackPieceSMBomb bar)
    {
        var color = rack.Progress.GetFruitColor(bar.Position);
        if (rack.MakeRackPiece(bar.Position, bar.RackTarget, "seeker", 0, false, RackPiece.SpecialType.Seeker, color, 0) is not { } rocket) yield break;
        ClearGround(bar);
        rocket.RackTarget = bar.RackTarget;
        rack.Show(rocket);
        // The rocket keeps its usual sprite if it has no fruit or the first picture is missing.
        if (rocket.fruit.OrNull() is { } fruit && PictureAtlas.OfTemplate(RocketPictures) is [{ } picture, ..]) fruit.SetSprite(picture);
        rack.Signs.RaiseShaken(bar.Position, FruitEffects.ShakeStyle.Selection);
        // Only out of sight: the piece stays registered until RemoveAndDestroyPiece, after the
        // wait below.
        bar.Hide();
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_MarvelbarRocketSwap, bar.Position);
        yield return WaitTicks("Marvelbar_rocketVisible");
        rack.PieceManager.RemoveAndDestroyPiece(bar, "RA_ConsumeSMBoost");
        // One rocket stands on the board, but the setting decides how many seekers are announced
        // and launched from its position.
        int count = CoreRackSettings.GetSetting("Marvelbar_numSeekers");
        rack.Notifications.RaiseNewSeekerPieceCreated(count, [rocket.Position]);
        rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Seeker, count, [rocket.Position]);
        // Has to come before the rocket is destroyed, because it takes the rocket as its source.
        RackActionConsumeSeeker.QueueActionSpawnSeekerMode(this, rocket, count, color, null);
        rocket.Destroy(0);
        yield return WaitTicks("Marvelbar_waitAfterRocketLaunch");
        yield return WaitForAboveActionsToComplete();
    }
}
