namespace Orvane.Publishing;

/// <summary>Hands letters to the host's mail server. It never throws for what that one says, or doesn't say.</summary>
public interface IMailer
{
    /// <param name="give">To be called before the letter itself goes out: from then on it may arrive.</param>
    Task<Delivery> Send(Letter letter, Action give);
}

/// <summary>What has become of a letter.</summary>
/// <param name="Reason">For the host to read. No address stands in it.</param>
public readonly record struct Delivery(DeliveryResult Result, string Reason = "");

public enum DeliveryResult
{
    /// <summary>The mail server has it, and answers for it.</summary>
    Taken,

    /// <summary>It never will: there is no such address, for example.</summary>
    Refused,

    /// <summary>Not now, and only this one: a full mailbox, for example.</summary>
    Later,

    /// <summary>It is away, or doesn't let us in: all letters wait.</summary>
    Away,
}
