namespace MarzelMatch.DLC;

/// <summary>The dialog about the content. Escape doesn't close it, so each of its looks has a button that leads on.</summary>
[Dialog]
public partial class DLCDialogViewModel : ViewModelBase, IHasLayout, IHardwareBackButtonHandler
{
    private const string Prefix = "DLC_Dialog_";
    private const string OutOfContentDownloading = "DLC_Dialog_OutOfContent_Downloading";
    private const string OutOfContentComplete = "DLC_Dialog_OutOfContent_Complete";
    private const string OutOfContentRestart = "DLC_Dialog_OutOfContent_Restart";
    private const string EndOfContentOnline = "DLC_Dialog_EndOfContent_Online";
    private const string EndOfContentOffline = "DLC_Dialog_EndOfContent_Offline";
    private const string GenericRestart = "DLC_Dialog_Generic_Restart";
    private const string GenericOk = "DLC_Dialog_Generic_Ok";

    private DLCUIModel _model = null!;

    public DLCDialogState State => _model.DialogState;

    public string HeaderLocKey => $"{Prefix}Header_{State}";

    public bool RestartRequired => _model.RestartRequired;

    public string ContinueOrRestartButtonLocKey => RestartRequired ? GenericRestart : GenericOk;

    public float StorageAmountRequiredMB => _model.StorageRequiredMB;

    public float DownloadSizeMB => _model.DownloadSizeMB;

    public float DownloadProgressMB => _model.DownloadProgressMB;

    public bool IsOnline => _model.IsOnline;

    public string ExceptionString => _model.ExceptionString;

    /// <summary>From 0 to 1.</summary>
    public float DownloadProgressPercent => DownloadSizeMB > 0 ? DownloadProgressMB / DownloadSizeMB : 0;

    /// <summary>Whoever has a slow connection sees by it whether to wait.</summary>
    public string DownloadAmount => DownloadSizeMB < 1 ? "" : QLoc.T2(
        "Dialogs", "DLC_Dialog_OutOfContent_Amount", "done", (int)DownloadProgressMB, "all", (int)MathF.Ceiling(DownloadSizeMB));

    public int PercentInt => (int)(DownloadProgressPercent * 100);

    public string EndOfContentLocKey => IsOnline ? EndOfContentOnline : EndOfContentOffline;

    public string OutOfContentLocKey =>
        _model.Coordinator.IsDownloading() ? OutOfContentDownloading : RestartRequired ? OutOfContentRestart : OutOfContentComplete;

    public string RestartRequiredLocKey => OutOfContentRestart;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        if (models is not [DLCUIModel model, ..]) return;
        _model = model;
        base.Initialize(parent, models);
    }

    public void OnForcedAcceptButtonTap()
    {
        _model.Coordinator.LogForcedAcceptButtonTapStat();
        CloseDialog();
    }

    public void CloseDialog()
    {
        if (State == DLCDialogState.OutOfStorage) _model.Coordinator.LogOutOfStorageDialogClosed();
        _model.Coordinator.CloseDialog();
    }

    public void StopWaiting() => _model.Coordinator.StopWaiting();

    public void Restart() => _model.Coordinator.RestartGame();

    public void LaunchHelpPage() => _model.Coordinator.LaunchHelpPage();

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = flags.CloseDialogInEngine = false;
}
