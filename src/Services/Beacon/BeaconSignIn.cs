using Orvane.Qkit.Services.Common;
using Stage;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Signs the line in for whoever plays, and again when he is another one, or when his token doesn't hold any more.</summary>
public sealed class BeaconSignIn : Disposable
{
    private const double SecondsBetweenRenewals = 60;

    private readonly ServiceClientBase _client;
    private readonly BeaconClientBase _line;
    private double _renewed = -SecondsBetweenRenewals;

    public BeaconSignIn(ServiceClientBase client, BeaconClientBase line)
    {
        (_client, _line) = (client, line);
        client.Ready += OnReady;
        line.EstablishingSessionFailed += OnRefused;
    }

    protected override void Dispose(bool disposing)
    {
        _client.Ready -= OnReady;
        _line.EstablishingSessionFailed -= OnRefused;
        if (_client.Session is { } session) session.PidChanged -= OnReady;
    }

    private void OnReady(object? sender, EventArgs args)
    {
        if (_client.Session is not { } session) return;
        session.PidChanged -= OnReady; // whose news come is settled when the line signs in
        session.PidChanged += OnReady;
        _line.EstablishSession(session.Token, session.Snid, _client.Settings!.OrvaneAppId);
    }

    /// <summary>With another token the line is taken up again, as soon as that is there.</summary>
    private void OnRefused(object? sender, BeaconErrorEventArgs args)
    {
        if (StageClock.RealNow - _renewed < SecondsBetweenRenewals) return;
        _renewed = StageClock.RealNow;
        _client.RenewSession?.Invoke();
    }
}
