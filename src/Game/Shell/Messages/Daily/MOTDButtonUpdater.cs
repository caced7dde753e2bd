using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

/// <summary>A button that leads to the message of the day: it is there while there is one for this player.</summary>
public sealed class MOTDButtonUpdater : Component
{
    protected override void OnFirstRun()
    {
        UpdateButtonEnabled(Packages.IsOnline);
        if (Packages.Net is { } net) net.NetStatus.StatusChanged += OnStatusChanged;
        GameNotifications.MOTDTimeFrameEvent += UpdateButtonEnabled;
        JXEngineNotifications.Authenticate += OnAuthenticated;
        JXEngineNotifications.GameDidLoad += OnGameDidLoad;
    }

    protected override void OnDestroyed()
    {
        if (Packages.Net is { } net) net.NetStatus.StatusChanged -= OnStatusChanged;
        GameNotifications.MOTDTimeFrameEvent -= UpdateButtonEnabled;
        JXEngineNotifications.Authenticate -= OnAuthenticated;
        JXEngineNotifications.GameDidLoad -= OnGameDidLoad;
    }

    private void OnStatusChanged(object? sender, EventArgs args) => UpdateButtonEnabled(Packages.IsOnline);

    private void OnAuthenticated(ServiceSession session)
    {
        if (session.Snid == Snid.Facebook) UpdateButtonEnabled(true);
    }

    private void OnGameDidLoad() => UpdateButtonEnabled(true);

    private void UpdateButtonEnabled(bool isEligible) => Object.IsActive = isEligible && MOTDManager.Instance.OrNull()?.IsMOTDEligible() == true;
}
