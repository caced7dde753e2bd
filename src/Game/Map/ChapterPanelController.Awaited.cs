public class ChapterPanelController : AwaitedTabController
{
    public void SetupChapterPanel(Label? title) { }
}
