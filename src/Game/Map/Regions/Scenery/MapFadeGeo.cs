/// <summary>
/// Is seen only while the camera is near: it comes, perhaps a little late, and goes again when the camera leaves, or by itself. What stands in for it from afar
/// is switched on and off with it.
/// </summary>
public sealed class MapFadeGeo : Component
{
    public Camera? mainCamera;
    public float minFade;
    public float maxFade = 1;

    /// <summary>So far to either side counts as near.</summary>
    public float focalWidth = 10;

    public float xOffset;

    /// <summary>Where the camera is expected; the object itself when there is none.</summary>
    public SceneObject? targetPivot;

    /// <summary>All that is seen below the object, instead of what it shows itself.</summary>
    public bool setChildren;

    public bool inverseFade;
    public SceneObject[] disableOnMaxFade = [];
    public SceneObject[] disableOnMinFade = [];
    public float fadeInDelay;
    public bool isFaded;
    public float fadeTimeInSec = 1;
    public bool fadeOutAfterMax;
    public float fadeOutDelay;

    private enum Phase
    {
        Resting,
        Waiting, // before it comes
        Coming,
        Going,
        Staying, // before it goes by itself
        GoingByItself,
        Gone, // until the camera has left
    }

    private readonly Dictionary<Material, float> _materials = [];
    private Phase _phase;
    private float _fade = -1;
    private float _time;
    private float _x;
    private bool _isWritten;
    private bool _isLandscape;

    private static float Now => (float)(StageClock.Now - StageClock.SceneStart);

    protected override void OnCreated() => FindPlace();

    protected override void OnFirstRun()
    {
        if (!mainCamera.Exists()) return;
        foreach (var renderer in setChildren ? Object.AllBelow<Renderer>() : Object.Components.OfType<Renderer>())
        {
            renderer.Material = setChildren ? renderer.Material ?? new Material() : renderer.Material?.Copy() ?? new Material();
            _materials.TryAdd(renderer.Material, renderer.Material.Color.A);
        }

        focalWidth = MathF.Max(focalWidth, 0);
        if (!isFaded) return;
        Write(minFade);
        Switch(disableOnMinFade, false);
    }

    protected override void OnFrame()
    {
        if (!mainCamera.Exists()) return;
        var distance = MathF.Abs(mainCamera.Object.Position.X - _x);
        if (_phase >= Phase.Staying) StayOrGo(distance);
        else if (distance > focalWidth) Leave();
        else if (distance < focalWidth) Come();
    }

    protected override void OnLateFrame()
    {
        if (_isLandscape != JXUIHelper.IsLandscape) FindPlace();
    }

    protected override void OnDestroyed()
    {
        if (!setChildren) return;
        foreach (var (material, before) in _materials) material.Color = material.Color.WithAlpha(before);
    }

    private void FindPlace()
    {
        _isLandscape = JXUIHelper.IsLandscape;
        _x = (targetPivot.OrNull() ?? Object).Position.X + xOffset;
    }

    private void Come()
    {
        if (!_isWritten)
        {
            Switch(disableOnMinFade, true);
            return;
        }

        if (_fade >= maxFade) return;
        if (_phase is Phase.Resting or Phase.Going && fadeInDelay > 0) (_phase, _time) = (Phase.Waiting, Now + fadeInDelay);
        if (_phase == Phase.Waiting && Now < _time) return;
        if (_phase != Phase.Coming)
        {
            (_phase, _time) = (Phase.Coming, Now);
            Switch(disableOnMinFade, true);
        }

        if (!FadeTo(maxFade)) return;
        Switch(disableOnMaxFade, false);
        (_phase, _time) = fadeOutAfterMax ? (Phase.Staying, Now + fadeOutDelay) : (Phase.Resting, _time);
    }

    private void Leave()
    {
        if (!_isWritten)
        {
            Switch(disableOnMinFade, false);
            return;
        }

        if (_phase == Phase.Waiting) _phase = Phase.Resting;
        if (_fade <= minFade) return;
        if (_phase != Phase.Going)
        {
            (_phase, _time) = (Phase.Going, Now);
            Switch(disableOnMaxFade, true);
        }

        if (!FadeTo(minFade)) return;
        _phase = Phase.Resting;
        Switch(disableOnMinFade, false);
    }

    private void StayOrGo(float distance)
    {
        if (_phase == Phase.Staying && Now >= _time) _phase = Phase.GoingByItself;
        if (_phase != Phase.GoingByItself)
        {
            if (distance > focalWidth) _phase = Phase.Resting;
            return;
        }

        if (!FadeTo(minFade)) return;
        _phase = Phase.Gone;
        Switch(disableOnMinFade, false);
    }

    /// <summary>True when it is there.</summary>
    private bool FadeTo(float goal)
    {
        var share = fadeTimeInSec > 0 ? Math.Clamp((Now - _time) / fadeTimeInSec, 0, 1) : 1;
        Write(float.Lerp(_fade, goal, share * share * (3 - 2 * share)));
        return _fade == goal;
    }

    private void Write(float fade)
    {
        (_fade, _isWritten) = (fade, _materials.Count > 0);
        foreach (var material in _materials.Keys) material.Color = material.Color.WithAlpha(inverseFade ? maxFade - fade : fade);
    }

    private static void Switch(SceneObject[] things, bool isOn)
    {
        foreach (var thing in things)
            if (thing.Exists()) thing.IsActive = isOn;
    }
}
