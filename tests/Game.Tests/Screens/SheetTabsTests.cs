using Stage;
using Xunit;

public class SheetTabsTests : DialogTest
{
    /// <summary>With the mouse: what lies on a tab lies above the sheet, also on the one that is there from the beginning.</summary>
    [Fact]
    public void WhatStandsOnATabCanBeClicked()
    {
        Dialogs.Open(new CreateJoinSquadsDialog(CreateJoinSquadsDialog.Tab.Create));
        Rest();
        var dialog = Screens.GetOpenDialog<CreateJoinSquadsDialog>()!.Object;
        ClickOn(dialog.Find("SquadBadge_7")!);
        Assert.Equal("square-amber", dialog.Find("SquadBadge_7")!.Get<Button>()!.Pictures);
        ClickOn(dialog.Find("JoinTab")!);
        Assert.Equal((0, false), (dialog.GetBelow<SheetTabs>()!.Chosen, dialog.Find("CreateTabPage")!.IsActive));
    }

    /// <summary>The page is another one in a narrow window.</summary>
    [Fact]
    public void WhatHasBeenWrittenStaysWhenTheWindowChangesItsShape()
    {
        Dialogs.Open(new CreateJoinSquadsDialog(CreateJoinSquadsDialog.Tab.Create));
        Rest();
        var dialog = Screens.GetOpenDialog<CreateJoinSquadsDialog>()!.Object;
        dialog.Find("NameField")!.Get<TextInput>()!.Value = "Plum Street";
        ClickOn(dialog.Find("SquadBadge_7")!);
        foreach (var (width, height) in ((int, int)[])[(720, 1100), (1280, 720)])
        {
            Screen.Resize(width, height);
            Rest();
            Assert.Equal(
                ("Plum Street", "square-amber"),
                (dialog.Find("NameField")!.Get<TextInput>()!.Value, dialog.Find("SquadBadge_7")!.Get<Button>()!.Pictures));
        }
    }

    /// <summary>F11 in the middle of a word.</summary>
    [Fact]
    public void WhoWritesGoesOnWhenTheWindowChangesItsShape()
    {
        Dialogs.Open(new CreateJoinSquadsDialog(CreateJoinSquadsDialog.Tab.Create));
        Rest();
        var dialog = Screens.GetOpenDialog<CreateJoinSquadsDialog>()!.Object;
        ClickOn(dialog.Find("AboutField")!);
        Screen.Resize(720, 1100);
        Rest();
        Assert.Same(dialog.Find("AboutField"), UiKeys.Selected);
    }
}
