using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Tests;

/// <summary>A mail server that keeps what it takes. It can be away, refuse somebody, and hang up in the middle.</summary>
internal sealed class MailServer(int port) : IDisposable
{
    private readonly ConcurrentQueue<(string To, string Text)> _letters = [];
    private TcpListener? _listener;
    private int _offered;

    public IReadOnlyCollection<(string To, string Text)> Letters => _letters;

    /// <summary>Nobody has that one.</summary>
    public string Unknown { get; init; } = "";

    /// <summary>At this letter, counted from 1, it hangs up before it has all of it.</summary>
    public int HangsUpAt { get; init; }

    /// <summary>So many it takes today.</summary>
    public int Most { get; init; } = int.MaxValue;

    /// <summary>Without these two it takes nothing, and it wants to hear them only over a locked connection. Its certificate is of its own making.</summary>
    public (string User, string Password)? Login { get; init; }

    public void Open()
    {
        _listener = new TcpListener(IPAddress.Loopback, port);
        _listener.Start();
        _ = Accept(_listener);
    }

    public void Dispose() => _listener?.Dispose();

    private async Task Accept(TcpListener listener)
    {
        while (true)
        {
            try
            {
                _ = Serve(await listener.AcceptTcpClientAsync().ConfigureAwait(false));
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    private async Task Serve(TcpClient client)
    {
        using var connection = client;
        Stream stream = client.GetStream();
        var reader = new StreamReader(stream, Encoding.UTF8);
        var (to, isKnown) = ("", Login == null);
        await Say("220 mail").ConfigureAwait(false);
        while (await reader.ReadLineAsync().ConfigureAwait(false) is { } line)
        {
            switch (line.Split(' ', ':')[0].ToUpperInvariant())
            {
                case "EHLO" when !isKnown:
                    await Say(stream is SslStream ? "250-mail\r\n250 AUTH PLAIN" : "250-mail\r\n250 STARTTLS").ConfigureAwait(false);
                    break;
                case "STARTTLS":
                    await Say("220 go on").ConfigureAwait(false);
                    using (var key = RSA.Create(2048))
                    {
                        var locked = new SslStream(stream);
                        using var made = new CertificateRequest("CN=elsewhere", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1).CreateSelfSigned(
                            DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
                        await locked.AuthenticateAsServerAsync(made).ConfigureAwait(false);
                        (stream, reader) = (locked, new StreamReader(locked, Encoding.UTF8));
                    }

                    break;
                case "AUTH":
                    isKnown = stream is SslStream
                        && line.EndsWith(Convert.ToBase64String(Encoding.UTF8.GetBytes($"\0{Login?.User}\0{Login?.Password}")), StringComparison.Ordinal);
                    await Say(isKnown ? "235 come in" : "535 no").ConfigureAwait(false);
                    break;
                case "MAIL" when !isKnown: await Say("530 who is there?").ConfigureAwait(false); break;
                case "RCPT" when _letters.Count >= Most: await Say("550 5.4.5 That was enough for today").ConfigureAwait(false); break;
                case "RCPT":
                    to = line.Split('<', '>')[1];
                    await Say(to == Unknown ? $"550 <{to}> isn't here" : "250 yes").ConfigureAwait(false);
                    break;
                case "DATA":
                    await Say("354 go on").ConfigureAwait(false);
                    var text = new StringBuilder();
                    var isCut = Interlocked.Increment(ref _offered) == HangsUpAt;
                    for (string? part; (part = await reader.ReadLineAsync().ConfigureAwait(false)) != ".";)
                    {
                        if (isCut || part == null) return;
                        text.AppendLine(part.StartsWith('.') ? part[1..] : part);
                    }

                    _letters.Enqueue((to, text.ToString()));
                    await Say("250 taken").ConfigureAwait(false);
                    break;
                case "QUIT": return;
                default: await Say("250 yes").ConfigureAwait(false); break;
            }
        }

        Task Say(string answer) => stream.WriteAsync(Encoding.ASCII.GetBytes(answer + "\r\n")).AsTask();
    }
}
