using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>
/// What a host writes to all who like to hear of him: a text file with the subject in its first line and the letter below it. In several languages each
/// begins with its name:
/// <code>
/// en_US: Lanterns over the orchard
/// The fair opens on Friday at six.
///
/// de_DE: Laternen über dem Obstgarten
/// Das Fest beginnt am Freitag um sechs.
/// </code>
/// Who reads none of them gets the first.
/// </summary>
internal static class LetterFile
{
    private const int LongestSubject = 200;
    private const int LongestText = 50_000;

    /// <summary>Subjects and texts by language.</summary>
    /// <exception cref="FormatException">With a sentence that says what is missing.</exception>
    public static JsonMap Read(string text)
    {
        var letters = new JsonMap();
        var (language, subject, lines) = ("", "", new List<string>());
        foreach (var line in text.TrimStart('\uFEFF').ReplaceLineEndings("\n").Split('\n'))
        {
            var (name, value) = TextLines.Split(line, ':');
            if (LetterWords.Languages.Contains(name))
            {
                if (subject != "") Keep();
                (language, subject, lines) = (name, value, []);
                if (subject == "") throw new FormatException($"The letter in {name} needs a subject behind its language.");
            }
            else if (subject == "") subject = line.Trim();
            else lines.Add(line.TrimEnd());
        }

        Keep();
        return letters;

        void Keep()
        {
            var body = string.Join('\n', lines).Trim();
            var which = language == "" ? "The letter" : $"The letter in {language}";
            if (subject == "" || body == "") throw new FormatException($"{which} needs a subject in its first line, and a text below it.");
            if (subject.Length > LongestSubject || body.Length > LongestText)
                throw new FormatException($"{which} is too long: {LongestSubject} letters for the subject, {LongestText} for the text.");
            if (!letters.TryAdd(language, new JsonList { subject, body })) throw new FormatException($"{which} stands there twice.");
        }
    }

    public static (string Subject, string Text) Choose(string letters, string language)
    {
        var known = (JsonMap)Json.Deserialize(letters)!;
        var chosen = (JsonList)known[LetterWords.Choose(language, known.Keys) ?? known.Keys.First()];
        return ((string)chosen[0], (string)chosen[1]);
    }
}
