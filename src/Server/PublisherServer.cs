using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.FileProviders;
using Orvane.Publishing;

namespace Orvane.Serving;

/// <summary>The publisher for several players: what it answers is the same as in a game that is played alone.</summary>
public sealed class PublisherServer : IAsyncDisposable
{
    private const int SmallBody = 64 << 10;
    private const int LargeBodiesOfPlayer = 3;
    private const int MostConnections = 2000;
    private const int MostOfAddress = 500;
    private const string Marker = "x-request-timestamp";

    private static readonly TimeSpan LongestSending = TimeSpan.FromSeconds(30);

    private readonly Places _connections = new(MostOfAddress);
    private readonly Places _largeBodies = new(LargeBodiesOfPlayer);
    private readonly ServerOptions _options;
    private readonly FileStream _claim;
    private readonly Publisher _publisher;
    private readonly WebApplication _web;
    private readonly LineServer _lines;
    private readonly X509Certificate2? _certificate;

    /// <exception cref="IOException">Another server works in the folder, or nothing can be written there.</exception>
    public PublisherServer(ServerOptions options)
    {
        _options = options;
        Directory.CreateDirectory(options.Folder);
        _claim = Claim(Path.Combine(options.Folder, "lock"));
        _certificate = options.Certificate == null ? null : X509Certificate2.CreateFromPemFile(options.Certificate);
        _publisher = Publisher.Open(Path.Combine(options.Folder, "publisher.db"), static () => DateTime.UtcNow, Console.Error.WriteLine);
        if (!_publisher.Remembers)
        {
            _claim.Dispose();
            throw new IOException($"Nobody's account and game would outlast this server. Check whether it may write in {options.Folder}, and whether the disk has room.");
        }

        _publisher.Company.Invite();
        _lines = new LineServer(_publisher, options.Address, options.Port + 1, _certificate);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(Configure);
        if (_certificate != null) builder.WebHost.UseKestrelHttpsConfiguration();
        _web = builder.Build();
        var content = Directory.CreateDirectory(Path.Combine(options.Folder, "content")).FullName;
        _web.UseStaticFiles(new StaticFileOptions { RequestPath = "/content", FileProvider = new PhysicalFileProvider(content), ServeUnknownFileTypes = true });
        _web.UseWebSockets();
        _web.Run(Answer);
    }

    public string Url => $"{(_certificate == null ? "http" : "https")}://{(_options.Address.Equals(IPAddress.Any) ? Dns.GetHostName() : _options.Address)}:{_options.Port}/";

    /// <exception cref="IOException">The port is taken.</exception>
    public async Task Start()
    {
        await _web.StartAsync().ConfigureAwait(false);
        try
        {
            _lines.Start();
        }
        catch (SocketException error)
        {
            throw new IOException($"Port {_options.Port + 1} is taken, on which the games would hear news: {error.Message}", error);
        }
    }

    /// <summary>Requests that have come are still answered.</summary>
    public async ValueTask DisposeAsync()
    {
        await _lines.DisposeAsync().ConfigureAwait(false);
        await _web.StopAsync().ConfigureAwait(false);
        await _web.DisposeAsync().ConfigureAwait(false);
        _publisher.Dispose();
        _certificate?.Dispose();
        await _claim.DisposeAsync().ConfigureAwait(false);
    }

    private static FileStream Claim(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (File.Exists(path))
        {
            throw new IOException($"Another server works in {Path.GetDirectoryName(path)}. --folder names another place for this one.", error);
        }
    }

    private void Configure(KestrelServerOptions kestrel)
    {
        kestrel.AddServerHeader = false;
        kestrel.Limits.MaxRequestBodySize = null; // we stop reading by ourselves, and say why
        kestrel.Limits.RequestHeadersTimeout = TimeSpan.FromSeconds(15);
        kestrel.Limits.KeepAliveTimeout = TimeSpan.FromSeconds(75); // the games let go after a minute
        kestrel.Limits.MaxConcurrentConnections = kestrel.Limits.MaxConcurrentUpgradedConnections = MostConnections;
        kestrel.Listen(_options.Address, _options.Port, listening =>
        {
            listening.Use(next => async connection =>
            {
                using var place = _connections.Take(connection.RemoteEndPoint);
                if (place != null) await next(connection).ConfigureAwait(false);
            });
            if (_certificate != null) listening.UseHttps(_certificate);
        });
    }

    private async Task Answer(HttpContext context)
    {
        var request = context.Request;
        if (request.Path.StartsWithSegments("/content"))
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound; // what is there was sent already
            return;
        }

        if (!IsMeantForUs(request))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        if (context.WebSockets.IsWebSocketRequest)
        {
            using var socket = await context.WebSockets.AcceptWebSocketAsync().ConfigureAwait(false);
            await _lines.Serve(socket).ConfigureAwait(false);
            return;
        }

        var target = context.Features.Get<IHttpRequestFeature>()!.RawTarget; // as it was sent: names are decoded once
        var reply = target.StartsWith('/') ? await Answer(context, target).ConfigureAwait(false) : PublisherReply.Error(400, "publisher", "There is no such address.");
        context.Response.StatusCode = reply.Status;
        foreach (var (name, value) in reply.Headers) context.Response.Headers[name] = value;
        context.Response.ContentLength = reply.Body.Length;
        await context.Response.Body.WriteAsync(reply.Body, context.RequestAborted).ConfigureAwait(false);
    }

    /// <summary>Much is only read from somebody who is known here, and not for as long as he likes.</summary>
    private async Task<PublisherReply> Answer(HttpContext context, string target)
    {
        var headers = context.Request.Headers.Select(static header => KeyValuePair.Create(header.Key, header.Value.ToString())).ToList();
        var address = context.Connection.RemoteIpAddress?.ToString() ?? "unknown";
        var most = SmallBody;
        IDisposable? place = null;
        if (context.Request.ContentLength is not <= SmallBody && _publisher.Knows(new PublisherRequest("HEAD", target, headers, null, address)))
        {
            most = PublisherRequest.LargestBody;
            place = _largeBodies.Take(context.Request.Headers.Authorization.ToString());
            if (place == null) return PublisherReply.Error(429, "publisher.tooMany", "Too many large requests at once.");
        }

        using (place)
        using (var patience = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted))
        {
            patience.CancelAfter(LongestSending);
            try
            {
                return await Read(context.Request, most, patience.Token).ConfigureAwait(false) is { } body
                    ? _publisher.Answer(new PublisherRequest(context.Request.Method, target, headers, body, address))
                    : PublisherReply.Error(413, "publisher.tooLarge", "That is more than one request may hold.");
            }
            catch (OperationCanceledException) when (!context.RequestAborted.IsCancellationRequested)
            {
                return PublisherReply.Error(408, "publisher.tooSlow", "The request didn't come to its end.");
            }
        }
    }

    /// <summary>Null when it is more than that.</summary>
    private static async Task<byte[]?> Read(HttpRequest request, int most, CancellationToken end)
    {
        if (request.ContentLength > most) return null;
        using var body = new MemoryStream();
        var part = new byte[16384];
        for (int length; (length = await request.Body.ReadAsync(part, end).ConfigureAwait(false)) > 0;)
        {
            if (body.Length + length > most) return null;
            body.Write(part, 0, length);
        }

        return body.ToArray();
    }

    /// <summary>
    /// A page in a browser can reach this machine, too; but it can't say what the game says, nor pretend that we have another name, nor open a line
    /// without telling where it comes from. Only the pages about a player's own data are meant for browsers.
    /// </summary>
    private bool IsMeantForUs(HttpRequest request) =>
        (request.Headers.ContainsKey(Marker) || (request.HttpContext.WebSockets.IsWebSocketRequest && !request.Headers.ContainsKey("Origin")) || request.Path.StartsWithSegments("/compliance/data") || request.Path.StartsWithSegments("/compliance/delete")) && (!IPAddress.IsLoopback(_options.Address) || request.Host.Host is "localhost" or "127.0.0.1" or "[::1]");
}
