using MarzelMatch.DLC;

/// <summary>
/// Steps that try out what the game does with content that comes later. "packs" lists the files of the release that is played, and where each lies; "packs damage" spoils
/// one that was fetched, "packs damage list" the list of them, "packs delete" deletes all, and "packs look" asks at once whether there is a newer release. "rules" shows
/// by what this machine is judged, as a host writes it into his settings.
/// </summary>
public static class PackSteps
{
    public static void Teach()
    {
        PlayScript.Teach("packs", static words => DLCCoordinatorBase.Instance.OrNull() is { } content && Do(content, string.Join(' ', words[1..])));
        PlayScript.Teach("rules", static _ =>
        {
            JXDebugConsole.Log(PerformanceManager.DescribeRules());
            return true;
        });
    }

    private static bool Do(DLCCoordinatorBase content, string what)
    {
        switch (what)
        {
            case "":
                foreach (var file in content.DebugListOfAllFilesInManifest() ?? [])
                    JXDebugConsole.Log($"{file.FileName}: {(file.FileExistsLocally ? "here" : file.FileExistsRemotely ? "can be fetched" : "missing")}", file is { FileExistsLocally: false, FileExistsRemotely: false } ? JXDebugConsole.MessageTypes.Error : JXDebugConsole.MessageTypes.Normal);
                break;
            case "damage": content.DebugCorruptFile(); break;
            case "damage list": content.DebugCorruptManifest(); break;
            case "delete": content.DebugDeleteLocalData(); break;
            case "look": content.DebugForceManifestCheck(); break;
            default: throw new FormatException($"packs can be damaged, deleted or looked for, not \"{what}\"");
        }

        return true;
    }
}
