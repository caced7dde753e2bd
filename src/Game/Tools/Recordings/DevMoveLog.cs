using System.Globalization;

/// <summary>A level maker's diary: which board it was, and the moves that were made on it, in a file that is kept for a week.</summary>
public sealed class DevMoveLog : RackBaseHelper
{
    public const string Prefix = "MoveLog_";

    private static readonly TimeSpan _kept = TimeSpan.FromDays(8);

    public DevMoveLog(string folder, DateTime now) : base(GameSession.Rack!)
    {
        Filename = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{Prefix}{now:yyMMdd_HHmmss}.txt"));
        DeleteOldLogFiles(folder, now);
        WriteLog(string.Create(CultureInfo.InvariantCulture,
            $"# {now:MMMM dd, yyyy; H:mm:ss}\n# Level: {GameSession.GetLevelNameHint()}\n\nlevel {_rackDef.LevelName}\n")
            + string.Create(CultureInfo.InvariantCulture, $"scriptchecksum {_rackDef.ScriptChecksum:x8}\nrandomseed {InitialRandomSeed}\n"));
    }

    public string Filename { get; }

    /// <summary>As they can be played again.</summary>
    public List<string> MoveHistory { get; } = [];

    public void SaveMove(string command, IEnumerable<Vector2> coords)
    {
        MoveHistory.Add(Playback.EncodePlaybackString(command, coords));
        WriteLog($"\n{MoveHistory[^1]}\n");
    }

    /// <summary>No diary is worth a game that stops.</summary>
    private void WriteLog(string text)
    {
        try
        {
            File.AppendAllText(Filename, text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }

    private static void DeleteOldLogFiles(string folder, DateTime now)
    {
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var file in Directory.GetFiles(folder, Prefix + "*"))
                if (File.GetCreationTime(file) + _kept < now) File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }
}
