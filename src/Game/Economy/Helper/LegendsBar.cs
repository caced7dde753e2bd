using System.Globalization;
using static Stage.Ui;

/// <summary>Lumara's meter beside the board: light rises in a glass with each brush. A click asks her to come at once, for gold.</summary>
public sealed class LegendsBar : Component
{
    /// <summary>Brushes fly here.</summary>
    public const string Target = "LumaraMeter";

    private const float GlassHeight = 190, Height = 330, HeadSize = 96, HeadHeight = 110;
    private const float LightWidth = 36;

    public PictureWidget? LegendsProgress;

    /// <summary>Shines while the meter is full.</summary>
    public SceneObject? LegendParticle;

    public Label Count = null!;

    private (int Count, int Goal) _shown = (-1, -1);

    /// <summary>Without the glass: where something else stands at the board's side, the meter is there only while it is full.</summary>
    public bool IsSmall
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var part in (ReadOnlySpan<string>)["meter-glass", "meter-light", "meter-marks", "Chip"]) Object.Child(part)!.IsActive = !value;
            foreach (var part in (ReadOnlySpan<string>)[Target, "SoftLight"]) Object.Child(part)!.LocalPosition = new(0, value ? 0 : HeadHeight, 0);
            var box = Get<Box>()!;
            box.FixedHeight = value ? HeadSize : Height;
            box.Change();
        }
    }

    public static Element Layout() => new Element("LegendsBar", static box => (box.FixedWidth, box.FixedHeight) = (HeadSize, Height))
        .Add<HitArea>()
        .Add<Button>()
        .Do(static bar =>
        {
            var meter = bar.Add<LegendsBar>();
            bar.Get<Button>()!.Clicked += meter.OnPurchaseLumara;
            meter.LegendParticle = Picture(bar, "SoftLight", 0, new(0, HeadHeight), new(190, 190));
            meter.LegendParticle.Get<PictureWidget>()!.Color = Color.Hex("FFE27A");
            Picture(bar, "meter-glass", 1, new(0, -25), new(60, GlassHeight));
            meter.LegendsProgress = Picture(bar, "meter-light", 2, new(0, -25), new(LightWidth, GlassHeight - 24)).Get<PictureWidget>();
            Picture(bar, "meter-marks", 3, new(0, -25), new(60, GlassHeight));
            bar.AddChild(Target, static head =>
            {
                head.LocalPosition = new(0, HeadHeight, 0);
                head.Add<PictureWidget>(static widget =>
                    (widget.PictureName, widget.Depth, widget.Width, widget.Height) = ("RackItem_wizard", 4, HeadSize, HeadSize));
            });
            meter.Count = bar.Child("Chip")!.GetBelow<Label>(true)!;
        }).Over(.5f, 1, Chip("white", "", "light-brush", 36), 0, -24);

    /// <summary>Shows how full it is.</summary>
    public void UpdateMeterCount()
    {
        if (LegendsProgress.Exists() && LegendsManager.Instance.OrNull() is { } legends)
        {
            var full = legends.GetMeterProgress();
            (LegendsProgress.Height, LegendsProgress.IsEnabled) = (MathF.Max(LightWidth, (GlassHeight - 24) * full), full > 0);
            LegendsProgress.Object.LocalPosition = new(0, -25 - (GlassHeight - 24 - LegendsProgress.Height) / 2, 0);
            Count.Text = string.Create(CultureInfo.InvariantCulture, $"{legends.Meter.Count}/{legends.Meter.Goal}");
        }

        ShowPortraitParticle();
    }

    public void ShowPortraitParticle()
    {
        var isStrong = PerformanceManager.Instance.OrNull() is not { } performance
            || performance.GetDevicePerformanceLevel() == JXPerformanceManager.DevicePerformanceLevel.DPL_High;
        if (isStrong && LegendParticle.Exists() && LegendsManager.Instance.OrNull() is { } legends) LegendParticle.IsActive = legends.IsMeterFull;
    }

    /// <summary>Nobody pays for a wheel that doesn't exist.</summary>
    public void OnPurchaseLumara()
    {
        if (GameSession.RackView.OrNull() is not { CanMove: true } || FTUEManager.IsFTUEActive || JXGameStateManager.Instance.OrNull() is not { } states
            || LegendsManager.Instance.OrNull() is not { } legends || !LumaraWheel.IsComplete) return;
        var level = GameSession.Rack.OrNull()?.RackDef?.LevelName ?? "";
        states.PushGameState(states.Object.Add<PurchasePowerupState>(purchase =>
            (purchase._isPreLevel, purchase.powerupID, purchase.Genus, purchase.Level, purchase.callback) = (false, LegendsManager.LUMARA_POWERUP,
                level, level, legends.TriggerLumara)));
    }

    protected override void OnEnabled() => UpdateMeterCount();

    protected override void OnFrame()
    {
        if (LegendsManager.Instance.OrNull() is not { } legends || legends.Meter == _shown) return;
        _shown = legends.Meter;
        UpdateMeterCount();
    }

    private static SceneObject Picture(SceneObject bar, string picture, int depth, Vector2 middle, Vector2 size) => bar.AddChild(picture, thing =>
    {
        thing.LocalPosition = new(middle, 0);
        thing.Add<PictureWidget>(widget => (widget.PictureName, widget.Depth, widget.Width, widget.Height) = (picture, depth, size.X, size.Y));
    });
}
