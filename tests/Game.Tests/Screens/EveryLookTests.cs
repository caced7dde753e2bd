using Stage;
using Xunit;

/// <summary>Sheets that are told what to show, in each of their looks: their texts and pictures go by names that are put together.</summary>
public class EveryLookTests : DialogTest
{
    private static readonly object[] _words = ["rank", 3, "total", 50, "time", "2 h", "num", 3, "level", 22];

    [Fact]
    public void TheFairHasWordsForEachNotice() => Open(Enum.GetValues<GoldenTicketGenericDialogType>().Select(static type =>
    {
        var price = type is GoldenTicketGenericDialogType.GetLives or GoldenTicketGenericDialogType.NoTicketGotoPurchase
            or GoldenTicketGenericDialogType.RushExpiredAwaitingDb
            ? 40
            : 0;
        return new GoldenTicketGenericDialog(type, price, [new() { currencyItem = "gold", amount = 20 }], "", _words);
    }));

    [Fact]
    public void EachBoxAndDishHasItsPicture() => Open([
        .. EOCBoxManager.Boxes.SelectMany(static box => EOCBoxManager.ItemsOf(box)).Select(static sweet => new EOCTierRewardDialog(1, [], sweet)),
        .. EOCBoxManager.Boxes.Select(static box => new EOCBoxRewardDialog(box, [])),
        .. EOCBoxManager.Boxes.Select(static box => new EOCBoxSwitchConfirmDialog(box)),
    ]);

    [Fact]
    public void EachOrderOfTheWorkshopHasItsSheet() => Open([
        .. Enumerable.Range(1, 3).SelectMany(static machine => Enumerable.Range(0, 4).Select(level => new OrderBoardMachineDialog($"m{machine}l{level}"))),
        .. Enumerable.Range(1, 3).Select(static machine => new OrderBoardMachineUIDialog(machine)),
    ]);

    [Fact]
    public void TheJellyAndTheSquadsTellEachPlace() => Open([
        .. Enumerable.Range(1, 3)
            .Select(static tier => new RorevUverRewardDialog(new([], 12400, 20000, tier, 100, 0), GameRewardManager.ParseRewards("Reward_Inv_Gold-15"))),
        .. Enumerable.Range(1, 5)
            .Select(static rank =>
                new SquadsWeeklyRaceRewardDialog(rank, 1421,
                    rank > 3 ? [] : GameRewardManager.ParseRewards("Reward_Inv_Gold-10"),
                    3,
                    rank > 1 ? [] : GameRewardManager.ParseRewards("Reward_Inv_Gold-15"))),
        .. Enum.GetValues<InviteRewardManager.RewardType>().Select(static type => new InviteRewardsDialog([new("Mira", type, 2)])),
        .. Enumerable.Range(0, 3).Select(static number => new PaintingDialog(number)),
    ]);

    [Fact]
    public void EachLetterHasItsWords()
    {
        foreach (var type in Enum.GetValues<InboxItemType>())
            foreach (var bounces in (int[])[0, 2])
                if (InboxItem.Create(type, "7", bounces) is { } letter) _ = letter.GetTitle() + letter.GetButtonText() + letter.GetDescription();
        foreach (var gift in (MFSModel[])[new MFSModelSendLives(), new MFSModelSendMoves(), new MFSModelAskForLives(), new MFSModelSendMarzelBar()])
            _ = gift.GetTitle() + gift.GetSubTitle();
    }

    /// <summary>What is missing in one of them fails the test by itself.</summary>
    private void Open(IEnumerable<ModalDialog> sheets)
    {
        foreach (var sheet in sheets)
        {
            Dialogs.Open(sheet);
            Rest();
            Draw();
            Assert.True(sheet.Exists());
            foreach (var open in Screens.GetOpenDialogs()) Screens.CloseDialog(open.Object);
            Rest();
        }
    }
}
