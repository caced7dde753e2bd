namespace Desktop;

/// <summary>Where the game was started, if that is still there: it may be closed, or be a file on a full disk. Nobody who has something to say must suffer for that.</summary>
internal static class Terminal
{
    public static void Say(string text)
    {
        try { Console.Error.WriteLine(text); }
        catch (IOException) { }
    }
}
