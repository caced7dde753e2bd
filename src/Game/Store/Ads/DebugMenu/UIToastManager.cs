/*
 * Queues short messages and shows each for its own time. Toast starts a single ShowAll routine,
 * which works through the queue, including whatever is added meanwhile, and then hides the panel.
 * Layout must have run first, since it fills in the panel and label.
 */
using System.Collections;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>Short notices, one after another. Those that come while it is off wait for the next one.</summary>
public sealed class UIToastManager : Component
{
    private static UIToastManager? _instance;

    private readonly Queue<(string Message, float Duration)> _waiting = [];
    private bool _isToasting;
    private SceneObject _panel = null!;
    private Label _messageLabel = null!;

    public static UIToastManager? Instance => _instance.Exists() ? _instance : _instance = World.Get<UIToastManager>();

    public Element Layout() => Frame("tip", 26, 14,
        Text("", TextStyle.Body with { Color = TextStyle.Cream }).With<Label>(label => (_messageLabel, label.HasMarkup) = (label, false)))
        .Named("Toast").Shape(static box => box.MostWidth = DebugMenuLayout.Width).Do(panel => (_panel, panel.IsActive) = (panel, false));

    /// <returns>Whether it is shown at once.</returns>
    public bool Toast(string message, float time)
    {
        _waiting.Enqueue((message, time));
        // Starting a second routine would have two of them writing to one label, so a running one
        // is left to pick the message up.
        if (_isToasting || !Object.IsActiveInScene) return false;
        StartRoutine(ShowAll());
        return true;
    }

    protected override void OnDisabled() => End();

    private IEnumerator ShowAll()
    {
        _isToasting = _panel.IsActive = true;
        while (_waiting.TryDequeue(out var toast))
        {
            _messageLabel.Text = toast.Message;
            // With toasts of 2 and 3 seconds queued, the panel stays up for about 5 and
            // _isToasting holds throughout.
            yield return Wait.UnscaledSeconds(toast.Duration);
        }

        End();
    }

    private void End() => _isToasting = _panel.IsActive = false;
}
