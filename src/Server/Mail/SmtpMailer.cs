using System.Net.Sockets;
using System.Text.RegularExpressions;
using MailKit;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;
using Orvane.Publishing;

namespace Orvane.Serving;

/// <summary>Speaks with the host's mail server, over one connection as long as there are letters.</summary>
internal sealed partial class SmtpMailer(MailSettings settings) : IMailer, IDisposable
{
    private const int PatienceToConnect = 30_000;
    private const int PatienceWithEnvelope = 60_000; // nothing has been sent yet, and all others wait
    private const int PatienceWithLetter = 600_000; // it may look for what is wrong with one before it answers, and who doesn't wait for that sends it again

    private static readonly TimeSpan _longestPause = TimeSpan.FromSeconds(10); // then it may have hung up

    /// <summary>Whether a certificate was called back can't be asked everywhere, and those of a host's own making have nobody to ask.</summary>
    private readonly SmtpClient _client = new() { CheckCertificateRevocation = false };
    private DateTime _lastUse;

    public Uri Home => settings.Address;

    public async Task<Delivery> Send(Letter letter, Action give)
    {
        try
        {
            await Connect().ConfigureAwait(false);
        }
        catch (Exception error) when (IsTrouble(error) || error is NotSupportedException)
        {
            return Leave(Describe(error));
        }

        try
        {
            _client.Timeout = PatienceWithEnvelope;
            await _client.SendAsync(Write(letter), default, new Beginning(() =>
            {
                give();
                _client.Timeout = PatienceWithLetter;
            })).ConfigureAwait(false);
            _lastUse = DateTime.UtcNow;
            return new Delivery(DeliveryResult.Taken);
        }
        catch (SmtpCommandException error) when (error.ErrorCode != SmtpErrorCode.SenderNotAccepted)
        {
            var detail = Detail().Match(error.Message).Value; // its own words name the address
            return new Delivery(
                (int)error.StatusCode < 500 || IsAboutUs(error, detail) ? DeliveryResult.Later : DeliveryResult.Refused,
                $"it answers with {(int)error.StatusCode} {detail}".TrimEnd());
        }
        catch (Exception error) when (IsTrouble(error))
        {
            return Leave(Describe(error));
        }
        catch (Exception error) when (error is ArgumentException or FormatException or NotSupportedException)
        {
            return new Delivery(DeliveryResult.Refused, $"it can't be written ({error.GetType().Name})"); // else all others would wait behind it
        }
    }

    public void Dispose() => _client.Dispose();

    private static bool IsTrouble(Exception error) =>
        error is IOException or SocketException or ProtocolException or CommandException or AuthenticationException or SslHandshakeException
            or TimeoutException or OperationCanceledException or ServiceNotConnectedException or ServiceNotAuthenticatedException;

    /// <summary>It takes none from us, or has had enough of them today: what the host can mend, or a night, costs nobody his letter.</summary>
    private static bool IsAboutUs(SmtpCommandException error, string detail) =>
        detail == "5.4.5" || (error.ErrorCode == SmtpErrorCode.RecipientNotAccepted && detail.StartsWith("5.7.", StringComparison.Ordinal));

    [GeneratedRegex(@"^5\.\d{1,3}\.\d{1,3}")]
    private static partial Regex Detail();

    private static string Describe(Exception error) => error switch
    {
        AuthenticationException => "it doesn't know this user with this password",
        ServiceNotAuthenticatedException => "it wants a user and a password",
        SslHandshakeException => "its certificate isn't one that this machine trusts",
        SmtpCommandException { ErrorCode: SmtpErrorCode.SenderNotAccepted } refused => $"it takes no letters from this sender ({(int)refused.StatusCode})",
        NotSupportedException => "it offers no encryption, or no login",
        SocketException or IOException => error.Message,
        TimeoutException or OperationCanceledException => "it doesn't answer",
        _ => "it has hung up",
    };

    private Delivery Leave(string reason)
    {
        _client.Disconnect(false);
        return new Delivery(DeliveryResult.Away, reason);
    }

    private async Task Connect()
    {
        if (_client.IsConnected && DateTime.UtcNow - _lastUse < _longestPause) return;
        _client.Timeout = PatienceToConnect;
        if (settings.IsHere) _client.ServerCertificateValidationCallback = static (_, _, _, _) => true; // its certificate has another name than localhost
        await _client.DisconnectAsync(true).ConfigureAwait(false);
        await _client.ConnectAsync(
            settings.Server, settings.Port,
            settings.BeginsWithTls ? SecureSocketOptions.SslOnConnect
                : settings.IsHere ? SecureSocketOptions.StartTlsWhenAvailable
                : SecureSocketOptions.StartTls)
            .ConfigureAwait(false);
        if (settings.User != "") await _client.AuthenticateAsync(settings.User, settings.Password).ConfigureAwait(false);
    }

    private MimeMessage Write(Letter letter) => new()
    {
        From = { new MailboxAddress(settings.Name, settings.From) },
        To = { new MailboxAddress("", letter.To) },
        Subject = letter.Subject,
        MessageId = $"{letter.Name}@{settings.From.Split('@')[^1]}",
        Body = new TextPart("plain") { Text = letter.Text },
        Headers =
        {
            { HeaderId.ListUnsubscribe, $"<{letter.End}>" },
            { HeaderId.ListUnsubscribePost, "List-Unsubscribe=One-Click" },
            { "Auto-Submitted", "auto-generated" }, // nobody answers that he is on holiday
        },
    };

    /// <summary>Hears of the first part of the letter itself: the mail server has agreed to sender and receiver then, and waits for it.</summary>
    private sealed class Beginning(Action begins) : ITransferProgress
    {
        private bool _hasBegun;

        public void Report(long bytesTransferred, long totalSize) => Report(bytesTransferred);

        public void Report(long bytesTransferred)
        {
            if (!_hasBegun) begins();
            _hasBegun = true;
        }
    }
}
