namespace Orvane.Payments.IAP.Impl;

/// <summary>Keeps texts by name on this machine. What goes wrong is an answer, never an exception.</summary>
public abstract class IOServiceBase : IDisposable
{
    public virtual void Dispose() => GC.SuppressFinalize(this);

    /// <summary>True when it is stored; an empty text isn't.</summary>
    public abstract bool SaveString(string? id, string? text, string? extensionName = null);

    public abstract bool Exists(string id, string? extensionName = null);
    public abstract void Delete(string id, string? extensionName = null);
    public abstract Result<string, ErrorInfo> LoadString(string id, string? extensionName = null);

    /// <summary>Where the text lies.</summary>
    public abstract string GenerateStorageId(string id, string? extensionName = null);

    protected static Result<string, ErrorInfo> Failure(string message, string reason, Exception? exception = null)
    {
        var cause = new ErrorInfo(null, reason, null, exception);
        return Result<string, ErrorInfo>.Error(cause, message, cause, exception);
    }
}
