/// <summary>Marzel's paw: it shows a way over the cells of the board, again and again.</summary>
public sealed class Paw : Component
{
    public const float UsualSpeed = 2; // cells a second

    /// <summary>The paw rests that long before it shows the way once more.</summary>
    private const float RestSeconds = .6f;

    private const float FadeSeconds = .3f;

    private List<Vector2> _way = [];
    private float _speed;
    private float _rest;
    private bool _leadsOneWay;
    private int _next;
    private int _step;
    private Vector2 _place;

    /// <summary>To and fro, unless it leads only one way.</summary>
    public void Show(List<Vector2> way, bool leadsOneWay, float speed)
    {
        (_way, _leadsOneWay, _speed) = (way, leadsOneWay, speed);
        (_place, _next, _step, _rest) = (way[0], 1, 1, 0);
        Object.IsActive = Object.Child("Trail")!.IsActive = true;
        Move();
        Object.Child("Sprite")?.Get<ClipPlayer>()?.Play("FTUEFingerMobile_Fadein");
    }

    public void Hide()
    {
        if (!Object.IsActive || _way.Count == 0) return;
        _way = [];
        Object.Child("Trail")!.IsActive = false;
        Object.Child("Sprite")?.Get<ClipPlayer>()?.Play("FTUEFingerMobile_Fadeout");
        CallLater(FadeSeconds, () => Object.IsActive = _way.Count > 0);
    }

    protected override void OnFrame() => Move();

    private void Move()
    {
        if (_way.Count < 2 || GameSession.RackView.OrNull() is not { } view) return;
        if ((_rest -= Time.deltaTime) <= 0)
        {
            var left = _way[_next] - _place;
            var reach = _speed * Time.deltaTime;
            if (left.Length() > reach) _place += Vector2.Normalize(left) * reach;
            else Turn();
        }

        var (tip, start) = (BoardCells.OnScreen(view, _place), BoardCells.OnScreen(view, _way[0]));
        Object.LocalPosition = new(tip, 0);
        if (Object.Child("Trail") is not { } trail) return;
        var behind = start - tip;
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
