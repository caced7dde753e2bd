namespace Orvane.Qkit.Services.Storage;

/// <summary>The counter's value; null when nobody asked for it.</summary>
public sealed class IncrementResult : Result<StorageError>
{
    public IncrementResult(long? newValue) : base(null) => NewValue = newValue;

    public IncrementResult(ErrorInfo<StorageError> errorInfo) : base(errorInfo)
    {
    }

    public long? NewValue { get; }
}
