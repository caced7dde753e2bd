namespace MarzelMatch.DLC;

/// <summary>What the dialog about the content shows.</summary>
public class DLCUIModel : IDisposable
{
    public DLCUIModel(DLCUICoordinator coordinator)
    {
        ArgumentNullException.ThrowIfNull(coordinator);
        Coordinator = coordinator;
    }

    public DLCUICoordinator Coordinator { get; }
    public float DownloadSizeMB { get; set; }
    public float StorageRequiredMB { get; set; }
    public float DownloadProgressMB { get; set; }
    public bool IsOnline { get; set; }
    public bool RestartRequired { get; set; }
    public DLCDialogState DialogState { get; set; }
    public string ExceptionString { get; set; } = "";

    public void Dispose() => GC.SuppressFinalize(this);
}
