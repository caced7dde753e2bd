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
        var shelf = new Shelf(columns: 7);
        shelf.Add(nameof(SpinnerRotate), static thing =>
        {
            thing.Show(Paint.Arrow, "8E44AD", 1.5f);
            thing.Add<SpinnerRotate>();
        });
        shelf.Add(nameof(SineController), static thing =>
        {
            thing.Show(Paint.Frame, "2980B9", 1.2f);
            thing.Add<SineController>(static sway => (sway.controllerType, sway.AxisZ, sway.MinMaxValues, sway.MinMaxFrequencyHz) = (SineController.ControllerType.ROTATION, true, new(-25, 25), new(.4f, .4f)));
        });
        shelf.Add(nameof(FactoryLinearController), static thing =>
        {
            thing.Show(Paint.Spot, "E67E22");
            thing.Add<FactoryLinearController>(way => (way.controllerType, way.StartValue, way.StopValue, way.MinSpeedSeconds, way.MaxSpeedSeconds) =
                (FactoryLinearController.ControllerType.TRANSLATION, thing.LocalPosition - Vector3.UnitX, thing.LocalPosition + Vector3.UnitX, 1.5f, 2.5f));
        });
        shelf.Add(nameof(ShadowController), static thing =>
        {
            var ball = thing.Show(Paint.Spot, "C0392B");
            ball.MoveTo(new Vector3(.8f, 1, 0), 1).With(Ease.InOutSine).Repeat(toAndFro: true);
            var shadow = thing.Show(Paint.Spot, "00000060", 1, new(0, -.6f, 1));
            shadow.LocalScale = new(1, .35f, 1);
            shadow.Add<ShadowController>(own => own.Target = ball);
        });
        shelf.Add(nameof(LockRectWorldPosition), static thing =>
        {
            var cart = thing.Show(Paint.Frame, "16A085", 1.4f);
            cart.TurnBy(360, 4).With(Ease.Linear).Repeat();
            var rider = cart.Show(Paint.Arrow, "F1C40F", .6f, new(.5f, .5f, -1));
            rider.Add<LockRectWorldPosition>(own => own.lockPosition = thing.LocalPosition + new Vector3(.7f, .7f, -1));
        });
        shelf.Add(nameof(SimpleFlyTo), static thing => thing.Every(1, () =>
        {
            var leaf = thing.Show(Paint.Arrow, "27AE60", .6f, new(-1.2f, -.6f, 0));
            leaf.Add<SimpleFlyTo>().SetSimpleFlyToTarget(thing.Position + new Vector3(1.2f, .8f, 0), .8f);
        }));
        shelf.Add(nameof(TweenStar), static thing =>
        {
            var star = thing.Show(Paint.Spot, "F39C12").Add<TweenStar>();
            star.To(1.6f, .7f, static s => s.Scale.X, static (s, size) => s.Scale = new(size)).With(Ease.InOutSine).Repeat(toAndFro: true);
        });
        shelf.Add(nameof(AnimatorTriggerRandom), static thing =>
        {
            thing.Show(Paint.Frame, "2980B9").Name = "Box";
            thing.Add<Animator>(static animator => animator.Table = Moods);
            thing.Add<AnimatorTriggerRandom>(static now => (now.rangeMin, now.rangeMax, now.AnimatorTriggers) = (1, 2, ["Hop", "Turn"]));
        });
        shelf.Add(nameof(AnimationRandomizer), static thing =>
        {
            thing.Show(Paint.Arrow, "C0392B").Name = "Box";
            thing.Add<ClipPlayer>();
            thing.Add<AnimationRandomizer>(static now => (now.rangeMin, now.rangeMax, now.loopAnimation, now.randomAnimation, now.probability) = (1, 2, _breathe, [_hop, _turn], [3, 1]));
        });
        shelf.Add(nameof(DelayAnimationStart), static thing =>
        {
            for (var x = -.8f; x < 1; x += .8f)
            {
                var mill = thing.AddChild("Mill");
                mill.LocalPosition = new(x, 0, 0);
                mill.Show(Paint.Arrow, "16A085", .7f).Name = "Box";
                mill.Add<ClipPlayer>(static clips => clips.Clips.Add(_breathe));
                mill.Add<DelayAnimationStart>();
            }
        });
        shelf.Add(nameof(RotationSetter), static thing =>
        {
            var wheel = thing.Show(Paint.Frame, "2980B9", 1.2f);
            wheel.TurnBy(360, 4).With(Ease.Linear).Repeat();
            wheel.Show(Paint.Arrow, "F1C40F", .5f, new(.3f, .3f, -1)).Add<RotationSetter>();
        });
        shelf.Add(nameof(SkinnedMeshAnimation), static thing =>
        {
            var (moving, still) = (thing.Show(Paint.Arrow, "C0392B"), thing.Show(Paint.Arrow, "7F8C8D"));
            moving.Name = "Box";
            var player = thing.Add<ClipPlayer>(static clips => clips.Clips.Add(_turn));
            thing.Add<SkinnedMeshAnimation>(own => (own.skinnedObject, own.staticObject, own.animComponent) = (moving, still, player));
            thing.Every(2, () => player.Play(_turn.Name));
        });
        shelf.Add(nameof(TapReactionAnimation), static thing =>
        {
            thing.Show(Paint.Spot, "8E44AD").Name = "Box";
            var player = thing.Add<ClipPlayer>(static clips =>
            {
                clips.Clips.AddRange([_breathe, _hop]);
                clips.PlaysAtOnce = _breathe.Name;
            });
            var reaction = thing.Add<TapReactionAnimation>(own => (own.defaultAnimation, own.animComponents) = (_hop.Name, [player]));
            thing.Every(2, () => reaction.PlayEffect());
        });
    }

    internal static AnimatorTable Moods => new AnimatorTable(new("Sitting", _breathe), new("Hop", _hop, "Sitting"), new("Turn", _turn, "Sitting")).On("Hop", "Hop").On("Turn", "Turn");

    private static readonly Clip _breathe = new Clip("Breathe", 1.2f, true).Scale("Box", (0, 1), (.6f, 1.06f), (1.2f, 1));
    private static readonly Clip _hop = new Clip("Hop", .6f).Move("Box", (0, 0, 0), (.3f, 0, .7f), (.6f, 0, 0));
    private static readonly Clip _turn = new Clip("Turn", .8f).Turn("Box", (0, 0), (.8f, 360));
}
