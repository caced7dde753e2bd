/// <summary>What the large words look like, and how they come and go.</summary>
internal static class ImpactTextTemplate
{
    private const int Foremost = 96; // above the HUD, below every dialog
    private const float UpperEdge = 296;

    /// <summary>Praise: as high as a row of fruit, at the upper edge of the board, and gone after 40 ticks, since the next move begins under it.</summary>
    private static readonly LetterClip _sweep = new(0.52f)
    {
        Size = 0.68f,
        X = new((0, 30), (0.1f, -2), (0.15f, 0), (0.4f, 0), (0.52f, -20)) { Between = Ease.OutQuad },
        Y = new((0, UpperEdge - 20), (0.1f, UpperEdge + 3), (0.15f, UpperEdge), (0.4f, UpperEdge), (0.52f, UpperEdge + 16)) { Between = Ease.OutQuad },
        Scale = new((0, 0.3f), (0.1f, 1.15f), (0.16f, 1), (0.4f, 1), (0.52f, 0.6f)) { Between = Ease.InOutSine },
        Alpha = new((0, 0), (0.05f, 1), (0.42f, 1), (0.52f, 0)),
    };

    private static readonly LetterClip _drop = new(2)
    {
        Y = new((0, 120), (0.3f, 0), (0.42f, 18), (0.54f, 0), (1.7f, 0), (2, -60)) { Between = Ease.InQuad },
        Scale = new((0, 1.1f), (0.3f, 1), (0.42f, 1.04f), (0.54f, 1)),
        Alpha = new((0, 0), (0.12f, 1), (1.75f, 1), (2, 0)),
    };

    private static readonly LetterClip _glow = new(1.9f)
    {
        Scale = new((0, 0), (0.3f, 1.35f), (0.45f, 0.95f), (0.55f, 1), (1.6f, 1.06f), (1.9f, 1.4f)) { Between = Ease.InOutSine },
        Alpha = new((0, 0), (0.1f, 1), (1.6f, 1), (1.9f, 0)),
    };

    public static void Register() => Templates.Add(ImpactTextManager.IMPACT_TEXT_TEMPLATE, static root =>
    {
        root.Layer = Layers.Index(UiRoot.LayerName);
        root.Add<Panel>(panel => panel.Depth = Foremost);
        root.AddChild("Text", text =>
        {
            text.Add<Label>(label =>
            {
                label.Style = TextStyle.Title.Sized(76);
                (label.HasMarkup, label.MaxLines, label.Edge) = (false, 1, Color.Hex("5E2A4E"));
                (label.Effect, label.EffectColor, label.EffectDistance) = (TextEffect.Shadow, Color.Hex("3A264A66"), new Vector2(0, 5));
            });
            text.Add<ImpactText>(impact =>
            {
                impact.characterDelay = 0.012f;
                impact.animationClips.AddRange(
                [
                    new(ImpactText.ClipType.Default, _sweep), new(ImpactText.ClipType.SecondChance, _glow), new(ImpactText.ClipType.LumaraReady, _glow),
                    new(ImpactText.ClipType.OutOfMoves, _drop), new(ImpactText.ClipType.Toaster, _glow),
                ]);
                impact.colorGradients.AddRange([new(Color.Hex("FFFDF2"), Color.Hex("FFD36B")), new(Color.Hex("FFB199"), Color.Hex("E2473C"))]);
                impact.textCurve = new((0, 0), (0.25f, 0.75f), (0.5f, 1), (0.75f, 0.75f), (1, 0)) { Between = Ease.Linear };
                impact.textCurveScale = 14;
            });
        });
    });
}
