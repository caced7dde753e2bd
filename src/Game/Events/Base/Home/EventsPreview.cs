using static Stage.Ui;

/// <summary>Tells a new player that there will soon be more to do, as long as there is nothing yet.</summary>
public sealed class EventsPreview : IEventAtHome
{
    private const string EVENT_PREVIEW_ENABLED_SETTING = "events_preview_enabled";
    private const string EVENT_HUD_PREVIEW_UNLOCK_SETTING = "events_preview_unlock_level";
    private const string EVENT_HUD_PREVIEW_MAX_SETTING = "events_preview_max_level";

    public bool IsAtHome =>
        JXProtoDatabase.GetSetting(EVENT_PREVIEW_ENABLED_SETTING) && GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() is { } level
            && JXProtoDatabase.GetSetting(EVENT_HUD_PREVIEW_UNLOCK_SETTING) < level
            && level < JXProtoDatabase.GetSetting(EVENT_HUD_PREVIEW_MAX_SETTING) && level < OpensAtLevel && !EventsAtHome.IsAnyEventOn;

    public bool IsEvent => false;
    public string Icon => "event-lanterns";
    public string TitleKey => "Events_Preview_Title";
    public long EndTimestamp => 0;
    public bool IsNew => false;
    public bool HasGift => false;

    /// <summary>Of all that is on now, the first that he would meet.</summary>
    public int OpensAtLevel => (EventManager.Instance.OrNull()?.GetAllEventManagers() ?? [])
        .Select(static kind => kind.Context?.EventInstanceScheduler?.LevelOfNext)
        .Min() ?? 0;

    public void OpenFromHome()
    {
        Track("view");
        Dialogs.Open(new EventsPreviewDialog()).OnCompleted(static () => Track("click"));
    }

    private static void Track(string phylum) =>
        StatManager.TrackCount("dialog", "events_preview", phylum, "", "", GameProgressManager.GetLastUnlockedLevelName(), 1);

    private sealed class EventsPreviewDialog : ModalDialog, IHasLayout
    {
        public Element Layout() => Notice("gold", Say("Events_Preview_Title"), Icon("event-lanterns", 130), Text(Say("Events_Preview_Description")).Sized(420),
            Button("green", Say("Great"), 240, 72).OnEnter().Answers("OK", true));
    }
}
