using System.Collections;
using TinyTweenSystem;
using Alignment = CoreRack.RackTransitionBase.Alignment;

namespace CoreRack;

/// <summary>
/// Plays the coming or going of a board: takes its ground apart into loose tiles, each with the piece that stands on it, and lets them fly. It is
/// made for one time and goes when that is over.
/// </summary>
public sealed partial class RackTransitions : RackPart
{
    public const float TransitionOutDelay = 0.5f;

    private const float kOutroDelayBuffer = 1f / 6;
    private const float kOutroCascadeSettleTimeOut = 0.3f;
    private const float kOutroCascadePealTimeOut = 5;
    private const float FallWay = -25;

    /// <summary>So long before its end the fall counts as over.</summary>
    private const float FallTail = 0.5f;

    private const float InFrontOfAll = -10;
    private const float DepthStep = 0.01f;

    private static readonly Vector3 DownAllignmentTransitionOffset = new(0, 2, 0);

    private static bool _transitionIsActive;

    private RackView _rackView = null!;
    private RackTransitionIntro? _currentIntro;
    private RackTransitionOutro? _currentOutro;
    private bool _isDunmereTransition;

    /// <summary>Where all come from.</summary>
    private Vector3 _start;

    /// <summary>Tiles on their way.</summary>
    private int _peelCounter;

    /// <summary>While it is, nobody may put pieces into their places.</summary>
    public static bool IsTransitionActive
    {
        get => _transitionIsActive;
        set => _transitionIsActive = value;
    }

    public RackTransitionIntro? GetCurrentIntro() => _currentIntro;

    public void StartIntroTransition(RackTransitionIntro? intro)
    {
        if (intro == null) return;
        _currentIntro = intro;
        Begin(intro.Type == IntroType.Dunmere, IntroTransition_CR(intro));
    }

    public void StartOutroTransition(RackTransitionOutro? outro)
    {
        if (outro == null) return;
        _currentOutro = outro;
        Begin(outro.Type == OutroType.Dunmere, OutroTransition_CR(outro));
    }

    protected override void OnCreated()
    {
        _rackView = rack.RackView!;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        IsTransitionActive = false; // also when the level was left half-way
    }

    private void Begin(bool isDunmere, IEnumerator routine)
    {
        IsTransitionActive = true;
        _isDunmereTransition = isDunmere;
        StopAllRoutines();
        StartRoutine(routine);
    }

    private IEnumerator IntroTransition_CR(RackTransitionIntro intro)
    {
        JXCrashReportingManager.LeaveBreadcrumb(" Intro Started\n");
        Notifications.RaiseRackTransitionInStarted();
        CreateIndividualTileRenderers();
        _peelCounter = 0;
        _start = BeyondWindow(intro.StartPosition);
        foreach (var tile in _tileRenderers.Values) Place(tile, _start);
        for (var waited = 0f; waited < intro.Delay; waited += Time.deltaTime) yield return null;

        var (depth, left) = (InFrontOfAll, intro.TilesPerDelay);
        foreach (var (x, y) in OrderCells(intro.alignment, isIntro: true))
        {
            if (_tileRenderers.TryGetValue((x, y), out var tile)) StartRoutine(TransitionTile(tile, x, y, depth));
            if (--left < 1)
            {
                yield return new WaitForSeconds(intro.SpacingDelay);
                left = intro.TilesPerDelay;
            }

            depth += DepthStep;
        }

        while (_peelCounter > 0) yield return null;
        PutBoardTogether();
        IsTransitionActive = false;
        Notifications.RaiseRackTransitionInCompleted();
        JXCrashReportingManager.LeaveBreadcrumb(" Intro Completed\n");
        Destroy();
    }

    private IEnumerator OutroTransition_CR(RackTransitionOutro outro)
    {
        JXCrashReportingManager.LeaveBreadcrumb(" Outro Started\n");
        while (rack.Locks.isSpecificTypeLocked(GameBusyLockManager.LockType.EndOfTurn)) yield return null;
        for (var settle = kOutroCascadeSettleTimeOut; EffectGravityFall.ActiveCount >= 1 && settle > 0; settle -= Time.deltaTime) yield return null;
        Notifications.RaiseRackTransitionOutStarted();
        yield return new WaitForSeconds(TransitionOutDelay);
        if (outro.Type != OutroType.None) Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.RackTransitionOutStarted);
        yield return outro.Type == OutroType.FallDown ? FallDown(outro) : PeelOff(outro);
        if (_looseTileContainer.Exists()) _looseTileContainer.IsActive = false; // not all of them fly out of the window
        IsTransitionActive = false;
        Notifications.RaiseRackTransitionOutCompleted();
        Destroy();
        JXCrashReportingManager.LeaveBreadcrumb(" Outro Complete\n");
    }

    private static IEnumerator WaitFirst(RackTransitionOutro outro)
    {
        if (outro.Delay + kOutroDelayBuffer > 0) yield return new WaitForSeconds(outro.Delay + kOutroDelayBuffer);
    }

    private IEnumerator FallDown(RackTransitionOutro outro)
    {
        yield return WaitFirst(outro);
        TinyTween.To(
            _rackView._root, outro.FlightDuration, TinyTweenType.TransformLocalPosition, _rackView._root.LocalPosition + new Vector3(0, FallWay, 0),
            TinyTweenEaseType.EaseInQuad);
        if (outro.FlightDuration > FallTail) yield return new WaitForSeconds(outro.FlightDuration - FallTail);
    }

    private IEnumerator PeelOff(RackTransitionOutro outro)
    {
        CreateIndividualTileRenderers();
        yield return WaitFirst(outro);
        _peelCounter = 0;
        List<(int X, int Y)> cells = [.. OrderCells(outro.alignment, isIntro: false)];
        if (_isDunmereTransition)
        {
            foreach (var tile in _tileRenderers.Values) StartRoutine(ShakeTile(tile));
            yield return RandomizedPeelOff(cells);
        }
        else
        {
            yield return OrderedPeelOff(cells, outro);
        }

        for (var timeout = kOutroCascadePealTimeOut; _peelCounter > 0 && timeout > 0; timeout -= Time.deltaTime) yield return null;
    }

    /// <summary>Places without a tile take their time, too.</summary>
    private IEnumerator OrderedPeelOff(List<(int X, int Y)> cells, RackTransitionOutro outro)
    {
        var (depth, left) = (InFrontOfAll, outro.TilesPerDelay);
        foreach (var (x, y) in cells)
        {
            if (_tileRenderers.TryGetValue((x, y), out var tile)) StartRoutine(TransitionTile(tile, x, y, depth));
            if (left > 1)
            {
                left--;
            }
            else
            {
                yield return new WaitForSeconds(outro.SpacingDelay);
                left = outro.TilesPerDelay;
            }

            depth -= DepthStep;
        }
    }

    /// <summary>Ever faster: three tiles at first, then always two.</summary>
    private IEnumerator RandomizedPeelOff(List<(int X, int Y)> cells)
    {
        const float longestExtraWait = 0.03f;
        var (wait, depth, group) = (0.05f, InFrontOfAll, 3);
        while (cells.Count > 0)
        {
            var index = Random.Shared.Next(cells.Count);
            var (x, y) = cells[index];
            cells.RemoveAt(index);
            if (!_tileRenderers.TryGetValue((x, y), out var tile)) continue;
            StartRoutine(TransitionTile(tile, x, y, depth));
            if (--group == 0)
            {
                yield return new WaitForSeconds(wait + Random.Shared.NextSingle() * longestExtraWait);
                group = 2;
            }

            depth -= DepthStep;
            wait *= 0.8f;
        }
    }

    /// <summary>All cells, in the order in which they start.</summary>
    private IEnumerable<(int X, int Y)> OrderCells(Alignment alignment, bool isIntro)
    {
        var (columns, rows) = (Enumerable.Range(0, rack.Width), Enumerable.Range(0, rack.Height));
        return alignment switch
        {
            Alignment.Up => rows.Reverse().SelectMany(y => (isIntro ? columns.Reverse() : columns).Select(x => (x, y))),
            Alignment.Down => rows.SelectMany(y => (isIntro ? columns.Reverse() : columns).Select(x => (x, y))),
            Alignment.Right => columns.Reverse().SelectMany(x => rows.Select(y => (x, y))),
            Alignment.Left => columns.SelectMany(x => rows.Select(y => (x, y))),
            _ => [],
        };
    }
}
