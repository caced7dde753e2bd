using System.Numerics;
using CoreRack;
using Stage;

namespace Gallery;

/// <summary>Animations that do something: each animal goes round from "Sits" to "Jumps", and what stands below it happens on the way.</summary>
[TemplateBook]
internal static class Animations
{
    public static void Register() => Scenes.Add("Animations", Build);

    private static void Build()
    {
        var shelf = new Shelf(columns: 7);
        shelf.Add("Chance says how it jumps", static thing =>
            Jumper(thing, "frog", [new SetRandomTriggerBehavior { Triggers = ["High", "Spin"], Probabilities = [2, 1], NoTriggerProbability = 1 }]));
        shelf.Add("Each third jump is a high one", static thing =>
            Jumper(
                thing, "rabbit",
                [
                    new WaitSetTriggerBehavior
                    {
                        WaitFor = WaitSetTriggerBehavior.Option.LOOPS,
                        HowMany = 3,
                        Trigger = "High",
                        FloatCounterParameter = "rounds"
                    }]));
        shelf.Add("Each jump turns the light on or off", static thing =>
        {
            var lamp = Lamp(thing);
            var animator = Jumper(thing, "fox", [new SetBoolBehavior { ParameterName = "lit", Value = SetBoolBehavior.Option.Toggle }]);
            thing.Every(.1f, () => lamp.IsActive = animator.GetBool("lit"));
        });
        shelf.Add("One jumps, the other follows", static thing =>
        {
            var other = thing.AddChild("Other");
            other.LocalPosition = new(.9f, 0, 0);
            var follower = Jumper(other, "duck", []);
            Jumper(thing, "dog",
                [new SendAnimationEventBehavior { messageParams = new(nameof(TargetAnimatorTriggerListener.SendTriggerToTargetAnimator), -1, 0, "High") }]);
            thing.Add<TargetAnimatorTriggerListener>(own => own.AddAnimator(follower));
        });
        shelf.Add("Sparks whenever it comes", static thing =>
        {
            var box = thing.Show("gift");
            box.Add<AttachParticle>(static own => (own.Prefab, own.StartColorOverrides) = (_sparks, [new("Sparks", Color.Hex("C0392B"))]));
            thing.Every(1.5f, () => box.IsActive = !box.IsActive);
        });
        shelf.Add("Sparks where the hammer strikes", static thing =>
        {
            thing.Show("hammer").Name = "Box";
            thing.Add<ClipPlayer>(static clips =>
            {
                clips.Clips.Add(new Clip("Hammer", 1, true).Turn("Box", (0, 0), (.4f, 60), (.5f, -40), (1, 0)));
                clips.PlaysAtOnce = "Hammer";
            });
            var sparks = _sparks.Copy(thing).Get<ParticleSystem>()!;
            thing.Add<ParticleAnimationTrigger>(own => (own.triggerAnim, own.triggerPoint, own.fxToTrigger) = ("Hammer", .5f, sparks));
        });
        shelf.Add("Is gone when it should jump", static thing => thing.Every(2, () =>
        {
            var guest = thing.AddChild("Guest");
            Jumper(guest, "mouse", []);
            guest.Add<DestroyOnAnimState>(static own => own.animStateNames = ["Jumps"]);
        }));
        shelf.Add("Comes, stays a moment, and goes", static thing =>
        {
            var sign = thing.AddChild("Sign");
            sign.Show("sticker-sunflower").Name = "Box";
            var player = sign.Add<ClipPlayer>(static clips =>
            {
                clips.Clips.Add(new Clip("Come", .8f).Scale("Box", (0, .1f), (.5f, 1.2f), (.8f, 1)));
                clips.PlaysAtOnce = "Come";
            });
            sign.Add<SelfDisableOnComplete>(own => (own.ReferenceAnim, own.AnimName, own.WaitforSec) = (player, "Come", .6f));
            thing.Every(2.5f, () => sign.IsActive = true);
        });
        shelf.Add("Comes, and jumps a second later", static thing => thing.Every(3, () =>
        {
            foreach (var old in thing.Children.ToArray()) old.Destroy();
            var late = thing.AddChild("Late");
            var animator = Jumper(late, "cat", []);
            late.Add<DelayedAnimatorTrigger>(own => (own.animator, own.Delay, own.Trigger) = (animator, 1, "High"));
        }));
        shelf.Add("Goes if its animation never begins", static thing => thing.Every(3, () =>
        {
            var stuck = thing.Show("sticker-winter-rose"); // an effect whose animation never began
            stuck.Add<AnimatorWatchdog>();
        }));
        shelf.Add("Wears something while it jumps", static thing =>
        {
            thing.Add<AnimationEventHelper>();
            Jumper(
                thing, "pig",
                [
                    new AttachPropBehavior { PropName = "hat", PropBone = "Box", Prefab = _hat, PositionOffset = new(0, .6f, -1) },
                    new RemovePropBehavior { PropName = "hat" }]);
        });
        shelf.Add("Tells others while it jumps", static thing =>
        {
            var lamp = Lamp(thing);
            lamp.IsActive = false;
            var heard = thing.Add<EventComponent>();
            heard.AddListener(VJAnimationEvent.ANIMATION_BEGIN_EVENT, _ => lamp.IsActive = true);
            heard.AddListener(VJAnimationEvent.ANIMATION_END_EVENT, _ => lamp.IsActive = false);
            Jumper(
                thing, "owl",
                [new VJEventFire(), new VJEventFire { When = TimedStateBehavior.TransitionType.OnExit, Type = VJEventFire.EventType.AnimationEnd }]);
        });
        shelf.Add("As fast as asked, whatever its clip", static thing =>
        {
            thing.Show("mill-wheel").Name = "Box";
            thing.Add<ClipPlayer>(static clips =>
            {
                clips.Clips.Add(new Clip("Turn", 8, true).Turn("Box", (0, 0), (8, 360))); // slow by itself
                clips.PlaysAtOnce = "Turn";
            });
            thing.Add<AnimSpeedScale>(static own => own.AnimToScale = "Turn");
        });
        shelf.Add("Hides in the middle of its jump", static thing =>
        {
            var guest = thing.AddChild("Guest");
            Jumper(guest, "hedgehog", [new DisableSelfBehavior { When = TimedStateBehavior.TransitionType.AfterDelay, DisableDelay = .4f }]);
            thing.Every(2, () => guest.IsActive = true);
        });
    }

    private static readonly Template _hat = new("Gallery/Hat", static root => root.Show("crown", .4f));

    private static readonly Template _sparks = new("Gallery/Sparks", static root => root.AddChild("Sparks").Add<ParticleSystem>(static p =>
    {
        (p.Picture, p.StartColor, p.Lifetime, p.Speed, p.Size, p.Gravity, p.SizeOverLife) =
            (Paint.Spot, Color.Hex("F39C12"), .6f, new(1, 3), .25f, new(0, -4), new((0, 1), (1, 0)));
        p.Bursts.Add(new(0, 14));
        p.PlaysAtOnce = true;
    }));

    private static SceneObject Lamp(SceneObject thing) => thing.Show("fair-lamp-lit", .6f, new(.7f, .7f, 0));

    private static Animator Jumper(SceneObject thing, string animal, StateBehavior[] behaviors)
    {
        thing.Show(animal).Name = "Box";
        return thing.Add<Animator>(animator => animator.Table = new AnimatorTable(
                new("Sits", new Clip("Sits", .5f).Scale("Box", (0, .8f), (.25f, .84f), (.5f, .8f)), "Jumps"),
                new("Jumps", new Clip("Jumps", .5f).Move("Box", (0, 0, 0), (.25f, 0, .25f), (.5f, 0, 0)), "Sits", Behaviors: behaviors),
                new("High", new Clip("High", .7f).Move("Box", (0, 0, 0), (.35f, 0, 1), (.7f, 0, 0)), "Sits"),
                new("Spin", new Clip("Spin", .7f).Turn("Box", (0, 0), (.7f, 360)), "Sits"))
            .On("High", "High").On("Spin", "Spin"));
    }
}
