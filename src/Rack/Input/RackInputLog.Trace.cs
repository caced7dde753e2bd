using System.Globalization;

namespace CoreRack;

/// <summary>A trace of all that happens on the board, for comparing two runs. Only the simulator writes it, when it is asked to.</summary>
public sealed partial class RackInputLog
{
    public const string LOG_NAME = "rackStateLog.txt";

    public bool LogDropsEnabled
    {
        get => IsTracing;
        private set => IsTracing = value;
    }

    /// <summary>There is nothing to record otherwise.</summary>
    public static bool IsTracing { get; private set; }

    public void RecordAction(RackAction action, bool processed)
    {
        if (LogDropsEnabled) Write($"{(processed ? "*ProcessAction " : "*QueueAction ")}{action.GetType().FullName}\n");
    }

    public void RecordDrop(int x, int y, string className, int foodIndex)
    {
        if (!LogDropsEnabled) return;
        var random = new Dictionary<string, object?>();
        Rack.Shown!.SerializeRandom(random);
        var lines = $"Move #:{Rack.Shown.MoveCount}|{x}|{y}|{className}|{foodIndex}|{random["st"]}\n";
        foreach (var entry in (List<object?>)random["cs"]!) lines += $"** {entry}\n";
        Write(lines);
    }

    /// <summary>Phase 0 when the end of a turn begins, 1 when it is over.</summary>
    public void RecordRack(int phase, Rack rack)
    {
        if (!LogDropsEnabled) return;
        var pieces = rack.PieceManager.RackPiecesList.Select(static piece =>
            piece == null ? "[null]" : $"[{piece.FoodIndex.ToString(CultureInfo.InvariantCulture)}]");
        Write($"{this}\n{{{phase}}}{string.Concat(pieces)}\n");
    }

    /// <summary>A file holds one run.</summary>
    protected override void OnCreated()
    {
        if (RackHost.Game.IsVerboseLogging) File.Delete(LOG_NAME);
    }

    private static void Write(string lines)
    {
        try
        {
            File.AppendAllText(LOG_NAME, lines);
        }
        catch (IOException error)
        {
            StageLog.Warning($"{LOG_NAME} can't be written: {error.Message}");
        }
    }
}
