/*
 * Carries what stands in a placeholder of a message, a noun or a name, along with its grammar.
 * TokenForms fills in missing properties through SetDefaults, then calls Encode for a
 * four-character code, by which it looks up wordings and cases in a package. Decode reads such a
 * code back into the fields. TokenForms also changes the fields while it searches, so a token
 * keeps traces of its last use.
 */
using System.Globalization;

namespace Orvane.Qkit.QLocalization;

public sealed class LocalizerToken : ILocalizerToken
{
    public const int NO_COUNT = QLoc.NO_COUNT;
    /// <summary>
    /// Encode turns -1 into '/', the character just before '0', so a code without a place looks
    /// like "00/4".
    /// </summary>
    public const int AnyPosition = -1;

    /// <summary>
    /// Article and gender share one character: the article in the low four bits, the gender in the
    /// four above.
    /// </summary>
    private const int ARTICLE_MASK = 0x0F;
    private const int GENDER_MASK = 0xF0;
    private const int GenderShift = 4;
    private const char CHAR_OFFSET = '0';
    private const int MIN_ATTRIBUTES_LENGTH = 4;

    // The place of a word in its table goes into the attribute codes of the packages.
    internal static string[] ARTICLES = ["", "definite", "indefinite", "construct"];
    internal static string[] CASES =
        ["", "accusative", "nominative", "genitive", "dative", "instrumental", "vocative", "locative", "prepositional"];
    internal static string[] COUNTS = ["", "singular", "two", "few", "plural"];
    internal static string[] GENDERS = ["", "common", "fem", "masc", "neuter"];

    /// <summary>The noun's key in its bundle.</summary>
    public string? key;
    /// <summary>The noun's bundle.</summary>
    public string? context;
    /// <summary>The text, once it is found; for a name, the name.</summary>
    public object? val;
    /// <summary>The token's place among the placeholders of a message.</summary>
    public int index = AnyPosition;
    public int count = NO_COUNT;
    public string article = "";
    public string cases = "";
    public string plural = "";
    public string gender = "";
    public bool isName;
    public bool silent;
    public bool possessive;
    public IPluralizer? pluralizer;

    /// <summary>
    /// The value must have the type of its field. An unknown name, a null or another type throws,
    /// and so does a long that does not fit an int.
    /// </summary>
    public void SetProperty(string property, object? value)
    {
        switch (property, value)
        {
            case ("isName", bool flag): isName = flag; break;
            case ("silent", bool flag): silent = flag; break;
            case ("possessive", bool flag): possessive = flag; break;
            case ("count", int number): count = number; break;
            case ("count", long number): count = checked((int)number); break; // as packages deliver it
            case ("article", string text): article = text; break;
            case ("plural", string text): plural = text; break;
            case ("gender", string text): gender = text; break;
            default: throw new ArgumentException("Missing field assignment in SetProperty: " + property);
        }
    }

    /// <summary>Takes over the properties that a package gives a noun or a placeholder.</summary>
    internal void SetDefaults(Dictionary<string, object?> properties)
    {
        foreach (var (property, value) in properties)
        {
            if (property == "object") continue; // marks the entry as a noun
            if (property == "count" && count != NO_COUNT) continue; // the caller knows better
            SetProperty(property, value);
        }
    }

    /// <summary>
    /// A known count with a pluralizer overrides plural, and the result stays in the field.
    /// Definite, fem, genitive, at any position and plural gives "Q3/4": 1 + (2 &lt;&lt; 4) + 48 is
    /// 'Q', then come the table places 3, -1 and 4. An unset property is the empty entry at place
    /// 0.
    /// </summary>
    public string Encode()
    {
        if (count != NO_COUNT && pluralizer != null) plural = pluralizer.DeterminePluralType(count);
        var genderIndex = Array.IndexOf(GENDERS, gender);
        var articleIndex = Array.IndexOf(ARTICLES, article);
        var countIndex = Array.IndexOf(COUNTS, plural);
        var caseIndex = Array.IndexOf(CASES, cases);
        if (genderIndex < 0 && articleIndex < 0 && countIndex < 0 && caseIndex < 0) return "";
        return string.Create(MIN_ATTRIBUTES_LENGTH, (articleIndex, genderIndex, caseIndex, index, countIndex), (code, part) =>
        {
            code[0] = (char)(part.articleIndex + (part.genderIndex << GenderShift) + CHAR_OFFSET);
            code[1] = (char)(part.caseIndex + CHAR_OFFSET);
            code[2] = (char)(part.index + CHAR_OFFSET);
            code[3] = (char)(part.countIndex + CHAR_OFFSET);
        });
    }

    /// <summary>
    /// Undoes Encode: 'Q' minus '0' is 33, whose low bits give article 1 and whose high bits give
    /// gender 2. A text under four characters leaves the token as it is.
    /// </summary>
    public void Decode(string encoded)
    {
        if (encoded.Length < MIN_ATTRIBUTES_LENGTH) return;
        var articleAndGender = encoded[0] - CHAR_OFFSET;
        article = ARTICLES[articleAndGender & ARTICLE_MASK];
        gender = GENDERS[(articleAndGender & GENDER_MASK) >> GenderShift];
        cases = CASES[encoded[1] - CHAR_OFFSET];
        index = encoded[2] - CHAR_OFFSET;
        plural = COUNTS[encoded[3] - CHAR_OFFSET];
    }

    /// <summary>
    /// A plural form is listed only when there is a count; without a pluralizer it is the one
    /// already in plural.
    /// </summary>
    public string Attributes()
    {
        var counted = count == NO_COUNT ? "" : pluralizer?.DeterminePluralType(count) ?? plural;
        return string.Join(',', new[] { gender, article, counted, cases }.Where(value => value != ""));
    }

    public override string ToString() => silent ? "" : Convert.ToString(val, CultureInfo.InvariantCulture) ?? "";
}
