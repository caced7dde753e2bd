using System.Globalization;
using System.Text;

namespace Stage;

/// <summary>Small named values that stay on this machine: what is muted, what was seen already.</summary>
public static class Preferences
{
    private const string FileName = "preferences.json";

    private static JsonMap? _values;
    private static object _gate = new();
    private static Task _writing = Task.CompletedTask;
    private static int _lastTicket;
    private static int _lastWritten;

    /// <summary>Whether something was written since the last <see cref="Save"/>.</summary>
    public static bool IsChanged { get; private set; }

    private static JsonMap Values => _values ??= Read();

    public static int GetInt(string key, int defaultValue = 0) => OrvaneUtil.GetOrDefault(Values, key, defaultValue);

    public static long GetLong(string key, long defaultValue = 0) => OrvaneUtil.GetOrDefault(Values, key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => OrvaneUtil.GetOrDefault(Values, key, defaultValue);

    public static string GetString(string key, string defaultValue = "") =>
        Values.TryGetValue(key, out var value) && value != null ? Convert.ToString(value, CultureInfo.InvariantCulture)! : defaultValue;

    /// <summary>A number, a text or a flag.</summary>
    public static void Set(string key, object value)
    {
        Values[key] = value;
        IsChanged = true;
    }

    public static bool HasKey(string key) => Values.ContainsKey(key);

    public static void DeleteKey(string key) => IsChanged |= Values.Remove(key);

    /// <summary>All whose names begin so.</summary>
    public static void DeleteKeys(string beginning)
    {
        foreach (var key in Values.Keys.Where(key => key.StartsWith(beginning, StringComparison.Ordinal)).ToArray()) DeleteKey(key);
    }

    public static void DeleteAll()
    {
        Values.Clear();
        IsChanged = true;
    }

    /// <exception cref="IOException">They can't be written; they stay as they are in memory.</exception>
    public static void Save()
    {
        if (UserFolder.At(FileName) is { } path) Write(path, Serialize(), ++_lastTicket);
        IsChanged = false;
    }

    /// <summary>The same, but nobody waits for the disk. What couldn't be written is written with the next save.</summary>
    public static void SaveBeside()
    {
        IsChanged = false;
        if (UserFolder.At(FileName) is not { } path) return;
        var (bytes, ticket) = (Serialize(), ++_lastTicket);
        _writing = Task.Run(() =>
        {
            try
            {
                Write(path, bytes, ticket);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                IsChanged = true; // the player has been told
            }
        });
    }

    /// <summary>Before the game ends: what is on its way to the disk arrives there.</summary>
    public static void Finish() => _writing.Wait();

    private static byte[] Serialize() => Encoding.UTF8.GetBytes(Json.SerializeHumanReadable(Values)!);

    /// <summary>A later one is never replaced by an earlier one.</summary>
    private static void Write(string path, byte[] bytes, int ticket)
    {
        lock (_gate)
        {
            if (ticket < _lastWritten) return;
            UserFolder.Replace(path, bytes);
            _lastWritten = ticket;
        }
    }

    private static JsonMap Read()
    {
        if (UserFolder.At(FileName) is not { } path || !File.Exists(path)) return [];
        try
        {
            if (Json.Deserialize(File.ReadAllText(path)) is JsonMap values) return values;
            File.Move(path, path + ".damaged", true);
            StageLog.Warning($"{path} can't be read. It was set aside, and the game begins with its usual settings.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            StageLog.Warning($"{path} can't be read, so the game begins with its usual settings: {error.Message}");
        }

        return [];
    }
}
