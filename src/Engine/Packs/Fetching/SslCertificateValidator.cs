using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using Orvane.Core.Tasks;

namespace Orvane.Glenmark.DLC;

/// <summary>
/// Decides whether a server is the one that it says it is. That is what the system finds, and nothing else can make a bad certificate
/// good. Where certificates are named, one of them must have a part in it besides.
/// </summary>
public class SslCertificateValidator : Disposable
{
    private bool disposedValue;

    public SslCertificateValidator(DlcFrameworkConfig config)
    {
        ArgumentNullException.ThrowIfNull(config);
        Config = config;
    }

    public DlcFrameworkConfig Config { get; }

    public bool ValidateCertificate(object? sender, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors policyErrors)
    {
        if (!disposedValue && policyErrors == SslPolicyErrors.None && (Config.TrustedCertificateHashes.Count == 0 || IsTrusted(chain))) return true;
        Config.Logger.Error("SslCertificateValidator rejected certificate: {0}", certificate);
        return false;
    }

    protected override void Dispose(bool disposing) => disposedValue = true;

    private bool IsTrusted(X509Chain? chain) =>
        chain?.ChainElements.Any(element => Config.TrustedCertificateHashes.Contains(element.Certificate.Thumbprint)) == true;
}
