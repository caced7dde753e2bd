using System.Collections;

/// <summary>Asks about tracking, notes the answer, and leaves.</summary>
public class AdTrackerDialogState : JXGameState
{
    private readonly RoutineHandle _showing = new();
    private int _seenCount;
    private AdTrackerSoftPrompt? _dialog;

    public void SetupSoftPrompt(int seenCount) => _seenCount = seenCount;

    public override void OnEnterState()
    {
        base.OnEnterState();
        _showing.Start(ShowDialogEnumerator(), this);
    }

    public override void OnExitState()
    {
        base.OnExitState();
        _showing.Stop();
        if (_dialog.Exists()) Dialogs.Close(_dialog, immediately: true);
        _dialog = null;
    }

    private IEnumerator ShowDialogEnumerator()
    {
        _dialog = ModalDialog.DoModal<AdTrackerSoftPrompt>(_seenCount);
        if (_dialog.Exists())
        {
            string?[] answer = [""];
            yield return ModalDialog.WaitOnClose(_dialog, answer);
            if (answer[0] == AdTrackerSoftPrompt.Accept) AdTrackerManager.Instance.OrNull()?.SoftPromptPermissionAccepted();
            else AdTrackerManager.Instance.OrNull()?.SoftPromptPermissionDenied();
        }

        Leave();
    }
}
