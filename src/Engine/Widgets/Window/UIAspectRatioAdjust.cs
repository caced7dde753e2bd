/// <summary>Gives an object the hand-made layout that fits the screen's proportions best.</summary>
public class UIAspectRatioAdjust : Component, IOrientationChanged
{
    public List<LandscapeTransform>? _xform = [];
    public bool RoundToClosestFit = true;

    private OriginalLayout? _StartingLayout;
    private float _aspectRatio;

    private static float Aspect => UiCamera.OfScreens.OrNull()?.Aspect ?? Screen.Aspect;

    public void SetStartingLayout(Vector3 position, Vector3 rotate, Vector3 scale) => _StartingLayout = new(_StartingLayout?._parent, position, rotate, scale);

    public void OnAspectRatioChanged()
    {
        _aspectRatio = Aspect;
        SetLayout(GetXformIndex());
    }

    void IOrientationChanged.OnOrientationChanged() => OnAspectRatioChanged();

    /// <summary>The layout for these proportions, or -1: none. A desktop's screen has no notch, so layouts for one are passed over.</summary>
    public int GetXformIndex()
    {
        if (_xform == null) return -1;
        var (best, least) = (-1, decimal.MaxValue);
        var wanted = Hundredths(_aspectRatio);
        for (var i = 0; i < _xform.Count; i++)
        {
            if (_xform[i] is not { _hasNotch: false, _aspectRatio: { X: not 0, Y: not 0 } ratio }) continue;
            var distance = Math.Abs(Hundredths(ratio.X / ratio.Y) - wanted);
            if (distance == 0) return i;
            if (distance < least) (best, least) = (i, distance);
        }

        return RoundToClosestFit ? best : -1;
    }

    public void SetLayout(int index)
    {
        if (_StartingLayout is not { } start) return;
        var layout = index < 0 ? null : _xform![index];
        var parent = layout == null ? start._parent : layout._parent;
        if (parent.Exists() && parent != Object.Parent) Object.SetParent(parent);
        new OriginalLayout(
            parent, start._position + Flat(layout?._offset), start._rotate + Flat(layout?._rotate), start._scale + Flat(layout?._scale)).Place(Object);
    }

    protected override void OnFirstRun()
    {
        if (_xform == null || _xform.Count == 0)
        {
            Destroy();
            return;
        }

        if (_StartingLayout != null) return;
        _StartingLayout = OriginalLayout.Of(Object);
        OnAspectRatioChanged();
    }

    protected override void OnFrame()
    {
        if (MathF.Abs(Aspect - _aspectRatio) > 1e-5f) OnAspectRatioChanged();
    }

    private static decimal Hundredths(float ratio) => Math.Round((decimal)ratio, 2, MidpointRounding.AwayFromZero);

    private static Vector3 Flat(Vector3? by) => by is { } some ? some with { Z = 0 } : Vector3.Zero;

    /// <summary>A layout for screens of certain proportions, added to the one that the object began with.</summary>
    public class LandscapeTransform
    {
        public Vector2 _aspectRatio;
        public Vector3 _offset;
        public Vector3 _rotate;
        public Vector3 _scale;
        public SceneObject? _parent;
        public bool _hasNotch;
    }
}
