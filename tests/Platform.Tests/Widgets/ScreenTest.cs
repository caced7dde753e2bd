using System.Numerics;

namespace Stage.Tests;

/// <summary>An empty screen of 1280 x 720 units, and a hand that uses mouse and keys. Places are units from the middle of the screen.</summary>
public abstract class ScreenTest : StageTest
{
    private readonly FakeGraphics _graphics = new();

    protected ScreenTest()
    {
        Screen.Resize(1280, 720);
        Root = UiRoot.Create().Object;
    }

    protected SceneObject Root { get; }

    /// <summary>Something that can be touched.</summary>
    protected static SceneObject Add(SceneObject parent, string name, float x, float y, float width = 100, float height = 40, int depth = 0)
    {
        var thing = parent.AddChild(name, child => child.LocalPosition = new(x, y, 0));
        thing.Add<PictureWidget>(widget => (widget.Width, widget.Height, widget.Depth) = (width, height, depth));
        thing.Add<HitArea>();
        return thing;
    }

    protected static void Move(float x, float y)
    {
        Report(InputEventKind.Move, x, y);
        Tick();
    }

    protected static void Press(float x, float y)
    {
        Report(InputEventKind.Press, x, y);
        Tick();
    }

    protected static void Release(float x, float y)
    {
        Report(InputEventKind.Release, x, y);
        Tick();
    }

    protected static void Click(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    protected static void Type(params Key[] keys)
    {
        foreach (var key in keys) Input.Report(new(InputEventKind.KeyDown, Key: key));
        foreach (var key in keys) Input.Report(new(InputEventKind.KeyUp, Key: key));
        Tick(2);
    }

    protected static void Write(string text)
    {
        foreach (var letter in text.EnumerateRunes()) Input.Report(new(InputEventKind.Letter, Letter: letter.Value));
        Tick();
    }

    protected void Draw() => Drawing.Show(_graphics);

    protected static Vector2 PlaceOf(SceneObject thing) => new(thing.LocalPosition.X, thing.LocalPosition.Y);

    private static void Report(InputEventKind kind, float x, float y) => Input.Report(new(kind, 0, new(640 + x, 360 + y)));

    protected Label Write(string text, float width, float height) => Root.AddChild("label").Add<Label>(label =>
        (label.Font, label.FontSize, label.Text, label.Width, label.Height) = (new GridFont(), 20, text, width, height));
}
