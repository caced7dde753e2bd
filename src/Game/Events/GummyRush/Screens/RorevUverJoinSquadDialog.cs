using static Stage.Ui;

/// <summary>Nobody throws alone: where to find a squad.</summary>
public sealed class RorevUverJoinSquadDialog : ModalDialog, IFollows
{
    /// <summary>Nobody looks for a squad when the jelly has melted.</summary>
    public object? Facts =>
        EventManager.GetEventManagerStatic<RorevUverEventManager>() is { EventContext: { CurrentEventId: not "", SecondsLeft: <= 0 } } ? null : "";

    public Element Layout() => Notice(
        "green",
        Say("GR_Title"), Icon("jelly-heap-3", 130),
        Text(Say("GR_JoinSquad_Title"), TextStyle.Headline),
        Text(Say("GR_JoinSquad_Body"), TextStyle.Lead.Sized(21)).Sized(440),
        Button("green", Say("GR_JoinSquad_Go"), 270, 74).Named("Go").OnEnter().OnClick(Go)).CanClose();

    private void Go()
    {
        Dialogs.Close(this);
        SquadsManager.Instance.OrNull()?.ShowEventMainDialog();
    }
}
