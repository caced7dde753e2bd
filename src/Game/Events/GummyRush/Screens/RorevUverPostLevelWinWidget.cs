/*
 * Puts the crystals won on a card after a win and offers a clip for more. Initialize closes the
 * card if the context is of another kind or holds no won crystals; otherwise it builds the clip's
 * part, places the number and plays Show along with the sheet.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>After a win: so many crystals lay on the way. For a clip there are some more.</summary>
[TemplateBook]
public sealed class RorevUverPostLevelWinWidget : EventPostLevelWinWidget
{
    private Label _count = null!;

    public static void Register() => Templates.Add("UITemplateFolder/RorevUverWinCard", static root => Column(0).Add<RorevUverPostLevelWinWidget>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not RorevUverContext { CachedShardsCount: > 0 and var won } jelly)
        {
            Close();
            return;
        }

        // After the clip, Show runs once more with the sum: 5 won and 3 more read as 8.
        Build(ClipFor(
            jelly.manager.OrNull() is RorevUverEventManager { PostLevelWatchToEarn: var clip } && clip.IsOffered(true) ? clip : null,
            more => Show(won + more)));
        Put("jelly-shards", Figure(More(won), label => _count = label));
        PlayWithSheet(Show(won));
    }

    private IEnumerator Show(int won)
    {
        _count.Text = More(won);
        _count.Object.Punch(.2f, .4f);
        JXEngineNotifications.RaiseAudio("JellyShards");
        yield break;
    }
}
