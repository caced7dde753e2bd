using static Stage.Ui;

/// <summary>The squad's leader has asked the player to leave. Others have chairs free.</summary>
public sealed class SquadsRemovedNotifDialog(string squad) : SquadSheet("removed_message_dialog"), IAsks<bool>, IHasLayout
{
    public static SquadsRemovedNotifDialog Example => new("Plum Street");

    public Element Layout() => Notice(
        "teal", Say("Removed_Title"), Icon("friends", 110), Text(Say("Removed_Notification_Subtitle", "squadName", squad)).AsWritten().Sized(460, 90),
        Button("green", Say("WD_Go"), 240, 72).Named("Find").OnEnter().Answers(true)).CanClose();
}
