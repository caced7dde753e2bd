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
}
