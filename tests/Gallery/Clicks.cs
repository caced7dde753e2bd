using Stage;

namespace Gallery;

/// <summary>Says what reaches the stage from mouse and keyboard, for a test that moves the real ones.</summary>
[TemplateBook]
internal static class Clicks
{
    public static void Register() => Scenes.Add("Clicks", Build);

    private static void Build()
    {
        Paint.Camera();
        var spot = Paint.Sprite(Paint.Spot, 0, 0, 0, Color.Hex("C0392B"));
        spot.Object.Add<Listener>();
        Gestures.Tapped += tap =>
        {
            var place = World.Get<Camera>()!.ScreenToWorld(new(tap.Position, 10));
            Console.WriteLine(FormattableString.Invariant($"tap {place.X:0.0} {place.Y:0.0}"));
            spot.Object.Position = place with { Z = 0 };
        };
        Gestures.Dragged += drag =>
        {
            if (drag.Stage == GestureStage.Ended) Console.WriteLine(FormattableString.Invariant($"drag {drag.TotalMove.X:0} {drag.TotalMove.Y:0}"));
        };
        Gestures.Pinched += pinch =>
        {
            if (pinch.Stage == GestureStage.Updated) Console.WriteLine(FormattableString.Invariant($"pinch {pinch.DistanceDelta:0}"));
        };
    }

    private sealed class Listener : Component
    {
        private bool _isAway;

        protected override void OnFirstRun() => Console.WriteLine("ready");

        protected override void OnPause(bool isPaused) => Console.WriteLine((_isAway = isPaused) ? "away" : "back");

        protected override void OnFrame()
        {
            if (_isAway) Console.WriteLine("goes on");
            _isAway = false;
            if (Input.Text != "") Console.WriteLine("typed " + Input.Text);
            if (Input.WasReleased(Key.Escape)) Screen.IsClosing = true;
        }
    }
}
