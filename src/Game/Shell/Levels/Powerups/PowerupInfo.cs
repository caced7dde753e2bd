using System.Globalization;

/// <summary>One power-up in the player's wallet: how many there are, whether it is free for a while, and when the next one comes by itself.</summary>
public class PowerupInfo
{
    private const int Hour = 3600;

    private static float? _expFactor;

    private int _count;

    public PowerupInfo(ProtoPowerup definition)
    {
        PowerupDef = definition;
        _count = definition.defaultInventory;
        ScheduleRefill();
    }

    public PowerupInfo(ProtoPowerup? definition, int startCount, long refillTimestamp, long timedPowerupEndTime = 0, bool isTimedActive = false)
    {
        PowerupDef = definition;
        _count = startCount;
        NextRefillTimestamp = refillTimestamp;
        TimedPowerupEndTime = timedPowerupEndTime;
        IsTimedActive = isTimedActive;
    }

    public ProtoPowerup? PowerupDef { get; set; }

    /// <summary>The last one gone, a new one is on its way, if it is of that kind.</summary>
    public int Count
    {
        get => _count;
        set
        {
            if (value == _count) return;
            _count = value;
            ScheduleRefill();
            RackNotifications.Shown.RaisePowerupInventoryChanged(PowerupDef?.id ?? "");
        }
    }

    /// <summary>In seconds of <see cref="JXTime.SteadyUnix"/>, like the other times.</summary>
    public long NextRefillTimestamp { get; set; }

    public long TimedPowerupEndTime { get; set; }

    public bool IsTimedActive { get; set; }

    /// <summary>Nothing comes back by itself.</summary>
    public static bool IsNoPowerupRegen() => (_expFactor ??= ReadFactor()) < 0;

    /// <summary>In seconds, whole hours only.</summary>
    public static int GetConditionalRefill(ProtoPowerup definition) => (int)(ReadFactor() * definition.refillSeconds / Hour) * Hour;

    /// <summary>Gives one, if one is due.</summary>
    public bool TryRefill()
    {
        if (PowerupDef is not { autoRefill: true } definition || IsNoPowerupRegen() || _count != 0) return false;
        // Where only the clock on the wall can be asked, it may have been set back: the next one is never further away than a whole wait.
        NextRefillTimestamp = Math.Min(NextRefillTimestamp, JXTime.SteadyUnix + GetConditionalRefill(definition));
        if (JXTime.SteadyUnix < NextRefillTimestamp) return false;
        var reason = StatManager.econReasonField("regen_grant", null, GamePowerupManager.Instance.OrNull()?.GetPowerupName(definition.StatsId), null, null);
        JXInventoryManager.Instance.OrNull()?.Add("powerups", definition.id ?? "", 1, reason);
        Count++;
        return true;
    }

    private static float ReadFactor() =>
        float.TryParse((string)JXProtoDatabase.GetSetting("powerup_regen"), NumberStyles.Float, CultureInfo.InvariantCulture, out var factor) ? factor : 0;

    private void ScheduleRefill()
    {
        if (_count == 0 && PowerupDef is { autoRefill: true } definition && !IsNoPowerupRegen())
            NextRefillTimestamp = JXTime.SteadyUnix + GetConditionalRefill(definition);
    }
}
