/*
 * Adds "s", or only an apostrophe after a final "s".
 */
namespace Orvane.Qkit.QLocalization;

public sealed class SubstituteDE() : SuffixSubstituter("s", "'", "s");
