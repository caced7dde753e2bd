using System.Globalization;
using System.Text;

namespace CoreRack;

/// <summary>
/// Writes down how the level began and every input since, in one line of text: reports carry it, and it can be played again.
/// </summary>
public sealed partial class RackInputLog : Component
{
    public const string ObjectName = "Simulator";

    private const int InitialCapacity = 1000;

    private static RackInputLog? _instance;

    private readonly StringBuilder _rackInputLog = new(InitialCapacity);

    /// <summary>The cell of the last touch, and where its entry ends.</summary>
    private (int X, int Y, int End) _lastTouch;

    /// <summary>The one log, on the simulator's object; none without that.</summary>
    public static RackInputLog? Instance => _instance.OrNull() ?? (_instance = World.Find(RackInputLog.ObjectName)?.GetOrAdd<RackInputLog>());

    public void Initialize(int seed)
    {
        _rackInputLog.Clear();
        _lastTouch = default;
        _rackInputLog.Append(CultureInfo.InvariantCulture, $"Load {Rack.Shown.OrNull()?.RackDef.LevelName} {seed} {StageClock.FixedDelta}");
        InputSetChance();
        LogDropsEnabled = RackHost.Game.IsVerboseLogging;
    }

    public void InputSetChance() => Append($"|CL {Rack.Shown.OrNull()?.Progress.RackAi?.GetChanceDial() ?? 0}");

    public void InputSetMode(RackEnums.InputMode mode) => Append($"|SM {mode}");

    /// <summary>A touch that is repeated with nothing in between counts once.</summary>
    public void AddTouchToInputLog(int x, int y)
    {
        if (_lastTouch == (x, y, _rackInputLog.Length)) return;
        _rackInputLog.Append("|T ").Append(x).Append(',').Append(y);
        RackNotifications.Shown.RaiseInputLogChanged();
        _lastTouch = (x, y, _rackInputLog.Length);
    }

    public void InputAccept() => AppendText("|A");

    public void InputCancel() => AppendText("|C");

    public void InputChooseColor(string colorName) => Append($"|CC {colorName}");

    public void InputLevelLoadBoost(string boosts) => _rackInputLog.Append("|LB ").Append(boosts);

    public void InputInitialPowerup(string powerups) => _rackInputLog.Append("|PU ").Append(powerups);

    public void InputAddMoves(int moves) => _rackInputLog.Append(CultureInfo.InvariantCulture, $"|AM {moves}");

    public override string ToString() => _rackInputLog.ToString();

    private void Append(FormattableString entry) => AppendText(entry.ToString(CultureInfo.InvariantCulture));

    private void AppendText(string entry)
    {
        _rackInputLog.Append(entry);
        RackNotifications.Shown.RaiseInputLogChanged();
    }
}
