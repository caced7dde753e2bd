using System.Numerics;
using Stage;
using Stage.Tests;
using Xunit;

public class HudTweenTests : DialogTest
{
    private const int Away = -300;

    private readonly SceneObject _all;
    private readonly SceneObject _right;

    public HudTweenTests()
    {
        Root.AddChild("Manager").Add<HUDTweenManager>();
        _all = Part(HUDTweenType.disperse);
        _right = Part(HUDTweenType.right);
        Tick();
    }

    [Fact]
    public void TheHudComesBackWhenTheLastScreenHasGone()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        HUDTween.RaiseTween(HUDTweenType.disperse);
        Tick(45);
        Assert.Equal(Away, _all.LocalPosition.X);
        HUDTween.RaiseReset(HUDTweenType.disperse);
        Tick(45);
        Assert.Equal(Away, _all.LocalPosition.X);
        HUDTween.RaiseReset(HUDTweenType.disperse);
        Tick(45);
        Assert.Equal(0, _all.LocalPosition.X);
    }

    [Fact]
    public void WhoPressesWhereAPartIsComingFindsItThere()
    {
        Add(_all, "lamp", 0, 0);
        HUDTween.RaiseTween(HUDTweenType.disperse);
        Tick(45);
        HUDTween.RaiseReset(HUDTweenType.disperse);
        Tick(2);
        Press(0, 200);
        Assert.NotEqual(0, _all.LocalPosition.X);
        Release(0, 200);
        Press(0, 0);
        Assert.Equal((0, "lamp"), (_all.LocalPosition.X, UiPointer.Pressed?.Name));
    }

    [Fact]
    public void ScreensMayCloseInAnotherOrder()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        HUDTween.RaiseTween(HUDTweenType.right);
        HUDTween.RaiseReset(HUDTweenType.disperse);
        Tick(45);
        Assert.Equal((0, Away), (_all.LocalPosition.X, _right.LocalPosition.X));
        HUDTween.RaiseReset(HUDTweenType.right);
        Tick(45);
        Assert.Equal((0, 0), (_all.LocalPosition.X, _right.LocalPosition.X));
    }

    [Fact]
    public void ASmallHudTakesThePlaceOfTheLargeOne()
    {
        var state = Managers.Add<MiniHudState>(static state =>
            (state.HudTemplate, state.rightHudTemplate) = (new("Left", static _ => { }), new("Right", static _ => { })));
        state.OnEnterState();
        Tick(45);
        state.SetPosition(MiniHudState.MiniHudPosition.Right, false);
        Assert.Equal((Away, state.rightHudTemplate), (_all.LocalPosition.X, state.GetHUDTemplate()));
        state.OnExitState();
        Tick(45);
        Assert.Equal((0, state.HudTemplate), (_all.LocalPosition.X, state.GetHUDTemplate()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADialogThatIsAloneSendsItAwayUntilItHasGone(bool isDestroyed)
    {
        var alone = new Alone();
        Dialogs.Open(alone);
        Tick(45);
        Assert.Equal(Away, _all.LocalPosition.X);
        if (isDestroyed) alone.Object.Destroy();
        else Screens.CloseDialog(alone.Object);
        Tick(90);
        Assert.Equal(0, _all.LocalPosition.X);
    }

    [Fact]
    public void AWindowThatChangesItsSizePutsAMovingPartWhereItWasGoing()
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        Tick(5);
        Assert.InRange(_all.LocalPosition.X, Away + 1, -1);
        Screen.Resize(1600, 900);
        Assert.Equal(Away, _all.LocalPosition.X);
    }

    private SceneObject Part(HUDTweenType type)
    {
        var (home, gone) = (Root.AddChild("Home"), Root.AddChild("Gone", static thing => thing.LocalPosition = new Vector3(Away, 0, 0)));
        var part = Root.AddChild("Part");
        part.Add<HUDTween>(tween =>
        {
            (tween.type, tween.defaultPosition, tween.deployPosition, tween.isPositionLocal) = (type, home, gone, true);
            (tween.deployEase, tween.retractEase) = (Ease.Linear, Ease.Linear);
        });
        return part;
    }

    private sealed class Alone : ModalDialog, IHidesHud, IHasLayout
    {
        public Element Layout() => Ui.Notice("gold", "Alone");
    }
}
