/// <summary>One saved game on this machine.</summary>
public interface IJXLocalBlobStorage
{
    /// <summary>A backup took the place of the saved game: the player's id, and the backup's path.</summary>
    Action<string, string>? OnLocalBackupRestored { get; set; }

    /// <summary>The text as a whole zlib stream.</summary>
    byte[]? CompressedContents { get; set; }

    string? Contents { get; set; }

    /// <summary>Nothing was ever saved.</summary>
    bool IsNew { get; }

    bool IsValid { get; }

    /// <summary>What was read isn't what this game has saved last.</summary>
    bool IsFromElsewhere => false;

    /// <summary>Puts the newest good copy in the place of the saved game; false when there is none.</summary>
    bool Restore();

    void DeleteBlobFromLocalStorage();
}
