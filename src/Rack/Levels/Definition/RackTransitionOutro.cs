namespace CoreRack;

/// <summary>The board goes: its tiles fly to a point, or along a line, or all falls.</summary>
public sealed class RackTransitionOutro : RackTransitionBase
{
    public const int kDefaultTilesPerDelay = 1;
    public const float kDefaultDelay = 0;
    public const float kDefaultFlightDuration = 1.25f;
    public const float kDefaultSpacingDelay = 0.02f;

    private const float LowOnWideScreens = -2.25f;
    private const float LowOnTallScreens = -4;

    private OutroType _type;
    private Vector3 _endPosition;
    private bool _hasTwoEndPositions;
    private Vector3 _endPosition2;

    public RackTransitionOutro()
    {
    }

    public RackTransitionOutro(float rackWidth, float rackHeight)
    {
        (_rackWidth, _rackHeight) = (rackWidth, rackHeight);
        (_flightDuration, _tilesPerDelay, _delay, _spacingDelay) = (kDefaultFlightDuration, kDefaultTilesPerDelay, kDefaultDelay, kDefaultSpacingDelay);
    }

    /// <summary>Setting it also sets what belongs to it.</summary>
    public OutroType Type
    {
        get => _type;
        set
        {
            _type = value;
            InitTransitionOutro();
        }
    }

    public Vector3 EndPosition => _endPosition;

    /// <summary>The end itself moves, to the second position.</summary>
    public bool HasEndMovement => _hasTwoEndPositions;

    public Vector3 EndPosition2 => _endPosition2;

    private void InitTransitionOutro()
    {
        var (width, height) = ((int)_rackWidth, (int)_rackHeight);
        var low = Screen.Width > Screen.Height ? LowOnWideScreens : LowOnTallScreens;
        switch (_type)
        {
            case OutroType.None:
                SetEnd(0, 0);
                break;
            case OutroType.Dunmere:
                (_tilesPerDelay, _spacingDelay, _loopCount, _flightDuration) = (2, 0.05f, 1, kDefaultFlightDuration);
                SetEnd(12, 3);
                break;
            case OutroType.Up:
                Set(width, 0.02f, Alignment.Up);
                SetEnd(_rackWidth / 2, _rackHeight + 4, -6, _rackHeight + 4);
                break;
            case OutroType.Right:
                Set(height, 0.02f, Alignment.Right);
                SetEnd(_rackWidth + 5, _rackHeight / 2, _rackWidth + 5, low);
                break;
            case OutroType.Down:
                Set(width, 0.05f, Alignment.Down);
                SetEnd(-6, low, _rackWidth + 5, low);
                break;
            case OutroType.Left:
                Set(height, 0.02f, Alignment.Left);
                _loopCount = 0;
                SetEnd(-8, _rackHeight / 2, -8, low);
                break;
            case OutroType.Spare1:
                Set(3, 0.03f, Alignment.Left);
                _flightDuration = 0.15f;
                SetEnd(_rackWidth / 2, _rackHeight / 2);
                break;
            case OutroType.Spare2:
                Set(3, 0.05f, Alignment.Right);
                _flightDuration = 0.15f;
                SetEnd(0, 0);
                break;
            case OutroType.FallDown:
                Set(width, 0.05f, Alignment.Down);
                SetEnd(_rackWidth / 2, -75);
                break;
        }
    }

    private void Set(int tilesPerDelay, float spacing, Alignment alignment) =>
        (_tilesPerDelay, _spacingDelay, _alignment) = (tilesPerDelay, spacing, alignment);

    private void SetEnd(float x, float y, float x2 = 0, float y2 = 0)
    {
        _endPosition = new Vector3(x, y, 0);
        if (x2 != 0 || y2 != 0) (_hasTwoEndPositions, _endPosition2) = (true, new Vector3(x2, y2, 0));
    }
}
