/*
 * Makes "James" into "James'" and "Anna" into "Anna's".
 */
namespace Orvane.Qkit.QLocalization;

public sealed class SubstituteEN() : SuffixSubstituter("s", "'", "'s");
