/*
 * Tests separate pieces of the interface around a level: cards in a scrolling strip, goal slots, a
 * waiting sign, powerup offers, a banner, a dialog and a friend's help. They share no state of
 * their own; each test builds its small scene, triggers the behaviour by a call, an event or a
 * change of position, and reads what is shown. Where a component reacts over time, Tick has to run
 * before the result is checked.
 */
using CoreRack;
using System.Numerics;
using Stage;
using Xunit;

namespace Tests;

/// <summary>What waits for a screen around a level.</summary>
public class LevelShelfTests : DialogTest
{
    [Fact]
    public void ACardThatGoesOutOfSightIsToldOnce()
    {
        var frame = new SceneObject("frame");
        var panel = frame.Add<Panel>(static panel => (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, new(100, 100))));
        var strip = frame.AddChild("strip").Add<ScrollView>();
        var box = Ui.Space(20, 20).Build(strip.Object).Get<Box>()!;
        box.LayOutNow();
        List<float> gone = [];
        box.Object.Add<InfinitePlayerCardBehavior>().Setup(panel, strip, box, (_, old) => gone.Add(old.X));
        // The panel shows 50 to either side and the box reaches 10 from its middle. At 40 it still
        // fits; at 80 it is outside, and the callback gets 40, its last place in view. Moving on
        // to 90 is no new departure, and coming back isn't reported.
        foreach (var x in (float[])[5, 40, 80, 90, 40])
        {
            strip.Object.LocalPosition = new(x, 0, 0);
            Tick(2);
        }

        Assert.Equal([40], gone);
    }

    [Fact]
    public void ALapOfHonourIsForGold()
    {
        var slots = Enumerable.Range(0, 2).Select(static i => GoalWords.GoalSlot($"{i}", 80).Build(new SceneObject("row"))).ToArray();
        new SceneObject("goals").Add<GoalPresentationManager>().SetupVictoryLapGoals(slots);
        // Two slots are offered but only the first is used, for the coin; the other must be
        // switched off.
        Assert.Equal([true, false], slots.Select(static slot => slot.IsActive));
        Assert.Equal("coin", slots[0].Child("GoalFruitClone")!.GetBelow<PictureWidget>(true)!.PictureName);
    }

    [Fact]
    public void WhoeverDropsSomethingOnTheBoardAsksToWait()
    {
        var rack = GameSession.Rack = new SceneObject("board").Add<Rack>();
        var sign = new SceneObject("sign");
        var animator = sign.Add<Animator>(static animator =>
            animator.Table = new AnimatorTable(new("Away"), new("There")).When("wait", true, "There").When("wait", false, "Away"));
        sign.Add<VignetteWaitHUD>(wait => (wait._animator, wait._showTrigger) = (animator, "wait"));
        Tick(2);
        // The lock is taken before the drop is announced. The sign then stays up while the board
        // is locked, and between "There" and "Away" nothing happens but the unlock and a few
        // ticks.
        rack.Locks.Lock(GameBusyLockManager.LockType.Shuffling);
        RackNotifications.Shown.RaiseOnRackActionDropAnimationStarted(null);
        Tick(2);
        Assert.Equal("There", animator.StateName);
        rack.Locks.Unlock(GameBusyLockManager.LockType.Shuffling);
        Tick(3);
        Assert.Equal("Away", animator.StateName);
    }

    [Fact]
    public void AnOfferIsShownByTheRowThatItFills()
    {
        var bundles = Enumerable.Range(1, 3)
            .Select(static count => PowerupBundle.Layout(count, 50).Build(new SceneObject("row")).Get<PowerupBundle>()!)
            .ToList();
        // The place in this list stands for the number of tools, so the bundles must be in rising
        // order: two tools are shown by bundles[1].
        var controller = new SceneObject("offer").Add<PowerupBundleController>(offer => offer.bundles = bundles);
        List<ProtoPowerup> tools =
        [
            new() { id = "a", iconName = "shovel" },
            new() { id = "b", interactive = true },
            new() { id = "c", levelLoadPowerup = true, interactive = true, iconName = "rake" }
        ];
        // Setup changes the list it is given: b, which is interactive but not meant for the
        // level's start, is taken out. The two that remain decide which bundle is switched on, and
        // their icons keep the list's order.
        controller.Setup(tools);
        Assert.Equal(["a", "c"], tools.Select(static tool => tool.id));
        Assert.Same(bundles[1], controller.GetCurrentBundle());
        Assert.Equal([false, true, false], bundles.Select(static bundle => bundle.Object.IsActive));
        Assert.Equal(["shovel", "rake"], bundles[1].SpriteHelpers.Select(static icon => icon.PictureName));
    }

    /// <summary>The level waits for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheBannerOverTheHelpersIsOverOnce(bool playsToItsEnd)
    {
        var heard = 0;
        RackNotifications.Shown.OnLevelLoadBoostsVisualsDone += () => heard++;
        var banner = new SceneObject("banner").Add<LevelLoadBanner>();
        if (playsToItsEnd) banner.Completed();
        Assert.Equal(playsToItsEnd ? 1 : 0, heard);
        // A banner destroyed before its end must still report that it is done, or the level would
        // go on waiting. One that has already reported must stay silent here, so the count is 1
        // either way.
        banner.Object.Destroy();
        Tick(2);
        Assert.Equal(1, heard);
    }

    [Fact]
    public void WhoLosesTheSeatHearsWhatItWasWorth()
    {
        var sheet = ModalDialog.DoModal<WizardDethroneDialog>(45, 300)!;
        // Only the two numbers are looked for in the description, which leaves its wording free to
        // change; the gold label has to match exactly.
        Assert.Equal(
            (true, true, "x300"),
            (
                sheet.Description.Text.Contains("45", StringComparison.Ordinal),
                sheet.Description.Text.Contains("300", StringComparison.Ordinal),
                sheet.GoldLabel.Text));
    }

    [Fact]
    public void AFriendOffersHelp()
    {
        var help = LevelHelpWidget.Layout().Build(new SceneObject("sheet")).Get<LevelHelpWidget>()!;
        // Without a friend the widget returns false and hides itself. The same widget must still
        // accept a friend afterwards, so the refusal isn't final.
        Assert.False(help.SetFriend(null, LevelHelpWidget.EDialogType.PauseDialog));
        Assert.False(help.Object.IsActive);
        var friend = new Friend { Name = "Mira", isFriend = true };
        Assert.True(help.SetFriend(friend, LevelHelpWidget.EDialogType.PreLevelDialog));
        Assert.Equal((friend, true), (help.GetFriend(), help.Object.GetBelow<Label>(true)!.Text.Contains("Mira", StringComparison.Ordinal)));
    }
}
