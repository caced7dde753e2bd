/// <summary>What goals look like that are no pieces.</summary>
[TemplateBook]
internal static class GoalTemplates
{
    private static (string Suffix, string Picture)[] _goals =
    [
        ("Mud", "Hazard_Mud_02"), ("Ice", "Hazard_Ice_1"), ("RockHud", "Hazard_RocksAdjacent_1"), ("FrogHud", "RackItem_FrogGreen"), ("HourglassHud", "hourglass"),
        ("MiningHud", "RackItem_Mine_Bear"), ("TilesHud", "RackItem_TileIndicator_Yours_2"), ("BootsHud", "RackItem_MovableDragger"), ("SugarHud", "sugar"),
    ];

    public static void Register()
    {
        foreach (var (suffix, picture) in _goals)
            Templates.Add(FruitMan.GetTemplateName(suffix), root => root.Add<SpriteRenderer>(sprite => sprite.Picture = PictureAtlas.Find(picture)));
    }
}
