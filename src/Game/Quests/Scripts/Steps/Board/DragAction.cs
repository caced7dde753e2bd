/// <summary>Marzel's paw shows a move, again and again, until the player makes one.</summary>
public sealed class DragAction(JXProtoAction data) : WaitForMarkAction(data)
{
    private const float MOVE_SPEED = 2; // cells a second

    private List<Vector2> _way = [];
    private int _next;
    private int _step;
    private Vector2 _place;

    public override void Start()
    {
        base.Start();
        _way = BoardCells.Parse(GetText(1));
        if (!Lessons.Exists() || !Lessons.Finger.Exists() || _way.Count < 2 || GameSession.RackView.OrNull() is null)
        {
            Complete();
            return;
        }

        (_place, _next, _step) = (_way[0], 1, 1);
        Lessons.NumDragPoints = GetInt(8);
        Lessons.Finger.IsActive = true;
        if (Lessons.Finger.Child("Sprite") is { } sprite)
        {
            sprite.LocalPosition = new(GetInt(2), GetInt(3), 0);
            sprite.LocalAngles = new(GetInt(6), GetInt(7), GetInt(4));
            sprite.Get<ClipPlayer>()?.Play("FTUEFingerMobile_Fadein");
        }

        MovePaw();
    }

    public override void Update()
    {
        base.Update();
        if (!IsComplete()) MovePaw();
    }

    public override void Finish()
    {
        base.Finish();
        if (!Lessons.Exists()) return;
        Lessons.NumDragPoints = -1;
        Lessons.HideFinger();
    }

    protected override bool Take(FTUEManager lessons)
    {
        if (!lessons.JustCompletedSwap && !lessons.JustCompletedSwipe && !lessons.JustCompletedLevel) return false;
        lessons.JustCompletedSwap = lessons.JustCompletedSwipe = false;
        return true;
    }

    private void MovePaw()
    {
        var way = _way[_next] - _place;
        var reach = GetFloat(9, MOVE_SPEED) * Time.deltaTime;
        if (way.Length() > reach) _place += Vector2.Normalize(way) * reach;
        else Turn();
        if (Lessons.Exists() && Lessons.Finger.Exists() && GameSession.RackView.OrNull() is { } view) Lessons.Finger.LocalPosition = new(BoardCells.OnScreen(view, _place), 0);
    }

    /// <summary>Back the same way, or from the beginning when it leads only one way.</summary>
    private void Turn()
    {
        _place = _way[_next];
        if (GetBool(5) && _next == _way.Count - 1) (_place, _next) = (_way[0], 0);
        if (_next + _step < 0 || _next + _step >= _way.Count) _step = -_step;
        _next += _step;
    }
}
