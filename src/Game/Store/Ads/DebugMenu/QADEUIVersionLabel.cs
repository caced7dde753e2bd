using Orvane.Ads.Engine.Integration;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>Says which advertiser's side and which game these are.</summary>
public sealed class QADEUIVersionLabel : Component
{
    protected override void OnFirstRun() => Get<Label>()!.Text = $"Ads {QADEManager.Instance.OrNull()?.GetSDKVersion()}, game {JXPlugin.GetBundleVersion()}";
}
