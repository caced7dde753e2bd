using System.Globalization;
using MarzelMatch.DLC.Exceptions;

namespace MarzelMatch.DLC;

/// <summary>Tells the player about the content: that it comes, that it doesn't, and what he can do then. There is one dialog for all of it.</summary>
public sealed partial class DLCUICoordinator : IDisposable
{
    private const float LeastShown = .01f;
    private const double BytesInAMebibyte = 1 << 20;

    private readonly DLCUIModel _currentModel;
    private DLCDialogViewModel? _currentViewModel;
    private long storageRequiredBytes;
    private long downloadSizeBytes;

    public DLCUICoordinator() => _currentModel = new DLCUIModel(this);

    /// <summary>How often the player has gone on to something else while he could have waited.</summary>
    public int TimesLeft { get; private set; }

    /// <summary>At least a hundredth, so that something never looks like nothing.</summary>
    public static float ConvertToMB(long bytes) => MathF.Max(LeastShown, (float)Math.Round(bytes / BytesInAMebibyte, 2));

    /// <summary>Says what went wrong while content was fetched.</summary>
    /// <param name="restartRequired">The game can't go on from here.</param>
    public void HandleException(Exception? error, bool restartRequired)
    {
        if (error is NotAwaitedException) return; // he knows
        _currentModel.RestartRequired = restartRequired;
        switch (error)
        {
            case RestartRequiredException:
                OpenDLCDialog(DLCDialogState.RestartRequired);
                break;
            case OfflineException:
                OpenDLCDialog(DLCDialogState.Offline);
                break;
            case OutOfStorageException full:
                storageRequiredBytes = full.BytesRequired;
                OpenDLCDialog(DLCDialogState.OutOfStorage);
                break;
            default:
                _currentModel.ExceptionString = "";
                OpenDLCDialog(DLCDialogState.Unknown);
                JXDebugLog.SplunkLog("Unknown exception occured: " + error, JXDebugLog.ErrorType.DLCSystem);
                break;
        }

        NotifyViewModelOfChange();
    }

    public void OpenDLCDialog(DLCDialogState state)
    {
        SetState(state);
        if (_currentViewModel.Exists()) return;
        _currentViewModel = JXUIManager.Instance.OrNull()?.OpenCustomDialog<DLCDialogViewModel>();
        if (_currentViewModel.OrNull() is not { } dialog) return;
        dialog.Initialize(null, [_currentModel]);
        dialog.Destroyed += () =>
        {
            if (ReferenceEquals(_currentViewModel, dialog)) Forget(); // all dialogs were closed at once
        };
        if (DLCCoordinatorBase.Instance.OrNull() is { } content) content.DownloadProgressUpdated += OnDownloadProgressUpdated;
        HUDTween.RaiseTween(HUDTweenType.disperse);
        LogDialogOpenStats(state);
    }

    /// <summary>From now on the dialog comes and goes with the downloads that the player waits for.</summary>
    public void RegisterListenerForDownloads()
    {
        if (DLCCoordinatorBase.Instance.OrNull() is not { } content) return;
        content.Downloading.Changed -= OnDownloadChanged;
        content.Downloading.Changed += OnDownloadChanged;
    }

    public bool IsDownloading() => DLCCoordinatorBase.Instance.OrNull() is { Downloading.Value: true };

    public bool IsOnline() => ConnectionSentry.AllOnline.Value;

    public float GetDownloadSizeMB() => ConvertToMB(downloadSizeBytes);

    public float GetStorageRequiredMB() => ConvertToMB(storageRequiredBytes);

    public void CloseDialog()
    {
        if (!_currentViewModel.Exists()) return;
        var dialog = _currentViewModel;
        Forget();
        Dialogs.Close(dialog);
    }

    /// <summary>What he wanted doesn't open later, when he is somewhere else.</summary>
    public void StopWaiting()
    {
        TimesLeft++;
        CloseDialog();
    }

    public void RestartGame()
    {
        Count("accept", "dlcSoftRestart");
        CloseDialog();
        DLCCoordinatorBase.Instance.OrNull()?.RestartGame();
    }

    public void Dispose() => _currentModel.Dispose();

    private void SetState(DLCDialogState state)
    {
        _currentModel.DialogState = state;
        _currentModel.DownloadSizeMB = GetDownloadSizeMB();
        _currentModel.IsOnline = IsOnline();
        _currentModel.StorageRequiredMB = GetStorageRequiredMB();
        NotifyViewModelOfChange();
    }

    private void NotifyViewModelOfChange() => _currentViewModel.OrNull()?.NotifyAllPropertiesChanged();

    /// <summary>The dialog goes, whoever closed it, and the HUD comes back.</summary>
    private void Forget()
    {
        _currentViewModel = null;
        if (DLCCoordinatorBase.Instance.OrNull() is { } content) content.DownloadProgressUpdated -= OnDownloadProgressUpdated;
        HUDTween.RaiseReset(HUDTweenType.disperse);
        JXUIManager.Instance.OrNull()?.EnableInputBlocker(false);
    }

    private void OnDownloadProgressUpdated(object? sender, TransferProgressEventArgs update)
    {
        downloadSizeBytes = update.Progress.ExpectedBytes;
        _currentModel.DownloadProgressMB = ConvertToMB(update.Progress.ReceivedBytes);
        _currentModel.DownloadSizeMB = GetDownloadSizeMB();
        if (!_currentViewModel.Exists()) return;
        _currentViewModel.NotifyPropertyChanged(nameof(DLCDialogViewModel.DownloadProgressMB));
        _currentViewModel.NotifyPropertyChanged(nameof(DLCDialogViewModel.PercentInt));
        _currentViewModel.NotifyPropertyChanged(nameof(DLCDialogViewModel.DownloadProgressPercent));
        _currentViewModel.NotifyPropertyChanged(nameof(DLCDialogViewModel.DownloadAmount));
    }

    private void OnDownloadChanged(object? sender, EventArgs args)
    {
        if (IsDownloading())
        {
            OpenDLCDialog(DLCDialogState.OutOfContent);
        }
        else if (_currentModel.DialogState == DLCDialogState.OutOfContent)
        {
            Count("complete", string.Create(CultureInfo.InvariantCulture, $"dlcDownloading_{downloadSizeBytes}"));
            CloseDialog();
        }
    }
}
