using Stage;
using Xunit;
using static Stage.Ui;

/// <summary>Whoever opens a dialog hears of its end, whatever ends it.</summary>
public class AnswerTests : DialogTest
{
    [Theory]
    [InlineData("press", 3)]
    [InlineData("code", 4)]
    [InlineData("escape", 0)]
    [InlineData("all closed", 0)]
    [InlineData("closed at once", 0)]
    [InlineData("destroyed", 0)]
    [InlineData("screens gone", 0)]
    [InlineData("set-up fails", 0)]
    [InlineData("no dialogs now", 0)]
    public void AnAnswerAlwaysComes(string end, int expected)
    {
        JXSystemMessageManager.checkingSystemMessages = end == "no dialogs now";
        var question = new HowMany(end == "set-up fails" ? -1 : 3);
        var answer = Dialogs.Open(question);
        int? heard = null;
        Listen();
        var routine = Managers.Add<Bystander>().StartRoutine(Wait());
        Rest();
        Assert.Equal(end is "set-up fails" or "no dialogs now", routine.IsDone);
        if (end == "press") ClickOn(ButtonOf(question.Object, "All"));
        else if (end == "code") question.Answer(4);
        else if (end == "escape") JXHardware.Singleton.RespondToBackButton();
        else if (end == "all closed") Screens.ForceCloseAllDialogs();
        else if (end == "closed at once") Screens.CloseDialog(question.Object, false, true);
        else if (end == "destroyed") question.Object.Destroy();
        else if (end == "screens gone") Root.Destroy();
        Rest();
        Assert.Equal((true, expected, expected), (routine.IsDone, answer.Value, heard));
        if (end == "set-up fails") Assert.Single(TakeErrors());

        async void Listen() => heard = await answer;

        System.Collections.IEnumerator Wait()
        {
            yield return answer;
        }
    }

    [Fact]
    public void WhoeverWaitsForADialogInTheQueueIsToldThatItDoesNotCome()
    {
        var first = Dialogs.Open(new HowMany(1));
        var second = Dialogs.Queue(new HowMany(2));
        var third = Dialogs.Queue(new HowMany(3));
        Assert.True(Screens.IsDialogOpenOrQueued(nameof(HowMany), true));
        ((HowMany)first.Dialog).Answer(1);
        Rest();
        Assert.Equal((true, false, false), (first.IsCompleted, second.IsCompleted, third.IsCompleted));
        Screens.ClearAllQueuedDialogs();
        Assert.Equal((false, true), (second.IsCompleted, third.IsCompleted));
    }

    /// <summary>He hears each button once, and the sheet goes when he has shown everything, even if that fails.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoTakesLeaveGoesWhenThatIsOver(bool fails)
    {
        var (guest, taps) = (ModalDialog.DoModal<Guest>(fails)!, 0);
        JXEngineNotifications.ButtonAction += _ => taps++;
        Rest();
        ClickOn(ButtonOf(guest.Object, "Goodbye"));
        ClickOn(ButtonOf(guest.Object, "Goodbye"));
        Assert.Equal((true, 1, 1), (guest.Exists(), taps, guest.Leaves));
        Tick(60);
        Rest();
        Assert.Equal((false, 1, fails ? 1 : 0), (guest.Exists(), taps, TakeErrors().Count()));
    }

    private sealed class Guest : ModalDialog, IHasLayout, ITakesLeave
    {
        private bool _fails;

        public int Leaves { get; private set; }

        public Element Layout() => Notice("rose", "A guest", Button("green", "Goodbye", 200).Answers("Close", true));

        public override void Setup(object?[] setupArgs)
        {
            base.Setup(setupArgs);
            _fails = setupArgs is [true];
        }

        public System.Collections.IEnumerator TakeLeave()
        {
            Leaves++;
            yield return Wait.Seconds(1);
            if (_fails) throw new InvalidOperationException("He has lost his hat");
        }
    }

    private sealed class HowMany(int most) : ModalDialog, IAsks<int>, IHasLayout
    {
        public static HowMany Example => new(2);

        public Element Layout() => Notice("rose", $"Up to {most}?", Button("green", "All", 200).Answers(most)).CanClose();

        public override void Setup(object?[] setupArgs)
        {
            base.Setup(setupArgs);
            if (most < 0) throw new InvalidOperationException("Less than nothing");
        }
    }

    private sealed class Bystander : Component;
}
