using static Stage.Ui;

/// <summary>No lives for the journey, but a ticket for the fair, which has its own. True when the player goes there.</summary>
/// <param name="level">The one that he wanted to play, if he had chosen one.</param>
public sealed class GoldenTicketReminderDialog(ProtoArcadeLevel? level) : ModalDialog, IHidesHud, IAsks<bool>, IHasLayout
{
    public static GoldenTicketReminderDialog Example => new(null);

    public Element Layout() => Notice("violet", Say("GoldenTicket_Title"), Icon("fair-ticket", 170), Text(Say("GoldenTicket_Reminder")).Sized(440, 84),
        Button("green", Say("GoldenTicket_Enter"), 260, 76).OnEnter().Answers(true, countedAs: "click_ok")).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        var isRecipe = level?.Kind.Id == EndOfContentLevels.Kind.Id;
        this.CountAs(
            isRecipe ? "recommend_golden_ticket_eoc" : "recommend_golden_ticket_mp", "", "",
            isRecipe ? level!.name : GameProgressManager.GetLastUnlockedLevelName());
    }
}
