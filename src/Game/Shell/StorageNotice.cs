using static Stage.Ui;

/// <summary>Tells the player as soon as the game can't keep what he does, or had to mend his saved game. The log says why.</summary>
public sealed class StorageNotice : Component
{
    private const float Shown = 6;

    /// <summary>Below everything that a player looks at: the board, the goals, the buttons.</summary>
    private const float AboveEdge = 31;

    private const float BelowEdge = 60;
    private const int Foremost = 1_000_000;

    private readonly Queue<string> _waiting = new();
    private SceneObject? _shown;

    protected override void OnFirstRun()
    {
        JXEngineNotifications.GameDidLoad += TellOfRepair;
        UserFolder.Failed += TellOfFault;
        if (UserFolder.Fault is { } fault) TellOfFault(fault);
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.GameDidLoad -= TellOfRepair;
        UserFolder.Failed -= TellOfFault;
    }

    private void TellOfFault(string fault) => Tell(QLoc.T2(
        "Dialogs", UserFolder.IsTaken ? "BlobIO_OpenElsewhere" : UserFolder.IsFull ? "BlobIO_WriteError" : "BlobIO_FolderClosed", "folder",
        UserFolder.Path ?? ""));

    /// <summary>Once the screens stand that stay.</summary>
    private void TellOfRepair()
    {
        if (JXGameManager.WasBlobRestored || JXGameManager.WasBlobLost)
            CallLater(1, () => Tell(QLoc.T("Dialogs", JXGameManager.WasBlobLost ? "BLOB_Lost_Body" : "BLOB_Corrupted_Body")));
    }

    private void Tell(string text)
    {
        _waiting.Enqueue(text);
        if (!_shown.Exists()) ShowNext();
    }

    /// <summary>One after the other: each may be the one that matters.</summary>
    private void ShowNext()
    {
        if (!_waiting.TryDequeue(out var text)) return;
        var root = World.All<UiRoot>() is { Count: > 0 } roots ? roots[^1] : UiRoot.Create("Notices");
        var notice = Frame("panel-medium", 18, 6, Row(14, Icon("warning", 38), Line(text, TextStyle.Note).Sized(480)))
            .Named("StorageNotice").Add<Panel>(panel => panel.Depth = Foremost).Build(root.Object);
        _shown = notice;
        var edge = -UiRoot.ActiveHeight / 2f;
        notice.LocalPosition = new(0, edge - BelowEdge, 0);
        new Sequence(notice).Append(notice.MoveTo(new Vector2(0, edge + AboveEdge), 0.4f).With(Ease.OutBack)).Rest(Shown)
            .Append(notice.MoveTo(new Vector2(0, edge - BelowEdge), 0.3f).With(Ease.InQuad)).Call(() =>
            {
                notice.Destroy();
                ShowNext();
            }).Unscaled();
    }
}
