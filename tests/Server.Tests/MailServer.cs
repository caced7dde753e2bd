using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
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
        await using var stream = client.GetStream();
        using var reader = new StreamReader(stream, Encoding.UTF8);
        var to = "";
        await Say("220 mail").ConfigureAwait(false);
        while (await reader.ReadLineAsync().ConfigureAwait(false) is { } line)
        {
            switch (line.Split(' ', ':')[0].ToUpperInvariant())
            {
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
