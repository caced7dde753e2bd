using System.Numerics;
using CoreRack;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Layouts that follow the window: make it higher than wide, and each thing goes to its other place.</summary>
[TemplateBook]
internal static class WindowShapes
{
    public static void Register() => Scenes.Add("WindowShapes", Build);

    private static void Build()
    {
        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("EBDEC3");
        new SceneObject("Watch").Add<OrientationWatch>();
        Add(root, "Another place in a high window", new(-300, 220), static thing =>
            thing.Add<OrientationObject>(static own => (own.LandscapeOffset, own.PortraitOffset) = (new(-300, 220, 0), new(0, 300, 0))));
        Add(root, "Larger in a wide one", new(0, 220), static thing => thing.Add<LandscapeScaler>(static own => own.LandscapeScaleAdjust = 1.3f));
        Add(root, "Twice as large on some systems", new(-300, -240), static thing =>
            Ui.Icon("gift", 40)
                .Build(thing)
                .Add<PlatformSpecificUIResize>(static own =>
                    (own._platform, own._style, own.Ratio) = (PlatformSpecificUIResize.Platform.All, PlatformSpecificUIResize.Style.MultiplyByRatio,
                        2)), false);
        Add(root, "Another shape in a high window", new(300, 220), static thing =>
        {
            var (wide, high) = (thing.AddChild("Wide"), thing.AddChild("High"));
            Ui.Icon("square-white", 90).Build(wide);
            Ui.Icon("round-white", 90).Build(high);
            thing.Add<OrientationObjectSwitcher>(own => (own.LandscapeObjects, own.PortraitObjects) = ([wide], [high]));
        }, false);
        Add(root, "Hangs on another of its points", new(-300, -20), static thing =>
        {
            var (wide, high) = (thing.AddChild("Wide"), thing.AddChild("High"));
            high.LocalPosition = new(0, 60, 0);
            thing.Add<LandscapeCenterer>(own => (own.CenterLandscape, own.CenterPortrait, own.OverrideEveryFrame) = (wide, high, false));
        });
        var row = Add(root, "Buttons that close up", new(60, -20), static _ => { }, false).AddChild("Row");
        for (var i = 0; i < 4; i++)
        {
            var button = row.AddChild("Button", own => own.Add<SimpleAutoAlignUIElement>(element => element.priority = i));
            Ui.Icon("star", 50).Build(button);
            if (i == 2) row.Every(1, () => button.IsActive = !button.IsActive);
        }

        row.Add<SimpleAutoAlignUIGroup>(static own =>
            (own.alignmentDirection, own.buttonWidth, own.spacing) = (SimpleAutoAlignUIGroup.Direction.Horizontal, 50, 16));
        row.IsActive = false;
        row.IsActive = true; // it looks at its buttons when it comes

        var list = Add(root, "Tells when it comes into sight", new(0, -240), static _ => { }, false);
        var window = list.AddChild("Window", static own =>
            own.Add<Panel>(static panel => (panel.Clips, panel.BaseClip, panel.Depth) = (true, Rect.Around(default, new(420, 80)), 2)));
        Label said = null!;
        Text("", TextStyle.Note).With<Label>(label => said = label).Loose().Build(list).LocalPosition = new(330, 0, 0);
        var traveller = window.AddChild("Traveller");
        Ui.Icon("coin", 60).Build(traveller);
        traveller.LocalPosition = new(-260, 0, 0);
        traveller.Add<VisibilityNotifier>(own => (own.onVisible, own.onInvisible) = (_ => said.Text = "in sight", _ => said.Text = "gone"));
        traveller.MoveTo(new Vector3(260, 0, 0), 3).Repeat(toAndFro: true);
    }

    private static SceneObject Add(UiRoot root, string use, Vector2 place, Action<SceneObject> fill, bool hasPicture = true) => root.Object.AddChild(use,
        thing =>
        {
            thing.LocalPosition = new(place, 0);
            Text(use, TextStyle.Note).With<Label>(static label => label.Width = 260).Loose().Build(thing).LocalPosition = new(0, -64, 0);
            fill(thing);
            if (hasPicture) Ui.Icon("gift", 80).Build(thing);
        });

    /// <summary>The game's own screens tell it; here nobody else does.</summary>
    private sealed class OrientationWatch : Component
    {
        private bool _isLandscape;

        protected override void OnFrame()
        {
            if (_isLandscape == JXUIHelper.IsLandscape) return;
            _isLandscape = JXUIHelper.IsLandscape;
            foreach (var listener in UIGameNotifications.OrientationChangedListeners.ToArray()) listener.OnOrientationChanged();
        }
    }
}
