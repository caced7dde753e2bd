using System.Collections;
using static Stage.Ui;

/// <summary>After a win: so many crystals lay on the way. For a clip there are some more.</summary>
[TemplateBook]
public sealed class RorevUverPostLevelWinWidget : EventPostLevelWinWidget
{
    private const float LookTime = 1.8f;

    private SceneObject _place = null!;

    public static void Register() => Templates.Add("UITemplateFolder/RorevUverWinCard", static root =>
    {
        root.Add<Panel>(static panel => panel.Depth = 60);
        root.Add<ScreenCorner>(static place => place.Corner = new(.5f));
        root.Add<RorevUverPostLevelWinWidget>(card => card._place = root);
    });

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not RorevUverContext { CachedShardsCount: > 0 } jelly)
        {
            Close();
            return;
        }

        var clip = jelly.manager.OrNull() is RorevUverEventManager { PostLevelClip: var offer } && offer.Enabled() ? EventClip.Layout(offer, true, 130) : Space(0);
        Frame("panel-medium", 26, 12, Row(16, Icon("jelly-shards", 58), Text("", TextStyle.Figure.Sized(32)).Named("Won"), clip)).Build(_place);
        Show(jelly.CachedShardsCount);
        JXEngineNotifications.RaiseAudio("JellyShards");
        StartRoutine(Stay(jelly.CachedShardsCount));
    }

    private void Show(int won) => _place.Find("Won")!.Get<Label>()!.Text = QLoc.T2("Dialogs", "+Amount", "n", won);

    private IEnumerator Stay(int won)
    {
        if (_place.GetBelow<EventClip>() is { } button)
        {
            yield return button.Offer(Object.Get<Panel>()!);
            Show(won + button.Gained);
        }

        yield return Leave(LookTime);
    }
}
