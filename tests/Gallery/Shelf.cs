using System.Numerics;
using CoreRack;
using Stage;

namespace Gallery;

/// <summary>Components side by side, each above what it is for. The board's clock runs, too.</summary>
internal sealed class Shelf
{
    private const float AllWidth = 17;
    private const float Height = 3.6f;
    private const float Top = 1.9f;
    private const float NameBelow = 1.35f;
    private const float Units = 72;

    private readonly SceneObject _screen;
    private readonly int _columns;
    private readonly float _width;
    private int _count;

    public Shelf(Color? background = null, int columns = 5)
    {
        (_columns, _width) = (columns, AllWidth / columns);
        Paint.Camera();
        var camera = World.Get<Camera>()!;
        camera.Object.LocalPosition = new(0, 0, -100); // before whatever flies in front of a board
        camera.LayerMask = ~Layers.Mask(UiRoot.LayerName);
        if (background is { } color) camera.Background = color;
        new SceneObject("Clock").Add<RackRoutines>();
        _screen = UiRoot.Create().Object;
    }

    /// <summary>A place of its own for a component, and for whatever it needs around it.</summary>
    public SceneObject Add(string use, Action<SceneObject> fill)
    {
        var place = new Vector3((_count % _columns - (_columns - 1) / 2f) * _width, Top - _count / _columns * Height, 0);
        _count++;
        Ui.Text(use, TextStyle.Note).Shape(box => box.MostWidth = (_width - .2f) * Units).Build(_screen).LocalPosition =
            (place - new Vector3(0, NameBelow, 0)) * Units;
        return Templates.Build(use, thing =>
        {
            thing.LocalPosition = place;
            fill(thing);
        });
    }
}

internal static class ShelfThings
{
    /// <summary>A plain picture below a component's object.</summary>
    public static SceneObject Show(this SceneObject thing, Picture picture, string color, float size = 1, Vector3 place = default)
    {
        var shown = thing.AddChild(picture.Name);
        (shown.LocalPosition, shown.LocalScale) = (place, new Vector3(size));
        shown.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.Color, sprite.PerUnit) = (picture, Color.Hex(color), 64));
        return shown;
    }

    /// <summary>One of the game's pictures, so high.</summary>
    public static SceneObject Show(this SceneObject thing, string picture, float height = 1, Vector3 place = default)
    {
        var found = PictureAtlas.Find(picture);
        return thing.AddChild(picture, shown =>
        {
            shown.LocalPosition = place;
            shown.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.PerUnit) = (found, found.Height / height));
        });
    }

    /// <summary>Again and again, as if somebody asked for it.</summary>
    public static void Every(this SceneObject thing, float seconds, Action action) => thing.Add<Repeated>(own => (own.Seconds, own.Act) = (seconds, action));

    private sealed class Repeated : Component
    {
        public Action? Act;
        public float Seconds;

        protected override void OnFirstRun() => CallEvery(.1f, Seconds, Act!);
    }
}
