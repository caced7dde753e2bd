namespace RulesSystem;

/// <summary>Values that are taken over when all of its rules hold.</summary>
public sealed record RulesAndOverrides(string Name, Rule[] Rules, Dictionary<string, string> Overrides);
