namespace CoreRack;

/// <summary>The texts over the board: what they look like, how they move, and who shows them.</summary>
[TemplateBook]
public static class BoardTexts
{
    /// <summary>Above the HUD, below every dialog.</summary>
    public const int Foremost = 95;

    private const string Folder = "UITemplateFolder/BoardTexts/";
    private const string Medium = Folder + "MediumImpactText";
    private const string Crate = Folder + "CrateText";
    private const string Hero = Folder + "HeroModeText";

    private static readonly Color _shadow = Color.Hex("3A264A90");

    public static void Register()
    {
        Templates.Add(Medium, root =>
            Write(root, 34, 300, FloatUp("FloatUp", 0.8f, 34, 1), FloatUp("FloatUpPlus1000", 1.1f, 44, 1.45f), FloatUp("MediumFloatUp", 1.4f, 40, 1.5f)));
        Templates.Add(Crate, root =>
            Write(
                root, 34, 200,
                new Clip("CrateAnim", 0.9f)
                    .Scale("Text", (0, 0.4f), (0.12f, 1.3f), (0.25f, 1), (0.7f, 1), (0.9f, 0.7f))
                    .Fade("Text", (0, 1), (0.7f, 1), (0.9f, 0))).Color = TextStyle.Ink);
        Templates.Add(Hero, root => Write(root, 76, 900,
            new Clip("LargeFloatUpCrazy", 1.7f)
                .Move("Text", (0, 0, -46), (0.22f, 0, 8), (0.34f, 0, 0), (1.35f, 0, 10), (1.7f, 0, 70))
                .Scale("Text", (0, 0.2f, 0.2f), (0.2f, 1.18f, 1.06f), (0.32f, 0.96f, 1.03f), (0.42f, 1, 1), (1.35f, 1.03f, 1.03f), (1.7f, 0.9f, 0.9f))
                .Turn("Text", (0, -6), (0.2f, 3), (0.34f, -1.5f), (0.46f, 0)).Fade("Text", (0, 0), (0.08f, 1), (1.4f, 1), (1.7f, 0)),
            FloatUp("MediumFloatUp", 1.4f, 40, 1.3f), FloatUp("VsBonusFloatUp", 1.6f, 46, .75f)));
        ImpactTextTemplate.Register();
    }

    /// <summary>Whoever sets up the screen of a level calls this once.</summary>
    public static SceneObject Build(SceneObject? parent = null) => Templates.Build("BoardTexts", static root =>
    {
        root.Add<JXFlyOffTextManager>(texts =>
            (texts.MediumImpactTextPrefab, texts.CrateTextPrefab, texts.HeroModeTextPrefab) = (Templates.Find(Medium), Templates.Find(Crate),
                Templates.Find(Hero)));
        root.Add<ImpactTextManager>();
    }, parent);

    /// <summary>Where large words stand on the screen: over the middle of the board, if there is one.</summary>
    internal static Vector3 FindMiddle(Rack rack)
    {
        return Rack.RackToUI(
            rack,
            new Vector2(rack.RackVisibleLeftColumnIndex + rack.RackVisibleRightColumnIndex, rack.RackVisibleBottomRowIndex + rack.RackVisibleTopRowIndex) / 2);
    }

    private static Label Write(SceneObject root, float size, int width, params Clip[] clips)
    {
        root.Layer = Layers.Index(UiRoot.LayerName);
        root.Add<Panel>(panel => panel.Depth = Foremost);
        root.Add<ClipPlayer>(player => player.Clips.AddRange(clips));
        return root.AddChild("Text").Add<Label>(label =>
        {
            label.Style = TextStyle.Title.Sized(size);
            (label.Width, label.Height, label.Edge, label.HasMarkup) = (width, (int)(size * 1.5f), TextStyle.Cream, false);
            (label.Effect, label.EffectColor, label.EffectDistance) = (TextEffect.Outline8, _shadow, new Vector2(3.4f));
        });
    }

    /// <summary>Pops up, holds, and rises out of sight.</summary>
    private static Clip FloatUp(string name, float seconds, float height, float size) => new Clip(name, seconds)
        .Move("Text", (0, 0, 0), (seconds * 0.3f, 0, height * 0.35f), (seconds, 0, height))
        .Scale("Text", (0, 0.3f), (0.12f, size * 1.12f), (0.22f, size), (seconds * 0.7f, size), (seconds, size * 0.85f))
        .Fade("Text", (0, 0), (0.06f, 1), (seconds * 0.65f, 1), (seconds, 0));
}
