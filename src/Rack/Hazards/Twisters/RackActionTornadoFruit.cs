/*
 * Takes one piece off the rack and has its flight shown. Each piece has its own action, and those
 * active together find their turn by counting one another. An action waits for its turn, removes
 * the piece from the rack, raises BlownAway for FlightInWind to animate, and destroys the piece
 * when the flight time is over. The _hasLeft flags let the actions agree on who starts the
 * collapse.
 */
using System.Collections;

namespace CoreRack;

/// <summary>
/// The countdown of a piece has run out: a wind carries it off. Those of one turn go one after the other, and the board collapses after the last.
/// </summary>
public sealed class RackActionTornadoFruit : RackAction
{
    private const float CollapseDelay = 1 / 6f;
    private const float FirstDelay = .01f;

    private RackPiece _rackPiece = null!;
    private bool _hasLeft;

    public static RackActionTornadoFruit? QueueAction(Rack rack, RackAction? parentAction, RackPiece? piece) =>
        piece == null ? null : rack.OrNull()?.ActionManager.QueueAction<RackActionTornadoFruit>(parentAction, piece);

    public override void InitParams(object?[] args) => _rackPiece = (RackPiece)args[0]!;

    public override bool CanBeExecuted() => _rackPiece.IsThere;

    protected override IEnumerator DoAction()
    {
        // Taken before the first wait, as it sets both the delay and the depth of the flight. With
        // a spacing of .2, index 2 leaves after .41 seconds.
        var index = _actionMgr.GetCountActiveActions<RackActionTornadoFruit>() - 1;
        _rackPiece.WasTornadoTriggered = true;
        _rackPiece.RemoveSplitterModifier(false);
        _rackPiece.EndDetonationEffect();
        _rackPiece.fruit.OrNull()?.DestroyAllEffects();
        yield return new WaitForSeconds((float)CoreRackSettings.GetSetting("tornado_spacing_delay") * index + FirstDelay);
        if (_rackPiece.IsJitterbug) rack.RackDef.GetFeature<RackFeatureJitterbugs>()?.KillBug(_rackPiece.Position); // blown away, it counts for nothing
        _rackPiece.RemoveFromRack();
        rack.Notifications.RaiseAudio("TornadoFly");
        _hasLeft = true;
        // Only an action that finds the flag set on all active ones starts the collapse, so the
        // board doesn't fall while others still wait to leave. The collapse runs beside the flight
        // rather than after it.
        if (_actionMgr.GetActiveActionsOfType<RackActionTornadoFruit>().TrueForAll(static other => other._hasLeft)) StartRoutine(CollapseSoon());
        float seconds = CoreRackSettings.GetSetting("tornado_flight_duration");
        rack.Signs.RaiseBlownAway(_rackPiece, index, seconds);
        yield return new WaitForSeconds(seconds);
        _rackPiece.Destroy(0);
        OnActionComplete();
    }

    private IEnumerator CollapseSoon()
    {
        yield return new WaitForSeconds(CollapseDelay);
        RackActionCollapse.QueueAction(rack, null, true, 0, true);
    }
}
