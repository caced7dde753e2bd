namespace Stage;

/// <summary>What the desktop shows while the game's window is put away. A host that has found somebody who shows it joins him.</summary>
public static class Notices
{
    /// <summary>Null where nobody shows any.</summary>
    public static Action<(string Title, string Text)>? Show { get; set; }
}
