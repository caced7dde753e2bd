using System.Numerics;
using Stage;

namespace Gallery;

/// <summary>The board's effects side by side, each again and again: bursts, splashes, shards, sparks, trails.</summary>
[TemplateBook]
internal static class Bursts
{
    private const int Columns = 12;
    private const float Pause = 2;

    private static readonly string[] _names =
    [
        "Crop_Pop",
        "Crop_Pop_NoWin",
        "TripplePop",
        "Crop_Watered",
        "Crop_Water_Pop",
        "RackItem_Paint_Liquid",
        "Special_Crop",
        "Explode",
        "ExplodeFinal",
        "Explode_SMBomb",
        "ExplodeCinderBoots",
        "pfx_lumaraBomb_01",
        "pfx_pumpkinBomb_01",
        "PrizedCrop_PreExplosion_01",
        "Rocket_Explode",
        "SMBomb_Rocket_Swap",
        "pfx_frost_shards",
        "pfx_glass_shards",
        "MudParticle",
        "SludgeParticle",
        "RockParticle",
        "Wood_Effect",
        "vfx_blocker_pieces",
        "pfx_MineRockBurst",
        "pfx_RockAdjacentBolts",
        "pfx_RockAdjacentPlate",
        "pfx_RockAdjacentSprinkles",
        "pfx_gb_haybale",
        "pfx_ash_vanish",
        "pfx_boulder_PopColor",
        "pfx_boulder_Destroy",
        "pfx_stompel_destroy",
        "pfx_torch_destroy",
        "pfx_torch_flareUp",
        "pfx_pottedFlower_break",
        "Shovel_Pop",
        "SuperSpawn",
        "Spawn2x2",
        "SwapEffect",
        "PenLabel_Effect",
        "Hazard_Stun",
        "TileSwitch_Yours",
        "TileSwitch_Theirs",
        "pfx_spread",
        "pfx_land",
        "pfx_ghostTile_select",
        "pfx_dynamic_gravity_right",
        "Pot_Triggered_Effect",
        "vfx_activate_medallion",
        "RackItem_Gobstopper_Glow",
        "Starburst_Glow",
        "Cinderboots_Rack_Sparkle",
        "ElectricPostCollect", "ElectricPostSparks", "GoatGrass_Reveal", "Rocket_Takeoff", "Rocket_exhaust", "ExplodeBig", "ShuffleParticle",
    ];

    public static void Register() => Scenes.Add("Bursts", Build);

    private static void Build()
    {
        Paint.Camera();
        World.Get<Camera>()!.OrthographicSize = 9;
        World.Get<Camera>()!.Background = Color.Hex("DDE6E1");
        for (var i = 0; i < _names.Length; i++)
        {
            var effect = Templates.Copy("RackArt/Effects/" + _names[i]);
            effect.LocalPosition = new Vector3((i % Columns - (Columns - 1) / 2f) * 2.6f, 7.2f - i / Columns * 3.4f, 0);
            effect.Add<Repeats>();
        }
    }

    private sealed class Repeats : Component
    {
        protected override void OnCreated() => CallEvery(0.1f, Pause, () =>
        {
            foreach (var particles in Object.AllBelow<ParticleSystem>())
            {
                particles.Stop(false, clears: true);
                particles.Play(false);
            }
        });
    }
}
