namespace MarzelMatch.DLC;

/// <summary>What the dialog about the content has to say.</summary>
public enum DLCDialogState
{
    Unknown = 0,

    /// <summary>New content that the player can't go on without.</summary>
    Forced = 1,

    /// <summary>Content is on its way.</summary>
    OutOfContent = 2,

    OutOfStorage = 3,
    Offline = 4,

    /// <summary>All there is has been played.</summary>
    EndOfContent = 5,

    RestartRequired = 6,
}
