using Orvane.Qkit.QLocalization;

namespace ContentBuilder.Texts;

/// <summary>The words by which a form is chosen, and the codes under which the packages store it.</summary>
internal sealed class Grammar
{
    private static readonly string[] Counts = [PluralType.SINGULAR, PluralType.TWO, PluralType.FEW, PluralType.PLURAL];
    private static readonly string[] Genders = ["", "common", "fem", "masc", "neuter"];

    private string _article = "";
    private string _count = "";
    private string _gender = "";
    private bool _isPossessive;

    public string Case { get; private set; } = "";

    /// <summary>The forms of a noun are found by their exact code; one without a count serves all counts.</summary>
    public string[] NounCodes =>
        _count != "" ? [Code(_gender, _count, LocalizerToken.AnyPosition)]
        : [.. Counts.Select(count => Code(_gender, count, LocalizerToken.AnyPosition))];

    /// <summary>In the forms of a message, what isn't named fits anything.</summary>
    public string MessageCode => Code(_gender, _count, position: 0);

    public static bool TryRead(string[] words, out Grammar grammar, out string unknown)
    {
        grammar = new Grammar();
        unknown = "";
        foreach (var word in words)
        {
            switch (word)
            {
                case "definite" or "indefinite" or "construct": grammar._article = word; break;
                case "common" or "fem" or "masc" or "neuter": grammar._gender = word; break;
                case "singular" or "two" or "few" or "plural": grammar._count = word; break;
                case "possessive": grammar._isPossessive = true; break;
                case "accusative" or "nominative" or "genitive" or "dative" or "instrumental" or "vocative" or "locative" or "prepositional":
                    grammar.Case = word;
                    break;
                default:
                    unknown = word;
                    return false;
            }
        }
        return true;
    }

    public void AddTo(JsonMap attributes, string? mark = null)
    {
        if (mark != null) attributes[mark] = true;
        if (_article != "") attributes["article"] = _article;
        if (_gender != "") attributes["gender"] = _gender;
        if (_count != "") attributes["plural"] = _count;
        if (_isPossessive) attributes["possessive"] = true;
    }

    /// <summary>A token asks with its own gender and count, so each has its line.</summary>
    public void AddCaseTo(JsonMap cases, int position)
    {
        foreach (var gender in Genders)
        {
            foreach (var count in Counts) cases[CodeOf("", gender, "", count, position)] = Case;
        }
    }

    private string Code(string gender, string count, int position) => CodeOf(_article, gender, Case, count, position);

    private static string CodeOf(string article, string gender, string grammaticalCase, string count, int position) =>
        new LocalizerToken { article = article, gender = gender, cases = grammaticalCase, plural = count, index = position }.Encode();
}
