using Orvane.Core.QLogger;
using Orvane.Qkit.QLocalization;
using Xunit;

namespace Tests;

public class LocalizerTests
{
    /// <summary>Makes the members of the bundle "Dialogs", and other whole bundles, the active texts.</summary>
    internal static void Use(string locale, string dialogs, string others = "\"Other\":{\"strings\":{}}") => ConfigureLocalization.Execute(
        locale, "{\"locale\":\"" + locale + "\",\"bundles\":{\"Dialogs\":{" + dialogs + "}," + others + "}}");

    [Theory]
    [InlineData("{name} won!", "anna", "Anna won!")]
    [InlineData("{name} won!", "a", "a won!")] // a single letter is a symbol, not the start of a word
    [InlineData("Well, {name} won!", "anna", "Well, anna won!")]
    [InlineData("Hello { name }", "Bo", "Hello Bo")]
    [InlineData("Hi {who}", "Bo", "Hi {who}")]
    [InlineData("Line{nl}Two", "Bo", "Line\nTwo")]
    [InlineData("{name}!", "{name}", "{name}!")] // what was filled in is not filled again
    [InlineData("{name}!", null, "{name}!")]
    [InlineData("Price: {x", "Bo", "NULL")]
    public void PlaceholdersAreFilled(string text, string? name, string expected)
    {
        Use("en_US", $"\"strings\":{Json.Serialize(new JsonMap { ["message"] = text })}");
        var replacements = new Dictionary<string, object?> { ["name"] = name };
        Assert.Equal(expected, QLoc.T("Dialogs", "message", replacements));
        Assert.Single(replacements); // the caller's map is the caller's
        Assert.Equal(expected, QLoc.T2("Dialogs", "message", "name", "old", "name", name));
    }

    [Fact]
    public void MissingTextsNameThemselves()
    {
        Use("en_US", """
            "strings":{"empty":"","number":5,"none":null}
            """);
        Assert.Equal("[gone]", QLoc.T("Dialogs", "gone"));
        Assert.Equal("[empty]", QLoc.T("Dialogs", "empty"));
        Assert.Equal("[none]", QLoc.T("Dialogs", "none"));
        Assert.Equal("5", QLoc.T("Dialogs", "number"));
        Assert.Equal("gone", QLoc.T("Nowhere", "gone"));
        Assert.False(QLoc.Exists("Dialogs", "empty"));
        Assert.Contains("even number", Assert.Throws<ArgumentException>(() => QLoc.T2("Dialogs", "number", "lonely")).Message);
        Assert.Contains("invalid key type", Assert.Throws<ArgumentException>(() => QLoc.T2("Dialogs", "number", 1, 2)).Message);
    }

    /// <summary>
    /// Each goes to the log, once, and so fails the test that meets it. Whoever only looks hears nothing, and what others have written may hold braces.
    /// </summary>
    [Fact]
    public void AnEmptySignIsAnError()
    {
        Use("en_US", """
            "strings":{"rank":"{rank} of {total}"}
            """);
        List<string> errors = [];
        Action<LogLevel, string, Exception?> listener = (_, message, _) => errors.Add(message);
        Debug.Written += listener;
        try
        {
            Assert.False(QLoc.Exists("Dialogs", "gone"));
            Assert.Equal("{rank} of {total}", QLoc.GetOriginalString("Dialogs", "rank"));
            QLoc.T2("Dialogs", "rank", "rank", "{me}", "total", 5);
            Assert.Empty(errors);
            for (var i = 0; i < 2; i++) _ = QLoc.T("Dialogs", "gone") + QLoc.T2("Dialogs", "rank", "rank", 1);
        }
        finally
        {
            Debug.Written -= listener;
        }

        Assert.Collection(errors, static error => Assert.Contains("\"gone\"", error), static error => Assert.Contains("{total}", error));
    }

    [Theory]
    [InlineData("The quick brown fox jumps", 12, 4, "The quick ...")]
    [InlineData("The quick brown fox jumps", 14, 3, "The quick brown ...")]
    [InlineData("abcdefghijklmnopqrstuvwxyz", 10, 3, "abcdefghij...")]
    [InlineData("Short", 3, 2, "Short")]
    [InlineData("A long sentence", 2, 6, "A ...")] // the reach begins before the text does
    public void LongTextsEndAtAWord(string text, int limit, int reach, string expected)
    {
        Use("en_US", "\"strings\":{}");
        Assert.Equal(expected, QLoc.Truncate(text, limit, reach));
    }

    [Theory]
    [InlineData(1, "You see a star")]
    [InlineData(5, "You see stars")]
    [InlineData(QLoc.NO_COUNT, "You see stars")]
    public void NounsBendToTheirCount(int count, string expected)
    {
        Use("en_US", """
            "strings":{"see":"You see {item}"}
            """, """
            "Item":{"strings":{"star":"stars"},"attributes":{"star":{"object":true}},"variations":{"star":{"00/1":"a star"}}}
            """);
        Assert.Equal(expected, QLoc.T2("Dialogs", "see", "item", QLoc.TK("Item", "star", "", count)));
    }

    [Fact]
    public void MessagesBendToWhatStandsInThem()
    {
        // Four characters for each token; 0 fits anything, and the pattern that names most wins.
        Use("en_US", """
            "strings":{"gift":"{who} gives {what}"},
            "variations":{"gift":{"00000001":"{who} gives one {what}","P0000001":"She gives one {what}"}}
            """, """
            "Item":{"strings":{"star":"star"}}
            """);
        string Gift(string gender, int count) =>
            QLoc.T2("Dialogs", "gift", "who", QLoc.TN("Kim", gender), "what", QLoc.TK("Item", "star", null, count));
        Assert.Equal("Kim gives one star", Gift("masc", 1));
        Assert.Equal("She gives one star", Gift("fem", 1));
        Assert.Equal("Kim gives star", Gift("fem", 2));
    }

    [Theory]
    [InlineData("definite", "Geh zum Park")] // the message asks for the dative "dem Park"; "zu" and the article melt
    [InlineData("indefinite", "Geh zu einem Park")]
    public void GermanTakesCasesAndContracts(string article, string expected)
    {
        Use("de_DE", """
            "strings":{"go":"Geh zu {place}"},"attributes":{"go":{"place":{"article":"ARTICLE"}}},"cases":{"go":{"place":{"`001":"dative"}}}
            """.Replace("ARTICLE", article), """
            "Item":{"strings":{"park":"Parks"},"attributes":{"park":{"object":true,"gender":"masc"}},
            "variations":{"park":{"14/1":"den Park","24/1":"einem Park"}}}
            """);
        Assert.Equal(expected, QLoc.T2("Dialogs", "go", "place", QLoc.TK("Item", "park", null, 1)));
    }

    [Fact]
    public void TokensEncodeTheirGrammar()
    {
        var token = new LocalizerToken { article = "definite", gender = "fem", cases = "nominative", index = 1, plural = "singular" };
        Assert.Equal("Q211", token.Encode());
        token.Decode("r423");
        Assert.Equal("indefinite neuter dative few 2", $"{token.article} {token.gender} {token.cases} {token.plural} {token.index}");
        Assert.Equal("neuter,indefinite,dative", token.Attributes());
        token.SetProperty("count", 3L); // as the reader of packages delivers it
        Assert.Equal(3, token.count);
        Assert.Contains("colour", Assert.Throws<ArgumentException>(() => token.SetProperty("colour", "red")).Message);
    }

    [Theory]
    [InlineData("""{"bundles":{}}""", "no locale")]
    [InlineData("""{"locale":"fr"}""", "fr")]
    [InlineData("""{"locale":"en_US","bundles":{"A":{"variations":{}}}}""", "\"A\"")]
    [InlineData("[1]", "no JSON object")]
    [InlineData("{", "cannot be read")]
    public void ABrokenPackageLeavesTheOldTexts(string package, string complaint)
    {
        Use("en_US", "\"strings\":{\"OK\":\"OK\"}");
        Assert.Contains(complaint, Assert.Throws<FormatException>(() => ConfigureLocalization.Execute("en_US", package)).Message);
        Assert.Equal("OK", QLoc.T("Dialogs", "OK"));
    }

    [Fact]
    public void APackageIsReadAsItWasWritten()
    {
        var bundle = new StringBundle("Dialogs", new() { ["a"] = "Ä {n}" }, new() { ["a"] = new() { ["0001"] = "x" } });
        var package = new StringPackage { locale = new StringLocale("de_DE"), bundles = { ["Dialogs"] = bundle } };
        var serializer = SerializerFactory.NewSerializer("texts/package.JSON")!;
        var read = serializer.Deserialize(serializer.Serialize(package))!;
        Assert.Equal("de_DE", read.locale!.Code);
        Assert.Equal("Ä {n}", read.GetBundle("Dialogs")!.strings["a"]);
        Assert.Equal("x", read.GetBundle("Dialogs")!.variations["a"]["0001"]);
        Assert.Null(SerializerFactory.NewSerializer("package.xml"));
    }
}
