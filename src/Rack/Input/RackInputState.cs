using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>
/// What a touch on the board means now: to swap, to drag, to aim. The next state may end it at any time; it keeps nothing
/// that must outlive it, and changes the board only through actions.
/// </summary>
public abstract class RackInputState : RackState
{
    public override void Setup() { }

    public override void OnEnterState()
    {
        base.OnEnterState();
        rack.Hints.OrNull()?.ResetDraggerHint();
    }

    public virtual List<Vector2>? GetSelectionPoints() => rack.Selection.Points;

    /// <summary>Called at the press and again whenever the finger moves, often for the same cell.</summary>
    public virtual void InputTouch(int x, int y) { }

    public virtual void InputCancel() { }

    public virtual void InputAccept() { }

    /// <summary>It writes down its touches itself, as it understood them.</summary>
    public virtual bool RecordsTouches => false;

    /// <summary>The player aims: a power-up is used only when the aim is accepted.</summary>
    public virtual bool IsInteractivePowerupMode() => false;

    public virtual bool IsReady() => true;

    /// <summary>A touch on a crate doesn't change the mode.</summary>
    public virtual bool IsCaptured() => true;

    public virtual bool MovePostProcess() => false;

    /// <summary>The board's actions host it, so that it outlives this state.</summary>
    public new CustomRoutine? StartRoutine(IEnumerator? routine) =>
        rack.Exists() && rack.ActionManager.Exists() ? rack.ActionManager.StartRoutine(routine) : base.StartRoutine(routine);

    /// <summary>Whoever looks away has let go.</summary>
    protected override void OnFocus(bool hasFocus)
    {
        if (hasFocus || Host.IsFTUEActive) return;
        InputCancel();
        Host.RaisePowerupHide();
    }
}
