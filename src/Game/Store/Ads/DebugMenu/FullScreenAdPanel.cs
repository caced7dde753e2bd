/*
 * Keeps four buttons in step with the life of one full-screen advertisement. Each public step
 * looks for the engine and, except in Create, for an existing advertisement, then calls the
 * abstract overload that takes the engine, and at last sets which buttons can be pressed.
 */
using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>For an advertisement that is made, loaded and shown, in this order.</summary>
public abstract class FullScreenAdPanel : AdPanel
{
    public override Element Layout() => Column(
        22, Heading(), Row(16, Press("Create", Create), Press("Precache", Precache), Press("Show", Show), Press("Dispose", Dispose)));

    public override void Create()
    {
        if (Ads.OrNull() is not { } ads) return;
        // Whatever exists under this slot name is destroyed first, so Create can be called again.
        if (Exists(ads)) Dispose();
        Create(ads);
        // The flags follow the order in Layout: Create, Precache, Show, Dispose.
        SetButtonInteractable(false, true, true, true);
    }

    public override void Precache()
    {
        if (Ads.OrNull() is not { } ads || !Exists(ads)) return;
        Precache(ads);
        SetButtonInteractable(false, false, true, true);
    }

    public override void Show()
    {
        if (Ads.OrNull() is not { } ads || !Exists(ads)) return;
        Show(ads);
        SetButtonInteractable(false, false, false, true);
    }

    public override void Dispose()
    {
        // With nothing to destroy, the buttons stay as they are.
        if (Ads.OrNull() is not { } ads || !Exists(ads)) return;
        Destroy(ads);
        Collect();
        SetButtonInteractable(true, false, false, false);
    }

    protected abstract bool Exists(QADEManager ads);
    protected abstract void Create(QADEManager ads);
    protected abstract void Precache(QADEManager ads);
    protected abstract void Show(QADEManager ads);
    protected abstract void Destroy(QADEManager ads);

    protected override void OnEnabled()
    {
        SetButtonInteractable(true, false, false, false);
        base.OnEnabled();
    }
}
