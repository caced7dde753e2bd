namespace RulesSystem;

/// <summary>One condition: an input, how it is compared, and with what.</summary>
public sealed record Rule(string InputName, string Comparison, string RefString);
