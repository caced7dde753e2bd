using System.Collections;

namespace CoreRack;

/// <summary>A special piece comes to the board from outside: an orb flies to the cell, and the fruit there becomes what it brings.</summary>
public class RackActionGeneratePowerup : RackAction
{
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

    private const float AfterLanding = 0.5f;

    private bool _holdsPlayer;

    protected SuperType _superType { get; private set; }

    protected Vector2 _targetCoord { get; private set; }

    protected List<RackPiece>? _superList { get; private set; }

    /// <summary>What is made is added to the list, if there is one.</summary>
    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, SuperType type, Vector2 coord, List<RackPiece>? pieces) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionGeneratePowerup>(parentAction, type, coord, pieces);

    public override void InitParams(object?[] args) =>
        (_superType, _targetCoord, _superList) = ((SuperType)args[0]!, (Vector2)args[1]!, args[2] as List<RackPiece>);

    /// <summary>Also when the board goes while it flies.</summary>
    public override void Destroy()
    {
        Release();
        base.Destroy();
    }

    /// <summary>It belongs to what is being taught.</summary>
    protected virtual bool ComesInLessons => false;

    protected virtual RackAction? QueueAgain() => QueueAction(rack, null, _superType, _targetCoord, _superList);

    protected virtual bool CanMake(SuperType type) => type <= SuperType.rowsplitter;

    protected override IEnumerator DoAction()
    {
        while (!rack.GameStarted || rack.IsProcessingCollapse) yield return null;
        if (rack.Host.IsFTUEActive && !ComesInLessons)
        {
            rack.StartRoutine(ComeAfterLesson());
        }
        else if (CanMake(_superType) && rack.GetPiece(_targetCoord) != null)
        {
            _holdsPlayer = true;
            if (rack.BoostsInFlight++ == 0) rack.Locks.Lock(GameBusyLockManager.LockType.BoostPlacement);
            yield return Bring();
            Release();
            OnBrought();
        }

        OnActionComplete();
    }

    /// <summary>The way onto the board, until everything is over.</summary>
    protected virtual IEnumerator Bring()
    {
        float time = CoreRackSettings.GetSetting("Orchel_SplitterFly_Duration");
        var start = rack.Host.Hud?.GetPowerupHudPosition(Vector3.Zero) ?? Vector3.Zero;
        rack.Signs.RaiseOrbThrown("RackArt/Effects/SplitterMarker_Fly", new Vector2(start.X, start.Y), _targetCoord, time);
        rack.Notifications.RaiseSplitterFlySpawn();
        yield return new WaitForSeconds(time);
        Land();
        rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PowerupOrbLanded);
        yield return new WaitForSeconds(AfterLanding);
    }

    protected virtual void OnBrought() { }

    protected virtual void OnMade(RackPiece piece) => _superList?.Add(piece);

    /// <summary>What stood there may have changed meanwhile: then another fruit takes it, and nothing that was paid for is lost.</summary>
    protected void Land()
    {
        if (PlacedSpecial.Make(rack, _superType, _targetCoord) is { } made) OnMade(made);
        else if (rack.Bonuses.TryFindCell(_superType, out var other) && PlacedSpecial.Make(rack, _superType, other) is { } late) OnMade(late);
    }

    /// <summary>Who learns isn't disturbed, and the board must not wait for him.</summary>
    private IEnumerator ComeAfterLesson()
    {
        while (rack.Host.IsFTUEActive || rack.RackIsBusy(0)) yield return null;
        if (!rack.WinLose.IsOver) QueueAgain();
    }

    private void Release()
    {
        if (!_holdsPlayer) return;
        _holdsPlayer = false;
        if (--rack.BoostsInFlight == 0) rack.Locks.Unlock(GameBusyLockManager.LockType.BoostPlacement);
    }
}
