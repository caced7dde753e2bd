/// <summary>What lies between a whole screen and the map.</summary>
[TemplateBook]
internal static class UIStateTemplates
{
    private const int BelowWholeScreens = 9;

    public static void Register()
    {
        Templates.Add("UITemplateFolder/UIStateScrim", static scrim =>
        {
            scrim.Add<Panel>(static panel => panel.Depth = BelowWholeScreens);
            scrim.Add<HitArea>(static area => area.Size = new(4000, 4000, 0));
            scrim.Add<UIStateScrim>(state => state.ScrimSprite = scrim.AddChild("Cover").Add<Veil>());
        });
    }
}
