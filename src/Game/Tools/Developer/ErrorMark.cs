using static Stage.Ui;

/// <summary>Says in a corner that the game has logged errors. Pressed, it shows them.</summary>
public sealed class ErrorMark : Component
{
    private const int Foremost = 899_999;

    private int _errors;
    private int _seen;
    private SceneObject? _mark;

    protected override void OnCreated() => InGameConsoleDebugLog.ErrorLogged += Count;

    protected override void OnDestroyed() => InGameConsoleDebugLog.ErrorLogged -= Count;

    protected override void OnFrame()
    {
        if (_errors == _seen || World.Get<UiRoot>().OrNull() is not { } root) return;
        _seen = _errors;
        if (_mark.Exists()) _mark.Destroy();
        _mark = Chip("red", _seen == 1 ? "1 error" : $"{_seen} errors")
            .AsButton()
            .Named("ErrorMark")
            .OnClick(Show)
            .Add<Panel>(static panel => panel.Depth = Foremost)
            .Build(root.Object);
        _mark.LocalPosition = new(UiRoot.Area.X + 60, UiRoot.Area.Y + 24, 0);
    }

    private void Count() => Interlocked.Increment(ref _errors);

    private void Show()
    {
        _mark!.Destroy();
        JXDebugConsole.Instance.ShowErrors();
    }
}
