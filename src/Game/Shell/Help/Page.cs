/// <summary>
/// One of the game's own pages, which are read inside it: a folder for each language, a file for each page, and what a language lacks is shown in
/// English. <c>content/pages/README.md</c> says how they are written.
/// </summary>
public sealed record Page(string Title, string[] Lines)
{
    private const string Complete = "en_US";

    /// <summary>Anything else is an address outside.</summary>
    public static bool IsName(string address) => address != "" && address.All(static letter => char.IsAsciiLetterLower(letter) || letter == '-');

    /// <summary>Null when nobody has written it.</summary>
    public static Page? Read(string name)
    {
        if (!IsName(name)) return null;
        string[] locales = [QLocManager.Instance.OrNull()?.Locale ?? QLocManager.DefaultLocale, Complete];
        return locales.Select(locale => ContentFolder.At($"pages/{locale}/{name}.txt")).FirstOrDefault(File.Exists) is { } path
            ? Parse(File.ReadAllText(path))
            : null;
    }

    public static Page Parse(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return new(lines[0].TrimStart('#', ' '), lines[1..]);
    }
}
