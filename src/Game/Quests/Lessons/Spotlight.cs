/// <summary>The light around one place of the screen, while all the rest lies in the dark. It takes no touches.</summary>
public sealed class Spotlight : Component
{
    private const string TemplatePath = "UITemplateFolder/Spotlight";
    private const float FadeSeconds = .25f;

    /// <summary>The frame of light fades into the dark over so much.</summary>
    private const float Edge = 40;

    /// <summary>A smaller frame is the same one, seen from farther away.</summary>
    private const float LeastFrame = 104;

    private static Spotlight? _current;

    private readonly Widget[] _dark = new Widget[4]; // above, below, left, right
    private Func<Rect?> _place = static () => null;
    private Widget _frame = null!;
    private Panel _panel = null!;

    public static bool IsShown => _current.Exists();

    /// <summary>What is lit.</summary>
    public static Rect? Place => _current.Exists() ? _current._place() : null;

    /// <summary>On a thing of the screen or of the world, for as long as it is there. The size is its own unless one is given.</summary>
    public static void Show(SceneObject target, Vector2 size = default, Vector2 shift = default) => Show(() => target.Exists() ? PlaceOf(target, size, shift) : null);

    /// <summary>A place on the screen's own stage; without one the light goes out.</summary>
    public static void Show(Func<Rect?> place)
    {
        if (!JXUIManager.HasLoaded || place() == null) return;
        if (!_current.Exists()) _current = Templates.Find(TemplatePath)?.Copy(JXUIManager.Instance!.Object).Get<Spotlight>();
        if (_current.Exists()) _current._place = place;
    }

    public static void Hide()
    {
        if (!_current.Exists()) return;
        var gone = _current;
        _current = null;
        gone._panel.FadeTo(0, FadeSeconds).Then(gone.Object.Destroy);
    }

    public void Build()
    {
        _panel = Object.Add<Panel>(static panel => (panel.Depth, panel.Alpha) = (LessonDepths.Dark, 0));
        for (var i = 0; i < _dark.Length; i++)
            _dark[i] = Object.AddChild("Dark").Add<FlatWidget>(static dark => dark.Color = new(.18f, .165f, .337f, .72f));
        _frame = Object.AddChild("Frame").Add<PictureWidget>(static frame => frame.PictureName = "spotlight");
    }

    protected override void OnFirstRun() => _panel.FadeTo(1, FadeSeconds);

    protected override void OnLateFrame()
    {
        if (_place() is { } place) Lay(place);
        else if (_current == this) Hide();
    }

    private static Rect? PlaceOf(SceneObject target, Vector2 size, Vector2 shift)
    {
        var isOnScreen = Layers.Name(target.Layer) == UiRoot.LayerName;
        var area = target.GetBelow<HitArea>(true);
        var middle = area.Exists() ? area.Object.ToWorld(area.Center) : target.Position;
        if (size == default) size = area.Exists() ? new Vector2(area.Size.X, area.Size.Y) : target.Get<Box>()?.Size ?? new(LeastFrame);
        if (!isOnScreen) middle = JXUIFollowTarget.WorldToUITransform(middle);
        var place = JXUIManager.Instance!.Object.ToLocal(middle);
        return Rect.Around(new Vector2(place.X, place.Y) + shift, size);
    }

    private void Lay(Rect place)
    {
        var scale = MathF.Min(1, MathF.Min(place.Width, place.Height) / LeastFrame);
        Put(_frame, place.Center - place.Size / 2 / scale, place.Center + place.Size / 2 / scale);
        _frame.Object.LocalScale = new(scale);
        var half = UiRoot.ScreenSize / 2;
        var (low, high) = (place.Min - new Vector2(Edge * scale), place.Max + new Vector2(Edge * scale));
        Put(_dark[0], new(-half.X, high.Y), half);
        Put(_dark[1], -half, new(half.X, low.Y));
        Put(_dark[2], new(-half.X, low.Y), new(low.X, high.Y));
        Put(_dark[3], new(high.X, low.Y), new(half.X, high.Y));
    }

    private static void Put(Widget widget, Vector2 low, Vector2 high)
    {
        (widget.Width, widget.Height) = (MathF.Max(0, high.X - low.X), MathF.Max(0, high.Y - low.Y));
        widget.Object.LocalPosition = new((low + high) / 2, 0);
    }
}
