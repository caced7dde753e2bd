namespace Orvane.Publishing;

/// <param name="Column">Holds the player's number.</param>
/// <param name="Name">What a person would call it.</param>
internal sealed record PersonalTable(string Table, string Column, string Name);
