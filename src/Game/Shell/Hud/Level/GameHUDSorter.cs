using System.Collections;
using Core.UI;

/// <summary>The whole HUD is laid out like any screen, but hangs on the camera of the board and is drawn behind its pieces.</summary>
public class GameHUDSorter : GameHudSorterB
{
    private const long BehindBoard = -1_000;
    private const long BehindHud = -2_000;

    private float _laidOutHeight = UiRoot.ActiveHeight;

    public override void Setup()
    {
        _laidOutHeight = UiRoot.ActiveHeight;
        base.Setup();
        if (Object.Get<Panel>() is { } panel && _gameCam.Exists()) panel.GroupShift = BehindBoard;
        SetPosition(_uiCam, _gameCam);
    }

    public void SetPosition(Camera? from, Camera? to)
    {
        if (from.Exists() && to.Exists()) Object.Position = to.ViewportToWorld(from.WorldToViewport(Object.Position)) with { Z = 0 };
    }

    /// <summary>Widgets are laid out for a camera that sees one unit up and down, and get smaller where the window is narrow.</summary>
    public void SetScale(bool animate)
    {
        if (!_gameCam.Exists()) return;
        var size = _gameCam.OrthographicSize * _laidOutHeight / UiRoot.ActiveHeight;
        Object.LocalScale = new Vector3(size, size, 0);
        SendSceneryBack();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        RackNotifications.Shown.SetupGameHUD += SetScale;
        RackNotifications.Shown.RackViewCameraRefreshed += OnCameraRefreshed;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        RackNotifications.Shown.SetupGameHUD -= SetScale;
        RackNotifications.Shown.RackViewCameraRefreshed -= OnCameraRefreshed;
    }

    protected override IEnumerator SetParent()
    {
        SetScale(false);
        yield return null;
        if (!_gameCam.Exists()) yield break;
        var hud = GameSession.GetGameHudControl();
        (hud.Exists() ? hud.Object : Object).SetParent(_gameCam.Object, true);
        yield return base.SetParent();
    }

    private void OnCameraRefreshed() => SetScale(false);

    private static void SendSceneryBack()
    {
        if (GameSession.RackView.OrNull()?.BackgroundPieces.OrNull() is not { } scenery) return;
        foreach (var renderer in scenery.Object.AllBelow<Renderer>(true)) renderer.SortingGroup = BehindHud;
    }
}
