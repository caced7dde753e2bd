using static Stage.Ui;

/// <summary>Tells the player as soon as the game can't keep what he does. The log says why.</summary>
public sealed class StorageNotice : Component
{
    private const float Shown = 10;
    private const float Above = 60;
    private const int Foremost = 1_000_000;

    protected override void OnFirstRun()
    {
        UserFolder.Failed += Show;
        if (UserFolder.Fault is { } fault) Show(fault);
    }

    protected override void OnDestroyed() => UserFolder.Failed -= Show;

    private static void Show(string fault)
    {
        var root = World.All<UiRoot>() is { Count: > 0 } roots ? roots[^1] : UiRoot.Create("Notices");
        var notice = Frame("panel-medium", 20, 14, Row(14, Icon("warning", 48), Text(QLoc.T2("Dialogs", "BlobIO_WriteError"), TextStyle.Note).Sized(420)))
            .Named("StorageNotice").Add<Panel>(panel => panel.Depth = Foremost).Build(root.Object);
        notice.LocalPosition = new(0, UiRoot.ActiveHeight / 2f + Above, 0);
        new Sequence(notice).Append(notice.MoveTo(new Vector2(0, UiRoot.ActiveHeight / 2f - Above), 0.4f).With(Ease.OutBack)).Rest(Shown)
            .Append(notice.MoveTo(new Vector2(0, UiRoot.ActiveHeight / 2f + Above), 0.3f).With(Ease.InQuad)).Call(notice.Destroy).Unscaled();
    }
}
