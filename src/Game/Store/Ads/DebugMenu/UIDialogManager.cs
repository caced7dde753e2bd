/*
 * Queues messages and shows them in one panel, each until OK is clicked. ShowDialog opens the
 * panel only when none is showing; after that each click on OK pulls the next message. Layout must
 * have run first, since it fills in the panel and label.
 */
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>Notices that stay until they are answered, one after another.</summary>
public sealed class UIDialogManager : Component
{
    private static UIDialogManager? _instance;

    private readonly Queue<string> _waiting = [];
    private bool _isShowing;
    private SceneObject _panel = null!;
    private Label _messageLabel = null!;

    public static UIDialogManager? Instance => _instance.Exists() ? _instance : _instance = World.Get<UIDialogManager>();

    public Element Layout() => Frame("panel-medium", 32, 26, Column(
            18,
            Text("").With<Label>(label => (_messageLabel, label.HasMarkup) = (label, false)),
            Button("green", "OK", 130).Named("OK").OnClick(OkButtonClicked)))
        .Named("Dialog")
        .Shape(static box => (box.Least, box.MostWidth) = (new(360, 0), 560))
        .Add<HitArea>()
        .Do(panel => (_panel, panel.IsActive) = (panel, false));

    public void ShowDialog(string message)
    {
        _waiting.Enqueue(message);
        if (!_isShowing && Object.IsActiveInScene) ShowNextMessage();
    }

    public void ShowNextMessage()
    {
        // One result drives both flag and panel: an empty queue yields false, which hides the
        // panel and lets the next ShowDialog open it again.
        _isShowing = _panel.IsActive = _waiting.TryDequeue(out var message);
        _messageLabel.Text = message ?? "";
    }

    public void OkButtonClicked() => ShowNextMessage();

    /// <summary>
    /// The message on show has already left the queue and is lost; those behind it stay queued.
    /// </summary>
    protected override void OnDisabled() => _isShowing = _panel.IsActive = false;
}
