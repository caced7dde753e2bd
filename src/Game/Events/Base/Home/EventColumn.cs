using static Stage.Ui;

/// <summary>The events that have their button at home, one below the other; below them the way to the others.</summary>
public sealed class EventColumn : Component
{
    private EventButton[] _buttons = [];
    private SceneObject _more = null!;

    /// <summary>One of them has something for the player, or is new to him.</summary>
    public bool IsCalling { get; private set; }

    public static Element Layout() => Column(8, [.. Enumerable.Range(0, EventsAtHome.MostAtSide).Select(static _ => EventButton.Layout()),
        Press("round-white", Text("", TextStyle.Figure.Sized(20)), 46).Named("OtherEvents").OnClick(EventsDialog.Open)]).Add<EventColumn>();

    protected override void OnFirstRun()
    {
        _buttons = [.. Object.AllBelow<EventButton>(true)];
        _more = Object.Find("OtherEvents")!;
        JXEngineNotifications.PeriodicUpdate1sec += Refresh;
        JXEngineNotifications.UICloseDialog += OnDialogClosed;
        GameNotifications.EventHudStateChanged += OnEventChanged;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= Refresh;
        JXEngineNotifications.UICloseDialog -= OnDialogClosed;
        GameNotifications.EventHudStateChanged -= OnEventChanged;
    }

    private void OnDialogClosed(JXDialog dialog) => Refresh();

    private void OnEventChanged(EventTypeManager kind) => Refresh();

    private void Refresh()
    {
        if (!_more.Exists()) return; // the HUD is about to go
        IEventAtHome[] events = [.. EventsAtHome.All];
        var asks = Array.Find(events, static one => one.HasGift) ?? events.Take(_buttons.Length).FirstOrDefault(static one => one.IsNew); // one at a time
        IsCalling = asks != null;
        for (var i = 0; i < _buttons.Length; i++) _buttons[i].Show(events.ElementAtOrDefault(i), asks != null && events.ElementAtOrDefault(i) == asks);
        _more.IsActive = events.Length > _buttons.Length;
        _more.GetBelow<Label>(true)!.Text = QLoc.T2("Dialogs", "+Amount", "n", events.Length - _buttons.Length);
    }
}
