using static Stage.Ui;

/// <summary>An event is over: what came of it, and no word about what the player has missed.</summary>
/// <param name="countedAs">Under which it is counted; empty for none.</param>
/// <param name="values">For the words, as name, value, name, value.</param>
public sealed class EventEndDialog(BaseEvent_UIData look, string headline, string words, Element gained, string countedAs = "", params object?[] values) : ModalDialog, IHasLayout
{
    public static EventEndDialog Example => new(new() { icon = "event-honey", texts = "GatherEvent001" }, "GatherEvent001_End_Title", "GatherEvent001_End_Body", Space(0));

    public Element Layout() => Frame("panel-large", 56, 40, Column(
            12, Space(480, 62), Text(Say(headline), TextStyle.Headline), Text(Say(words, values), TextStyle.Lead.Sized(21)).Sized(460), gained, Space(0, 4),
            Button("green", Say("OK"), 260, 76).OnEnter().Answers("OK", true)))
        .Named("Sheet").Shape(static box => box.MostWidth = 660).FitsWindow().Add<HitArea>()
        .Over(.5f, 0, Icon(look.icon, 138), 0, -56).Over(.5f, 0, Ribbon(look.ribbon, Say(look.texts + "_Title")).Named("Title"), 0, 50);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        if (countedAs != "") StatManager.TrackCount("dialog", countedAs, "view", "", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
    }
}
