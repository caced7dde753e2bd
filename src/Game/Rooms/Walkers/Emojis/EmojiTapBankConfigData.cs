/// <summary>What somebody says when he is tapped, by what he is doing, and the bubble in which he says it.</summary>
public sealed class EmojiTapBankConfigData(Template? bubble, params EmojiTapBankData[] banks)
{
    /// <summary>Tells whoever taps him for the first time who he is.</summary>
    public EmojiTapData? Introduction { get; init; }

    public Template? EmojiBubblePrefab => bubble;

    public EmojiTapBankData? GetEmojiBankByAction(string? actionId) => bubble == null ? null : Array.Find(banks, bank => bank.ActionId == actionId);
}
