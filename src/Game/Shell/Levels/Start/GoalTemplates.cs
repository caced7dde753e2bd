/// <summary>What goals look like that are no pieces.</summary>
[TemplateBook]
internal static class GoalTemplates
{
    public static void Register()
    {
        Add("SugarHud", "sugar");
        foreach (var goal in GoalKind.All)
            if (goal.Picture is { } picture) Add(goal.Suffix, picture);
    }

    private static void Add(string suffix, string picture) =>
        Templates.Add(FruitMan.GetTemplateName(suffix), root => root.Add<SpriteRenderer>(sprite => sprite.Picture = PictureAtlas.Find(picture)));
}
