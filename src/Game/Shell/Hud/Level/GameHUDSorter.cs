using System.Collections;

/// <summary>
/// The HUD is laid out like any screen, but drawn by the camera of the board and behind its pieces: so what is collected flies in front of it.
/// A few parts can be excluded; they stay on the screen's own layer and follow their places.
/// </summary>
public class GameHUDSorter : Component
{
    public const string BACKGROUND_LAYER = "Game3D";
    public const string UI_LAYER = UiRoot.LayerName;

    private const long BehindBoard = -1_000;
    private const long BehindHud = -2_000;
    private const float AnimationTime = 0.5f;

    public SceneObject?[] Exclusions = [];

    private SceneObject?[] _exclusionParents = [];
    private Camera? _uiCam;
    private Camera? _gameCam;

    public void Setup()
    {
        _gameCam = Camera.Of(Layers.Index(BACKGROUND_LAYER));
        _uiCam = UiCamera.Of(Layers.Index(UI_LAYER))?.Camera;
        if (!_gameCam.Exists()) return; // nobody looks: it stays an ordinary screen
        _exclusionParents = new SceneObject?[Exclusions.Length];
        for (var i = 0; i < Exclusions.Length; i++)
        {
            if (Exclusions[i].OrNull() is not { } exclusion) continue;
            _exclusionParents[i] = exclusion.Parent;
            exclusion.SetParent(Object.Parent);
            exclusion.Layer = Layers.Index(UI_LAYER);
        }

        Object.SetLayerBelow(Layers.Index(BACKGROUND_LAYER));
        if (Object.Get<Panel>() is { } panel) panel.GroupShift = BehindBoard;
        _gameCam.Object.GetOrAdd<UiCamera>();
        SetPosition(_uiCam, _gameCam);
        StartRoutine(SetParent(_gameCam));
    }

    public void SetPosition(Camera? from, Camera? to)
    {
        if (from.Exists() && to.Exists()) Object.Position = to.ViewportToWorld(from.WorldToViewport(Object.Position)) with { Z = 0 };
    }

    /// <summary>Widgets are laid out for a camera that sees one unit up and down.</summary>
    public void SetScale(bool animate)
    {
        if (!_gameCam.Exists()) return;
        var size = _gameCam.OrthographicSize;
        Object.LocalScale = new Vector3(size, size, 0);
        SendSceneryBack();
    }

    public void ResetExclusions() => StartRoutine(RepositionExclusions());

    protected override void OnFirstRun()
    {
        Setup();
        RackNotifications.GameHUDAnimated += ResetExclusions;
        RackNotifications.SetupGameHUD += SetScale;
        RackNotifications.RackViewCameraRefreshed += OnCameraRefreshed;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.GameHUDAnimated -= ResetExclusions;
        RackNotifications.SetupGameHUD -= SetScale;
        RackNotifications.RackViewCameraRefreshed -= OnCameraRefreshed;
    }

    private void OnCameraRefreshed() => SetScale(false);

    private IEnumerator SetParent(Camera camera)
    {
        SetScale(false);
        yield return null;
        if (!camera.Exists()) yield break;
        var hud = GameSession.GetGameHudControl();
        (hud.Exists() ? hud.Object : Object).SetParent(camera.Object, true);
        for (var i = 0; i < Exclusions.Length; i++)
            if (Exclusions[i].Exists() && _exclusionParents[i].Exists()) Exclusions[i]!.SetParent(_exclusionParents[i]);
        ResetExclusions();
    }

    private IEnumerator RepositionExclusions()
    {
        yield return Wait.Seconds(AnimationTime);
        if (!_gameCam.Exists() || !_uiCam.Exists()) yield break;
        for (var i = 0; i < Exclusions.Length; i++)
            if (Exclusions[i].Exists() && _exclusionParents[i].OrNull() is { } parent)
                Exclusions[i]!.Position = _uiCam.ViewportToWorld(_gameCam.WorldToViewport(parent.Position)) with { Z = 0 };
    }

    private static void SendSceneryBack()
    {
        if (GameSession.RackView.OrNull()?.BackgroundPieces.OrNull() is not { } scenery) return;
        foreach (var renderer in scenery.Object.AllBelow<Renderer>(true)) renderer.SortingGroup = BehindHud;
    }
}
