using System.Globalization;
using Stage;

namespace Desktop;

/// <summary>Keeps what the game has to say in the player's folder; warnings and errors are also shown where it was started.</summary>
internal sealed class GameLog : IDisposable
{
    /// <summary>What fails in every tick would fill the disk.</summary>
    private const int MostRepeats = 100;

    private const int MostErrors = 1000;

    private readonly object _gate = new();
    private readonly Dictionary<string, int> _errors = [];
    private StreamWriter? _file;

    public GameLog()
    {
        StageLog.Written += Write;
        if (UserFolder.At("log.txt") is not { } path) return;
        try
        {
            Directory.CreateDirectory(UserFolder.Path!);
            if (File.Exists(path))
            {
                File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None).Dispose(); // fails while another copy of the game writes there
                File.Move(path, UserFolder.At("log-before.txt")!, true);
            }

            _file = new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // the folder says why when it is checked
        }
    }

    public void Dispose()
    {
        StageLog.Written -= Write;
        _file?.Dispose();
    }

    private void Write(LogKind kind, string message, Exception? error)
    {
        var line = error == null ? $"{kind}: {message}" : $"{kind}: {message}\n{error}";
        lock (_gate)
        {
            if (error != null)
            {
                if (_errors.Count > MostErrors) _errors.Clear();
                var times = _errors[message] = _errors.GetValueOrDefault(message) + 1;
                if (times > MostRepeats) return;
                if (times == MostRepeats) line += "\nThat was said often enough: it stands here no more.";
            }

            try { _file?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss.fff} {line}")); }
            catch (IOException) { _file = null; } // the disk is full: whoever logs must not suffer for it
        }

        if (kind != LogKind.Info) Terminal.Say(line);
    }
}
