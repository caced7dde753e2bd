using System.Numerics;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Touches of things that stand in the world, and clicks beside something.</summary>
[TemplateBook]
internal static class Touch
{
    public static void Register() => Scenes.Add("Touch", Build);

    private static void Build()
    {
        var screens = Dialogs.Build();
        screens.Child("Behind")!.Destroy();
        JXGlobals.Register(screens);
        new SceneObject("Camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(static camera =>
            (camera.OrthographicSize, camera.Background, camera.LayerMask) = (3.6f, Color.Hex("EBDEC3"), ~(1 << Layers.Index(UiRoot.LayerName))));
        Text("A tap opens the letter, lets the bee hop, and does nothing to the can. The mouse makes each larger.", TextStyle.Lead)
            .Build(screens).LocalPosition = new(0, 290, 0);
        var bubble = Speech("A click on any other widget closes me.", 300).Build(screens);
        bubble.LocalPosition = new(-150, -220, 0);
        bubble.Add<OnClickOutside>(outside => outside.OnClick.Add(() => bubble.IsActive = false));
        Button("green", "Another widget", 200).Build(screens).LocalPosition = new(200, -220, 0);

        var world = new SceneObject("World").Add<Things>();
        screens.Add<JXTouchManager>(touches => touches.CurrentListener = world);
        Put(world.Object, "letter", -3, static thing =>
            thing.Add<OpenDialogOnTap>(static letter => letter.UITemplate = Templates.Find(DialogTemplates.PathFromTypeName[nameof(TelegramDialog)])));
        Put(world.Object, "bee", 0, static thing => thing.Add<Hop>());
        Put(world.Object, "watering-can", 3, static thing => thing.Add<EmptyTouchBehavior>());
    }

    private static void Put(SceneObject world, string picture, float x, Func<SceneObject, JXTouchBehavior> answer) => world.AddChild(picture, thing =>
    {
        thing.LocalPosition = new(x, 0, 0);
        thing.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.PerUnit) = (PictureAtlas.Look(picture), 100));
        var behavior = answer(thing);
        thing.Add<JXTouchDelegate>(touches => touches.TouchBehaviors.Add(behavior));
    });

    /// <summary>Offers what the mouse does to the thing below it.</summary>
    private sealed class Things : Component, IGestureListener
    {
        private const float Reach = 1.2f;

        private bool _hovers;

        public bool HandleGesture(JXGestureEvent gesture)
        {
            if (gesture is JXFingerHoverEvent { hoverPhase: var phase }) _hovers = phase == JXFingerHoverEvent.HoverPhase.Enter;
            return At(gesture.Position).OrNull()?.Get<JXTouchDelegate>()!.OnTouch(gesture) == true;
        }

        protected override void OnFrame()
        {
            var below = _hovers ? At(Input.Mouse.Position) : null;
            foreach (var thing in Object.Children) thing.LocalScale = new(thing == below ? 1.15f : 1);
        }

        private SceneObject? At(Vector2 pixels)
        {
            var place = World.Get<Camera>()!.ScreenToWorld(new(pixels, 10));
            return Object.Children.FirstOrDefault(thing => MathF.Abs(thing.Position.X - place.X) < Reach && MathF.Abs(thing.Position.Y - place.Y) < Reach);
        }
    }

    private sealed class Hop : JXTouchBehavior
    {
        public override bool OnTouch(JXGestureEvent? gesture)
        {
            if (gesture is not JXTapEvent) return false;
            Object.Add<UIBounceEffect>().SetupAndStart(.15f, .2f, .6f);
            return true;
        }
    }
}
