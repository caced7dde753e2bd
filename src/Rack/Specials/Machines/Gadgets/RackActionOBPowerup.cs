using System.Collections;

namespace Orvane.Glenmark.CoreRack.RackActions;

/// <summary>A gadget from the workshop does its work over the board: it is watched for a while, and then changes the board once.</summary>
public abstract class RackActionOBPowerup : RackActionDrop
{
    /// <summary>Seconds in which it goes again, while it does its work.</summary>
    internal const float Leaving = .4f;

    private const float MessageSize = 2.1f;

    /// <summary>Where it stands, seen from the middle of the board.</summary>
    private static readonly Vector3 _stand = new(0, 0, -9);

    private bool _isCounted;

    /// <summary>The one that the player has set going.</summary>
    public string PowerupId { get; private set; } = "";

    /// <summary>What is seen meanwhile, and for how long.</summary>
    protected abstract (string Template, float Seconds) Film { get; }

    public override void InitParams(object?[] args) => PowerupId = (string)args[0]!;

    public override void DoActionSetup()
    {
        base.DoActionSetup();
        rack.Host.CountGadgets(-1, 1);
        _isCounted = true;
        rack.Host.TogglePauseButtonEnabled(false, true);
    }

    public override void OnActionComplete()
    {
        Release();
        rack.Host.TogglePauseButtonEnabled(true, true);
        base.OnActionComplete();
    }

    /// <summary>Also when the board goes in the middle of it.</summary>
    public override void Destroy()
    {
        Release();
        base.Destroy();
    }

    protected static RackAction? Queue<T>(Rack rack, RackAction? parentAction, string powerupId) where T : RackActionOBPowerup, new()
    {
        if (rack.OrNull() is not { } board || !board.ActionManager.Exists()) return null;
        board.Host.CountGadgets(1, 0);
        return board.ActionManager.QueueAction<T>(parentAction, powerupId);
    }

    /// <summary>Changes the board. It says by its result why it couldn't; null when it could.</summary>
    protected abstract IEnumerator Work(Action<string?> onDone);

    protected override IEnumerator DoAction()
    {
        LeaveBreadcrumb("Started");
        if (rack.WinLose.IsWinPending())
        {
            GiveBack(); // it has been paid for
        }
        else
        {
            var (template, seconds) = Film;
            rack.Signs.RaiseThingShown(template, new Vector3(rack.Center, 0) + _stand, seconds + Leaving);
            rack.Notifications.RaiseAudio("GadgetComes");
            yield return new WaitForSeconds(seconds);
            string? failure = null;
            yield return Work(reason => failure = reason);
            if (failure != null) Report(failure);
        }

        OnActionComplete();
        LeaveBreadcrumb("Completed");
    }

    /// <summary>Puts a special onto any cell that can take it; false when there is none.</summary>
    protected bool Create(RackActionGeneratePowerup.SuperType type, SplitterModifier.DirectionEnum direction = SplitterModifier.DirectionEnum.None)
    {
        Func<Vector2, bool> isValid = type switch
        {
            RackActionGeneratePowerup.SuperType.seeker => rack.IsValidSeekerLocation,
            RackActionGeneratePowerup.SuperType.prized => rack.isValidPrizedFruitLocation,
            RackActionGeneratePowerup.SuperType.barrel => rack.IsValidRockBusterCandyLocation,
            _ => rack.isValidSplitterLocation,
        };
        if (!rack.TryFindAnyCell(out var cell, isValid) || PlacedSpecial.Make(rack, type, cell, direction) is not { } made) return false;
        rack.Signs.RaiseSwelled(made, true);
        return true;
    }

    /// <summary>As in "RATS.DoSmasher(): Started".</summary>
    private void LeaveBreadcrumb(string stage) => JXCrashReportingManager.LeaveBreadcrumb($"RATS.Do{GetType().Name["RackActionOB".Length..]}(): {stage}");

    private void Release()
    {
        if (!_isCounted) return;
        _isCounted = false;
        rack.Host.CountGadgets(0, -1);
    }

    private void Report(string reason)
    {
        rack.Signs.RaiseSilenced(0);
        rack.Signs.RaiseWordsSaid(reason, MessageSize, true);
        rack.Host.OnShuffleImpactText();
        GiveBack();
    }

    private void GiveBack() => rack.Host.ReturnGadget(PowerupId);
}
