using System.Globalization;

/// <summary>What a level is in its surroundings: its region, its chapter, its number, its script.</summary>
public static class ProtoArcadeLevelExtensions
{
    public static ProtoChapter? GetChapter(this ProtoArcadeLevel level) => ProtoChapter.GetChapters()?.FirstOrDefault(chapter =>
        !chapter.isFuture && level.levelNum >= chapter.firstLevel && level.levelNum < chapter.firstLevel + chapter.levelCount);

    /// <summary>A number filled with zeros on the left; another name as it is.</summary>
    public static string? GetNameWithPadding(this ProtoArcadeLevel level, int padding) =>
        int.TryParse(level.name, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number.ToString("D" + padding, CultureInfo.InvariantCulture) : level.name;

    /// <summary>The number shown for the level: in a region beside the progression its place there.</summary>
    public static int GetLevelNumberInRegion(this ProtoArcadeLevel level)
    {
        if (level.Region is { omitFromProgression: true } region)
        {
            var index = Array.FindIndex(region.levels ?? [], other => other.name == level.name);
            if (index >= 0) return level.Kind.NumberAt?.Invoke(index) ?? index + 1;
            JXDebugLog.SplunkLog("Couldn't find level " + level.name, JXDebugLog.ErrorType.GoldenTicket, "", JXDebugLog.LogLevel.ERROR);
        }

        return level.levelNum;
    }

    /// <summary>For developers: the characters beside the board from a JSON file beside the program. Without a sound one they stay as they are.</summary>
    public static void LoadAvatarBytes(this ProtoArcadeLevel level, string fileName)
    {
        if (Json.Deserialize(DevLoadingManager.ReadText(fileName + ".json")) is { } avatars)
            level.avatarBytes = DevLoadingManager.Compress(Json.Serialize(avatars)!);
    }

    /// <summary>It lies ready, and needn't be read first.</summary>
    public static bool DoesScriptExists(this ProtoArcadeLevel level) => GameTuningManager.Instance.OrNull()?.IsLevelLoaded(level.scriptName) == true;

    public static string? GetOrDecompressScript(this ProtoArcadeLevel level) => GameTuningManager.Instance.OrNull()?.GetLevel(level.scriptName);
}
