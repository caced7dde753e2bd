/// <summary>A page on the web that whoever hosts the game names in a setting, for a button that leads there.</summary>
public static class HostPage
{
    /// <summary>"" when he names none, or something that no browser opens: then the log tells him.</summary>
    /// <param name="other">What the game itself brings along.</param>
    public static string Of(string setting, string other = "")
    {
        var page = JXQRuntime.GetOrDefault(setting, other);
        if (page == "" || JXPlugin.IsWebAddress(page)) return page;
        StageLog.WarnOnce($"{setting} is set to \"{page}\". That is no web address, which begins with \"https://\": the button for that page is left out.");
        return "";
    }
}
