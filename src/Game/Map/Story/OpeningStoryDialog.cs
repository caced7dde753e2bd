using static Stage.Ui;

/// <summary>The opening once more, for whoever wants to turn its pages. Who has seen how the story ends finds that behind the last one.</summary>
[Dialog(Results = ["Close"])]
public class OpeningStoryDialog : ModalDialog, IHasLayout
{
    private const string End = "six-chairs";

    private SceneObject[] _pages = [];
    private SceneObject? _foot;
    private int _page;

    private static bool HasEnd => ZoneEnd.IsSeen(SocketManager.Instance.OrNull()?.GetEndOfContentZone());

    public Element Layout() => new Element("Story").Loose().Do(story =>
    {
        _pages = FirstTimeIntro.Pages(story);
        foreach (var page in _pages) page.IsActive = page == _pages[0];
        story.Add<HitArea>(static area => area.Size = new(4000, 4000, 0));
        story.Add<Button>(button => button.Clicked += Turn);
        story.AddChild("Corner", static corner =>
        {
            corner.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(1, 1), new(-56, -48)));
            Close().Answers("Close", true).Build(corner);
        });
    });

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        ShowFoot();
    }

    /// <summary>Behind the last page the story is over.</summary>
    private void Turn()
    {
        if (_page + 1 >= _pages.Length)
        {
            if (HasEnd && DoModalOnce<SimpleVideoDialog>(End) is { } film) film.OnFinishedPlayingBeforeFadeOut = CloseBook;
            else CloseBook();
            return;
        }

        JXEngineNotifications.RaiseAudio("PageTurned");
        _pages[_page++].IsActive = false;
        _pages[_page].IsActive = true;
        ShowFoot();
    }

    private void CloseBook() => Dialogs.Close(this);

    private void ShowFoot()
    {
        _foot.OrNull()?.Destroy();
        var isLast = _page + 1 == _pages.Length && !HasEnd;
        _foot = Templates.Build("Foot", foot =>
        {
            foot.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(1, 0), new(-150, 152)));
            Column(8,
                Frame("pill", 14, 7, Dots(_pages.Length + (HasEnd ? 1 : 0), _page)),
                Button(isLast ? "green" : "white", Say(isLast ? "Story_End" : "Story_Next"), 170, 60).Named("Next").OnEnter().OnClick(Turn)).Build(foot);
        }, Object);
    }
}
