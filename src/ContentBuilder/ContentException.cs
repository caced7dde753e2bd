namespace ContentBuilder;

/// <summary>Something authored is wrong: says where, and what to do about it.</summary>
public sealed class ContentException(string where, string what) : Exception($"{where}: error CONTENT: {what}");
