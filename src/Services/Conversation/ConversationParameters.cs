/*
 * Holds the arguments of conversation requests as records with settable properties, the concrete
 * ones with a nested Builder that presets defaults or required values. A Builder is itself such a
 * record, and Build copies it into a plain one through the record's copy constructor. The copy is
 * shallow: lists and maps stay shared, so adding to a list through the builder afterwards also
 * changes what was built. Nothing is checked here; ConversationService does that when it writes
 * the values into a request.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

/// <summary>What all requests about conversations can carry.</summary>
public abstract record ConversationParameters
{
    public string? ConversationId { get; set; }

    /// <summary>The player for whom one of the game's own servers speaks; players speak for themselves and name nobody.</summary>
    public Pid? AppAuthTarget { get; set; }

    /// <summary>
    /// Goes into the request only when true; false is left out rather than sent.
    /// </summary>
    public bool IgnorePermissionChecks { get; set; }
}

public record CreateParameters : ConversationParameters
{
    public JsonMap? MetaData { get; set; }
    public AccessType AccessType { get; set; }
    /// <summary>
    /// Sent in seconds, even when zero. The Builder sets 30 days, which is 2592000; a record made
    /// without it keeps zero.
    /// </summary>
    public TimeSpan TimeToLive { get; set; }
    public List<Pid>? Subscribers { get; set; }
    public Dictionary<Pid, Permission>? Permissions { get; set; }
    public Audience Audience { get; set; }

    public sealed record Builder : CreateParameters
    {
        public Builder() => TimeToLive = TimeSpan.FromDays(30);

        /// <summary>
        /// The result is no longer a Builder and doesn't equal the builder it came from, since
        /// records of different types are unequal.
        /// </summary>
        public CreateParameters Build() => new(this);
    }
}

/// <summary>Makes the conversation when there is none yet.</summary>
public record JoinParameters : ConversationParameters
{
    public JsonMap? MetaData { get; set; }
    public AccessType AccessType { get; set; }
    public TimeSpan TimeToLive { get; set; }
    public List<Pid>? Subscribers { get; set; }
    /// <summary>
    /// Travels with FilterPids and FilterRange in one filters map, which is left out when it ends
    /// up empty.
    /// </summary>
    public JoinFilter JoinAttributes { get; set; }
    public List<Pid>? FilterPids { get; set; }
    public Range? FilterRange { get; set; }
    public string? RetentionPolicy { get; set; }

    public sealed record Builder : JoinParameters
    {
        public Builder(string? conversationId)
        {
            ConversationId = conversationId;
            TimeToLive = TimeSpan.FromDays(30);
        }

        public JoinParameters Build() => new(this);
    }
}

public record GetParameters : ConversationParameters
{
    public ConversationFilter FilterAttributes { get; set; }
    public List<Pid>? FilterPids { get; set; }
    public Range? FilterRange { get; set; }

    public sealed record Builder : GetParameters
    {
        public Builder(string? conversationId) => ConversationId = conversationId;

        public GetParameters Build() => new(this);
    }
}

public record GetSubscribedConversationsParameters : ConversationParameters
{
    public SubscribersFilter FilterAttributes { get; set; }
    public int PageNumber { get; set; }
    public int PageSize { get; set; }

    public sealed record Builder : GetSubscribedConversationsParameters
    {
        /// <summary>
        /// PageNumber stays 0. Both are sent as they are, so a record made without the Builder asks
        /// for a page size of 0.
        /// </summary>
        public Builder() => PageSize = 10;

        public GetSubscribedConversationsParameters Build() => new(this);
    }
}

public record MessageParameters : ConversationParameters
{
    public string? Text { get; set; }

    /// <summary>The language whose bad words are refused.</summary>
    public string? ProfanityFilterLanguage { get; set; }

    public JsonMap? MetaData { get; set; }
    public bool IgnoreSuspendedChecks { get; set; }

    /// <summary>The same words in the same talk, whoever sends them and however they are checked.</summary>
    public virtual bool Equals(MessageParameters? other) =>
        EqualityContract == other?.EqualityContract && ConversationId == other.ConversationId && Text == other.Text
        && ConversationJson.AreSame(MetaData, other.MetaData);

    /// <summary>
    /// Equal records must have equal hashes, and MetaData is compared by ConversationJson.AreSame,
    /// so only the id is hashed. Messages in one conversation share a hash and are told apart by
    /// Equals. Don't change ConversationId while the record is a key in a set or dictionary.
    /// </summary>
    public override int GetHashCode() => ConversationId?.GetHashCode() ?? 0;

    public sealed record Builder : MessageParameters
    {
        public Builder(string? conversationId, string? text, string? profanityFilterLanguage)
        {
            ConversationId = conversationId;
            Text = text;
            ProfanityFilterLanguage = profanityFilterLanguage;
        }

        public MessageParameters Build() => new(this);
    }
}

public record EditMetaParameters : ConversationParameters
{
    public JsonMap? MetaData { get; set; }

    /// <summary>
    /// AppAuthTarget and IgnorePermissionChecks don't count. A null other fails at the first
    /// comparison, as the own EqualityContract isn't null, so the rest can read other.
    /// </summary>
    public virtual bool Equals(EditMetaParameters? other) =>
        EqualityContract == other?.EqualityContract && ConversationId == other.ConversationId && ConversationJson.AreSame(MetaData, other.MetaData);

    public override int GetHashCode() => ConversationId?.GetHashCode() ?? 0;

    public sealed record Builder : EditMetaParameters
    {
        public Builder(string? conversationId) => ConversationId = conversationId;

        public EditMetaParameters Build() => new(this);
    }
}

public record ReportMessageParameters : ConversationParameters
{
    public long MessageId { get; set; }
    /// <summary>
    /// Has to be set after construction, as the Builder doesn't ask for it; ReportMessage refuses
    /// zero.
    /// </summary>
    public ReportCategoryCode CategoryCodes { get; set; }
    public string? Reason { get; set; }

    public sealed record Builder : ReportMessageParameters
    {
        public Builder(string? conversationId, long messageId)
        {
            ConversationId = conversationId;
            MessageId = messageId;
        }

        public ReportMessageParameters Build() => new(this);
    }
}

public record ReportUsersParameters : ConversationParameters
{
    /// <summary>
    /// ReportUsers refuses null and an empty list.
    /// </summary>
    public List<Pid>? OffensivePids { get; set; }
    public ReportCategoryCode CategoryCodes { get; set; }
    public string? Reason { get; set; }

    public sealed record Builder : ReportUsersParameters
    {
        public Builder(string? conversationId) => ConversationId = conversationId;

        public ReportUsersParameters Build() => new(this);
    }
}
