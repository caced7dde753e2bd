/*
 * Gives the calls of the conversation service their own sets of error codes. Unknown is -1 and
 * InternalError is -2 throughout, but from -3 on a number has a meaning only within its enum. None
 * defines 0, so a default value names no error.
 */
namespace Orvane.Qkit.Services.Conversation;

public enum CreateConversationError
{
    Unknown = -1,
    InternalError = -2,
    ConversationAlreadyExists = -3,
    /// <summary>
    /// This name has another number elsewhere, -5 for reading and -7 for messages, so compare by
    /// member and don't carry numbers from one enum to another.
    /// </summary>
    PreconditionFailure = -4,
}

public enum ConversationReadError
{
    Unknown = -1,
    InternalError = -2,
    ReadAccessDenied = -3,
    ConversationDoesNotExist = -4,
    PreconditionFailure = -5,
}

public enum JoinConversationError
{
    Unknown = -1,
    InternalError = -2,
    ReadAccessDenied = -3,
    /// <summary>
    /// In ConversationReadError -4 is a missing conversation, although the codes above it agree.
    /// </summary>
    UserIgnored = -4,
    PreconditionFailure = -5,
}

public enum ConversationRemoveError
{
    Unknown = -1,
    InternalError = -2,
    AccessDenied = -3,
    ConversationDoesNotExist = -4,
    PreconditionFailure = -5,
}

public enum ConversationMessageError
{
    Unknown = -1,
    InternalError = -2,
    ReadAccessDenied = -3,
    ConversationDoesNotExist = -4,
    MessageDoesNotExist = -5,
    WriteAccessDenied = -6,
    PreconditionFailure = -7,
}

public enum SubscribedConversationsError
{
    Unknown = -1,
    InternalError = -2,
    PreconditionFailure = -3,
}

public enum GetUserPreferencesError
{
    Unknown = -1,
    InternalError = -2,
    PreconditionFailure = -3,
}

public enum InviteError
{
    Unknown = -1,
    InternalError = -2,
    InviteAccessDenied = -3,
    ConversationDoesNotExist = -4,
    PreconditionFailure = -5,
}

public enum CancelInviteError
{
    Unknown = -1,
    InternalError = -2,
    PreconditionFailure = -3,
}

public enum RespondToInviteError
{
    Unknown = -1,
    InternalError = -2,
    NoInvite = -3,
    PreconditionFailure = -4,
}

public enum PendingInvitesError
{
    Unknown = -1,
    InternalError = -2,
    PreconditionFailure = -3,
}

public enum SupportedLanguagesError
{
    Unknown = -1,
    InternalError = -2,
    PreconditionFailure = -3,
}

public enum UserLanguageError
{
    Unknown = -1,
    InternalError = -2,
    /// <summary>
    /// Takes -3, which in the neighbouring language enum is PreconditionFailure.
    /// </summary>
    BadInput = -3,
    PreconditionFailure = -4,
}

public enum TranslationStatusError
{
    Unknown = -1,
    InternalError = -2,
    PreconditionFailure = -3,
}
