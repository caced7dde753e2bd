using System.Text;

/// <summary>
/// A copy of the level in which its maker tries what he isn't sure of. As long as it is used, the level is built from it, on this machine only; when it is
/// good it takes the place of the level's own file.
/// </summary>
public sealed partial class LevelTuningManager
{
    private readonly PlayerPrefsBoolSetting _useWorkingCopy = new("LevelTuningManager.UseWorkingCopy", "Use Working Copy", false);

    public bool UsesWorkingCopy
    {
        get => _useWorkingCopy.Value;
        set
        {
            _useWorkingCopy.Value = value;
            if (value) BeginWorkingCopy();
            _written = default;
        }
    }

    /// <summary>What a level is to be built from in place of its own text; null while no copy is used.</summary>
    public string? ReadWorkingCopy(string levelName)
    {
        if (!UsesWorkingCopy || FindWorkingCopy(levelName) is not { } copy) return null;
        try
        {
            return File.ReadAllText(copy) is { Length: > 0 } text ? text : null;
        }
        catch (IOException)
        {
            return null; // it is being written
        }
    }

    /// <summary>From now on that text is tried.</summary>
    public void WriteWorkingCopy(string text)
    {
        if (CopyOf(LevelName) is not { } copy) return;
        UserFolder.Replace(copy, Encoding.UTF8.GetBytes(text));
        UsesWorkingCopy = true;
    }

    /// <summary>It is good: the level's own file is exchanged for it.</summary>
    public void CopyWorkingCopyToLevelFile()
    {
        if (ReadWorkingCopy(LevelName) == null) return; // an empty one is none
        File.Move(CopyOf(LevelName)!, _ownFile, true);
        UsesWorkingCopy = false;
    }

    private string? CopyOf(string levelName) => FolderOf(levelName) is { } folder ? Path.Combine(folder, "WorkingLevel.txt") : null;

    private string? FindWorkingCopy(string levelName) => CopyOf(levelName) is { } copy && File.Exists(copy) ? copy : null;

    private void BeginWorkingCopy()
    {
        if (CopyOf(LevelName) is { } copy && !File.Exists(copy)) UserFolder.Replace(copy, File.ReadAllBytes(_ownFile));
    }
}
