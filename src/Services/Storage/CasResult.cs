namespace Orvane.Qkit.Services.Storage;

public sealed class CasResult : Result<StorageError>
{
    public CasResult(Cas cas) : base(null) => Cas = cas;

    public CasResult(ErrorInfo<StorageError> errorInfo) : base(errorInfo)
    {
    }

    public Cas Cas { get; }
}
