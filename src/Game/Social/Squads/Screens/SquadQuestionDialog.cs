using static Stage.Ui;

/// <summary>Asks before something that others notice.</summary>
/// <param name="kingdom">Under which it's counted.</param>
/// <param name="isLoss">He would lose something: what he is led to is to leave things as they are.</param>
public sealed class SquadQuestionDialog(string kingdom, string title, string words, string yes, string no, bool isLoss)
    : SquadSheet(kingdom), IAsks<bool>, IHasLayout
{
    public static SquadQuestionDialog Example => new("leave_confirmation", "Leave the squad?", "They will wave.", "Leave", "Stay", true);

    public Element Layout() => Notice(
        "rose", title, Text(words).AsWritten().Sized(450, 96),
        Row(16,
            Button(isLoss ? "white" : "green", yes, 180, 64).Named("Yes").Answers(true),
            Button(isLoss ? "green" : "white", no, 180, 64).Named("No").Answers(false, true)));
}
