using Orvane.Qkit.QLocalization;
using Xunit;

namespace Tests;

public class GrammarTests
{
    [Theory]
    [InlineData("en_US", "plural singular plural plural plural plural plural plural plural plural plural plural singular")]
    [InlineData("fr_FR", "singular singular plural plural plural plural plural plural plural plural plural singular singular")]
    [InlineData("ar_EG", "singular singular two plural plural singular singular singular singular singular plural singular singular")]
    [InlineData("pl_PL", "plural singular few few plural plural plural plural few few few plural singular")]
    [InlineData("ru_RU", "plural singular few few plural plural plural singular few few few plural singular")]
    public void EachLanguageCountsItsWay(string locale, string expected)
    {
        double[] counts = [0, 1, 2, 3, 5, 11, 12, 21, 22, 102, 103, 1.5, -1];
        var rule = PluralizerFactory.NewPluralizer(new StringLocale(locale));
        Assert.Equal(expected, string.Join(' ', counts.Select(rule.DeterminePluralType)));
    }

    [Theory]
    [InlineData("de_DE", "zu", "der Park", "zum Park")]
    [InlineData("de_DE", "zu", "die Bank", "zur Bank")]
    [InlineData("de_DE", "mit", "der Park", "mit der Park")]
    [InlineData("de_DE", "Zu", "das Haus", "zum Haus")]
    [InlineData("fr_FR", "de", "le chapeau", "du chapeau")]
    [InlineData("fr_FR", "de", "les pommes", "des pommes")]
    [InlineData("fr_FR", "de", "des oranges", "d'oranges")]
    [InlineData("fr_FR", "de", "des poires", "de poires")]
    [InlineData("fr_FR", "à", "le marché", "au marché")]
    [InlineData("it_IT", "di", "l'amico", "dell'amico")]
    [InlineData("it_IT", "su", "il tavolo", "sul tavolo")]
    [InlineData("es_ES", "a", "el parque", "al parque")]
    [InlineData("pt_BR", "em", "a casa", "na casa")]
    public void PrepositionsMeltIntoArticles(string locale, string word, string following, string expected) =>
        Assert.Equal(expected, ConjugatorFactory.NewConjugator(new StringLocale(locale))!.Format(word, following, true));

    [Theory]
    [InlineData("en_US", "Anna's James' JAMES's")]
    [InlineData("sv_SE", "Annas James JAMESs")]
    [InlineData("nb_NO", "Annas James' JAMESs")]
    [InlineData("fr_FR", "d'Anna de James de JAMES")]
    public void NamesOwnThings(string locale, string expected)
    {
        var substituter = SubstituterFactory.NewSubstituter(new StringLocale(locale))!;
        Assert.Equal(expected, string.Join(' ', new[] { "Anna", "James", "JAMES" }.Select(substituter.MakePossessive)));
        Assert.Equal("", substituter.MakePossessive(""));
    }
}
