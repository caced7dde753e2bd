/*
 * Holds one message of a conversation, usually built by Read from a JSON map. The properties can't
 * be set again, but Meta and Translations are the very maps passed in, not copies, so a change to
 * those shows here.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

public sealed class Message(
    long messageId, Pid pid, DateTime creationTime, string? text, JsonMap? meta, MessageVisibility? visibility = null, string? language = null,
    Dictionary<string, string>? translations = null)
{
    public long MessageId { get; } = messageId;

    /// <summary>Who said it.</summary>
    public Pid Pid { get; } = pid;

    public DateTime CreationTime { get; } = creationTime;
    public string? Text { get; } = text;
    public JsonMap? Meta { get; } = meta;
    public MessageVisibility? Visibility { get; } = visibility;
    public string? Language { get; } = language;
    public Dictionary<string, string>? Translations { get; } = translations;

    /// <summary>
    /// Equal messages must have equal hashes; the number alone is enough, since Equals demands the
    /// same number.
    /// </summary>
    public override int GetHashCode() => MessageId.GetHashCode();

    /// <summary>
    /// Visibility, language and translations don't count: two messages that differ in translations
    /// alone are equal.
    /// </summary>
    public override bool Equals(object? other) =>
        other is Message message && message.MessageId == MessageId && message.Pid == Pid && message.CreationTime == CreationTime && message.Text == Text
        && ConversationJson.AreSame(message.Meta, Meta);

    /// <summary>
    /// The creationTime argument is used when the map has none of its own, and a missing or empty
    /// sender leaves the default Pid. TryParse also accepts numbers in text, so IsDefined turns
    /// away a number that no member has.
    /// </summary>
    internal static Message Read(long id, JsonMap json, double creationTime) => new(
        id, CollectionsUtil.GetString(json, "qid") is { Length: > 0 } sender ? new Pid(sender) : default,
        TimeUtil.TimestampToDateTime(CollectionsUtil.GetDouble(json, "creationTime", creationTime)), CollectionsUtil.GetString(json, "text"),
        CollectionsUtil.GetDictionaryOrDefault(json, "meta"),
        Enum.TryParse<MessageVisibility>(CollectionsUtil.GetString(json, "visibility"), true, out var visibility) && Enum.IsDefined(visibility)
            ? visibility
            : null,
        CollectionsUtil.GetString(json, "language"), ReadTranslations(json));

    /// <summary>
    /// Skips languages whose text is null, and returns null instead of an empty dictionary, so
    /// callers have one case for no translations.
    /// </summary>
    internal static Dictionary<string, string>? ReadTranslations(JsonMap json)
    {
        var translations = new Dictionary<string, string>();
        foreach (var (language, text) in CollectionsUtil.GetDictionaryOrDefault(json, "translations"))
            if (text != null) translations[language] = Convert.ToString(text, System.Globalization.CultureInfo.InvariantCulture)!;
        return translations.Count > 0 ? translations : null;
    }
}
