using System.Numerics;
using Stage;
using Xunit;
using static Stage.Ui;

/// <summary>What a screen can use without code of its own, clicked by a mouse.</summary>
public class ReadyButtonTests : DialogTest
{
    [Fact]
    public void WhatAGiftHoldsIsToldUntilTheNextClick()
    {
        var (first, second) = (Gift("tea", -200), Gift("jam", 200));
        Put(Ui.Press("round-white", Icon("heart", 30), 60), 0);
        foreach (var (x, told) in new[] { (-200f, "tea"), (200, "jam"), (200, ""), (-200, "tea"), (0, ""), (-200, "tea") })
        {
            Click(x, 0);
            Tick(2);
            Assert.Equal(told, string.Join(' ', new[] { first, second }.SelectMany(static gift => gift.AllBelow<Label>()).Select(static label => label.Text)));
        }

        second.Get<Button>()!.Click(); // as keys do
        Tick(2);
        Assert.Empty(first.AllBelow<Label>());
    }

    [Theory]
    [InlineData("Reward_Inv_Gold", "20", "20 gold pieces|The neighbours take them for tools and for a few moves more.")]
    [InlineData("Reward_Inv_Axe", "1", "1 shovel")]
    [InlineData("Reward_Move0_Moves_3", "2", "6 moves for the next level")]
    [InlineData("Reward_Activate_UnlimitedLife", "30", "Lives without end|Levels take no lives for that long.")]
    public void WhoRestsOnAPrizeReadsWhatItIs(string prize, string amount, string told)
    {
        var picture = Put(RewardCards.Card(GameReward.Create(prize, amount)!, 60), 0).Find("Reward")!;
        Move(picture.LocalPosition.X, picture.LocalPosition.Y);
        Tick(60);
        Assert.Equal(told, picture.Find("Tip")!.GetBelow<Label>()!.Text.Replace("[b]", "").Replace("[/b]", "").Replace('\n', '|'));
    }

    [Fact]
    public void APrizeOnAButtonIsPressedWithIt()
    {
        var presses = 0;
        Put(RewardCards.Card(GameReward.Create(GameReward.REWARD_INV_GOLD, 20)!, 60).AsButton().OnClick(() => presses++), 0);
        Click(0, 10);
        Assert.Equal(1, presses);
    }

    /// <summary>A prize may lie on something that is pressed as a whole, and a purse in front of a room that is dragged.</summary>
    [Fact]
    public void APressGoesThroughAPurseAndAPrize()
    {
        var presses = 0;
        Put(Ui.Press("round-white", Space(1), 300).OnClick(() => presses++), 0);
        foreach (var thing in (Element[])[
            CurrencyWidget.Purse<CurrencyWidget>("gold", "coin"), RewardCards.Card(GameReward.Create(GameReward.REWARD_INV_GOLD, 20)!, 60)])
        {
            var built = Put(thing, 0);
            Click(0, 10);
            Assert.True(UiPointer.Hovered!.IsBelow(built)); // it still says what it is
            built.Destroy();
        }

        Assert.Equal(2, presses);
    }

    [Fact]
    public void ATipHidesNothingThatHangsOnItsThing()
    {
        var gift = Put(GiftTip.Layout(
            Icon("gift", 60).Over(.5f, 1, Chip("white", "19 min", "", 25).Named("Clock"), 0, 12), static () => Text("tea\njam\nhoney\na long letter")), 0);
        gift.LocalPosition = new(0, 320, 0); // no room above it
        Tick(2);
        gift.Get<Button>()!.Click();
        Tick(2);
        var (tip, clock) = (gift.Child("Tip")!, gift.Find("Clock")!);
        Assert.True(tip.LocalPosition.Y + tip.Children[0].Get<Box>()!.Size.Y / 2 < clock.LocalPosition.Y - clock.Get<Box>()!.Size.Y / 2);
    }

    /// <summary>Nobody has to find out that it must be touched itself.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-300)]
    public void ATipGoesWithAClickAnywhere(float x)
    {
        Put(Ui.Press("round-white", Icon("heart", 30), 60), -300);
        var about = Put(Icon("gift", 60), 0);
        Screens.StartRoutine(SheetTip.Tell(Screens.Object, about, "This is a gift", above: 0));
        Tick(3);
        Assert.NotNull(Screens.Object.Find("Tip"));
        Click(x, 0);
        Tick(3);
        Assert.Null(Screens.Object.Find("Tip"));
    }

    /// <summary>Whoever listens for buttons knows it by its name.</summary>
    [Fact]
    public void AButtonClosesItsSheetAndSaysWhichItWas()
    {
        var heard = new List<string>();
        JXEngineNotifications.ButtonAction += action => heard.Add(action.GetType().Name);
        foreach (var add in (Func<SceneObject, JXButtonCloseDialog>[])[
            static o => o.Add<ButtonBuyCurrency>(), static o => o.Add<ButtonMoreMoves>(), static o => o.Add<ButtonResumeGame>()])
        {
            var sheet = ModalDialog.DoModal<OfflineDialog>()!.Object;
            var button = add(Root.AddChild("Button"));
            button.dialogToClose = sheet;
            button.PerformAction();
            Rest();
            Assert.False(sheet.Exists());
        }

        Assert.Equal(["ButtonBuyCurrency", "ButtonMoreMoves", "ButtonResumeGame"], heard);
    }

    /// <summary>At the window's edge, and in the first row of a list.</summary>
    [Theory]
    [InlineData(620, 0, false)]
    [InlineData(-620, 330, false)]
    [InlineData(0, 130, true)]
    [InlineData(0, -130, true)]
    public void WhatAGiftHoldsIsReadWhole(float x, float y, bool isInList)
    {
        var list = !isInList
            ? Screens.Object
            : Put(new Element("List").Add<Panel>(static panel => (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, new(400, 320)))), 0);
        var gift = GiftTip.Layout(Icon("gift", 40), static () => Text("tea, jam, honey and a long letter")).Build(list);
        gift.LocalPosition = new(x, y, 0);
        Tick(2);
        gift.Get<Button>()!.Click();
        Tick(2);
        var paper = gift.Child("Tip")!.Children[0];
        var half = new Vector3(paper.Get<Box>()!.Size / 2, 0);
        var panel = gift.GetAbove<Panel>()!;
        Assert.All([
            paper.ToWorld(-half),
            paper.ToWorld(half)], corner =>
                Assert.True(panel.IsVisible(corner) && UiRoot.Area.Contains(new(Screens.Object.ToLocal(corner).X, Screens.Object.ToLocal(corner).Y))));
    }

    /// <summary>Without being told where, it opens to the side that has more room.</summary>
    [Theory]
    [InlineData(-300, 200, -200, 200)]
    [InlineData(300, -200, 300, -80)]
    public void AMenuOpensBesideItsButtonAndClosesWithAChoice(float x, float y, float expectedX, float expectedY)
    {
        var place = Root.AddChild("Place", static place => place.Add<JXContextMenuBounds>(bounds =>
        {
            bounds.UpperLeftLimit = place.AddChild("From", static limit => limit.LocalPosition = new(-600, 300, 0));
            bounds.LowerRightLimit = place.AddChild("To", static limit => limit.LocalPosition = new(600, -300, 0));
        }));
        var menu = place.AddChild("Menu", static root => root.Add<JXContextMenu>(menu =>
        {
            (menu.LeftExtent, menu.LowerExtent, menu.Background) =
                (root.AddChild("Left", static left => left.LocalPosition = new(-100, 0, 0)), root.AddChild("Lower"), root.AddChild("Back"));
            (menu.Grid, menu.BorderSize) =
                (root.AddChild("Items").Add<Grid>(static grid => (grid.CellWidth, grid.CellHeight, grid.MaxPerLine) = (50, 20, 3)), 30);
            menu.ContextMenuItemPrefab = new Template("Item", static item =>
                item.Add<JXContextMenuItem>(choice => choice.Button = item.Add<JXButtonCallDelegate>()));
        })).Get<JXContextMenu>()!;
        var chosen = "";
        foreach (var name in new[] { "read", "keep", "burn", "send", "fold" }) menu.AddItem("", name, 1).Clicked += _ => chosen = name;
        Assert.Equal(new Vector3(2 * 50 + 60, 3 * 20 + 60, 1), menu.Background.LocalScale);
        menu.Show(Root.AddChild("Button", button => button.LocalPosition = new(x, y, 0)));
        Assert.Equal((true, expectedX, expectedY), (menu.Object.IsActive, MathF.Round(menu.Object.LocalPosition.X), MathF.Round(menu.Object.LocalPosition.Y)));
        menu.Items[3].Button!.OnClick();
        Assert.Equal(("send", false), (chosen, menu.Exists()));
    }

    [Fact]
    public void AButtonThatCantBeUsedSaysSoAndDoesNothing()
    {
        var count = 0;
        var whole = Put(Stack(Button("green", "Bake", 140).OnClick(() => count++), Button("white", "Too hot", 140)), 0);
        var button = whole.Add<JXDisabledButton>(own => (own.EnabledBackground, own.DisabledBackground) = (whole.Children[0], whole.Children[1]));
        foreach (var isUsable in new[] { true, false, true })
        {
            button.ButtonEnabled = isUsable;
            Tick(2);
            Click(0, 0);
        }

        Assert.Equal(2, count);
    }

    /// <summary>The words around a link are no link.</summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(14, "TOS")]
    [InlineData(24, null)]
    public void ALinkIsFoundInItsText(int character, string? link)
    {
        var label = Put(Text("See [url=TOS]our rules[/url], please."), 0);
        Assert.Equal(link, label.Add<UIClickableLinkHandler>().GetUrlAtCharacterIndex(character));
    }

    private SceneObject Gift(string inside, float x) => Put(GiftTip.Layout(Icon("gift", 60), () => Text(inside)), x);

    private SceneObject Put(Element thing, float x)
    {
        var built = thing.Build(Screens.Object);
        built.LocalPosition = new(x, 0, 0);
        Tick(2);
        return built;
    }
}
