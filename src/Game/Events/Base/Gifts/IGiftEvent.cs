/// <summary>What the states of an event with gifts want from its kind.</summary>
public interface IGiftEvent
{
    /// <summary>Opens the sheet that explains the event and has the player join. Whether it did.</summary>
    bool ShowEventInfoDialog();

    /// <summary>Opens its own page; before the player has joined, the sheet that explains it.</summary>
    bool ShowEventMainDialog();

    /// <summary>The sheet that says that it is over.</summary>
    ModalDialog? MakeEndDialog();

    /// <summary>How many seconds after its end it still says so.</summary>
    int EventOverDialogTime { get; }
}
