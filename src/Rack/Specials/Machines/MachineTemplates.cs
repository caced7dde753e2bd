/*
 * Registers the builders that assemble machine pieces and their effects from pictures, particles
 * and animator tables. Register files each builder under a template name; the builder later
 * receives an empty root and fills it. The animators wait for triggers such as "horizontal" or
 * "play_smash", which the actions set by name, so names and clip times have to agree with those
 * actions. Pieces that look different by machine level share AddLevels.
 */
namespace CoreRack;

/// <summary>What machines put onto the board, and what flies when it goes off.</summary>
[TemplateBook]
internal static class MachineTemplates
{
    private const string Item = BoardArt.Folder + "RackItem_";
    /// <summary>
    /// Smaller z is nearer to the viewer here, so the stretching bar covers the one at rest.
    /// </summary>
    private const float InFront = -1;

    /// <summary>The slingshot leans a little while nobody pulls it; the angles of its aim begin there.</summary>
    private const float Leaning = -17;

    private static readonly Color _pink = Color.Hex("FF9CCB");
    private static readonly Color _violet = Color.Hex("D9A8FF");
    private static readonly Color _fire = Color.Hex("FFB469");

    /// <summary>
    /// Keys are plain strings: a name changed here alone is no longer found by whoever asks for it.
    /// </summary>
    public static void Register()
    {
        Templates.Add(Item + "SMBomb", BuildBar);
        Templates.Add(Item + "SMGiantBomb", BuildBall);
        Templates.Add(Item + "SMSplitter", BuildTube);
        Templates.Add(Item + "SMPlasmaCandy_01", BuildDrop);
        Templates.Add(Item + "MarzelPopRockCandy", BuildStar);
        Templates.Add(Item + "Dragger_SlingShot", BuildSlingshot);
        Templates.Add("Vfx/pfx_PopRock_Candy_trail", static root =>
        {
            FlightTemplates.AddBody(root, "Shard_Ice", 1.2f);
            FlightTemplates.AddTail(root, "Spark", 60, static p => (p.Size, p.Lifetime, p.Glow, p.StartColor, p.OtherColor, p.SizeOverLife) =
                (new(.16f, .42f), new(.25f, .5f), .3f, _pink, EffectPaintbox.Sky, new((0, 1), (1, 0))));
        });
        Templates.Add("Vfx/vfx_FireFlameArrow", static root =>
        {
            // Read when the template is built, not when it is registered, so the level reached by
            // then counts.
            var isLarge = MachineLevel.Current >= RackActionSlingShot.HurriedFrom;
            FlightTemplates.AddBody(root, "Orb_Gold", .7f);
            // Both sets of flames are always made and exactly one is active: the small one below
            // HurriedFrom, the large one from there on.
            AddFlames(root.AddChild("flames1_2", flames => flames.IsActive = !isLarge), .5f);
            AddFlames(root.AddChild("flames3_4", flames => flames.IsActive = isLarge), .85f);
        });
        EffectTemplates.AddOnce("Vfx/vfx_Marshmellow_blast", 1.1f, static e =>
            e.Flash(4, .3f, _fire).Ring(3.6f, .42f, _fire).Puffs(10, 4, 1.1f).Sparks(12, 7, .44f));
        EffectTemplates.AddOnce(BoardArt.Folder + "Effects/SugarFoam", .8f, static e => e
            .Flakes("Sugar_Fizz", 1, 0, 1.1f, static p =>
                (p.Lifetime, p.Speed, p.Turn, p.Spin, p.Gravity, p.ShapeSize, p.Size) = (.5f, 0, 0, 0, default, default, 1.1f))
            .Flakes("Bubble", 5, 2, .3f, static p => p.Gravity = new(0, 3)));
    }

    /// <summary>
    /// Flames start between half and full size and shrink to a fifth: size .5 gives .25 to .5 at
    /// first, and .05 to .1 at the end.
    /// </summary>
    private static void AddFlames(SceneObject root, float size) => FlightTemplates.AddTail(root, "Flame", 50, p =>
        (p.Size, p.Lifetime, p.Turn, p.Gravity, p.SizeOverLife) = (new(size * .5f, size), new(.2f, .4f), 0, new(0, 2), new((0, 1), (1, .2f))));

    /// <summary>A second bar lies over it as soon as it goes off, and is drawn out over the board.</summary>
    private static void BuildBar(SceneObject root)
    {
        // The keys are fractions of the action's own StretchTime. At .4 s the bar is longest from
        // .16 to .3 s and back to normal at .4 s, just when the action sets the next trigger. A
        // new StretchTime moves clip and blast together.
        const float time = RackActionConsumeSMBomb.StretchTime;
        root.AddPiece(PictureAtlas.Find("RackItem_SugarBar"));
        var stretching = root.AddChild("Stretching", static child => child.LocalPosition = new(0, 0, InFront));
        // The turn sits on an inner child, while the clips scale its parent. That way the bar
        // stretches along the rows and columns; scaled and turned on one object, it would grow
        // along its slant.
        stretching.AddChild("Bar", static bar => bar.Angle = -27).AddPiece(PictureAtlas.Find("RackItem_SugarBar")); // it was painted slanting
        // Still scales the second bar to 0, so it is unseen until a trigger comes, and both
        // stretches lead back to Still.
        stretching.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still", new Clip("Still", 0).Scale("", (0, 1))),
                new("Wide", new Clip("Wide", time).Scale("", (0, 1, 1), (.4f * time, 5, .8f), (.75f * time, 5, .8f), (time, 1, 1)), "Still"),
                new("High", new Clip("High", time).Scale("", (0, 1, 1), (.4f * time, .8f, 5), (.75f * time, .8f, 5), (time, 1, 1)), "Still"))
            .On("horizontal", "Wide").On("vertical", "High"));
    }

    private static void BuildBall(SceneObject root)
    {
        // The ball squashes until .1 s, is highest at .35 s and lands at .6 s, which is JumpTime,
        // when Smash sets off its blast. OnHit is called at that same moment; the last .3 s only
        // let the ball settle.
        const float hit = RackActionConsumeSMBomb.JumpTime;
        root.AddChild("Ball").AddPiece(PictureAtlas.Find("RackItem_SugarBall"));
        // The clip calls OnHit by its name, and this component is what answers.
        root.Add<JawbreakerSmash>();
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still"),
                new("Jump", new Clip("Jump", hit + .3f)
                    .Move("Ball", (0, 0, 0), (.1f, 0, -.08f), (.35f, 0, 1.9f), (hit, 0, 0))
                    .Scale("Ball", (0, 1, 1), (.1f, 1.15f, .8f), (.35f, 1.9f, 1.9f), (hit, 2.2f, 1.7f), (hit + .12f, 1.5f, 1.7f), (hit + .3f, 1.2f, 1.2f))
                    .Call(hit, nameof(JawbreakerSmash.OnHit))))
            .On("play_smash", "Jump"));
    }

    private static void BuildTube(SceneObject root)
    {
        root.AddChild("Tube").AddPiece(PictureAtlas.Find("RackItem_SugarTube"));
        // Fall begins and ends at -5 degrees, so it can repeat without a jerk. Erupt sets the
        // angle to 0, or the tube would burst with whatever tilt Fall had left.
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still"),
                new("Fall", new Clip("Fall", .2f, true).Turn("Tube", (0, -5), (.1f, 5), (.2f, -5))),
                new("Erupt", new Clip("Erupt", .3f).Scale("Tube", (0, 1, 1), (.16f, 1.35f, .6f), (.3f, .85f, 1.3f)).Turn("Tube", (0, 0))))
            .On("fall", "Fall").On("erupt", "Erupt"));
    }

    private static void BuildDrop(SceneObject root)
    {
        root.AddChild("Drop").AddPiece(PictureAtlas.Find("RackItem_SugarDrop"));
        // These particles belong to the Burst state, which starts them through PlaysParticles,
        // while the drop swells to 1.7 and is faded out at .35 s.
        root.AddChild("Light").Flash(9, .5f, _violet).Ring(4, .4f, _violet).Sparks(14, 8, .4f, _violet);
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still", new Clip("Still", 1.8f, true).Scale("Drop", (0, 1, 1), (.9f, 1.04f, .98f), (1.8f, 1, 1))),
                new(
                    "Burst", new Clip("Burst", .35f).Scale("Drop", (0, 1), (.12f, 1.7f), (.35f, .3f)).Fade("Drop", (0, 1), (.15f, 1), (.35f, 0)),
                    Behaviors: [new PlaysParticles()]))
            .On("Burst", "Burst"));
    }

    private static void BuildStar(SceneObject root)
    {
        AddLevels(root, root.AddChild("Star"), "MarzelPopRockCandy");
        // The spin gathers speed: 200 degrees in the first .6 s, about 333 a second, then 220 in
        // the last .25 s, or 880 a second. It grows to 1.45 meanwhile and shrinks again at the
        // end.
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still"),
                new(
                    "Blast",
                    new Clip("Blast", .85f).Turn("Star", (0, 0), (.6f, -200), (.85f, -420)).Scale("Star", (0, 1), (.15f, .8f), (.6f, 1.45f), (.85f, .6f))))
            .On("candy_blast", "Blast"));
    }

    private static void BuildSlingshot(SceneObject root)
    {
        // Only the picture's child leans. The fires hang on the root, so their flames rise
        // straight up.
        AddLevels(root, root.AddChild("Slingshot", static child => child.Angle = Leaning), "Dragger_SlingShot");
        AddFire("vfx_marshmellow_flame_Idle", 8, .3f);
        // Starts switched off, so at first only the idle flame burns; whoever wants the stronger
        // fire has to activate it by name.
        AddFire("vfx_mask_roundFlames", 34, .5f).IsActive = false;

        SceneObject AddFire(string name, float rate, float size)
        {
            var fire = root.AddChild(name, static fire => fire.LocalPosition = new(0, .1f, -.02f));
            // Flames swell from .4 to full size in the first .3 of their life and then shrink to a
            // tenth. They are sorted at 1.
            FlightTemplates.AddTail(fire, "Flame", rate, p => (p.Size, p.Lifetime, p.Turn, p.Gravity, p.SizeOverLife, p.SortingOrder) =
                (new(size * .4f, size), new(.3f, .6f), 0, new(0, 2), new((0, .4f), (.3f, 1), (1, .1f)), 1));
            return fire;
        }
    }

    /// <summary>The better the machine, the finer they look.</summary>
    private static void AddLevels(SceneObject root, SceneObject body, string kind)
    {
        // At least one picture has to exist for the kind, since the first is taken without a
        // check. SpriteArray gets the same renderer and the whole list, so that it can exchange
        // the picture later.
        var pictures = PictureAtlas.OfTemplate(Item + kind);
        var sprite = body.AddPiece(pictures[0]);
        root.Add<SpriteArray>(levels => (levels.spriteRenderer, levels.Sprites) = (sprite, [.. pictures]));
    }
}
