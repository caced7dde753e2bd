/*
 * Makes "Hans" into "Hans'" and "Anna" into "Annas".
 */
namespace Orvane.Qkit.QLocalization;

public sealed class SubstituteDA() : SuffixSubstituter("s", "'", "s");
