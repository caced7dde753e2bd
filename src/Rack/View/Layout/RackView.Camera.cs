using TinyTweenSystem;

namespace CoreRack;

/// <summary>The camera that sees the board: it follows the screen's size, and on small screens it comes nearer to a finger that drags.</summary>
public partial class RackView
{
    /// <summary>A window that was put away may come back with a size of passage.</summary>
    private const float ResumeHold = 1;

    private int _screenWidth;
    private int _screenHeight;
    private double resumeTime;
    private bool _draggerCameraEnabled;
    private Vector2 _lastFingerPosition;
    private float _gameCamera3DOrthoSize;
    private Vector3 _gameCamera3DPosition;
    private TinyTween? _gameCameraTweenerPos;
    private TinyTween? _gameCameraTweenerZoom;

    public Camera? GameCamera { get; private set; }

    private bool HasMagnifier => JXUIHelper.IsSmallDevice && _draggerZoomMagnification != 1 && _gameFlow != null && GameCamera.Exists();

    public void InitGameCamera()
    {
        UpdateRackLandscape(true);
        RefreshGameCamera();
        _gameFlow?.InitViewRootTransform(MainLayout.ViewScaleForBoard);
    }

    public void RefreshGameCamera()
    {
        Layout!.SetGameOrthoCamera(Rack, GameCamera);
        BackgroundPieces.OrNull()?.Initialize(GameCamera);
        if (_rackScroll != null) UpdateBackgroundTiles(true);
        (_screenWidth, _screenHeight) = (Screen.Width, Screen.Height);
        Notifications.RaiseRackViewCameraRefreshed();
    }

    public void Save3DCameraSetting()
    {
        if (!GameCamera.Exists()) return;
        _gameCamera3DOrthoSize = GameCamera.OrthographicSize;
        _gameCamera3DPosition = GameCamera.Object.Position;
    }

    /// <summary>While a finger drags, the camera comes nearer and goes along.</summary>
    public void StartDraggerCamera()
    {
        if (!HasMagnifier || !FingerIsDown) return;
        var camera = GameCamera!;
        var half = camera.PixelSize / 2;
        var reach = new Vector2(camera.Aspect, 1) * camera.OrthographicSize;
        var finger = _fingerInput!.Finger;
        if (_draggerCameraEnabled)
        {
            camera.Object.Position += new Vector3((finger - _lastFingerPosition) / half * reach * (_draggerZoomMagnification * 0.5f), 0);
        }
        else if (_gameCameraTweenerPos is null or { isComplete: true })
        {
            Save3DCameraSetting();
            _draggerCameraEnabled = true;
            var way = (finger - half) / half * reach * (1 - 1 / _draggerZoomMagnification);
            MoveCamera(_gameCamera3DPosition + new Vector3(way, 0), _gameCamera3DOrthoSize / _draggerZoomMagnification);
        }

        _lastFingerPosition = finger;
    }

    public void EndDraggerCamera()
    {
        if (!HasMagnifier || !_draggerCameraEnabled) return;
        _draggerCameraEnabled = false;
        _gameCameraTweenerPos?.Kill();
        _gameCameraTweenerZoom?.Kill();
        MoveCamera(_gameCamera3DPosition, _gameCamera3DOrthoSize);
    }

    protected override void OnFocus(bool hasFocus) => HoldCamera();

    protected override void OnPause(bool isPaused) => HoldCamera();

    private void HoldCamera() => resumeTime = StageClock.RealNow + ResumeHold;

    private void UpdateGameCamera()
    {
        if (_screenWidth == Screen.Width && _screenHeight == Screen.Height) return;
        if (_draggerCameraEnabled || _rackScroll?.NeedsToScroll() == true || resumeTime > StageClock.RealNow) return;
        RefreshGameCamera();
    }

    private void MoveCamera(Vector3 position, float size)
    {
        _gameCameraTweenerPos = TinyTween.To(
            GameCamera!.Object, kGameCameraZoomPeriod, TinyTweenType.TransformPosition, position, TinyTweenEaseType.EaseOutSine);
        _gameCameraTweenerZoom = TinyTween.To(GameCamera, kGameCameraZoomPeriod, TinyTweenType.CameraOrthographicSize, size, TinyTweenEaseType.EaseOutSine);
    }
}
