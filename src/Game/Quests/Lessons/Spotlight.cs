/// <summary>The light around one place of the screen, while all the rest lies in the dark. It takes no touches.</summary>
public sealed class Spotlight : Component
{
    private const string TemplatePath = "UITemplateFolder/Spotlight";
    private const float FadeSeconds = .25f;

    /// <summary>The frame of light fades into the dark over so much.</summary>
    private const float Edge = 40;

    /// <summary>The light leaves so much of the screen's edges.</summary>
    private const float Rim = 12;

    /// <summary>A smaller frame is the same one, seen from farther away.</summary>
    private const float LeastFrame = 112;

    /// <summary>What is left of the dark where nobody has to wait.</summary>
    private const float Soft = .5f;

    /// <summary>Whoever speaks of it rather hides anything else.</summary>
    public const float Weight = 30;

    private static Spotlight? _current;

    private readonly Widget[] _dark = new Widget[4]; // above, below, left, right
    private Func<Rect?> _place = static () => null;
    private Widget _frame = null!;
    private Panel _panel = null!;
    private float _strength = 1;

    public static bool IsShown => _current.Exists();

    /// <summary>What is lit.</summary>
    public static Rect? Place => _current.Exists() ? _current._place() : null;

    /// <summary>On a thing of the screen or of the world, for as long as it is there. The size is its own unless one is given.</summary>
    public static void Show(SceneObject target, Vector2 size = default, Vector2 shift = default) =>
        Show(() => target.Exists() ? PlaceOf(target, size, shift) : null);

    /// <summary>A place on the screen's own stage; without one the light goes out.</summary>
    public static void Show(Func<Rect?> place)
    {
        if (!JXUIManager.HasLoaded || place() == null) return;
        if (!_current.Exists()) _current = Templates.Find(TemplatePath)?.Copy(JXUIManager.Instance!.Object).Get<Spotlight>();
        if (!_current.Exists()) return;
        _current._place = place;
        _current.Get<LessonLayer>()!.Rise();
    }

    /// <summary>Everything else can still be seen well.</summary>
    public static void Soften()
    {
        if (_current.Exists()) _current._strength = Soft;
    }

    public static void Hide()
    {
        if (!_current.Exists()) return;
        var gone = _current;
        _current = null;
        gone._panel.FadeTo(0, FadeSeconds).Then(gone.Object.Destroy);
    }

    /// <summary>Where a thing is seen, in units around the middle of the screen, and no farther than that.</summary>
    public static Rect? PlaceOf(SceneObject target, Vector2 size = default, Vector2 shift = default)
    {
        if (Camera.Of(target.Layer) is not { } camera) return null;
        var area = target.GetBelow<HitArea>(true);
        var (owner, middle, half) = area.Exists()
            ? (area.Object, area.Center, area.Size / 2)
            : (target, Vector3.Zero, new Vector3((target.Get<Box>()?.Size ?? new(LeastFrame)) / 2, 0));
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var corner = 0; corner < 8; corner++)
        {
            var seen = camera.WorldToViewport(owner.ToWorld(middle + half * new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1)));
            var point = (new Vector2(seen.X, seen.Y) - new Vector2(.5f)) * UiRoot.ScreenSize + shift;
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }

        var seenPart = Rect.Between(low, high).Intersect(Rect.Around(Vector2.Zero, UiRoot.ScreenSize - new Vector2(2 * Rim)));
        return size == default ? seenPart : Rect.Around((low + high) / 2, size);
    }

    public void Build()
    {
        LessonLayer.Add(Object, LessonDepths.Dark);
        Object.Add<InSight>(lit => (lit.Place, lit.Weight) = (() => _place(), Weight));
        _panel = Get<Panel>()!;
        _panel.Alpha = 0;
        for (var i = 0; i < _dark.Length; i++)
            _dark[i] = Object.AddChild("Dark").Add<FlatWidget>(static dark => dark.Color = new(.18f, .165f, .337f, .72f));
        _frame = Object.AddChild("Frame").Add<PictureWidget>(static frame => frame.PictureName = "spotlight");
    }

    protected override void OnFirstRun() => _panel.FadeTo(_strength, FadeSeconds);

    protected override void OnLateFrame()
    {
        GameSession.RackView.OrNull()?.ResetIdleTimer(); // nothing else points while a lesson does
        if (_place() is { } place) Lay(place);
        else if (_current == this) Hide();
    }

    private void Lay(Rect place)
    {
        var rim = new Vector2(Edge * ScaleOf(place.Size, LeastFrame));
        var (low, high) = (ToPixel(place.Min - rim), ToPixel(place.Max + rim));
        var scale = ScaleOf(high - low, LeastFrame + 2 * Edge);
        var lit = (high - low) / scale - new Vector2(2 * Edge);
        Put(_frame, (low + high - lit) / 2, (low + high + lit) / 2);
        _frame.Object.LocalScale = new(scale);
        var half = UiRoot.ScreenSize / 2;
        Put(_dark[0], new(-half.X, high.Y), half);
        Put(_dark[1], -half, new(half.X, low.Y));
        Put(_dark[2], new(-half.X, low.Y), new(low.X, high.Y));
        Put(_dark[3], new(high.X, low.Y), new(half.X, high.Y));
    }

    private static float ScaleOf(Vector2 size, float least) => MathF.Min(1, MathF.Min(size.X, size.Y) / least);

    /// <summary>The dark parts meet between two pixels of the screen: elsewhere a line would be seen there.</summary>
    private static Vector2 ToPixel(Vector2 place)
    {
        var half = UiRoot.ScreenSize / 2;
        var pixels = (place + half) / UiRoot.PixelSize;
        return new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y)) * UiRoot.PixelSize - half;
    }

    private static void Put(Widget widget, Vector2 low, Vector2 high)
    {
        (widget.Width, widget.Height) = (MathF.Max(0, high.X - low.X), MathF.Max(0, high.Y - low.Y));
        widget.Object.LocalPosition = new((low + high) / 2, 0);
    }
}
