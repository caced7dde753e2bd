using System.Globalization;

/// <summary>A page on the web that whoever hosts the game names in a setting, for a button that leads there.</summary>
public static class HostPage
{
    /// <summary>"" when he names none, or something that no browser opens: then the log tells him.</summary>
    /// <param name="other">What the game itself brings along.</param>
    /// <param name="values">As in <see cref="Fill"/>.</param>
    public static string Of(string setting, string other = "", params ReadOnlySpan<object?> values)
    {
        var named = JXQRuntime.GetOrDefault(setting, other);
        var page = Fill(named, values);
        if (page == "" || JXPlugin.IsWebAddress(page)) return page;
        StageLog.WarnOnce($"{setting} is set to \"{named}\". That is no web address, which begins with \"https://\": nothing leads there.");
        return "";
    }

    /// <summary>Puts what the game knows in the place of {0}, {1} and so on. Other braces are the host's own.</summary>
    public static string Fill(string page, params ReadOnlySpan<object?> values)
    {
        for (var i = 0; i < values.Length; i++)
            page = page.Replace($"{{{i}}}", Convert.ToString(values[i], CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return page;
    }
}
