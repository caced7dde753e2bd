namespace CoreRack;

/// <summary>What flies off a rock that is hit. Of earth, only layers with an effect of their own have another one than all earth.</summary>
[ShownOnBoard]
public sealed class RockSplinters : RackPicture
{
    protected override void OnCreated() => rack.Signs.RockHit += Fly;

    private void Fly(RackPieceRock rock, int layer, RackParticle.PoolType usual)
    {
        if (rock._rackItemObject.OrNull()?.GetBelow<RockSprites>(true) is { } look
            && (usual != RackParticle.PoolType.Particles_HitMine || look.VfxLevels.Count > 0))
            look.TriggerParticle(layer, rock.Position);
        else rack.Signs.RaiseBurst(usual, rock.Position);
    }
}
