namespace CoreRack;

internal static partial class EffectTemplates
{
    /// <summary>What comes, is touched or changes.</summary>
    private static void AddComings()
    {
        Add("SuperSpawn", 0.8f, static e => e.Flash(2, 0.3f, EffectPaintbox.Gold).Ring(1.9f, 0.4f).Sparks(9, 3.4f, 0.36f));
        Add("Spawn2x2", 0.9f, static e => e.Flash(3.4f, 0.32f, EffectPaintbox.Gold).Ring(3.4f, 0.44f).Sparks(14, 5.4f, 0.42f));
        Add("SwapEffect", 0.5f, static e => e.Sparks(5, 1.8f, 0.24f));
        Add("PenLabel_Effect", 0.5f, static e => e.Sparks(5, 1.4f, 0.2f));
        Add("PenLabel_UI_Effect", 0.5f, static e => e.Sparks(5, 1.4f, 0.2f));
        Add("Hazard_Stun", 1.2f, static e => e.Ring(1.8f, 0.5f, EffectPaintbox.Gold).Sparks(9, 1.6f, 0.55f, EffectPaintbox.Warm, static p =>
            (p.Shape, p.ShapeSize, p.Lifetime) = (EmitterShape.Ring, new(1, 0.8f), new(0.7f, 1.1f))));
        Add("AxeHit", 0.1f, static e =>
        {
            var hit = e.AddChild("hit");
            hit.Add<ParticleSystem>(p => (p.Emits, p.Duration, p.StopAction) = (false, 0.8f, StopAction.SwitchOff));
            hit.Shards("Shard_Wood", 9, 5, 0.32f, static p => p.PlaysAtOnce = true).Sparks(5, 3.4f, 0.34f, null, static p => p.PlaysAtOnce = true);
        });
        Add("TileSwitch_Yours", 0.6f, static e => TileFlip(e, "RackItem_TileIndicator_Yours"));
        Add("TileSwitch_Theirs", 0.6f, static e => TileFlip(e, "RackItem_TileIndicator_Theirs"));
        Add("pfx_spread", 0.9f, static e => e.Flakes("Petal", 6, 1.8f, 0.22f).Drops("Drop_Red", 5, 3, 0.2f));
        Add("pfx_land", 0.7f, static e =>
            e.Puffs(5, 1.6f, 0.5f, null, static p => (p.Shape, p.ShapeSize, p.Gravity) = (EmitterShape.Ring, new(0.8f, 0.2f), default)));
        Add("pfx_ghostTile_select", 0.8f, static e => e.Flash(1.7f, 0.4f, Color.Hex("D9CBFF")).Sparks(7, 2, 0.3f, Color.Hex("E9E0FF")));
        Add("pfx_dynamic_gravity_up", 1.1f, static e => Wind(e, 90));
        Add("pfx_dynamic_gravity_right", 1.1f, static e => Wind(e, 0));
        Add("pfx_dynamic_gravity_down", 1.1f, static e => Wind(e, 270));
        Add("pfx_dynamic_gravity_left", 1.1f, static e => Wind(e, 180));
        Add("Pot_Triggered_Effect", 1, static e => e.Flash(1.6f, 0.24f).Flakes("Petal", 8, 3, 0.3f).Sparks(5, 2.6f, 0.3f));
        Add("vfx_activate_medallion", 0.8f, static e => e.Ring(2.2f, 0.42f, EffectPaintbox.Gold).Sparks(10, 3.6f, 0.36f, EffectPaintbox.Gold));
        Add("RackItem_Gobstopper_Glow", 0.8f, static e => e.Flash(2.2f, 0.5f, EffectPaintbox.Gold).Sparks(6, 2, 0.3f));
        Add("Starburst_Glow", 0.9f, static e => e.Flash(2.8f, 0.5f).Ring(2.6f, 0.5f).Sparks(8, 3.4f, 0.4f));
        Add("Cinderboots_Rack_Sparkle", 0.8f, static e => e.Sparks(7, 1.6f, 0.3f, EffectPaintbox.Gold, static p => p.ShapeSize = new(0.9f)));
        Add("ElectricPostCollect", 0.8f, static e => e.Ring(1.9f, 0.34f, EffectPaintbox.Sky).Sparks(9, 4, 0.36f, EffectPaintbox.Sky));
        Add("ElectricPostSparks", 0.6f, static e => e.Sparks(7, 3, 0.28f, EffectPaintbox.Sky));
        Add("GoatGrass_Reveal", 1.2f, static e => e.Flakes("Leaf", 12, 3.4f, 0.36f).Sparks(7, 3, 0.34f));
    }

    /// <summary>What moves along with something, or flies.</summary>
    private static void AddFlights()
    {
        Add("Rocket_Takeoff", 0.9f, static e => e.Puffs(9, 2.6f, 0.8f));
        Add("Rocket_exhaust", 0.7f, static e =>
            e.Puffs(5, 1.8f, 0.6f).Flakes("Flame", 4, 1.8f, 0.36f, static p => (p.Spin, p.Turn, p.Lifetime) = (0, 180, 0.3f)));
        Templates.Add(Folder + "Rocket_Smoke_Trail", static root => Trail(root, "Puff", 26, static p =>
            (p.Size, p.Lifetime, p.SizeOverLife, p.Drag) = (new(0.2f, 0.42f), new(0.35f, 0.6f), new((0, 0.5f), (1, 1.3f)), 2)));
        Templates.Add(Folder + "FruitFlyTrail", static root => Trail(root, "Spark", 30, static p =>
            (p.Size, p.Lifetime, p.SizeOverLife, p.Glow) = (new(0.12f, 0.3f), new(0.25f, 0.5f), new((0, 1), (1, 0)), 0.5f)));
        Templates.Add(Folder + "ElectricPostTrail", static root =>
        {
            Trail(root, "Spark", 24, static p => (p.Size, p.Lifetime, p.StartColor, p.Glow) = (new(0.1f, 0.26f), new(0.2f, 0.4f), EffectPaintbox.Sky, 0.6f));
            root.Add<TrailRenderer>(t =>
                (t.StartWidth, t.Seconds, t.StartColor, t.EndColor, t.Glow) = (0.22f, 0.3f, EffectPaintbox.Sky, EffectPaintbox.Sky.WithAlpha(0), 0.5f));
        });
        Templates.Add("Art/VFX/Rirududode/Prefabs/vfx_rainbow_trail", static root =>
        {
            Trail(root, "Spark", 40, static p =>
                (p.Size, p.Lifetime, p.StartColor, p.OtherColor, p.Glow) = (new(0.14f, 0.36f), new(0.3f, 0.6f), Color.Hex("FF9CCB"),
                    Color.Hex("9CE0FF"), 0.4f));
            root.Add<TrailRenderer>(t => (t.StartWidth, t.Seconds, t.StartColor, t.EndColor) = (0.5f, 0.45f, Color.Hex("FFC46BCC"), Color.Hex("B08CFF00")));
            root.Add<RainbowTrail>();
        });
    }

    /// <summary>What the player brings along comes down with a look that tells whom it is from.</summary>
    private static void AddLandings()
    {
        AddLanding("MarzelBoost", static e => e.Flakes("Leaf", 9, 3.4f, 0.34f));
        AddLanding("StreakBoost", static e => e.Flakes("Flame", 7, 2.6f, 0.4f, static p => (p.Gravity, p.Spin, p.Turn) = (new(0, 3), 0, 0)));
        AddLanding("SugarBoost", static e => e.Flakes("Petal", 12, 3.6f, 0.32f));
        AddLanding("w2eBoost", static e => e.Ring(3, 0.5f, EffectPaintbox.Sky));
        AddOnce("UITemplateFolder/GameHUD/vfx_unlockflash", .9f, static e =>
            e.Flash(2, .3f, EffectPaintbox.Gold).Flakes("Petal", 8, 3, .3f).Sparks(8, 4, .36f));
        AddLanding("MarzelSurpriseBoost", static e => e.Flakes("Petal", 8, 3.4f, 0.32f).Flakes("Leaf", 6, 3.2f, 0.32f));
        Templates.Add(CoreRackSettings.BoostEffects + "MarzelTaffyShower", static root =>
        {
            root.Add<ParticleSystem>(static p => (p.Emits, p.Duration, p.StopAction) = (false, 0.6f, StopAction.Destroy));
            var above = root.AddChild("above");
            above.LocalPosition = new Vector3(0, 6, 0);
            above.Flakes("sweets", 1, 0, 1, static p =>
            {
                (p.Lifetime, p.Speed, p.Direction, p.Spread, p.Size, p.Spin) = (0.5f, 12, 270, 0, 1, 120);
                (p.Gravity, p.Drag, p.ShapeSize, p.PlaysAtOnce, p.SortingLayer) = (default, 0, default, true, SortingLayers.Index("GameBoardFx"));
            });
        });
    }

    private static void AddLanding(string name, Action<SceneObject> paint) =>
        AddOnce(CoreRackSettings.BoostEffects
            + name, 1.2f, root => paint(root.Flash(2.6f, 0.34f, EffectPaintbox.Gold).Ring(2.6f, 0.42f).Sparks(12, 4.6f, 0.4f)));

    /// <summary>Plays when it is copied, and is gone by itself: nobody takes it back.</summary>
    internal static void AddOnce(string path, float seconds, Action<SceneObject> paint) => Templates.Add(path, root =>
    {
        root.Add<ParticleSystem>(p => (p.Emits, p.Duration, p.StopAction) = (false, seconds, StopAction.Destroy));
        paint(root);
        foreach (var particles in root.AllBelow<ParticleSystem>(true))
            (particles.PlaysAtOnce, particles.SortingLayer) = (true, SortingLayers.Index("GameBoardFx"));
    });

    /// <summary>Left behind by whatever it hangs on, until it is released.</summary>
    private static void Trail(SceneObject root, string picture, float rate, Action<ParticleSystem> fill) => root.Add<ParticleSystem>(p =>
    {
        (p.Picture, p.StaysInWorld, p.Speed, p.PlaysAtOnce) = (PictureAtlas.Find(picture), true, new(0.1f, 0.5f), false);
        (p.Turn, p.ColorOverLife, p.Shape, p.ShapeSize) = (new(0, 360), Gradient.Fade(0.05f, 0.4f), EmitterShape.Disc, new(0.2f));
        p.Endless(rate);
        fill(p);
    });

    private static void TileFlip(SceneObject effect, string picture) => effect.Stroke(picture, 1, static p =>
    {
        (p.Lifetime, p.Speed, p.Size) = (0.45f, 0, 1.25f);
        (p.SizeOverLife, p.ColorOverLife) = (new((0, 0.6f), (0.4f, 1.15f), (1, 1)), Gradient.Fade(0.1f, 0.4f));
    }).Sparks(4, 2, 0.26f);

    private static void Wind(SceneObject effect, float direction) => effect.Flakes("Leaf", 0, 0, 0.3f, p =>
    {
        p.Stream(26, 0.5f);
        (p.Direction, p.Spread, p.Speed, p.Gravity, p.Drag) = (direction, 14, new(4, 7), default, 0.6f);
        (p.Shape, p.ShapeSize, p.Lifetime) = (EmitterShape.Box, new(1), new(0.4f, 0.6f));
    });
}
