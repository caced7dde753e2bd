/*
 * Gives the star event its texts, its night scene and a main dialog built around StarMap. The
 * texts depend on EventContext: whether the maximum is reached, and before a level whether a star
 * is lit yet.
 */
using static Stage.Ui;

/// <summary>Clear nights: each new level won lights a star, and each finished picture brings a gift.</summary>
public class StarMiniEventManager : MiniEventManagerV2
{
    protected override string ScheduleId => "StarMiniEventInstanceScheduler";

    /// <summary>
    /// MakeEndDialog asks for this only with at least one star, so the second pair is for a map
    /// begun but not filled.
    /// </summary>
    protected override (
        string Title,
        string Words) End => EventContext.HasMaxEventItems ? ("MiniEvent002_End_Title", "MiniEvent002_End_Body") : ("Event_Ended", "MiniEvent002_End_Part");

    /// <summary>
    /// Other moments use their enum name as the end of the key, so a new or renamed EventMoment
    /// needs a text to match.
    /// </summary>
    public override string GetWords(EventMoment moment) => moment == EventMoment.PreLevel && EventContext.EventItemAmount > 0 ? EventContext.ToGo
        : QLoc.T("Dialogs", "MiniEvent002_" + (moment == EventMoment.PreLevel ? "Info1" : moment.ToString()));

    protected override Element MakeInfoScene() => EventView.Layout("night-hill", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .42f, static hill =>
    {
        EventView.Thing(hill, "star-telescope", 676, 566, 274);
        EventView.Figure(hill, "marzel", 462, 706, 300, "point");
    }, 1);

    protected override ModalDialog MakeMainDialog() => new CountingEventDialog(EventContext, StarMap.Layout(EventContext),
        Text(QLoc.T("Dialogs", EventContext.HasMaxEventItems ? "MiniEvent002_End_Body" : "MiniEvent002_Info1"), TextStyle.Lead.Sized(21)), Space(0));
}
