namespace Stage;

/// <summary>What the desktop shows while the game's window is put away. A host that has found somebody who shows it joins him.</summary>
public static class Notices
{
    /// <summary>Null where nobody shows any. Who clicks on one comes back to the game, and it hears that he was called.</summary>
    public static Action<(string Title, string Text, Action Opened)>? Show { get; set; }
}
