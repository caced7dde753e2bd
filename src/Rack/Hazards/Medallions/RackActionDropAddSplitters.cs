/*
 * Gives plain fruit a splitter of random direction, leaving the fruit itself in place. The base
 * class runs Begin once for the axe, then Change for each chosen cell with SecondsBetween after
 * it.
 */
using System.Collections;

namespace CoreRack;

/// <summary>An axe flies, and fruit gets a splitter.</summary>
public sealed class RackActionDropAddSplitters : RackActionDropChange
{
    protected override string Friend => FriendName;
    protected override float SecondsBetween => CoreRackSettings.GetSetting("BalloonDrop_SplitterDelay_Create");

    private static string FriendName => CoreRackSettings.GetSetting("BalloonDrop_AddSplitters_PrefabName");

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropAddSplitters>(parent, info);

    public static void PreloadAnimation(Rack rack) => rack.Signs.RaiseFriendExpected(FriendName);

    /// <summary>
    /// The wait lets the axe be seen before the first splitter appears. A simulated board skips it
    /// together with the sound.
    /// </summary>
    protected override IEnumerator Begin()
    {
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_AxeHit, Vector2.Zero);
        if (rack.IsSimulating) yield break;
        rack.Notifications.RaiseAudio("Balloon_Axe_Flying");
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("BalloonDrop_SplitterDelay_VFX"));
    }

    protected override void Change(RackPiece piece)
    {
        rack.Notifications.RaiseAudio("Balloon_Axe_Splitter");
        if (piece.IsThere)
        {
            rack.Signs.RaiseShaken(piece.Position, FruitEffects.ShakeStyle.Selection);
            rack.Signs.RaiseSwelled(piece, false);
        }

        // GetValidPoints passes over fruit that has a splitter, so the cells were chosen among
        // fruit without one.
        piece.AddSplitter(SplitterModifier.GetRandomDirection(rack), false, false);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_MedallionSplitter, piece.Position);
    }
}
