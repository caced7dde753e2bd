/// <summary>The box in the grass, with its lid, and a signpost that says beside which level.</summary>
internal static class GiftBox
{
    private static readonly string[] _colours = ["teal", "rose", "violet"];

    /// <summary>Each box has another colour than the last.</summary>
    public static string ColourOf(ProgressiveReward gift) => _colours[gift.LevelRequirement % _colours.Length];

    public static SceneObject Put(SceneObject scene, ProgressiveReward gift, float x, float y, float size)
    {
        var box = EventView.Part(scene, "gift-box-" + ColourOf(gift), x, y, size, 3);
        EventView.Part(scene, $"gift-box-{ColourOf(gift)}-lid", x, y, size, 5).Name = "Lid";
        return box;
    }

    public static void PutSign(SceneObject scene, ProgressiveReward gift, float x, float y, float size)
    {
        EventView.Part(scene, "gift-signpost", x, y, size, 3);
        scene.AddChild("Level", level =>
        {
            level.LocalPosition = EventView.At(x - 9 * size, y - 86 * size);
            level.Add<Label>(label =>
                (label.Style, label.Text, label.Depth) = (TextStyle.Headline.Sized(30 * size), LocaleFormatter.formatNumber(gift.LastLevel), 6));
        });
    }
}
