/*
 * Starts the ad SDK for the debug menu. On the first run it takes the current QADEManager, loads
 * the saved settings and initializes with a client id chosen by screen size and a freshly built
 * context. Without a manager nothing starts.
 */
using Orvane.Ads.Engine.Integration;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>Starts the advertiser's side, set up as it was left the last time.</summary>
public sealed class TestDemo : Component, IDisposable
{
    private const int PhoneClientId = 3;
    private const int TabletClientId = 13;

    private bool disposed;

    public static int ClientId => BannerRectangle.IsTablet ? TabletClientId : PhoneClientId;

    public QADEManager? QadeInstance { get; private set; }

    public static QadeContext CreateQadeContext() =>
        new(new UserContext(), QADEUISettingsManager.LumbraEnabled ? createLumbraContext() : null, CreateVarioContext());

    public void Dispose()
    {
        // The flag makes a second call do nothing.
        if (disposed) return;
        disposed = true;
        QadeInstance.OrNull()?.Dispose();
        QadeInstance = null;
    }

    protected override void OnFirstRun()
    {
        if (QADEManager.Instance.OrNull() is not { } ads) return;
        QadeInstance = ads;
        try
        {
            // This comes before CreateQadeContext, which reads LumbraEnabled from the same
            // settings manager to decide whether a Lumbra context is built at all.
            QADEUISettingsManager.SetSettingsFromPrefs();
            ads.InitializeSDKWithQadeContext(ClientId, CreateQadeContext());
        }
        catch (Exception error)
        {
            // A failed start is only logged, and QadeInstance stays set, so Dispose still reaches
            // the manager.
            StageLog.Warning($"Advertisements can't be tried out: {error.Message}");
        }
    }

    private static LumbraContext createLumbraContext() => new("", QADEUIManager.LumbraConfig);

    private static VarioContext CreateVarioContext()
    {
        var vario = new VarioContext();
        vario.AddAttribute("name", "QADE_DEMO");
        vario.AddAttribute("version", QADEManager.Instance.OrNull()?.GetSDKVersion());
        vario.AddAttribute("engine.version", JXPlugin.GetBundleVersion());
        return vario;
    }
}
