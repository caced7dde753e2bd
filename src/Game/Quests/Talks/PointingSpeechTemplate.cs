using static Stage.Ui;

/// <summary>What somebody says beside the thing he speaks of.</summary>
[TemplateBook]
internal static class PointingSpeechTemplate
{
    public static void Register()
    {
        Templates.Add("UITemplateFolder/SpeechBubble", static root =>
        {
            var bubble = root.Add<SpeechBubble>();
            var sheet = Speech("", 420).With<Label>(text => bubble.fictionText = text).Do(static o => o.LocalPosition = new(0, 90, 0)).Build(root);
            bubble.arrow = sheet.Children[^1].Get<Widget>();
            root.Add<ClipPlayer>(player => player.Clips.AddRange(
            [
                new Clip("SpeechBubble_In", .3f).Between(Ease.OutBack).Scale(sheet.Name, (0, .2f), (.3f, 1)),
                new Clip("SpeechBubble_Out", .25f).Scale(sheet.Name, (0, 1), (.25f, .05f)),
            ]));
        });
    }
}
