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

    public static void PreloadAnimation(Rack rack) => SetActiveChild(LoadAnimation(rack, FriendName), false);

    protected override IEnumerator Begin()
    {
        var view = rack.RackView;
        view.Particle.OrNull()?.AxeHit(Vector2.Zero, view.Object);
        if (rack.IsSimulating) yield break;
        rack.Notifications.RaiseAudio("Balloon_Axe_Flying");
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("BalloonDrop_SplitterDelay_VFX"));
    }

    protected override void Change(RackPiece piece, RackView view)
    {
        rack.Notifications.RaiseAudio("Balloon_Axe_Splitter");
        if (piece.fruit.Exists())
        {
            view.FruitEffects.OrNull()?.RackSpringShake(piece.Position, FruitEffects.ShakeStyle.Selection);
            piece.fruit.ChildFxList.OrNull()?.Add<RackItem_Plump>();
        }

        piece.AddSplitter(SplitterModifier.GetRandomDirection(rack), false, false);
        view.Particle.OrNull()?.Play(RackParticle.PoolType.Particles_MedallionSplitter, piece.Position);
    }
}
