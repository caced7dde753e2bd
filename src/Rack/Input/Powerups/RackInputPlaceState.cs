/*
 * Makes a touched cell the target of the power-up, if the subclass finds it valid and it isn't the
 * one touched last. The placing itself is up to the subclass.
 */
namespace CoreRack;

/// <summary>The player chooses a cell in which something is placed.</summary>
public abstract class RackInputPlaceState : RackInputPowerupState
{
    private Vector2 _previousTouch = -Vector2.One;

    public sealed override bool IsInteractivePowerupMode() => true;

    public override void InputTouch(int x, int y)
    {
        var cell = new Vector2(x, y);
        if (cell == _previousTouch || !IsValidTarget(cell)) return;
        _previousTouch = cell;
        Choose(cell);
    }

    public override void InputCancel()
    {
        ReturnToPlay();
        Points.Clear();
    }

    protected abstract bool IsValidTarget(Vector2 cell);
}
