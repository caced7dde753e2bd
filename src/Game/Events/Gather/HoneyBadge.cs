/// <summary>The bee on the fruit, at the lower left: sugar lies at the right.</summary>
[TemplateBook]
internal static class HoneyBadge
{
    public static void Register() => Templates.Add("UITemplateFolder/HoneyBadge", static root =>
        root.Add<RackAddon2DSpriteBadge>(badge => badge.badgeIcon = root.AddMark("Badge", "honey-on-fruit", -.27f, -.27f, -.03f, .9f)));
}
