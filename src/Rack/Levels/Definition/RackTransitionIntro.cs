namespace CoreRack;

/// <summary>The board comes: all tiles fly in from one point.</summary>
public sealed class RackTransitionIntro : RackTransitionBase
{
    public const int kDefaultTilesPerDelay = 1;
    public const float kDefaultMinDelay = 1.25f;
    public const float kDefaultFlightDuration = 1.25f;
    public const float kDefaultSpacingDelay = 0.02f;

    private IntroType _type;
    private Vector3 _startPosition;

    public RackTransitionIntro()
    {
    }

    public RackTransitionIntro(float rackWidth, float rackHeight)
    {
        (_rackWidth, _rackHeight) = (rackWidth, rackHeight);
        (_flightDuration, _tilesPerDelay, _delay, _spacingDelay) = (kDefaultFlightDuration, kDefaultTilesPerDelay, kDefaultMinDelay, kDefaultSpacingDelay);
    }

    /// <summary>Setting it also sets what belongs to it.</summary>
    public IntroType Type
    {
        get => _type;
        set
        {
            _type = value;
            InitTransitionIntro();
        }
    }

    public Vector3 StartPosition => _startPosition;

    private void InitTransitionIntro()
    {
        var (width, height) = ((int)_rackWidth, (int)_rackHeight);
        switch (_type)
        {
            case IntroType.None:
                _startPosition = Vector3.Zero;
                break;
            case IntroType.Dunmere:
                Set(2, 0.02f, Alignment.Right, 3.5f, _rackHeight + 5);
                (_loopCount, _flightDuration) = (2, kDefaultFlightDuration);
                break;
            case IntroType.Up:
                Set(width, 0.02f, Alignment.Down, _rackWidth / 2, _rackHeight + 5);
                break;
            case IntroType.Right:
                Set(height, 0.02f, Alignment.Left, _rackWidth + 2, _rackHeight / 2);
                break;
            case IntroType.Down:
                Set(width, 0.05f, Alignment.Up, _rackWidth / 2, -4);
                break;
            case IntroType.Left:
                Set(height, 0.02f, Alignment.Right, -6, _rackHeight / 2);
                _loopCount = 0;
                break;
            case IntroType.Spare1:
                Set(3, 0.03f, Alignment.Left, _rackWidth / 2, _rackHeight / 2);
                _flightDuration = 0.15f;
                break;
            case IntroType.Spare2:
                Set(3, 0.05f, Alignment.Right, 0, 0);
                _flightDuration = 0.15f;
                break;
        }
    }

    private void Set(int tilesPerDelay, float spacing, Alignment alignment, float x, float y) =>
        (_tilesPerDelay, _spacingDelay, _alignment, _startPosition) = (tilesPerDelay, spacing, alignment, new Vector3(x, y, 0));
}
