using System.Numerics;
using static Stage.Ui;

/// <summary>A strip above everything else, that says that nobody advertises on it.</summary>
public sealed class TestBanner : Component
{
    private const int AboveAll = 9500;

    private Box _paper = null!;

    /// <param name="frame">In pixels of the window, from its upper left.</param>
    public static TestBanner? Show(Rect frame, Action clicked)
    {
        if (JXUIManager.Instance.OrNull() is not { } screens) return null;
        var banner = Templates.Build("TestBanner", root =>
        {
            root.Add<Panel>(static panel => panel.Depth = AboveAll);
            root.Add<TestBanner>(strip => Frame("list", 16, 4, Row(12, Icon("cinema", 46), Text(QLoc.T("Dialogs", "TestBanner_Body"))))
                .Do(paper => strip._paper = paper.Get<Box>()!).AsButton().OnClick(clicked).Build(root));
        }, screens.Object).Get<TestBanner>()!;
        banner.Place(frame);
        return banner;
    }

    public void Place(Rect frame)
    {
        var middle = frame.Center - Screen.Size / 2;
        Object.LocalPosition = new Vector3(middle.X, -middle.Y, 0) * UiRoot.PixelSize;
        (_paper.FixedWidth, _paper.FixedHeight) = (frame.Width * UiRoot.PixelSize, frame.Height * UiRoot.PixelSize);
        _paper.Change();
    }
}
