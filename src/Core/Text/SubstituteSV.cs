/*
 * Adds "s", but leaves a text ending in "s" unchanged.
 */
namespace Orvane.Qkit.QLocalization;

public sealed class SubstituteSV() : SuffixSubstituter("s", "", "s");
