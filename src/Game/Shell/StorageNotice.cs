using static Stage.Ui;

/// <summary>
/// Tells the player as soon as the game can't keep what he does, or had to mend his saved game. The log says why. It stays until he has read it: an
/// evening may hang on it.
/// </summary>
public sealed class StorageNotice : Component
{
    private const float SecondsUntilAgain = 600;

    /// <summary>Below everything that a player looks at: the board, the goals, the buttons.</summary>
    private const float AboveEdge = 31;

    private const float BelowEdge = 60;
    private const int Foremost = 1_000_000;

    private readonly Queue<News> _waiting = new();
    private News? _told;
    private SceneObject? _shown;
    private float _height;

    private enum News
    {
        NothingIsKept,
        SaveWasMended,
    }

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

    protected override void OnFrame()
    {
        if (_told == News.NothingIsKept && UserFolder.Fault == null) TakeAway();
        else if (_told != null && (!_shown.Exists() || _height != UiRoot.ActiveHeight)) Show(); // its screen has gone, or changed its shape
    }

    private void TellOfFault(string fault) => Tell(News.NothingIsKept);

    /// <summary>Once the screens stand that stay.</summary>
    private void TellOfRepair()
    {
        if (JXGameManager.WasBlobRestored || JXGameManager.WasBlobLost) CallLater(1, () => Tell(News.SaveWasMended));
    }

    /// <summary>One after the other: each may be the one that matters.</summary>
    private void Tell(News news)
    {
        if (_told == news || _waiting.Contains(news)) return;
        _waiting.Enqueue(news);
        if (_told == null) ShowNext();
    }

    private void ShowNext()
    {
        if (!_waiting.TryDequeue(out var news)) return;
        _told = news;
        Show();
    }

    private void Show()
    {
        _shown.OrNull()?.Destroy();
        var root = World.All<UiRoot>() is { Count: > 0 } roots ? roots[^1] : UiRoot.Create("Notices");
        var notice = Frame("panel-medium", 18, 6, Row(
            14, Icon("warning", 38), Line(Describe(), TextStyle.Note).Sized(480),
            Press("round-white", Mark("tick", 20, TextStyle.Ink), 40).Named("Read").OnClick(OnRead)))
            .Named("StorageNotice").Add<Panel>(panel => panel.Depth = Foremost).Build(root.Object);
        (_shown, _height) = (notice, UiRoot.ActiveHeight);
        notice.LocalPosition = new(0, -_height / 2f - BelowEdge, 0);
        notice.MoveTo(new Vector2(0, -_height / 2f + AboveEdge), 0.4f).With(Ease.OutBack).Unscaled();
    }

    private string Describe() => QLoc.T2(
        "Dialogs",
        _told == News.NothingIsKept
            ? UserFolder.IsTaken ? "BlobIO_OpenElsewhere" : UserFolder.IsFull ? "BlobIO_WriteError" : "BlobIO_FolderClosed"
            : JXGameManager.WasBlobLost ? "BLOB_Lost_Body" : "BLOB_Corrupted_Body",
        "folder", UserFolder.Path ?? "");

    /// <summary>As long as nothing is kept, he hears it again in a while.</summary>
    private void OnRead()
    {
        if (_told == News.NothingIsKept)
            CallLater(SecondsUntilAgain, () =>
            {
                if (UserFolder.Fault != null) Tell(News.NothingIsKept);
            });
        TakeAway();
    }

    private void TakeAway()
    {
        _told = null;
        if (_shown.OrNull() is { } notice)
            notice.MoveTo(new Vector2(0, -_height / 2f - BelowEdge), 0.3f).With(Ease.InQuad).Unscaled().Then(notice.Destroy);
        _shown = null;
        ShowNext();
    }
}
