using Stage;
using Xunit;

namespace Tests;

/// <summary>The widest sheets have a composition of their own for narrow windows: nobody needs glasses there, however the window came to its shape.</summary>
public class NarrowWindowTests : HomeTest
{
    private const float SmallestLetters = 12; // in pixels

    [Fact]
    public void WideSheetsCanBeReadInNarrowWindows()
    {
        GoHome(12, "socketZone_02");
        FullestHomeTests.Fill();
        List<string> faults = [];
        foreach (var name in (string[])[nameof(OrderBoardMachinesDialog), nameof(DailyLevelMainDialogViewModel), nameof(SquadsMainDialog),
            nameof(CreateJoinSquadsDialog)])
        {
            Screen.Resize(1280, 720);
            foreach (var dialog in JXUIManager.Instance!.GetOpenDialogs()) JXUIManager.Instance.CloseDialog(dialog.Object);
            Host.Run(30);
            var sheet = ModalDialog.DoModal(Templates.Find(DialogTemplates.PathFromTypeName[name]));
            Host.Run(60);
            foreach (var (width, height) in ((int, int)[])[(720, 1100), (800, 720)])
            {
                Screen.Resize(width, height);
                Host.Run(30);
                faults.AddRange(
                    SeenFaults.OfWords(sheet!, SmallestLetters * UiRoot.PixelSize)
                        .Concat(SeenFaults.OfButtons(sheet!))
                        .Select(fault => $"{width} x {height}: {fault}"));
            }
        }

        SeenFaults.Refuse(faults);
    }

    [Fact]
    public void SheetsThatComeInAnUprightWindowAreAsLargeAsItAllows()
    {
        GoHome(12, "socketZone_02");
        Screen.Resize(720, 1280);
        List<string> faults = [];
        foreach (var name in (string[])[nameof(DailyBonusV2Dialog), nameof(DailyBonusV3_MainDialog), nameof(RuxRewardDialog), nameof(StreakEventDialog),
            nameof(CountingEventDialog), nameof(EocRecipeViewModel), nameof(ZuzuvevedezUrizivMainDialogViewModel), nameof(GoldenTicketMainDialog),
            nameof(OrderBoardCollectionsDialog), nameof(SubscriptionDialog), nameof(LanguagePicker), nameof(RorevUverMainDialog),
            nameof(GlobeDialog), nameof(BattlePassPurchaseDialog)])
        {
            foreach (var dialog in JXUIManager.Instance!.GetOpenDialogs()) JXUIManager.Instance.CloseDialog(dialog.Object);
            Host.Run(30);
            var sheet = ModalDialog.DoModal(Templates.Find(DialogTemplates.PathFromTypeName[name]));
            Host.Run(60);
            faults.AddRange(SeenFaults.OfWords(sheet!, SmallestLetters * UiRoot.PixelSize).Concat(SeenFaults.OfButtons(sheet!)));
        }

        SeenFaults.Refuse(faults);
    }

    [Fact]
    public void TheFirstTipInTheLaneHidesNoButton()
    {
        GoHome(12, "socketZone_02");
        var sheet = Dialogs.Open(RorevUverMainDialog.Example).Dialog.Object;
        Until(() => sheet.Find("Tip").Exists());
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (800, 720), (720, 1280)])
        {
            Screen.Resize(width, height);
            Host.Run(30);
            Assert.False(InSight.Of(sheet.Find("Tip")!)!.Value.Overlaps(InSight.Of(sheet.Find("AskSquad")!)!.Value), $"{width} x {height}");
        }
    }
}
