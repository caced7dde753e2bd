/// <summary>What is said during one kind of action.</summary>
public sealed class EmojiTapBankData(string actionId, params EmojiTapData[] emojis)
{
    public string? ActionId { get; } = Format(actionId);

    public static string? Format(string? actionId) => string.IsNullOrEmpty(actionId) ? null : actionId.Trim().ToLowerInvariant();

    public EmojiTapData? GetRandEmojiTapData() => emojis.Length == 0 ? null : emojis[Random.Shared.Next(emojis.Length)];
}

/// <summary>The sprite is a picture, or the key of a sentence in the package "Dialogs"; so is the name that stands above it.</summary>
public sealed record EmojiTapData(string SpriteId, string SoundId = "", string NameKey = "");
