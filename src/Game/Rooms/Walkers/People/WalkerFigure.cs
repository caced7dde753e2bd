/// <summary>
/// How somebody who walks about a room looks. He is a figure cut out of paper, upright wherever his way leads: it looks where he goes, and its legs move
/// as fast as he does, so that his feet don't slide. When he stands still it does what he is busy with.
/// </summary>
public sealed class WalkerFigure : Component
{
    private const float TurnSpeed = 9; // of the paper, in half turns a second
    private const float Still = .02f; // units a second
    private const float AwayFrom = .28f; // of a heading that leads into the depth
    private const float FadeSeconds = .25f;
    private const float Vanished = .0001f;
    private const float Leap = .5f; // units that nobody walks in a moment

    /// <summary>Stands below, and holds all that must stay upright.</summary>
    public SceneObject Upright = null!;

    public FigureRenderer Figure = null!;

    /// <summary>How far he gets in a second when his legs move at their usual pace, at his full size.</summary>
    public float Stride = 1.2f;

    private static List<WalkerFigure> _all = [];

    private Vector3 _before;
    private float _turn = 1;
    private float _seen = 1;
    private bool _stepsAside;
    private string _move = "idle";
    private bool _isWalking;

    /// <summary>In the room, and wholly there.</summary>
    public bool IsHere => Object.IsActiveInScene && _seen == 1;

    /// <summary>Not on his way, where he may be behind an armchair or half out of the door.</summary>
    public bool StandsHere => IsHere && !_isWalking;

    /// <summary>In the room, where he stands now.</summary>
    public float Height => Figure.Bounds.Height * RoomSpace.SizeAt(RoomSpace.FootAt(Object.Position.Z));

    /// <summary>On the screen.</summary>
    public Rect? Seen => IsHere && RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is { } room ? InSight.OfFigure(room, Object.Position, Height) : null;

    /// <summary>Whoever of that name is in the room.</summary>
    public static WalkerFigure? Find(string figure) => _all.Find(one => one.IsHere && one.Figure.Figure == figure);

    /// <summary>On the screen, before whatever is seen there.</summary>
    public static bool IsAnybodyAt(Rect place)
    {
        foreach (var one in _all)
            if (one.Seen?.Overlaps(place) == true) return true;
        return false;
    }

    /// <summary>What he does when he stands.</summary>
    public void Play(string move)
    {
        _move = move;
        if (!_isWalking) Figure.Puppet?.Play(move);
    }

    protected override void OnEnabled()
    {
        _all.Add(this);
        _before = Object.Position;
        _isWalking = false;
        Figure.Puppet?.Play(_move, true);
        Turn(1);
    }

    protected override void OnDisabled() => _all.Remove(this);

    protected override void OnLateFrame()
    {
        var (place, seconds) = (Object.Position, StageClock.Delta);
        var size = RoomSpace.SizeAt(RoomSpace.FootAt(place.Z));
        var speed = seconds > 0 ? Vector3.Distance(place, _before) / seconds : 0;
        if (Vector3.Distance(place, _before) > Leap) _seen = 0; // he appears there
        _before = place;
        Walk(speed > Still, speed / (Stride * size));
        Turn(seconds * TurnSpeed);
        Fade(seconds / FadeSeconds);
        if (_seen == 0) size = Vanished;
        Upright.Rotation = Quaternion.Identity;
        Upright.LocalScale = new(size * MathF.Max(MathF.Abs(_turn), .08f), size, 1);
    }

    /// <summary>
    /// He isn't here while he speaks in front, nor while others talk there: what they say of an empty room is true. Only the cat minds nobody. And
    /// whoever was in a speaker's way is back when all has been said.
    /// </summary>
    private void Fade(float most)
    {
        _stepsAside = OnStage.IsAnybody && (_stepsAside || OnStage.IsHiddenBy(this));
        var isAway = _stepsAside || SpeaksInFront.Does(Figure.Figure) || SpeaksInFront.IsTalk && Figure.Figure != "quince";
        _seen = Math.Clamp(_seen + (isAway ? -most : most), 0, 1);
        if (Figure.Puppet is { } puppet) puppet.Tint = Color.White.WithAlpha(_seen);
    }

    private void Walk(bool isWalking, float pace)
    {
        if (Figure.Puppet is not { } puppet) return;
        if (isWalking != _isWalking) puppet.Play(isWalking ? "walk" : _move);
        _isWalking = isWalking;
        puppet.Speed = isWalking ? Math.Clamp(pace, .5f, 2.5f) : 1;
    }

    /// <summary>The paper turns over about its middle.</summary>
    private void Turn(float most)
    {
        if (Figure.Puppet is not { } puppet) return;
        var heading = Vector3.Transform(Vector3.UnitZ, Object.LocalRotation);
        var goal = MathF.Abs(heading.X) < .05f ? MathF.Sign(_turn) : MathF.Sign(heading.X);
        _turn = goal > _turn ? MathF.Min(goal, _turn + 2 * most) : MathF.Max(goal, _turn - 2 * most);
        puppet.FacesLeft = _turn < 0;
        puppet.TurnsAway = _isWalking && heading.Z > 0 && MathF.Abs(heading.X) < AwayFrom;
    }
}
