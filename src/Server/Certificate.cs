using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Orvane.Serving;

/// <summary>By what the players' games know the server: its certificate with its key, and in the same file those of whoever vouches for it.</summary>
internal sealed class Certificate : IDisposable
{
    /// <exception cref="System.Security.Cryptography.CryptographicException">The file holds no such thing.</exception>
    public Certificate(string path)
    {
        Own = X509Certificate2.CreateFromPemFile(path);
        Others.ImportFromPemFile(path);
        Context = SslStreamCertificateContext.Create(Own, Others, offline: true);
    }

    public X509Certificate2 Own { get; }
    public X509Certificate2Collection Others { get; } = [];
    public SslStreamCertificateContext Context { get; }

    public void Dispose()
    {
        Own.Dispose();
        foreach (var other in Others) other.Dispose();
    }
}
