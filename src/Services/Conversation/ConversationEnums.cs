/*
 * Names the access types, rights, answer filters and report categories of conversations. Those
 * marked as flags use one bit per member, so they can be joined: Read with Write is 3.
 */
namespace Orvane.Qkit.Services.Conversation;

public enum AccessType
{
    Public = 0,
    Private = 1,
    Moderated = 2,
}

[Flags]
public enum Permission
{
    Read = 1,
    Write = 2,
    Delete = 4,
    Grant = 8,
    Revoke = 16,
}

/// <summary>What an answer shall tell of a conversation.</summary>
[Flags]
public enum ConversationFilter
{
    Subscribers = 1,
    Likes = 2,
    Readers = 4,
    BlockedUsers = 8,
    HiddenUsers = 16,
    Messages = 32,
    Unread = 64,
    Meta = 128,
    Creator = 256,
    Translations = 512,
}

/// <summary>
/// The bits differ from those of ConversationFilter, so never cast between them: Messages is 8
/// here, which there means BlockedUsers.
/// </summary>
[Flags]
public enum JoinFilter
{
    Subscribers = 1,
    Likes = 2,
    Readers = 4,
    Messages = 8,
    Unread = 16,
    Meta = 32,
    Creator = 64,
}

[Flags]
public enum SubscribersFilter
{
    Subscribers = 1,
    LastMessage = 2,
    Unread = 4,
    Meta = 8,
}

public enum Audience
{
    Unspecified = 0,
    OneToOne = 1,
    OneToMany = 2,
}

[Flags]
public enum ReportCategoryCode
{
    Other = 1,
    Nudity = 2,
    Violence = 4,
    Impersonation = 8,
    Threatening = 16,
    Spam = 32,
    SexuallyExplicit = 64,
    PhotoDNAReject = 128,
}

/// <summary>Why a message isn't shown.</summary>
public enum MessageVisibility
{
    /// <summary>
    /// Also the default of the enum, so an unset value reads as a hidden message.
    /// </summary>
    MessageHidden = 0,
    MessageBlocked = 1,
    UserHidden = 2,
    UserBlocked = 3,
    UserIgnored = 4,
}

[Flags]
public enum IgnoreInternalChecks
{
    PermissionChecks = 1,
    SuspendedChecks = 2,
}
