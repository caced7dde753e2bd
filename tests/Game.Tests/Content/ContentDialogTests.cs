using MarzelMatch.DLC;
using MarzelMatch.DLC.Exceptions;
using Stage;
using Xunit;

/// <summary>What the player is told about the content.</summary>
public class ContentDialogTests : DialogTest
{
    private readonly DLCCoordinatorBase _content;

    public ContentDialogTests()
    {
        _content = new SceneObject("Content").Add<DLCSystemCoordinatorEditor>();
        ConnectionSentry.Initialize(_content);
        _content.Initialize("");
    }

    private DLCDialogViewModel? Open => Screens.GetOpenDialog<DLCDialogViewModel>();

    /// <summary>Escape is off while it is open, so each look needs a button that works.</summary>
    [Theory]
    [InlineData(DLCDialogState.Unknown, "Something's in the way", "All right")]
    [InlineData(DLCDialogState.Forced, "New things first", "Bring it in")]
    [InlineData(DLCDialogState.OutOfContent, "On its way", "Don't wait here")]
    [InlineData(DLCDialogState.OutOfStorage, "No room left", "How to make room", "All right")]
    [InlineData(DLCDialogState.Offline, "No post today", "All right")]
    [InlineData(DLCDialogState.EndOfContent, "That's all so far", "All right")]
    [InlineData(DLCDialogState.RestartRequired, "New things are here", "Start anew")]
    public void EachLookHasItsOwnWayOn(DLCDialogState state, string title, params string[] buttons)
    {
        _content.UICoordinator!.OpenDLCDialog(state);
        Rest();
        Draw();
        var dialog = Open!.Object;
        Assert.Contains(dialog.AllBelow<Label>(), label => label.Text == title);
        Assert.Equal(buttons, dialog.AllBelow<Button>().Select(static button => button.Object.GetBelow<Label>()!.Text));
        Screens.AskTopDialog(new());
        Rest();
        Assert.NotNull(Open);
        if (state == DLCDialogState.RestartRequired) return;
        ClickOn(ButtonOf(dialog, buttons[^1]));
        Rest();
        Assert.Null(Open);
    }

    [Fact]
    public void AnErrorChoosesTheLook()
    {
        var screens = _content.UICoordinator!;
        foreach (var (error, expected) in new (Exception?, DLCDialogState)[]
            {
                (new OfflineException(), DLCDialogState.Offline),
                (new RestartRequiredException(), DLCDialogState.RestartRequired),
                (new OutOfStorageException(5_242_880), DLCDialogState.OutOfStorage),
                (new IOException(), DLCDialogState.Unknown),
                (null, DLCDialogState.Unknown)
            })
        {
            screens.HandleException(error, false);
            Assert.Equal((expected, ""), (Open!.State, Open.ExceptionString));
        }

        Assert.Equal(5, Open!.StorageAmountRequiredMB);
        Assert.Single(Screens.GetOpenDialogs()); // it only changes its look
        screens.HandleException(new OfflineException(), true);
        Rest();
        Assert.Equal("Start anew", Open!.Object.AllBelow<Button>()[0].Object.GetBelow<Label>()!.Text); // from where it stands, the game can't go on
    }

    [Fact]
    public void ItComesAndGoesWithADownload()
    {
        _content.UICoordinator!.RegisterListenerForDownloads();
        _content.Downloading.Value = true;
        Rest();
        _content.RaiseDownloadProgressUpdated(3 << 20, 12 << 20);
        Assert.Equal((DLCDialogState.OutOfContent, 25), (Open!.State, Open.PercentInt));
        Rest();
        foreach (var words in (string[])["25 %", "3 of 12 MB"]) Assert.Contains(Open!.Object.AllBelow<Label>(), label => label.Text == words);
        _content.Downloading.Value = false;
        Rest();
        Assert.Null(Open);
    }
}
