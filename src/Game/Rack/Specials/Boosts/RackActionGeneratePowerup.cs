/*
 * Brings a special piece to a cell in three steps: DoAction waits until the game has started and
 * no collapse is running, FlyAndLand throws the orb and waits out its flight, and Land makes the
 * piece. Actions running at the same time share one BoostPlacement lock, which the first takes and
 * the last gives back. The flight is only for show: the landing follows the same clock whether or
 * not an orb is drawn.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A special piece comes to the board from outside: an orb flies to the cell, and the fruit there becomes what it brings.</summary>
public sealed class RackActionGeneratePowerup : RackAction
{
    /// <summary>
    /// The order counts: DoAction carries out only values up to rowsplitter, and the later ones
    /// complete without placing anything.
    /// </summary>
    public enum SuperType
    {
        splitter = 0,
        prized = 1,
        paint = 2,
        barrel = 3,
        seeker = 4,
        rowsplitter = 5,
        eightway2cells = 6,
        slingshot0 = 7,
        slingshot1 = 8,
        slingshot2 = 9,
        slingshot3 = 10,
        rockbuster0 = 11,
        rockbuster1 = 12,
        rockbuster2 = 13,
        rockbuster3 = 14,
    }

    private const float AboveAll = -10.2f;
    private const float AfterLanding = 0.5f;

    private SuperType _superType;
    private Vector2 _targetCoord;
    /// <summary>
    /// The caller's own list, or null when it doesn't want to know what was made.
    /// </summary>
    private List<RackPiece>? _superList;

    /// <summary>What is made is added to the list, if there is one.</summary>
    public static RackAction? QueueAction(RackAction? parentAction, SuperType type, Vector2 coord, List<RackPiece>? pieces) =>
        GameSession.Rack.OrNull()?.ActionManager.QueueAction<RackActionGeneratePowerup>(parentAction, type, coord, pieces);

    /// <summary>
    /// The order has to match what QueueAction passes on.
    /// </summary>
    public override void InitParams(object?[] args) => (_superType, _targetCoord, _superList) = ((SuperType)args[0]!, (Vector2)args[1]!, args[2] as List<RackPiece>);

    protected override IEnumerator DoAction()
    {
        while (!rack.GameStarted || rack.IsProcessingCollapse) yield return null;
        if (!FTUEManager.IsFTUEActive && _superType <= SuperType.rowsplitter)
        {
            // Taken only if no other action of this kind holds it, because it is given back only
            // once.
            if (!GameBusyLockManager.isSpecificTypeLocked(GameBusyLockManager.LockType.BoostPlacement)) GameBusyLockManager.Lock(GameBusyLockManager.LockType.BoostPlacement);
            yield return FlyAndLand();
            if (_actionMgr.GetCountActiveActions<RackActionGeneratePowerup>() == 1) GameBusyLockManager.Unlock(GameBusyLockManager.LockType.BoostPlacement); // the last of those that came together
        }

        OnActionComplete();
    }

    private IEnumerator FlyAndLand()
    {
        // With no piece in the cell there is no orb, no sound and no wait, but DoAction still goes
        // on to the unlock.
        if (rack.GetPiece(_targetCoord) == null) yield break;
        float time = CoreRackSettings.GetSetting("Orchel_SplitterFly_Duration");
        if (!TesselSimulator.DisableGraphics) ThrowOrb(time);
        RackNotifications.RaiseSplitterFlySpawn();
        yield return new WaitForSeconds(time);
        Land();
        RackNotifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PowerupOrbLanded);
        yield return new WaitForSeconds(AfterLanding);
    }

    private void ThrowOrb(float time)
    {
        // Starts at the powerup's place in the HUD, or at zero when there is no HUD.
        var start = GameSession.GetGameHudControl().OrNull()?.GetPowerupHudPosition(Vector3.Zero) ?? Vector3.Zero;
        if (CreateObjectFromTemplate(start.X, start.Y, JXAssetManager.LoadPrefab("RackArt/Effects/SplitterMarker_Fly"), "flySplitter", 1) is not { } orb) return;
        orb.LocalPosition = orb.LocalPosition with { Z = AboveAll };
        var shadow = CreateObjectFromTemplate(start.X, start.Y, JXAssetManager.LoadPrefab("RackArt/Effects/SplitterMarker_Fly_Shadow"), "Fly_Splitter_Shadow", 1);
        var flight = orb.Add<EffectProjectile>();
        flight.DestroyObjectAtEnd = true;
        // Gets the same time that FlyAndLand waits, so the orb ends as the special appears.
        flight.Init(GameSession.RackView!, start, new Vector3(_targetCoord, 0), null, time, CoreRackSettings.GetSetting("Orchel_SplitterFly_ProjectileHeight"), shadow,
            CoreRackSettings.GetSetting("Orchel_SplitterFly_ShadowScaler"), null);
    }

    private void Land()
    {
        // Nothing is added to the list when no piece could be made.
        if (PlacedSpecial.Make(rack, _superType, _targetCoord) is { } made) _superList?.Add(made);
    }
}
