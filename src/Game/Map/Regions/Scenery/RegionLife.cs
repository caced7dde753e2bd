/// <summary>What moves in a region while nobody does anything: clouds, smoke, leaves, little birds. Nothing of it stands still for long.</summary>
internal static class RegionLife
{
    /// <summary>
    /// Names the bird's object and begins its picture names too: BirdMoods adds "_Blinking" and
    /// "_Singing" to it, so a new name here needs all three pictures in the atlas.
    /// </summary>
    private const string Bird = "Pikko";
    /// <summary>
    /// The picture's size, its lift and the middle of the hit area are all taken from this, so they
    /// change together.
    /// </summary>
    private const float BirdSize = .58f;
    /// <summary>
    /// The key times of the gust's clip are shares of this. It has to stay below 35, the shortest
    /// time between two gusts in AddGust, if each is to blow to its end.
    /// </summary>
    private const float GustSeconds = 5;

    private static Color _smoke = Color.Hex("FFF6E8");

    /// <summary>What they do next is left to chance, and often they do it all together.</summary>
    private static AnimatorTable BirdMoods => new AnimatorTable(
            new("Sitting", new Clip("Sitting", 2.6f, true).Show("Body/Picture", (0, Bird), (1.4f, Bird + "_Blinking"), (1.5f, Bird))),
            new("Hop", new Clip("Hop", .6f).Move("Body", (0, 0, 0), (.15f, 0, .2f), (.3f, 0, 0), (.45f, 0, .12f), (.6f, 0, 0)), "Sitting"),
            new("Sing", new Clip("Sing", 1).Show("Body/Picture", (0, Bird + "_Singing"), (.3f, Bird), (.45f, Bird + "_Singing"), (.85f, Bird))
                .Scale("Body", (0, 1, 1), (.1f, .94f, 1.1f), (.3f, 1, 1), (.55f, .94f, 1.1f), (1, 1, 1)), "Sitting"))
        .When("mood", 0, 24, "Hop", "Sitting").When("mood", 25, 39, "Sing", "Sitting").On("tapped", "Sing");

    public static void Build(SceneObject region, RegionPlan plan)
    {
        // The condition holds for the cloud loop alone. All that follows is added by night as
        // well.
        if (!plan.IsNight)
            for (var i = 0; i < 3; i++) AddCloud(region, i);
        foreach (var chimney in plan.Chimneys) AddSmoke(region, chimney);
        if (plan.Perches.Length > 0) region.AddChild("Birds", flock => AddBirds(flock, plan.Perches));
        // Twice as many leaves as there are leaf pictures, so each picture drifts by two times.
        for (var i = 0; i < plan.Leaves * 2; i++) AddLeaf(region, plan, i);
        AddGust(region, plan);
        if (plan.Kite != "") AddKite(region, plan);
        AddGarland(region, plan);
    }

    private static void AddCloud(SceneObject region, int number) => region.AddChild("Cloud", cloud =>
    {
        const float speed = .4f;
        var (height, depth) = (2.6f + number * .55f, RegionScenes.DepthOf(speed));
        // The height is divided by the speed as the ends of the way are, so cloud 0 flies at 2.6 /
        // .4 = 6.5 and cloud 2 at 3.7 / .4 = 9.25. Only X differs between start and stop, which
        // keeps the flight level.
        cloud.Add<FactoryLinearController>(way =>
            (way.controllerType, way.StartValue, way.StopValue, way.MinSpeedSeconds, way.MaxSpeedSeconds, way.MaxStartPercent) =
                (FactoryLinearController.ControllerType.TRANSLATION, new(-34, height / speed, depth), new(34, height / speed, depth), 160, 240, 1));
        // Two pictures serve three clouds: numbers 0 and 2 take cloud-1, number 1 takes cloud-2.
        cloud.Add<SpriteRenderer>(sprite =>
            (sprite.Picture, sprite.PerUnit, sprite.SortingOrder) = (PictureAtlas.Find($"cloud-{number % 2 + 1}"),
                SpriteRenderer.CellUnits * speed * 1.4f, RegionScenes.Air));
    });

    /// <summary>Now quicker, now slower, as the fire below it burns.</summary>
    private static void AddSmoke(SceneObject region, Vector2 chimney) => region.AddChild("Smoke", smoke =>
    {
        smoke.LocalPosition = RegionPlan.At(chimney.X, chimney.Y);
        smoke.Add<ParticleSystem>(static puffs =>
        {
            (puffs.Picture, puffs.SortingOrder, puffs.StartColor) = (PictureAtlas.Find("SoftLight"), RegionScenes.Air, _smoke.Fade(.75f));
            (puffs.Lifetime, puffs.Size, puffs.Speed, puffs.Direction, puffs.Spread) = (new(3, 4.5f), new(.3f, .6f), .32f, 66, 16);
            (puffs.Shape, puffs.ShapeSize, puffs.ColorOverLife, puffs.SizeOverLife) =
                (EmitterShape.Disc, new(.1f), Gradient.Fade(.2f, .4f), new((0, .6f), (1, 2.2f)));
            puffs.Endless(2.2f);
        });
        smoke.Add<MapFountainController>(static fire => (fire.startSpeedOffset, fire.changeSpeedDelay) = (.12f, 1.6f));
    });

    private static void AddBirds(SceneObject flock, Vector2[] perches)
    {
        // BirdMoods builds a new table each time it is read, so it is read once here and the whole
        // flock shares the result.
        var moods = BirdMoods;
        for (var i = 0; i < perches.Length; i++)
        {
            var (perch, isFirst) = (perches[i], i == 0);
            flock.AddChild(Bird, bird =>
            {
                bird.LocalPosition = RegionPlan.At(perch.X, perch.Y, -.0005f);
                bird.AddChild("Body", static body => body.AddChild("Picture", static picture =>
                {
                    // The picture is raised inside "Body", so the clips squash and lift the bird
                    // from its foot on the perch and not from its middle.
                    picture.LocalPosition = new(0, BirdSize * .4f, 0);
                    picture.Add<SpriteRenderer>(static sprite =>
                        (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find(Bird), new(BirdSize), RegionScenes.People));
                }));
                bird.Add<Animator>(animator => animator.Table = moods);
                // Centred on the raised picture, but 1 wide and high against the picture's .58, so
                // that a finger finds the little bird more easily.
                bird.Add<HitArea>(static area => (area.Center, area.Size) = (new(0, BirdSize * .4f, 0), new(1, 1, .0001f)));
                // MapCameraManager.Touch looks for the HitArea and the MapTouchDelegate on this
                // same object, and MapSinger takes the Animator from it without a check. All four
                // must stay together on the bird.
                bird.Add<MapInteractableObject>();
                bird.Add<MapSinger>();
                // One source of chance for the flock, on the first bird, with affectAll set. In
                // BirdMoods a "mood" of 0 to 24 leads from Sitting to Hop and 25 to 39 to Sing;
                // any other value leaves them sitting.
                if (isFirst) bird.Add<MecanimRandomTransition>(static chance =>
                {
                    chance.affectAll = true;
                    chance.AddEventState("Sitting", ["mood", .985f]);
                });
            });
        }
    }

    /// <summary>What grows there is blown over the way.</summary>
    private static void AddLeaf(SceneObject region, RegionPlan plan, int number) => region.AddChild("Leaf", leaf =>
    {
        // Spreads the starts evenly over 2300 units of the plan. With plan.Leaves 3 there are six
        // leaves, 383 apart, from 100 to about 2017.
        var x = 100 + number * 2300f / (plan.Leaves * 2);
        // Each leaf crosses from -20 to 760 in the plan's height and drifts 420 sideways on the
        // way. The range of seconds keeps the leaves from moving in step.
        leaf.Add<FactoryLinearController>(way =>
            (way.controllerType, way.StartValue, way.StopValue, way.MinSpeedSeconds, way.MaxSpeedSeconds, way.MaxStartPercent) =
                (FactoryLinearController.ControllerType.TRANSLATION, RegionPlan.At(x, -20, -1), RegionPlan.At(x + 420, 760, -1), 12, 24, 1));
        Leaf(leaf, plan, number, 4, 8);
    });

    /// <summary>Now and then a gust brings a whole handful, from one end to the other.</summary>
    private static void AddGust(SceneObject region, RegionPlan plan) => region.AddChild("Gust", gust =>
    {
        gust.AddChild("Leaves", leaves =>
        {
            for (var i = 0; i < 9; i++)
            {
                // A copy for the lambda, which would otherwise hold the loop's own variable and
                // see whatever value that has by then.
                var number = i;
                // Remainders scatter the leaves without chance, so the handful has the same shape
                // each time. Number 2 gives 74 % 50 / 10 = 2.4 across and 106 % 41 / 10 - 1.6 = .8
                // up; across stays within 0 to 4.9, up within -1.6 to 2.4.
                Leaf(leaves.AddChild("Leaf", leaf => leaf.LocalPosition = new(number * 37 % 50 / 10f, number * 53 % 41 / 10f - 1.6f, -1)), plan, i, .8f, 1.8f);
            }
        });
        // Moves the whole handful by its parent. The keys fall at 0, 2, 3.5 and 5 seconds, and the
        // middle stretch is the slowest: 12 units in 1.5 seconds, against 21 in 2 before it and 19
        // in 1.5 after.
        var blow = new Clip("Blowing", GustSeconds)
            .Move("Leaves", (0, -26, 1), (GustSeconds * .4f, -5, 2), (GustSeconds * .7f, 7, .4f), (GustSeconds, 26, 2.4f));
        // Waits at -30, further out than the -26 where the gust begins.
        var still = new Clip("Still", .1f).Move("Leaves", (0, -30, 0));
        // "Blowing" names "Still" as what follows it, so the handful goes back to its waiting
        // place by itself and the next "gust" can start it again.
        var animator = gust.Add<Animator>(air =>
            air.Table = new AnimatorTable(new("Still", still), new("Blowing", blow, "Still")).On("gust", "Blowing").On("still", "Still"));
        // Sixty gusts at fixed times, in rising order: 14, 72, 107, 142 and so on to 2447. The
        // remainder makes the gaps uneven, either 35 or 58, and no later gust is listed.
        gust.Add<MapTimeTriggerAnimator>(times =>
            (times.Animator, times.TriggerList) = (animator,
                [new(0, "still"), .. Enumerable.Range(0, 60).Select(static i => new MapTimeTriggerAnimator.TimeTrigger(14 + i * 41 + i * 17 % 23, "gust"))]));
        // Adds each frame's time to the static timer in MapTimeTriggerAnimator. A second clock
        // running at once would make that timer go twice as fast.
        gust.Add<RegionClock>();
    });

    /// <summary>
    /// The turning sits on a child, so it doesn't disturb the drift or the place given to the leaf
    /// itself. The picture number goes round: with plan.Leaves 3, numbers 0 to 5 give 1, 2, 3, 1,
    /// 2, 3. plan.Leaves must be above zero here.
    /// </summary>
    private static void Leaf(SceneObject leaf, RegionPlan plan, int number, float quickest, float slowest) => leaf.AddChild("Turning", turning =>
    {
        // A full circle ends as it began, so the turn can repeat without a jump.
        turning.Add<FactoryLinearController>(turn =>
            (turn.StopValue, turn.MinSpeedSeconds, turn.MaxSpeedSeconds, turn.MaxStartPercent) = (new(0, 0, 360), quickest, slowest, 1));
        turning.Add<SpriteRenderer>(sprite =>
            (sprite.Picture, sprite.PerUnit, sprite.SortingOrder) = (PictureAtlas.Find($"{plan.Scenery}-leaf-{number % plan.Leaves + 1}"), 330,
                RegionScenes.Front));
    });

    /// <summary>Someone has let it fly over the roofs. Tapped, it loops the loop.</summary>
    private static void AddKite(SceneObject region, RegionPlan plan) => region.AddChild("Kite", kite =>
    {
        const float speed = .8f;
        // Z is set after the division, so the depth itself is not divided by the speed.
        kite.LocalPosition = (RegionPlan.At(plan.NeighbourX + 420, 206) / speed) with { Z = RegionScenes.DepthOf(speed) };
        // Sway, loop and tilt each have an object of their own, one below the other, so they add
        // up and don't overwrite each other. The clip finds its object by the path "Wind/Loop", so
        // the names must match.
        kite.AddChild("Wind", wind =>
        {
            wind.Add<SineController>(static sway =>
                (sway.controllerType, sway.AxisX, sway.AxisY, sway.MinMaxValues, sway.MinMaxFrequencyHz, sway.MinMaxTimeOffsetSeconds) =
                    (SineController.ControllerType.TRANSLATION, true, true, new(-.5f, .5f), new(.07f, .13f), new(0, 20)));
            wind.AddChild("Loop")
                .AddChild("Sail", static sail =>
                    sail.Add<SineController>(static tilt => (tilt.controllerType, tilt.AxisZ, tilt.MinMaxValues, tilt.MinMaxFrequencyHz) =
                        (SineController.ControllerType.ROTATION, true, new(-9, 9), new(.2f, .3f))))
                .Add<SpriteRenderer>(sprite =>
                    (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find(plan.Kite), new(1.1f), RegionScenes.Air));
        });
        // Right, up, left and back to where it began, with one whole turn on the way, so the kite
        // ends as it hung before.
        var loops = kite.Add<ClipPlayer>(static loops =>
            loops.Clips.Add(
                new Clip("Loop", 1.2f)
                    .Move("Wind/Loop", (0, 0, 0), (.3f, .9f, .5f), (.6f, 0, 1.1f), (.9f, -.9f, .5f), (1.2f, 0, 0))
                    .Turn("Wind/Loop", (0, 0), (1.2f, 360))));
        kite.Add<SagaScene>(tapped => tapped.animToControl = loops);
        // Lies on the kite's fixed root. The sway of .5 and half the sail, .55, come to 1.05,
        // inside the 1.2 that it reaches each way.
        kite.Add<HitArea>(static area => area.Size = new(2.4f, 2.4f, .0001f));
        kite.Add<MapInteractableObject>();
    });

    /// <summary>Lanterns for a region whose last level is won.</summary>
    private static void AddGarland(SceneObject region, RegionPlan plan)
    {
        // Leaves without a garland when the regions are not there, this one is not among them, or
        // it has no last level to ask for.
        if (DevLoadingManager.getRegions()?.FirstOrDefault(known => known.id == plan.Region)?.levels is not [.., { } last]) return;
        region.AddChild("Garland", garland =>
        {
            garland.LocalPosition = RegionPlan.At(plan.Garland.X, plan.Garland.Y);
            garland.AddChild("Lights")
                .Add<SpriteRenderer>(static sprite =>
                    (sprite.Picture, sprite.PerUnit, sprite.SortingOrder) = (PictureAtlas.Find("lights-lanterns"), 104, RegionScenes.Ground + 1));
            var off = new Clip("Off", .1f).Switch("Lights", (0, false));
            // Starts and ends upright, so the slow swing of .9 degrees to either side repeats
            // without a jerk.
            var hung = new Clip("Hung", 5, true).Switch("Lights", (0, true)).Turn("Lights", (0, 0), (1.2f, .9f), (3.7f, -.9f), (5, 0));
            // The lights need a current level beyond the region's last: if that is 40, they hang
            // from 41 on.
            var animator = garland.Add<Animator>(lights =>
                lights.Table = new AnimatorTable(new("Off", off), new("Hung", hung))
                    .On("trigger", "Off")
                    .When("currentLevel", last.levelNum + 1, int.MaxValue, "Hung"));
            garland.Add<MapTriggerAnimator>(progress => progress._animator = animator);
        });
    }
}
