namespace Orvane.Publishing;

/// <param name="Column">Holds the player's number.</param>
/// <param name="Name">What a person would call it.</param>
/// <param name="Payer">The column that says whose share of the room a row takes, when it isn't he: what others leave for him is theirs to pay for.</param>
internal sealed record PersonalTable(string Table, string Column, string Name, string? Payer = null)
{
    /// <summary>As payer: what the publisher itself keeps, and keeps short.</summary>
    public const string Nobody = "";
}
