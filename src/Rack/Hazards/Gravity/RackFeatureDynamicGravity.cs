/*
 * Turns the last swap into a flow direction and remembers it with the panel and the moved piece.
 * CalculateSwapDirection only works out the way and keeps the piece; ChangeFlowDirection hands the
 * way to the cascades and lets the cells find their neighbours again. An added match then plays a
 * burst that fits the remembered way. SetupRack resets this state while the feature is enabled.
 */
namespace CoreRack;

/// <summary>Everything falls the way in which the player moved a piece last.</summary>
public sealed class RackFeatureDynamicGravity(RackDef rackDef) : RackFeature(rackDef)
{
    private bool _enabled;
    private RackCell.FlowDirection _lastFlowDirection;
    private int _lastKnownPanelIndex;
    private RackPiece? _lastKnownFromPiece;

    public override bool IsEnabled => _enabled;

    public override void Parse(RackScript script) => _enabled = script.Env.GetBool("dynamicGravity");

    public override void Initialize() => rack.Notifications.RackMatchAdded += PlayDynamicGravityPfx;

    public override void Unload() => rack.Notifications.RackMatchAdded -= PlayDynamicGravityPfx;

    public override void SetupRack(Rack rack)
    {
        if (!_enabled) return;
        (_lastFlowDirection, _lastKnownPanelIndex, _lastKnownFromPiece) = (RackCell.FlowDirection.Down, _rackDef.CurrentPanel, null);
        rack.CascadeManager?.InitCascadeDirection(_lastFlowDirection);
    }

    /// <summary>
    /// Y is tested before X, so a swap from (2,3) to (2,2) gives (0,-1) and thus Down. If either
    /// piece is null the answer is Down and the remembered piece stays as it was.
    /// </summary>
    public RackCell.FlowDirection CalculateSwapDirection(RackPiece? from, RackPiece? to)
    {
        if (from == null || to == null) return RackCell.FlowDirection.Down;
        _lastKnownFromPiece = from;
        var way = to.Position - from.Position;
        return way.Y < 0 ? RackCell.FlowDirection.Down
            : way.Y > 0 ? RackCell.FlowDirection.Up
            : way.X < 0 ? RackCell.FlowDirection.Left
            : RackCell.FlowDirection.Right;
    }

    /// <summary>The cells learn anew from where they are filled.</summary>
    public void ChangeFlowDirection(RackCell.FlowDirection direction, bool clear, bool reflow)
    {
        if (!rack.Exists() || rack.CascadeManager is not { } cascades) return;
        // The same way on the same panel needs no work. Another panel does even when the way is
        // unchanged, and reflow forces it in any case.
        if (!reflow && direction == _lastFlowDirection && _rackDef.CurrentPanel == _lastKnownPanelIndex) return;
        cascades.ChangeCascadeDirection(direction);
        rack.SetupCellNeighbors(clear);
        (_lastFlowDirection, _lastKnownPanelIndex) = (direction, _rackDef.CurrentPanel);
    }

    public void RebuildFlow(bool bClear) => ChangeFlowDirection(_lastFlowDirection, bClear, true);

    private void PlayDynamicGravityPfx()
    {
        // Without a swap between two pieces since the setup there is no place for the burst.
        if (!_enabled || _lastKnownFromPiece is not { } piece) return;
        rack.Notifications.RaiseAudio("DynamicGravityEffectPlayed");
        rack.Signs.RaiseBurst(_lastFlowDirection switch
        {
            RackCell.FlowDirection.Up => RackParticle.PoolType.Particles_DynamicGravity_Up,
            RackCell.FlowDirection.Right => RackParticle.PoolType.Particles_DynamicGravity_Right,
            RackCell.FlowDirection.Left => RackParticle.PoolType.Particles_DynamicGravity_Left,
            _ => RackParticle.PoolType.Particles_DynamicGravity_Down,
        }, piece.Position);
    }
}
