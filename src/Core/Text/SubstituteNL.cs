/*
 * Adds "s", but after a final "s" only an apostrophe.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class SubstituteNL() : SuffixSubstituter("s", "'", "s");
