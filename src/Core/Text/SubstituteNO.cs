/*
 * Adds "s", or only an apostrophe after "s", "x" or "z".
 */
namespace Orvane.Qkit.QLocalization;

public sealed class SubstituteNO() : SuffixSubstituter("sxz", "'", "s");
