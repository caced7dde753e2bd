using System.Collections;

namespace Core.UI;

/// <summary>
/// Has parts of the HUD drawn by the camera of the board, so that pieces can fly in front of them. Some below them can be excluded: they stay
/// on the screen's own layer and follow their places.
/// </summary>
public class GameHudSorterB : Component
{
    public const string BackgroundLayer = UIHelper.GameLayer;
    public const string UILayer = UiRoot.LayerName;

    private const float AnimationTime = 0.5f;

    public SceneObject?[] exclusions = [];

    private SceneObject?[] _exclusionParents = [];

    protected Camera? _uiCam { get; private set; }

    protected Camera? _gameCam { get; private set; }

    /// <summary>Where nobody looks at the board, all stays an ordinary screen.</summary>
    public virtual void Setup()
    {
        _gameCam = Camera.Of(Layers.Index(BackgroundLayer));
        _uiCam = UiCamera.Of(Layers.Index(UILayer))?.Camera;
        if (!_gameCam.Exists()) return;
        _exclusionParents = new SceneObject?[exclusions.Length];
        for (var i = 0; i < exclusions.Length; i++)
        {
            if (exclusions[i].OrNull() is not { } exclusion) continue;
            _exclusionParents[i] = exclusion.Parent;
            exclusion.SetParent(GameSession.GetGameHudControl() is { } hud ? hud.Object : Object.Parent);
            (exclusion.LocalPosition, exclusion.LocalScale, exclusion.Layer) = (Vector3.Zero, Vector3.One, Layers.Index(UILayer));
        }

        Object.SetLayerBelow(Layers.Index(BackgroundLayer));
        foreach (var camera in Object.AllBelow<Camera>(true)) camera.LayerMask = Layers.Mask(BackgroundLayer);
        _gameCam.Object.GetOrAdd<UiCamera>();
        StartRoutine(SetParent());
    }

    public void RepositionExclusions()
    {
        if (this.Exists()) StartRoutine(Reposition());
    }

    protected override void OnFirstRun()
    {
        Setup();
        RackNotifications.Shown.GameHUDAnimated += RepositionExclusions;
    }

    protected override void OnDestroyed() => RackNotifications.Shown.GameHUDAnimated -= RepositionExclusions;

    protected virtual IEnumerator SetParent()
    {
        yield return null;
        for (var i = 0; i < exclusions.Length; i++)
            if (exclusions[i].OrNull() is { } exclusion && _exclusionParents[i].OrNull() is { } parent) exclusion.SetParent(parent, true);
        RepositionExclusions();
    }

    private IEnumerator Reposition()
    {
        yield return Wait.Seconds(AnimationTime);
        if (!_gameCam.Exists() || !_uiCam.Exists()) yield break;
        for (var i = 0; i < exclusions.Length; i++)
            if (exclusions[i].OrNull() is { } exclusion && _exclusionParents[i].OrNull() is { } parent)
                exclusion.Position = _uiCam.ViewportToWorld(_gameCam.WorldToViewport(parent.Position)) with { Z = 0 };
    }
}
