using System.Text;
using System.Text.Json;

/// <summary>
/// Follows the file of a level while its maker changes it. Whenever it has another text, a new session begins, which gathers how that plays. The
/// sessions are kept, each with its text beside them.
/// </summary>
/// <param name="levelsFolder">Where makers write levels.</param>
/// <param name="dataFolder">Where sessions are kept; null keeps none.</param>
public sealed partial class LevelTuningManager(string levelsFolder, string? dataFolder)
{
    private static readonly JsonSerializerOptions _readable = new() { WriteIndented = true };

    private readonly Dictionary<string, List<TuningSession>> _levels = [];
    private string _ownFile = "";
    private DateTime _written;

    /// <summary>The name of the level's script, which is its path if it is no level of the game yet; empty before the first one.</summary>
    public string LevelName { get; private set; } = "";

    /// <summary>The one that is written at the moment: its own, or the working copy.</summary>
    public string LevelFile => UsesWorkingCopy && FindWorkingCopy(LevelName) is { } copy ? copy : _ownFile;

    public IReadOnlyList<TuningSession> Sessions => _levels.GetValueOrDefault(LevelName) ?? [];

    public TuningSession? CurrentSession => Sessions is [.., var last] ? last : null;

    private string? Folder => FolderOf(LevelName);

    /// <summary>From now on it is about that level. False when no file is its.</summary>
    public bool Follow(string levelName)
    {
        if (levelName == LevelName) return true;
        var file = levelName.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-')
            ? Path.Combine(levelsFolder, levelName + ".txt")
            : levelName;
        if (!File.Exists(file)) return false;
        (LevelName, _ownFile, _written) = (levelName, file, default);
        if (!_levels.ContainsKey(levelName)) _levels[levelName] = Load();
        if (UsesWorkingCopy) BeginWorkingCopy();
        return true;
    }

    /// <summary>The level's text, if its file was written since the last time; null otherwise.</summary>
    public string? TakeChange()
    {
        if (LevelName == "" || File.GetLastWriteTimeUtc(LevelFile) is var written && written == _written) return null;
        try
        {
            var text = File.ReadAllText(LevelFile);
            _written = written;
            return text;
        }
        catch (IOException)
        {
            return null; // it is being written
        }
    }

    /// <summary>Goes on with the last session, if it had the same text.</summary>
    public void StartSession(string script)
    {
        if (CurrentSession is { } last && last.Script == script) return;
        _levels[LevelName].Add(
            new TuningSession
            {
                Id = CurrentSession?.Id + 1 ?? 0,
                Description = CurrentSession == null ? "Initial Session" : $"{DateTime.Now:d MMM HH:mm}",
                Script = script
            });
    }

    public void Describe(TuningSession session, string description)
    {
        session.Description = description;
        Save();
    }

    /// <summary>With the text that is kept of it. What is open goes on with a new one.</summary>
    public void Delete(TuningSession session)
    {
        if (!_levels.TryGetValue(LevelName, out var sessions) || !sessions.Remove(session)) return;
        if (FileOf(session) is { } file && File.Exists(file)) File.Delete(file);
        if (sessions.Count == 0 || session.Id > sessions[^1].Id) StartSession(session.Script);
        Save();
    }

    public void Forget()
    {
        if (CurrentSession is not { Script: var script }) return;
        foreach (var session in Sessions)
            if (FileOf(session) is { } file && File.Exists(file)) File.Delete(file);
        _levels[LevelName] = [];
        StartSession(script);
        Save();
    }

    /// <summary>Only makers have this folder, so a fault of theirs is said and no more.</summary>
    public void Save()
    {
        if (Folder is not { } folder) return;
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var session in Sessions)
                if (FileOf(session) is { } file && !File.Exists(file)) UserFolder.Replace(file, Encoding.UTF8.GetBytes(session.Script));
            UserFolder.Replace(Path.Combine(folder, "sessions.json"), JsonSerializer.SerializeToUtf8Bytes(Sessions, _readable));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            StageLog.Warning($"The games of {LevelName} are not kept: {error.Message}");
        }
    }

    /// <summary>A draft may be called like a level, or like another draft.</summary>
    private string? FolderOf(string levelName) => dataFolder == null || levelName == "" ? null
        : Path.Combine(dataFolder,
            File.Exists(levelName) ? $"{Path.GetFileNameWithoutExtension(levelName)}-{GameSession.ChecksumOf(Path.GetFullPath(levelName)):x8}" : levelName);

    private string? FileOf(TuningSession session) => Folder is { } folder ? Path.Combine(folder, $"session_{session.Id}.txt") : null;

    private List<TuningSession> Load()
    {
        if (Folder is not { } folder || !File.Exists(Path.Combine(folder, "sessions.json"))) return [];
        try
        {
            var sessions = JsonSerializer.Deserialize<List<TuningSession>>(File.ReadAllText(Path.Combine(folder, "sessions.json"))) ?? [];
            foreach (var session in sessions) session.Script = File.ReadAllText(FileOf(session)!);
            return sessions;
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            var aside = $"{folder}-{DateTime.Now:yyyyMMddHHmmss}";
            Directory.Move(folder, aside);
            StageLog.Warning($"The games of {LevelName} can't be read, and lie in {aside} now: {error.Message}");
            return [];
        }
    }
}
