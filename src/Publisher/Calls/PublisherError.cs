namespace Orvane.Publishing;

/// <summary>Ends a call with an error for the caller; what the call wrote is undone.</summary>
public sealed class PublisherError(int status, string category, string message, int? code = null) : Exception(message)
{
    public string Category => category;

    public PublisherReply ToReply() => PublisherReply.Error(status, category, Message, code);
}
