using Stage;
using Stage.Tests;
using Xunit;

namespace Tests.Widgets;

public class TabbedPanelTests : ScreenTest
{
    private readonly TabbedPanel _panel;

    public TabbedPanelTests()
    {
        var scrim = Add(Root, "scrim", 0, 0, 1280, 720);
        _panel = Root.AddChild("tabs", tabs => tabs.LocalPosition = new(-280, 0, 0)).Add<TabbedPanel>(panel =>
        {
            (panel.scrimBackground, panel.footerParent) = (scrim, Root.AddChild("footer"));
            (panel.chapterTabHighlight, panel.menuTabHighlight) = (Root.AddChild("chapters"), Root.AddChild("menu"));
        });
        Tick();
    }

    [Fact]
    public void ATabSlidesInAndOut()
    {
        _panel.OnTabChapter();
        _panel.OnTabMainMenu(); // it is still sliding
        Tick(20);
        Assert.Equal(
            (TabbedPanel.eCurrTab.Chapter, true, false), (_panel.CurrentActiveTab, _panel.chapterTabHighlight!.IsActive, _panel.footerParent!.IsActive));
        Assert.Equal(478.8f, _panel.Object.LocalPosition.X, .01f);
        _panel.OnTabMainMenu();
        Assert.Equal(
            (TabbedPanel.eCurrTab.MainMenu, false, true), (_panel.CurrentActiveTab, _panel.chapterTabHighlight.IsActive, _panel.footerParent.IsActive));
        Assert.Equal("TabbedHud (MainMenu)", JXStateTracker.Describe());
        _panel.OnTabMainMenu();
        Tick(20);
        Assert.Equal((false, -280f, false), (_panel.IsTabbedHudOpen, _panel.Object.LocalPosition.X, _panel.scrimBackground!.IsActive));
    }

    [Fact]
    public void EscapeClosesItBeforeTheGameIsLeft()
    {
        var keys = Root.Add<GameHardwareManager>();
        _panel.OnTabChapter();
        Tick(20);
        keys.BackButtonExit();
        Tick(20);
        Assert.Equal((false, false), (_panel.IsTabbedHudOpen, JXHardware.Singleton.HardwareDialogOpen));
    }

    [Fact]
    public void ItComesBackWhenNoDialogIsLeft()
    {
        _panel.sunflowerScrim = Root.AddChild("other scrim");
        _panel.OnTabMainMenu();
        Tick(20);
        _panel.CloseAndReopenTabbedHud();
        Tick(60);
        Assert.False(_panel.IsTabbedHudOpen);
        _panel.sunflowerScrim.IsActive = false;
        Tick(20);
        Assert.False(_panel.IsTabbedHudOpen);
        Tick(10);
        Assert.Equal(TabbedPanel.eCurrTab.MainMenu, _panel.CurrentActiveTab);
    }

    [Fact]
    public void CellsAreUsedAgain()
    {
        var pool = _panel.Object.Get<TabbedCellPoolManager>()!;
        Templates.Add("One/Cell", _ => { });
        Templates.Add("Two/Cell", other => other.AddChild("never seen"));
        var cells = new[] { "One/Cell", "Two/Cell", "One/Cell" }.Select(path => pool.GetFromPoolOrCreate(Templates.Find(path))!).ToArray();
        Assert.All(cells, cell => Assert.Empty(cell.Children)); // the first template of a name counts
        foreach (var cell in cells) pool.RecycleToPool(cell);
        Assert.Same(cells[2], pool.GetFromPoolOrCreate(Templates.Find("One/Cell")));
        pool.DeactivateRecycled();
        Assert.Equal([false, false, true], cells.Select(cell => cell.IsActive));
        Assert.Throws<ArgumentException>(() => pool.RecycleToPool(Root));
    }
}
