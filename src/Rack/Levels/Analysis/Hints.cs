using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>
/// Shows a move to a player who has been idle for a while, and the best drag of a crate that was tapped without dragging.
/// </summary>
public sealed partial class Hints : RackPart
{
    public const string kHintsEnabled = "hints_enabled";

    private readonly float _delay = CoreRackSettings.GetSetting("Orchel_MatchHint_Delay");
    private readonly int _dragHintMax = Math.Min((int)CoreRackSettings.GetSetting("DragHintMax"), RackAnalyze.LongDrag);
    private readonly float _dragHintTime = CoreRackSettings.GetSetting("DragHintTime");

    private List<Vector2>? _hintCoords;
    private HintInfo? _currentHint;
    private CustomRoutine? _dragHintEnd;
    private bool _showing;

    /// <summary>The level shows moves to whoever wants that.</summary>
    public bool AreGiven => rack.Exists() && rack.RackDef is { HintsEnabled: true } && !rack.isDragOnlyLevel();

    public bool Enabled { get; set; }

    /// <summary>While a drag is shown, the selection dims nothing.</summary>
    public bool IsDragHintShown { get; private set; }

    protected override void OnFirstRun()
    {
        Notifications.NewCollapseTriggered += OnRackCollapseTriggered;
        Notifications.ReleaseCurrentHint += ReleaseCurrentHint;
        if (!DisableGraphics) StartUpdateRoutine(DoUpdate, 1);
    }

    protected override void OnDestroyed()
    {
        ReleaseCurrentHint();
        Notifications.NewCollapseTriggered -= OnRackCollapseTriggered;
        Notifications.ReleaseCurrentHint -= ReleaseCurrentHint;
        base.OnDestroyed();
    }

    /// <summary>Switches the hints on when the level, the rules and the player all want them.</summary>
    public void PreStart()
    {
        IsDragHintShown = Enabled = _showing = false;
        if (!rack.Exists() || rack.RackDef is not { } rackDef) return;
        _onlyHintMatch3 = rackDef.HintsOnlyMatch3;
        Enabled = AreGiven && Preferences.GetInt(kHintsEnabled, 1) != 0;
    }

    public void DoUpdate()
    {
        if (!Enabled || !rack.Exists()) return;
        if (IsDragHintShown)
        {
            if (!rack.IsPieceSelected()) return;
            ResetDraggerHint();
        }

        var isIdle = rack.CanMove && rack.Finger.IdleTime > _delay && !Host.IsFTUEActive
            && !rack.HeroModeActive && !IsSimulating && !rack.IsPieceSelected()
            && rack.InputMode == rack.DefaultInputMode; // a tool in hand would be used up on what sways
        if (isIdle) ShowHint();
        else HideHint();
    }

    /// <summary>The board changes: the next hint is chosen anew. What is on screen stays until it is cleared.</summary>
    public void ReleaseCurrentHint()
    {
        _hintCoords = null;
        _currentHint = null;
    }

    public void OnRackCollapseTriggered() => ReleaseCurrentHint();

    public bool IsCoordinateHinted(Vector2 coord) => Enabled && (_showing || IsDragHintShown) && _hintCoords?.Contains(coord) == true;

    public void ShowHint()
    {
        if (_showing) return;
        _currentHint ??= FindHint();
        if (_currentHint == null) return;
        _hintCoords = _currentHint._coords;
        rack.Signs.RaiseMoveHinted(_hintCoords);
        if (_currentHint._type == HintInfoHint.Drag) DisplayMyHint(_currentHint._coords);
        _showing = true;
    }

    public void HideHint()
    {
        if (_showing) ClearHint();
    }

    public void ClearHint()
    {
        _showing = false;
        rack.Signs.RaiseHintEnded();
    }

    /// <summary>Shows the way of a drag for a while.</summary>
    public void DisplayMyHint(List<Vector2> coords)
    {
        rack.Selection.Clear();
        rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Selection));
        ClearHint();
        rack.ClearCellIndicators();
        _hintCoords = [.. coords];
        rack.Signs.RaiseDragHinted(_hintCoords);
        IsDragHintShown = true;
        StopRoutine(_dragHintEnd); // the one before may not cut this one short
        _dragHintEnd = StartRoutine(DelayDragHint());
    }

    /// <summary>The longest drag of the crate that was tapped; false when there is nothing to show.</summary>
    public bool DisplayDragHint()
    {
        if (!Enabled || !rack.Exists() || rack.Selection is not { Undone: false, Points: [var coord] }) return false;
        if (IsPikkoAt(coord) || rack.GetPiece(coord) is not { } crate) return false;
        var analyze = new RackAnalyze(rack);
        analyze.PotentialMoves = analyze.FindPotentialDragsFromCrates(crate, _dragHintMax, true);
        if (analyze.PickBestMove(0, new RackAnalyze.MoveScoreWeights(RackAnalyze.AnalyzeRackType.Classic)) is not { _motion.Count: > 1 } move) return false;
        DisplayMyHint(move._motion);
        return true;
    }

    public void ResetDraggerHint()
    {
        ClearHint();
        IsDragHintShown = false;
        if (!rack.Exists()) return;
        rack.ClearCellIndicators();
        rack.Finger.ResetIdleTimer();
    }

    private IEnumerator DelayDragHint()
    {
        yield return new WaitForSeconds(_dragHintTime);
        ResetDraggerHint();
    }

    private HintInfo? FindHint()
    {
        var analyze = new RackAnalyze(rack);
        analyze.FindAllPotentialMovesOnRack(0, rack.RackDef.CurrentPanel);
        return analyze.PotentialMoves is { Count: > 0 } moves ? ChooseHint(moves) : null;
    }
}
