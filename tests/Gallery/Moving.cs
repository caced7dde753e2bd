/*
 * Fills a Shelf with small examples, each a callback that gets a place of its own and puts
 * pictures and one moving component on it. Some components move the object directly; others play
 * the three clips at the end of the class, through a ClipPlayer or through the Animator table from
 * Moods. Those clips address a child called "Box", so the examples that use them rename their
 * picture to that. Where an outside event would be needed, Every stands in for it with a timer.
 */
using System.Numerics;
using CoreRack;
using Stage;

namespace Gallery;

/// <summary>What moves a thing by itself: evenly, now and then, after something else, or to a place.</summary>
[TemplateBook]
internal static class Moving
{
    public static void Register() => Scenes.Add("Moving", Build);

    private static void Build()
    {
        // Seven columns make places 17 / 7, about 2.4 units, wide, and the fourteen examples fill
        // two rows.
        var shelf = new Shelf(columns: 7);
        shelf.Add("Ticks on while something loads", static thing =>
        {
            thing.Show("cog", 1.3f);
            thing.Add<SpinnerRotate>();
        });
        shelf.Add("Turns on and on", static thing => thing.Show("mill-wheel", 1.3f).Add<AutoRotate>());
        shelf.Add("Sways in the wind", static thing =>
        {
            thing.Show("lantern-lit", 1.3f);
            thing.Add<SineController>(static sway =>
                (sway.controllerType, sway.AxisZ, sway.MinMaxValues, sway.MinMaxFrequencyHz) = (SineController.ControllerType.ROTATION, true,
                    new(-25, 25), new(.4f, .4f)));
        });
        shelf.Add("Goes to and fro, each at its own pace", static thing =>
        {
            thing.Show("bee", .8f);
            // The shelf sets LocalPosition before it runs this callback, so both ends can be
            // reckoned from it: one unit to the left and one to the right of the place.
            thing.Add<FactoryLinearController>(way => (way.controllerType, way.StartValue, way.StopValue, way.MinSpeedSeconds, way.MaxSpeedSeconds) =
                (FactoryLinearController.ControllerType.TRANSLATION, thing.LocalPosition - Vector3.UnitX, thing.LocalPosition + Vector3.UnitX, 1.5f, 2.5f));
        });
        shelf.Add("A shadow that stays on the ground", static thing =>
        {
            var ball = thing.Show("duck");
            ball.MoveTo(new Vector3(.8f, 1, 0), 1).With(Ease.InOutSine).Repeat(toAndFro: true);
            // The shadow hangs on the place and not on the ball, so it does not rise with it; z 1
            // puts it farther from the camera than the duck.
            var shadow = thing.Show(Paint.Spot, "00000060", 1, new(0, -.6f, 1));
            // Replaces the even scale that Show has set, to flatten the round spot.
            shadow.LocalScale = new(1, .35f, 1);
            shadow.Add<ShadowController>(own => own.Target = ball);
        });
        shelf.Add("Stays where it is, whatever carries it", static thing =>
        {
            var cart = thing.Show("wheel-rim", 1.5f);
            cart.TurnBy(360, 4).With(Ease.Linear).Repeat();
            var rider = cart.Show("sticker-bird", .7f, new(.5f, .5f, -1));
            // As a child of the cart the rider would be carried round in a circle. The lock holds
            // it at one point, reckoned from the place and not from the turning cart.
            rider.Add<LockRectWorldPosition>(own => own.lockPosition = thing.LocalPosition + new Vector3(.7f, .7f, -1));
        });
        // The first leaf comes after .1 seconds and another each second. It starts at an offset
        // within the place, while its target is built on thing.Position.
        shelf.Add("Flies straight to a place", static thing => thing.Every(1, () =>
        {
            var leaf = thing.Show("seeds", .5f, new(-1.2f, -.6f, 0));
            leaf.Add<SimpleFlyTo>().SetSimpleFlyToTarget(thing.Position + new Vector3(1.2f, .8f, 0), .8f);
        }));
        shelf.Add("Grows and shrinks by name", static thing =>
        {
            var star = thing.Show("star").Add<TweenStar>();
            // The tween reads its start through the first function and writes each step through
            // the second, so one number drives the whole scale.
            star.To(1.6f, .7f, static s => s.Scale.X, static (s, size) => s.Scale = new(size)).With(Ease.InOutSine).Repeat(toAndFro: true);
        });
        shelf.Add("Now and then something small happens", static thing =>
        {
            // Show names the child after its picture, but the clips look for "Box"; without the
            // new name they would not find the frog.
            thing.Show("frog").Name = "Box";
            thing.Add<Animator>(static animator => animator.Table = Moods);
            // These names must match the triggers that Moods declares with On.
            thing.Add<AnimatorTriggerRandom>(static now => (now.rangeMin, now.rangeMax, now.AnimatorTriggers) = (1, 2, ["Hop", "Turn"]));
        });
        shelf.Add("The same, and now and then another", static thing =>
        {
            thing.Show("cat").Name = "Box";
            thing.Add<ClipPlayer>();
            thing.Add<AnimationRandomizer>(static now =>
                (now.rangeMin, now.rangeMax, now.loopAnimation, now.randomAnimation, now.probability) = (1, 2, _breathe, [_hop, _turn], [3, 1]));
        });
        shelf.Add("Several of a kind, never in step", static thing =>
        {
            // Gives three mills, at -.8, 0 and .8. Each has its own player, so each "Box" is
            // looked up below its own mill and the shared clip can run at different times.
            for (var x = -.8f; x < 1; x += .8f)
            {
                var mill = thing.AddChild("Mill");
                mill.LocalPosition = new(x, 0, 0);
                mill.Show("jam-bubble", .45f).Name = "Box";
                mill.Add<ClipPlayer>(static clips => clips.Clips.Add(_breathe));
                mill.Add<DelayAnimationStart>();
            }
        });
        shelf.Add("Stands upright on what turns", static thing =>
        {
            var wheel = thing.Show("mill-wheel", 1.3f);
            wheel.TurnBy(360, 4).With(Ease.Linear).Repeat();
            // The mouse is a child of the wheel, so it travels with it and would also tip over
            // without RotationSetter.
            wheel.Show("mouse", .5f, new(.35f, .35f, -1)).Add<RotationSetter>();
        });
        shelf.Add("Coloured while it moves, plain at rest", static thing =>
        {
            var (moving, still) = (thing.Show("heart"), thing.Show("heart-empty"));
            moving.Name = "Box";
            var player = thing.Add<ClipPlayer>(static clips => clips.Clips.Add(_turn));
            thing.Add<SkinnedMeshAnimation>(own => (own.skinnedObject, own.staticObject, own.animComponent) = (moving, still, player));
            // The turn lasts .8 seconds and is asked for every 2, which leaves about 1.2 seconds
            // at rest for the other heart.
            thing.Every(2, () => player.Play(_turn.Name));
        });
        shelf.Add("Answers a tap, then goes on", static thing =>
        {
            thing.Show("pig").Name = "Box";
            var player = thing.Add<ClipPlayer>(static clips =>
            {
                // Both clips must be in the player, because PlaysAtOnce and defaultAnimation refer
                // to them only by name.
                clips.Clips.AddRange([_breathe, _hop]);
                clips.PlaysAtOnce = _breathe.Name;
            });
            var reaction = thing.Add<TapReactionAnimation>(own => (own.defaultAnimation, own.animComponents) = (_hop.Name, [player]));
            // The timer calls the reaction directly, so no tap is needed to see it.
            thing.Every(2, () => reaction.PlayEffect());
        });
    }

    /// <summary>
    /// Each read builds a new table. Hop and Turn name "Sitting" as the state that follows, so the
    /// thing falls back to breathing until the next trigger.
    /// </summary>
    internal static AnimatorTable Moods =>
        new AnimatorTable(new("Sitting", _breathe), new("Hop", _hop, "Sitting"), new("Turn", _turn, "Sitting")).On("Hop", "Hop").On("Turn", "Turn");

    /// <summary>
    /// Each clip ends as it began: scale 1, height 0, or a full turn of 360. They can therefore
    /// loop or follow one another without a jump.
    /// </summary>
    private static readonly Clip _breathe = new Clip("Breathe", 1.2f, true).Scale("Box", (0, 1), (.6f, 1.06f), (1.2f, 1));
    private static readonly Clip _hop = new Clip("Hop", .6f).Move("Box", (0, 0, 0), (.3f, 0, .7f), (.6f, 0, 0));
    private static readonly Clip _turn = new Clip("Turn", .8f).Turn("Box", (0, 0), (.8f, 360));
}
