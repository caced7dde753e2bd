/// <summary>Marzel's paw: it shows a way over the cells of the board, or taps a thing, again and again.</summary>
public sealed class Paw : Component
{
    public const float UsualSpeed = 2; // cells a second

    /// <summary>The paw rests that long before it shows the way once more.</summary>
    private const float RestSeconds = .6f;

    private const float FadeSeconds = .3f;
    private const float TapSeconds = 1.1f;

    private List<Vector2> _way = [];
    private Func<Rect?>? _thing;
    private float _speed;
    private float _rest;
    private bool _leadsOneWay;
    private int _next;
    private int _step;
    private Vector2 _place;

    private bool IsBusy => _way.Count > 1 || _thing != null;

    /// <summary>To and fro, unless it leads only one way.</summary>
    public void Show(List<Vector2> way, bool leadsOneWay, float speed)
    {
        Come();
        (_way, _leadsOneWay, _speed) = (way, leadsOneWay, speed);
        (_place, _next, _step, _rest) = (way[0], 1, 1, 0);
        Object.Child("Trail")!.IsActive = true;
        Move();
    }

    /// <summary>In the middle of the place, wherever that goes.</summary>
    public void Tap(Func<Rect?> thing)
    {
        Come();
        _thing = thing;
        Object.Child("Ring")!.IsActive = true;
        Move();
    }

    public void Hide()
    {
        if (!Object.IsActive || !IsBusy) return;
        Rest();
        Object.Child("Sprite")?.Get<ClipPlayer>()?.Play("FTUEFingerMobile_Fadeout");
        CallLater(FadeSeconds, () => Object.IsActive = IsBusy);
    }

    protected override void OnFrame() => Move();

    private void Come()
    {
        Rest();
        Object.IsActive = true;
        Get<LessonLayer>()!.Rise();
        Object.Child("Sprite")?.Get<ClipPlayer>()?.Play("FTUEFingerMobile_Fadein");
    }

    private void Rest()
    {
        (_way, _thing) = ([], null);
        Object.Child("Trail")!.IsActive = Object.Child("Ring")!.IsActive = false;
    }

    private void Move()
    {
        if (_thing != null)
        {
            if (_thing() is { } place) TapOn(place.Center);
            else Hide();
        }
        else if (_way.Count > 1 && GameSession.RackView.OrNull() is { } view)
        {
            ShowWay(view);
        }
    }

    /// <summary>The finger comes down in the first third; then the ring spreads.</summary>
    private void TapOn(Vector2 place)
    {
        var share = (float)(StageClock.Now % TapSeconds / TapSeconds);
        var lifted = share < .33f ? 1 - share * 3 : share > .8f ? (share - .8f) * 5 : 0;
        Object.LocalPosition = new(place, 0);
        Object.Child("Sprite")!.LocalPosition = new(10 * lifted, -14 * lifted, 0);
        var ring = Object.Child("Ring")!;
        var spread = Math.Clamp((share - .33f) * 2, 0, 1);
        ring.LocalScale = new(.5f + .6f * spread);
        ring.Get<PictureWidget>()!.Alpha = share < .33f ? 0 : 1 - spread * spread;
    }

    private void ShowWay(RackView view)
    {
        if ((_rest -= Time.deltaTime) <= 0)
        {
            var left = _way[_next] - _place;
            var reach = _speed * Time.deltaTime;
            if (left.Length() > reach) _place += Vector2.Normalize(left) * reach;
            else Turn();
        }

        var (tip, start) = (BoardCells.OnScreen(view, _place), BoardCells.OnScreen(view, _way[0]));
        Object.LocalPosition = new(tip, 0);
        var (trail, behind) = (Object.Child("Trail")!, start - tip);
        trail.LocalPosition = new(behind / 2, 0);
        trail.LocalAngles = new(0, 0, MathF.Atan2(-behind.Y, -behind.X) * 180 / MathF.PI);
        trail.Get<PictureWidget>()!.Width = MathF.Max(1, behind.Length());
    }

    private void Turn()
    {
        _place = _way[_next];
        if (_next + _step >= 0 && _next + _step < _way.Count)
        {
            _next += _step;
            return;
        }

        _rest = RestSeconds;
        if (_leadsOneWay) (_place, _next) = (_way[0], 1);
        else (_step, _next) = (-_step, _next - _step);
    }
}
