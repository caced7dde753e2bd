using static Stage.Ui;

/// <summary>Explains an event: its place, its story, three things to know, one button. Nothing closes it but that button, or the player would miss the event.</summary>
/// <param name="scene">320 x 400.</param>
public sealed class EventInfoDialog(IEventTypeContext live, Element scene) : ModalDialog, IHasLayout
{
    public const float SceneWidth = 320;
    public const float SceneHeight = 400;

    private const float WordsWidth = 430;

    public static EventInfoDialog Example => new(CountingEventContext.Example, Space(SceneWidth, SceneHeight));

    public Element Layout()
    {
        var look = live.CurrentEventInstance?.UIData ?? new();
        var start = look.texts + "_Start";
        return Frame("panel-large", 44, 44, Column(0, Space(0, 32), Row(38, scene.WithTimer(live),
                Column(12, Line(Say(look.texts + "_Story")).Sized(WordsWidth),
                    Column(8, [.. (look.infoIcons ?? []).Select((icon, i) => Row(16, Icon(icon, 46), Line(live.manager.OrNull()?.GetInfo(i + 1) ?? "")).Sized(WordsWidth, 58))]), Space(0, 2),
                    Button("green", Say(QLoc.Exists("Dialogs", start) ? start : "Event_HaveALook"), 260, 76).Named("Start").OnEnter().Answers("Start", true)))))
            .Named("Sheet").Shape(static box => box.MostWidth = 940).FitsWindow().Add<HitArea>().Over(.5f, 0, Ribbon(look.ribbon, Say(look.texts + "_Title")).Named("Title"), 0, 12);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        if (InterstitialManager.Instance.OrNull() is { } cards) cards.BlockInterstitials = true;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (InterstitialManager.Instance.OrNull() is { } cards) cards.BlockInterstitials = false;
    }
}
