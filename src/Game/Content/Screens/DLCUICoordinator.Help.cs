using System.Globalization;

namespace MarzelMatch.DLC;

/// <summary>Help for a full disk, and what is counted.</summary>
public sealed partial class DLCUICoordinator
{
    private const string OutOfStorageText = "dlcStorageFull";

    /// <summary>Says where the game keeps its things, and what else can go.</summary>
    public void LaunchHelpPage()
    {
        JXGenericDialog.Open(QLoc.T("Dialogs", "DLC_Dialog_Help_Title"),
            QLoc.T2("Dialogs", "DLC_Dialog_Help_Body", "amount", MathF.Ceiling(GetStorageRequiredMB()), "folder", UserFolder.Path ?? ""),
            QLoc.T("Dialogs", "DLC_Dialog_Generic_Ok"));
        Count("show_me", OutOfStorageText);
    }

    public void LogForcedAcceptButtonTapStat() => Count("accept", GetStatStringForStateName(DLCDialogState.Forced));

    public void LogOutOfStorageDialogClosed() => Count("close", OutOfStorageText);

    private static string GetStatGenus()
    {
        var level = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0;
        var room = RoomManager.Instance.OrNull()?.GetCurrentRoomName();
        var zone = SocketManager.Instance.OrNull()?.GetLastUnlockedZone();
        return string.Create(CultureInfo.InvariantCulture, $"{level}_{OrError(room)}_{OrError(zone)}");
    }

    private static string OrError(string? name) => string.IsNullOrEmpty(name) ? "error" : name;

    private static void Count(string what, string about) =>
        StatManager.TrackCount("DLC", "dialog", what, about, ((int)OrvaneConstants.ClientId).ToString(CultureInfo.InvariantCulture), GetStatGenus(), 1);

    private void LogDialogOpenStats(DLCDialogState state)
    {
        if (state is not (DLCDialogState.Unknown or DLCDialogState.Offline or DLCDialogState.EndOfContent)) Count("view", GetStatStringForStateName(state));
    }

    private string GetStatStringForStateName(DLCDialogState state) => state switch
    {
        DLCDialogState.Forced => string.Create(CultureInfo.InvariantCulture, $"dlcForced_{downloadSizeBytes}"),
        DLCDialogState.OutOfContent => "dlcDownloading",
        DLCDialogState.OutOfStorage => OutOfStorageText,
        DLCDialogState.RestartRequired => "dlcSoftRestart",
        _ => "",
    };
}
