namespace CoreRack;

[TemplateBook]
internal static class DailyTemplates
{
    public static void Register() => Templates.Add(RackFeatureDailyLevel.Badge, static root =>
        root.Add<RackAddon2DSpriteBadge>(badge => badge.badgeIcon = root.AddMark("Badge", "rosette-gold", .25f, -.25f, -.03f, .55f)));
}
