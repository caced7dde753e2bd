/*
 * Moves a small winged visitor between the places of its zone. OnEnabled either begins at once or
 * hides the sprites and listens to SocketManager until the trigger spot is really filled; Begin
 * then stops listening and starts Fly, which runs without end. Fly takes each place through
 * PickTarget, which writes this object into the locator's visitor so that others leave the place
 * alone. OnDisabled and InvalidateTarget give that claim back.
 */
using System.Collections;

/// <summary>
/// Something small with wings: it flies from one free place of its zone to another, settles for a while, and flies on. It may wait for a thing to be put in its
/// place; then it rises from there first, in circles.
/// </summary>
public class SocketButterfly : Component
{
    public Animator? animator;
    public string landTrigger = "land";
    public string flyTrigger = "fly";
    public string tornadoTrigger = "tornado";
    public string zoneId = "";

    /// <summary>In seconds, between two flights.</summary>
    public int minIdleTime, maxIdleTime;

    /// <summary>Units a second.</summary>
    public float flySpeed;

    public float tornadoTimeWarmup = 1;
    public float tornadoTime = 5;
    public float tornadoHeight = 3;

    /// <summary>It comes when something stands there; without one it is always there.</summary>
    public string triggerSocketId = "";

    /// <summary>They rise together with it. Without any, each takes its own time: those of one thing would be seen as one.</summary>
    public List<Animator> tornadoTriggerBroadcast = [];

    private const float Near = .05f;

    private readonly List<SocketLocator> _options = [];
    private readonly RoutineHandle _cycleHandle = new();
    private SocketLocator? _target;
    private Wait _minWait = Wait.Seconds(.1f);
    private bool _doTornado;

    public SocketLocator? Target => _target.OrNull();

    public bool InFlight { get; private set; }

    /// <summary>It looks for another place.</summary>
    public void InvalidateTarget()
    {
        // The claim has to be released before the target is forgotten, or the place would stay
        // taken. In flight, GoToTarget then picks another.
        if (_target.Exists()) _target.visitor = null;
        _target = null;
    }

    protected override void OnCreated()
    {
        if (!animator.Exists()) animator = Get<Animator>();
    }

    protected override void OnEnabled()
    {
        // Begin does nothing while this is set, so it must be cleared for the cycle to start
        // again.
        InFlight = false;
        Listen(false);
        // It rises again if it did so last time, or if a thing already stands in the trigger spot;
        // without a trigger it starts directly on a place.
        if (CheckInFlight()) Begin(_doTornado || SpotOfTrigger().OrNull() is { IsPreviewing: false, SocketItemJustPlaced: not null });
        else Listen(true);
    }

    protected override void OnDisabled()
    {
        Listen(false);
        InvalidateTarget();
    }

    private SocketObject? SpotOfTrigger() => triggerSocketId == "" ? null : SocketManager.Instance.OrNull()?.GetSocketObjectById(triggerSocketId);

    /// <summary>
    /// Without a trigger it may fly at once. Otherwise the spot must be active, not in preview and
    /// not holding back its filled look; a missing manager counts as not ready.
    /// </summary>
    private bool CheckInFlight() => InFlight || triggerSocketId == ""
        || SocketManager.Instance.OrNull()?.HasDelayedSocketFilledState(triggerSocketId) == false
            && SpotOfTrigger().OrNull() is { IsPreviewing: false, ProtoSocketData: { } socket }
            && socket.CheckActive(false);

    private void Listen(bool isOn)
    {
        // Removing the handlers first means that repeated calls never subscribe twice.
        SocketManager.SocketChanged.Subscribers -= OnSocketChanged;
        SocketManager.SocketPreview.Subscribers -= OnSocketPreview;
        Show(!isOn);
        if (!isOn) return;
        SocketManager.SocketChanged.Subscribers += OnSocketChanged;
        SocketManager.SocketPreview.Subscribers += OnSocketPreview;
    }

    private void OnSocketChanged(object? sender, SocketChangedEventArgs change)
    {
        // A change without an id may concern the trigger spot too, but then it starts without the
        // rise, as no thing was put there just now.
        if ((change.SocketId == null || change.SocketId == triggerSocketId) && CheckInFlight()) Begin(change.SocketId != null);
    }

    private void OnSocketPreview(object? sender, SocketPreviewEventArgs preview)
    {
        if (preview.SocketId == triggerSocketId && !preview.PreviewStarted && CheckInFlight()) Begin(true);
    }

    private void Begin(bool doTornado)
    {
        if (InFlight) return;
        (InFlight, _doTornado) = (true, doTornado);
        Listen(false);
        _cycleHandle.Start(Fly(), this);
    }

    /// <summary>
    /// Hides the sprites and leaves the object active: switching that off would run OnDisabled and
    /// end the listening.
    /// </summary>
    private void Show(bool isShown)
    {
        foreach (var sprite in Object.AllBelow<SpriteRenderer>(true)) sprite.IsEnabled = isShown;
    }

    /// <summary>
    /// Its present place counts as taken, by itself, so the choice is a different one. If nothing
    /// is free, the old target and its claim stay as they are.
    /// </summary>
    private bool PickTarget()
    {
        _options.Clear();
        foreach (var place in SocketLocator.GetList(zoneId))
            if (place.Exists() && !place.visitor.Exists()) _options.Add(place);
        if (_options.Count == 0) return false;
        if (_target.Exists()) _target.visitor = null;
        _target = _options[Random.Shared.Next(_options.Count)];
        _target.visitor = Object;
        return true;
    }

    /// <summary>
    /// A place is claimed before it rises or settles, so _target is set in all that follows.
    /// </summary>
    private IEnumerator Fly()
    {
        while (!PickTarget()) yield return _minWait;
        if (_doTornado)
        {
            yield return Rise();
        }
        else
        {
            Object.Position = _target!.Object.Position;
            animator.OrNull()?.SetTrigger(landTrigger);
            yield return Idle();
            while (!PickTarget()) yield return _minWait;
        }

        while (true)
        {
            animator.OrNull()?.SetTrigger(flyTrigger);
            yield return GoToTarget();
            if (_target!.orientFacing) Face(_target.Object.LocalScale.X);
            animator.OrNull()?.SetTrigger(landTrigger);
            // With no other place free it stays seated and idles for another spell before it looks
            // again.
            do yield return Idle();
            while (!PickTarget());
        }
    }

    /// <summary>In flight, it looks where it flies.</summary>
    private void Face(float direction) => Object.LocalScale = new(direction < 0 ? -1 : 1, 1, 1);

    /// <summary>
    /// Whole seconds, the upper limit excluded: 2 and 5 give 2, 3 or 4. The Math.Max keeps the
    /// range valid when both are equal, so 3 and 3 give 3.
    /// </summary>
    private Wait Idle() => Wait.Seconds(Random.Shared.Next(minIdleTime, Math.Max(minIdleTime + 1, maxIdleTime)));

    /// <summary>Out of the new thing, fast at first.</summary>
    private IEnumerator Rise()
    {
        // Keeps its own Z, so its depth doesn't change when it is moved to the spot.
        if (SpotOfTrigger().OrNull() is { } spot) Object.Position = (spot.MarkerAnchor.OrNull() ?? spot.Object).Position with { Z = Object.Position.Z };
        yield return tornadoTriggerBroadcast.Count > 0 ? _minWait : Wait.Seconds(.1f + 1.4f * Random.Shared.NextSingle());
        yield return Wait.Seconds(tornadoTimeWarmup);
        animator.OrNull()?.SetTrigger(tornadoTrigger);
        foreach (var other in tornadoTriggerBroadcast) other.OrNull()?.SetTrigger(tornadoTrigger);
        var start = Object.Position;
        for (var time = 0f; time < tornadoTime; time += StageClock.Delta)
        {
            // Runs from -1 to 0, and its cube slows the climb towards the end: after 1 of 5
            // seconds it is -.8, so with a height of 3 it has risen 3 * (1 - .512), about 1.46.
            var left = time / tornadoTime - 1;
            Object.Position = start + new Vector3(0, tornadoHeight * (1 + left * left * left), 0);
            yield return null;
        }
    }

    private IEnumerator GoToTarget()
    {
        while (true)
        {
            while (_target.OrNull() is not { Object.IsActiveInScene: true } && !PickTarget()) yield return null;
            // Measured anew each frame, so it follows a place that moves or a target that was
            // swapped on the way.
            var way = _target!.Object.Position - Object.Position;
            if (way.Length() < Near) yield break;
            Face(way.X);
            // The share of the way is capped at 1, so a long frame can't overshoot. The check
            // against Near has already ruled out a division by zero.
            Object.Position += way * MathF.Min(1, flySpeed * StageClock.Delta / way.Length());
            yield return null;
        }
    }
}
