/*
 * Registers two speech bubbles, alike but for their width, under the paths by which the
 * membership's screens ask for them.
 */
using static Stage.Ui;

/// <summary>The bubbles beside what says more about the membership.</summary>
[TemplateBook]
internal static class SpeechTooltipTemplates
{
    public const string OfIntro = "UITemplateFolder/SpeechBubble-03";
    public const string OfMoves = "UITemplateFolder/SpeechBubble-04";

    public static void Register()
    {
        Add(OfIntro, 330);
        Add(OfMoves, 280);
    }

    private static void Add(string path, float width) => Templates.Add(path, root =>
    {
        var bubble = root.Add<SpeechTooltip>();
        // The blank only holds the place: SubscriptionHelper.OnClickOpenTooltip sets the text once
        // the template is copied.
        Speech(" ", width).With<Label>(label => bubble.TextLabel = label).Build(root);
    });
}
