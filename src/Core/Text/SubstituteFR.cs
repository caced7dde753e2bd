/*
 * Puts "de " before the input, or "d'" where ConjugateFr finds a vowel.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class SubstituteFR : ISubstituter
{
    public string MakePossessive(string input) =>
        input.Length == 0 ? input : (ConjugateFr.StartsWithVowel(input) ? "d'" : "de ") + input;
}
