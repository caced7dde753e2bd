using System.Numerics;
using CoreRack;
using Stage;

namespace Gallery;

/// <summary>Animations that do something: each thing goes round from "Sits" to "Jumps", and what stands below it happens on the way.</summary>
[TemplateBook]
internal static class Animations
{
    public static void Register() => Scenes.Add("Animations", Build);

    private static void Build()
    {
        var shelf = new Shelf(columns: 7);
        shelf.Add(nameof(SetRandomTriggerBehavior), static thing => Jumper(thing, "2980B9", [new SetRandomTriggerBehavior { Triggers = ["High", "Spin"], Probabilities = [2, 1], NoTriggerProbability = 1 }]));
        shelf.Add(nameof(WaitSetTriggerBehavior), static thing =>
            Jumper(thing, "27AE60", [new WaitSetTriggerBehavior { WaitFor = WaitSetTriggerBehavior.Option.LOOPS, HowMany = 3, Trigger = "High", FloatCounterParameter = "rounds" }]));
        shelf.Add(nameof(SetBoolBehavior), static thing =>
        {
            var lamp = thing.Show(Paint.Spot, "F1C40F", .8f, new(.8f, .5f, 0));
            var animator = Jumper(thing, "C0392B", [new SetBoolBehavior { ParameterName = "lit", Value = SetBoolBehavior.Option.Toggle }]);
            thing.Every(.1f, () => lamp.IsActive = animator.GetBool("lit"));
        });
        shelf.Add(nameof(TargetAnimatorTriggerListener), static thing =>
        {
            var other = thing.AddChild("Other");
            other.LocalPosition = new(.8f, 0, 0);
            var follower = Jumper(other, "8E44AD", []);
            Jumper(thing, "2980B9", [new SendAnimationEventBehavior { messageParams = new(nameof(TargetAnimatorTriggerListener.SendTriggerToTargetAnimator), -1, 0, "High") }]);
            thing.Add<TargetAnimatorTriggerListener>(own => own.AddAnimator(follower));
        });
        shelf.Add(nameof(AttachParticle), static thing =>
        {
            var box = thing.Show(Paint.Frame, "E67E22");
            box.Add<AttachParticle>(static own => (own.Prefab, own.StartColorOverrides) = (_sparks, [new("Sparks", Color.Hex("C0392B"))]));
            thing.Every(1.5f, () => box.IsActive = !box.IsActive);
        });
        shelf.Add(nameof(ParticleAnimationTrigger), static thing =>
        {
            thing.Show(Paint.Arrow, "16A085").Name = "Box";
            thing.Add<ClipPlayer>(static clips =>
            {
                clips.Clips.Add(new Clip("Hammer", 1, true).Turn("Box", (0, 0), (.4f, 60), (.5f, -40), (1, 0)));
                clips.PlaysAtOnce = "Hammer";
            });
            var sparks = _sparks.Copy(thing).Get<ParticleSystem>()!;
            thing.Add<ParticleAnimationTrigger>(own => (own.triggerAnim, own.triggerPoint, own.fxToTrigger) = ("Hammer", .5f, sparks));
        });
        shelf.Add(nameof(DestroyOnAnimState), static thing => thing.Every(2, () =>
        {
            var guest = thing.AddChild("Guest");
            Jumper(guest, "F39C12", []);
            guest.Add<DestroyOnAnimState>(static own => own.animStateNames = ["Jumps"]);
        }));
        shelf.Add(nameof(SelfDisableOnComplete), static thing =>
        {
            var sign = thing.AddChild("Sign");
            sign.Show(Paint.Frame, "8E44AD").Name = "Box";
            var player = sign.Add<ClipPlayer>(static clips =>
            {
                clips.Clips.Add(new Clip("Come", .8f).Scale("Box", (0, .1f), (.5f, 1.2f), (.8f, 1)));
                clips.PlaysAtOnce = "Come";
            });
            sign.Add<SelfDisableOnComplete>(own => (own.ReferenceAnim, own.AnimName, own.WaitforSec) = (player, "Come", .6f));
            thing.Every(2.5f, () => sign.IsActive = true);
        });
        shelf.Add(nameof(DelayedAnimatorTrigger), static thing => thing.Every(3, () =>
        {
            foreach (var old in thing.Children.ToArray()) old.Destroy();
            var late = thing.AddChild("Late");
            var animator = Jumper(late, "C0392B", []);
            late.Add<DelayedAnimatorTrigger>(own => (own.animator, own.Delay, own.Trigger) = (animator, 1, "High"));
        }));
        shelf.Add(nameof(AnimatorWatchdog), static thing => thing.Every(3, () =>
        {
            var stuck = thing.Show(Paint.Arrow, "7F8C8D"); // an effect whose animation never began
            stuck.Add<AnimatorWatchdog>();
        }));
        shelf.Add(nameof(AttachPropBehavior), static thing =>
        {
            thing.Add<AnimationEventHelper>();
            Jumper(thing, "16A085", [new AttachPropBehavior { PropName = "hat", PropBone = "Box", Prefab = _hat, PositionOffset = new(0, .75f, -1) }, new RemovePropBehavior { PropName = "hat" }]);
        });
        shelf.Add(nameof(VJEventFire), static thing =>
        {
            var lamp = thing.Show(Paint.Spot, "F1C40F", .8f, new(.8f, .7f, 0));
            lamp.IsActive = false;
            var heard = thing.Add<EventComponent>();
            heard.AddListener(VJAnimationEvent.ANIMATION_BEGIN_EVENT, _ => lamp.IsActive = true);
            heard.AddListener(VJAnimationEvent.ANIMATION_END_EVENT, _ => lamp.IsActive = false);
            Jumper(thing, "2980B9", [new VJEventFire(), new VJEventFire { When = TimedStateBehavior.TransitionType.OnExit, Type = VJEventFire.EventType.AnimationEnd }]);
        });
        shelf.Add(nameof(AnimSpeedScale), static thing =>
        {
            thing.Show(Paint.Arrow, "8E44AD").Name = "Box";
            thing.Add<ClipPlayer>(static clips =>
            {
                clips.Clips.Add(new Clip("Turn", 8, true).Turn("Box", (0, 0), (8, 360))); // slow by itself
                clips.PlaysAtOnce = "Turn";
            });
            thing.Add<AnimSpeedScale>(static own => own.AnimToScale = "Turn");
        });
        shelf.Add(nameof(DisableSelfBehavior), static thing =>
        {
            var guest = thing.AddChild("Guest");
            Jumper(guest, "D35400", [new DisableSelfBehavior { When = TimedStateBehavior.TransitionType.AfterDelay, DisableDelay = .4f }]);
            thing.Every(2, () => guest.IsActive = true);
        });
    }

    private static readonly Template _hat = new("Gallery/Hat", static root => root.Show(Paint.Spot, "C0392B", .5f));

    private static readonly Template _sparks = new("Gallery/Sparks", static root => root.AddChild("Sparks").Add<ParticleSystem>(static p =>
    {
        (p.Picture, p.StartColor, p.Lifetime, p.Speed, p.Size, p.Gravity, p.SizeOverLife) = (Paint.Spot, Color.Hex("F39C12"), .6f, new(1, 3), .25f, new(0, -4), new((0, 1), (1, 0)));
        p.Bursts.Add(new(0, 14));
        p.PlaysAtOnce = true;
    }));

    private static Animator Jumper(SceneObject thing, string color, StateBehavior[] behaviors)
    {
        thing.Show(Paint.Frame, color, .8f).Name = "Box";
        return thing.Add<Animator>(animator => animator.Table = new AnimatorTable(
                new("Sits", new Clip("Sits", .5f).Scale("Box", (0, .8f), (.25f, .84f), (.5f, .8f)), "Jumps"),
                new("Jumps", new Clip("Jumps", .5f).Move("Box", (0, 0, 0), (.25f, 0, .25f), (.5f, 0, 0)), "Sits", Behaviors: behaviors),
                new("High", new Clip("High", .7f).Move("Box", (0, 0, 0), (.35f, 0, 1), (.7f, 0, 0)), "Sits"),
                new("Spin", new Clip("Spin", .7f).Turn("Box", (0, 0), (.7f, 360)), "Sits"))
            .On("High", "High").On("Spin", "Spin"));
    }
}
