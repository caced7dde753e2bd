using static Stage.Ui;

/// <summary>What flies when something is found for the first time.</summary>
[TemplateBook]
internal static class DiscoverableTemplates
{
    public static void Register() => Templates.Add("UITemplateFolder/DiscoverableDoober", static root => Icon("letter", 74).Fill(root));
}
