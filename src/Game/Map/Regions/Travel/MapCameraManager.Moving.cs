/// <summary>How far the camera goes. A window that is higher than wide sees less of the region, so the way from end to end is longer there.</summary>
public partial class MapCameraManager
{
    public float _dampeningStrength = 3.5f;
    public float _velocityBlend = .5f;
    public float _velocityMax = .4f;
    public float _velocityDivisor = 60;
    public float _deviceScaler = 1;
    public float _cameraPortraitMinX = -18.8f;
    public float _cameraPortraitMaxX = 52.6f;
    public float _cameraLandscapeMinX = -14;
    public float _cameraLandscapeMaxX = 48.6f;
    public float _cameraMinVelocity = .0009f;
    public float _cameraBounceMinVelocity = .015f;
    public float _cameraBounceDampening = .4f;

    /// <summary>The camera hangs below a parent that climbs a slope, and goes on level from <see cref="SwitchSlopePos"/>.</summary>
    public bool SlopeCamera;

    public Vector3 SlopeCameraStartPos_Port;
    public Vector3 SlopeCameraStartPos_Land;
    public Vector3 SwitchSlopePos;

    private SceneObject _cameraTrans = null!;
    private Vector3 _slopeCameraAngle;
    private bool _switchSlope;

    public float DampeningStrength => _dampeningStrength;

    public float VelocityBlend => _velocityBlend;

    public float VelocityMax => _velocityMax;

    public float VelocityDivisor => _velocityDivisor;

    public float DeviceScaler => _deviceScaler;

    /// <summary>What the player wants to see. A wide window shows it beside its middle where the land ends; a narrow one can bring it nearer.</summary>
    public float Wish { get; private set; }

    /// <summary>What is left of a drag. The end of the land throws it back, weaker.</summary>
    public Vector3 Momentum { get; set; }

    public (float Min, float Max) Range => IsLandscape ? (_cameraLandscapeMinX, _cameraLandscapeMaxX) : (_cameraPortraitMinX, _cameraPortraitMaxX);

    /// <summary>The land moves by so much, and the camera against it.</summary>
    public void UpdateCameraPosition(float movement)
    {
        if (!MapCamera.Exists() || MathF.Abs(movement) <= _cameraMinVelocity) return;
        var place = SlopeCamera ? _cameraTrans.LocalPosition : _cameraTrans.Position;
        var (min, max) = Range;
        var x = place.X - movement;
        if (x < min || x > max)
        {
            x = Math.Clamp(x, min, max);
            var back = Momentum * -_cameraBounceDampening;
            Momentum = back with { X = Math.Clamp(back.X, -_cameraBounceMinVelocity, _cameraBounceMinVelocity) };
        }

        Wish = x;
        if (!SlopeCamera) MapCamera.Object.Position = place with { X = x };
        else if (x >= SwitchSlopePos.X && !_switchSlope) GoOnLevel();
        else if (x <= SwitchSlopePos.X && _switchSlope) GoOnSlope(true);
        else GoAlong(x - place.X);
    }

    /// <summary>Is there at once.</summary>
    public void SetCameraPositionX(float x)
    {
        if (!MapCamera.Exists()) return;
        Wish = x;
        var (min, max) = Range;
        x = Math.Clamp(x, min, max);
        if (!SlopeCamera)
        {
            _cameraTrans.Position = MapCamera.Object.Position with { X = x };
            return;
        }

        _cameraTrans.LocalPosition = IsLandscape ? SlopeCameraStartPos_Land : SlopeCameraStartPos_Port;
        if (x >= SwitchSlopePos.X)
        {
            GoOnLevel();
            GoAlong(x - _cameraTrans.Position.X);
        }
        else
        {
            GoOnSlope(false);
            GoAlong(MathF.Abs(_cameraTrans.LocalPosition.X - x) / MathF.Abs(MathF.Cos((360 - _slopeCameraAngle.Z) * MathF.PI / 180)));
        }
    }

    private void FindMovedObject()
    {
        if (!MapCamera.Exists()) return;
        _cameraTrans = MapCamera.Object;
        if (!SlopeCamera) return;
        _slopeCameraAngle = _cameraTrans.LocalAngles;
        _cameraTrans = _cameraTrans.Parent.OrNull() ?? _cameraTrans;
    }

    private void GoOnLevel()
    {
        _switchSlope = true;
        _cameraTrans.Rotation = Quaternion.Identity;
        MapCamera!.Object.Rotation = Quaternion.Identity;
        _cameraTrans.Position = SwitchSlopePos;
    }

    private void GoOnSlope(bool fromSwitch)
    {
        _switchSlope = false;
        _cameraTrans.LocalAngles = new(0, 0, -_slopeCameraAngle.Z);
        MapCamera!.Object.LocalAngles = _slopeCameraAngle;
        if (fromSwitch) _cameraTrans.Position = SwitchSlopePos;
    }

    private void GoAlong(float distance) => _cameraTrans.Position += Vector3.Transform(new(distance, 0, 0), _cameraTrans.Rotation);
}
