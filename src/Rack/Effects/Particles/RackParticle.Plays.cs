using System.Collections;

namespace CoreRack;

/// <summary>The effects by name. Places are cells.</summary>
public sealed partial class RackParticle
{
    private const float Near = -1;
    private const float TrailDelay = 0.4f;

    // What clears the ground and breaks obstacles

    public SceneObject? BreakFrost(Vector2 place) => Play(PoolType.Particles_BreakFrost, place);
    public SceneObject? Mud(Vector2 place) => Play(PoolType.Particles_Mud, place);
    public SceneObject? Mud2(Vector2 place) => Play(PoolType.Particles_Mud2, place);
    public SceneObject? Sludge(Vector2 place) => Play(PoolType.Particles_Sludge, place);
    public SceneObject? BreakPot(Vector2 place) => Play(PoolType.Particles_BreakPot, place);
    public SceneObject? BoulderDestroy(Vector2 place) => Play(PoolType.Particles_Boulder_Destroy, place);
    public SceneObject? StompelHit(Vector2 place) => Play(PoolType.Particles_Glass_Shards, place);
    public SceneObject? StompelDestroy(Vector2 place) => Play(PoolType.Particles_Stompel_Destroy, place);
    public SceneObject? TorchDestroy(Vector2 place) => Play(PoolType.Particles_Torch_Destroy, place);
    public SceneObject? TorchFlareUp(Vector2 place) => Play(PoolType.Particles_Torch_FlareUp, place);
    public SceneObject? TorchLvl1Shards(Vector2 place) => Play(PoolType.Particles_Torch_Lvl1_Shards, place);
    public SceneObject? Rock(Vector2 place) => Play(PoolType.Particles_Rock, place);
    public SceneObject? RockAdjacentBolts(Vector2 place) => PlayOrHitRock(PoolType.Particles_RockAdjacentBolts, place, 2.5f);
    public SceneObject? RockAdjacentPlate(Vector2 place) => PlayOrHitRock(PoolType.Particles_RockAdjacentPlate, place, 1.7f);
    public SceneObject? RockAdjacentSprinkles(Vector2 place) => Play(PoolType.Particles_RockAdjacentSprinkles, place);
    public SceneObject? SpreadEffect(Vector2 place) => Play(PoolType.Particles_Spread, place);
    public SceneObject? HayBale(Vector2 place) => Play(PoolType.Particles_HayBale, place);
    public SceneObject? AshVanish(Vector2 place) => Play(PoolType.Particles_AshVanish, place);
    public SceneObject? HitMine_Particle(Vector2 place, int level) => Play(level == 2 ? PoolType.Particles_HitMineLvl2 : PoolType.Particles_HitMine, place);

    /// <summary>A colour of the boulder's own, if the effect knows it.</summary>
    public SceneObject? BoulderPopColor(Vector2 place, int colorIndex)
    {
        if (GetObjectFromStack(nameof(PoolType.Particles_Boulder_PopColor)).OrNull() is not { } thing) return null;
        thing.Get<ParticleSystemSetStartColor>()?.SetStartColor(colorIndex);
        if (Play(PoolType.Particles_Boulder_PopColor, place, 0, thing) is { } played) return played;
        Release(thing, 0);
        return null;
    }

    // What pops and bursts

    public SceneObject? Pop(Vector2 place) => Play(PoolType.Particles_Pop, place);

    /// <summary>In the colour of the piece.</summary>
    public SceneObject? Pop(Vector2 place, Color color) => Tinted(Play(PoolType.Particles_Pop, place), color);

    public SceneObject? Pop(Vector2 place, SeekerType type) => type switch
    {
        SeekerType.ButterflySeeker => Play(PoolType.Particles_Pop, place),
        SeekerType.RocketSeeker => Play(PoolType.Particles_RocketExplode, place),
        _ => null,
    };

    /// <summary>What is left of a fruit that goes: a little of its juice.</summary>
    public SceneObject? Juice(Fruit fruit)
    {
        var place = fruit.Object.LocalPosition;
        return Tinted(Play(PoolType.Particles_PopColor, new Vector2(place.X, place.Y)), fruit._color);
    }

    /// <summary>In one of the six colours; whoever plays it releases it.</summary>
    public SceneObject? PopColor(Vector2 place, int foodIndex)
    {
        if (foodIndex < 0 || foodIndex >= _FruitSplatColorArray.Length || GetObjectFromStack(nameof(PoolType.Particles_PopColor)).OrNull() is not { } thing)
            return null;
        Place(thing, Object, new Vector3(place, 0));
        StartRoutine(PaintPop(thing, foodIndex));
        return thing;
    }

    public SceneObject? TripplePop(Vector2 place) => Play(PoolType.Particles_TripplePop, place);
    public SceneObject? PreExplode2(Vector2 place, float zOffset) => Play(PoolType.Particles_PreExplodeSecond, place, zOffset, forcePlay: true);
    public SceneObject? Explode(Vector2 place, bool final = false) =>
        Play(final ? PoolType.Particles_ExplodeFinal : PoolType.Particles_Explode, place, forcePlay: true);
    public SceneObject? ExplodeBig(Vector2 place) => Play(PoolType.Particles_ExplodeBig, place, forcePlay: true);
    public SceneObject? ExplodeSMBomb(Vector2 place) => Play(PoolType.Particles_ExplodeSMBomb, place, forcePlay: true);
    public SceneObject? PlayMarvelbarRocketSwap(Vector2 place) => Play(PoolType.Particles_MarvelbarRocketSwap, place, forcePlay: true);
    public SceneObject? PumpkinBomb(Vector2 place) => Play(PoolType.Particles_PumpkinBomb, place);
    public SceneObject? LumaraBomb(Vector2 place) => Play(PoolType.Particles_LumaraBomb, place);
    public SceneObject? ExplodeMovableDraggers(Vector2 place) => Play(PoolType.Particles_Explode_MovableDraggers, place);

    // What comes, lands and is touched

    /// <summary>Only where somebody has registered one of that name.</summary>
    public SceneObject? Touch(Vector2 place) => PlayLoop("touch", place);

    public SceneObject? Shovel(Vector2 place) => Play(PoolType.Particles_ShovelEffect, place);
    public SceneObject? HazardStun(Vector2 place) => Play(PoolType.Particles_HazardStunEffect, place);
    public SceneObject? WitchDropLand(Vector2 place) => Play(PoolType.Particles_WitchDropLand, place);
    public SceneObject? Spawn2x2Multiplier(Vector2 place) => Play(PoolType.Particles_Spawn2x2, place);
    public SceneObject? Shuffle(Vector2 place) => Play(PoolType.Particles_Shuffle, place);
    public SceneObject? SuperSpawnEffect(Vector2 place) => Play(PoolType.Particles_SuperSpawn, place, Near);
    public SceneObject? MovableDraggers_SpawnAreas(Vector2 place) => Play(PoolType.Particles_MovableDraggers_SpawnAreas, place);
    public SceneObject? GhostTileSelect(Vector2 place) => Play(PoolType.Particles_GhostTile_Select, place);
    public SceneObject? Crop_Watered(Vector2 place) => Play(PoolType.Particles_Crop_Watered, place);
    public SceneObject? Crop_Splash(Vector2 place) => Play(PoolType.Particles_Crop_Splash, place);
    public SceneObject? ColorSplash(Vector2 place, Color color) => Tinted(Play(PoolType.Particles_ColorSplash, place), color);
    public SceneObject? DynamicGravity_Up(Vector2 place) => Play(PoolType.Particles_DynamicGravity_Up, place);
    public SceneObject? DynamicGravity_Right(Vector2 place) => Play(PoolType.Particles_DynamicGravity_Right, place);
    public SceneObject? DynamicGravity_Down(Vector2 place) => Play(PoolType.Particles_DynamicGravity_Down, place);
    public SceneObject? DynamicGravity_Left(Vector2 place) => Play(PoolType.Particles_DynamicGravity_Left, place);

    public SceneObject? TileSwitch(RackTile.Owner owner, Vector2 place) => owner switch
    {
        RackTile.Owner.Yours => Play(PoolType.Particles_YourTile, place),
        RackTile.Owner.Theirs => Play(PoolType.Particles_TheirTile, place),
        _ => null,
    };

    public SceneObject? RackItemMultiplierEffect(Vector2 place) => PlayAnimation(PoolType.Particles_RackItemMultiplierEffect, place);
    public SceneObject? RackItemMultiplierEffectFast(Vector2 place) => PlayAnimation(PoolType.Particles_RackItemMultiplierEffectFast, place);

    public SceneObject? AxeHit(Vector2 place, SceneObject? parent)
    {
        if (PlayAnimation(PoolType.Particles_AxeHit, place, parent) is not { } thing) return null;
        thing.Rotation = Quaternion.Identity;
        return thing;
    }

    // What moves with something

    public SceneObject? SwapEffect(SceneObject thing) => Play(PoolType.Particles_SwapEffect, thing);
    public SceneObject? RocketExhaust(Vector2 place) => Play(PoolType.Particles_RocketExhaust, place);
    public SceneObject? RocketSmokeTrail2(SceneObject thing) => Play(PoolType.Particles_RocketSmokeTrail2, thing);

    /// <summary>Follows the piece for some seconds.</summary>
    public SceneObject? RainbowTrail(SceneObject target)
    {
        if (rack.RackView.OrNull() is not { } view || Play(PoolType.Particles_RainbowTrail, view._root) is not { } thing) return null;
        if (thing.Get<RainbowTrail>() is { } trail) trail.targetGO = target;
        Release(thing, 3);
        return thing;
    }

    /// <summary>The trail begins when the piece has left: the jump to it isn't drawn.</summary>
    public SceneObject? ElectricPostCollectTrail(Fruit? fruit)
    {
        if (!fruit.Exists()) return null;
        var from = fruit.Object.LocalPosition;
        if (PlayLoop(nameof(PoolType.Particles_ElectricPostTrail), new Vector2(from.X, from.Y)) is not { } thing) return null;
        thing.SetParent(fruit.Object, keepWorldPlace: true);
        StartRoutine(ShowTrailLater(thing));
        return thing;
    }

    public SceneObject? PenLabelEffect(SceneObject? label, Vector3 position) => WriteOver(label, PoolType.Particles_PenLabelEffect, position);

    public SceneObject? PenLabelUIEffect(SceneObject? label, Vector3 position)
    {
        if (WriteOver(label, PoolType.Particles_PenLabelUIEffect, position) is not { } thing) return null;
        thing.Get<Animator>()?.SetTrigger("Start");
        return thing;
    }

    /// <summary>As the board's signs ask for it.</summary>
    private void Show(PoolType kind, Vector2 place)
    {
        switch (kind)
        {
            case PoolType.Particles_RackItemMultiplierEffect or PoolType.Particles_RackItemMultiplierEffectFast: PlayAnimation(kind, place); break;
            case PoolType.Particles_AxeHit: AxeHit(place, rack.RackView.OrNull()?.Object); break;
            case PoolType.Particles_SuperSpawn: SuperSpawnEffect(place); break;
            case PoolType.Particles_Explode: Explode(place); break;
            case PoolType.Particles_MarvelbarRocketSwap: PlayMarvelbarRocketSwap(place); break;
            case PoolType.Particles_DynamicGravity_Up or PoolType.Particles_DynamicGravity_Right or PoolType.Particles_DynamicGravity_Down
                or PoolType.Particles_DynamicGravity_Left:
                if (Play(kind, place) is { } wind) wind.Angle = (PoolType.Particles_DynamicGravity_Up - kind) * 90;
                break;
            default: Play(kind, place); break;
        }
    }

    private void Show(PoolType kind, Vector2 place, RackPiece ofItsColor)
    {
        if (ofItsColor.fruit.OrNull() is { } fruit) Tinted(Play(kind, place), fruit._color);
    }

    private void Show(PoolType kind, RackPiece piece)
    {
        if (piece.fruit.OrNull() is not { } fruit) return;
        switch (kind)
        {
            case PoolType.Particles_RainbowTrail: RainbowTrail(fruit.Object); break;
            case PoolType.Particles_ElectricPostTrail: ElectricPostCollectTrail(fruit); break;
            default: Play(kind, fruit.Object); break;
        }
    }

    private SceneObject? PlayOrHitRock(PoolType kind, Vector2 place, float seconds)
    {
        const float SecondsOfRock = 1.9f;
        if (Play(kind, place) is { } played)
        {
            Release(played, seconds);
            return played;
        }

        var rock = Play(PoolType.Particles_HitRock, place);
        Release(rock, SecondsOfRock);
        return rock;
    }

    private SceneObject? WriteOver(SceneObject? label, PoolType kind, Vector3 position)
    {
        if (!label.Exists() || Play(kind, new Vector2(position.X, position.Y)) is not { } thing) return null;
        thing.SetParent(label);
        (thing.LocalRotation, thing.LocalPosition) = (label.LocalRotation, position);
        return thing;
    }

    private static SceneObject? Tinted(SceneObject? thing, Color color)
    {
        if (thing.Exists()) Paint(thing, color);
        return thing;
    }

    private static void Paint(SceneObject thing, Color color)
    {
        if (!thing.IsActive) return;
        if (thing.Get<PaintedParticles>() is { } painted) painted.Show(color);
        else if (thing.Get<ParticleSystem>() is { } particles) particles.StartColor = color;
        foreach (var child in thing.Children) Paint(child, color);
    }

    private static IEnumerator PaintPop(SceneObject thing, int foodIndex)
    {
        yield return null;
        if (!thing.Exists() || thing.Get<Animator>() is not { } animator) yield break;
        animator.SetInteger("Color", foodIndex + 1);
        foreach (var particles in thing.AllBelow<ParticleSystem>())
        {
            Sort(particles, kDefaultParticleSortOrder);
            particles.StartColor = _FruitSplatColorArray[foodIndex];
        }
    }

    private static IEnumerator ShowTrailLater(SceneObject thing)
    {
        if (thing.Get<TrailRenderer>() is not { } trail) yield break;
        trail.IsEnabled = false;
        yield return new WaitForSeconds(TrailDelay);
        if (trail.Exists()) trail.IsEnabled = true;
    }
}
