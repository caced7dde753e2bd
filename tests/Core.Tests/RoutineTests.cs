using System.Collections;
using Orvane.Core.CustomCoroutines;
using Xunit;

namespace Tests;

public class RoutineTests
{
    private readonly List<string> _diary = [];
    private readonly List<(string Error, string Stack)> _unhandled = [];
    private readonly Frames _frames = new();
    private readonly Routines _routines;

    public RoutineTests()
    {
        _routines = new Routines(new ManualThreadDispatcher(true), _frames);
        _routines.UnhandledException += (_, e) => _unhandled.Add((e.Exception.Message, e.Stack));
    }

    [Fact]
    public void AChildThatNeverWaitsCostsNoFrame()
    {
        Start(Parent());
        Assert.Equal("a quick b slow", Diary);
        _frames.Next();
        Assert.Equal("a quick b slow slower c", Diary);

        IEnumerator Parent()
        {
            _diary.Add("a");
            yield return Quick();
            _diary.Add("b");
            yield return Slow();
            _diary.Add("c");
        }

        IEnumerator Quick()
        {
            _diary.Add("quick");
            yield break;
        }

        IEnumerator Slow()
        {
            _diary.Add("slow");
            yield return null;
            _diary.Add("slower");
        }
    }

    [Fact]
    public void StoppingEndsTheChildrenAndLetsTheParentGoOn()
    {
        CustomRoutine? middle = null;
        Start(Outer());
        middle!.Stop();
        Assert.Equal("inner closed middle closed outer", Diary);
        _frames.Next();
        Assert.Equal("inner closed middle closed outer", Diary); // what was stopped stays so

        IEnumerator Outer()
        {
            middle = CustomRoutine.Wrap(Middle());
            yield return middle;
            _diary.Add("outer");
        }

        IEnumerator Middle()
        {
            try { yield return Inner(); }
            finally { _diary.Add("middle closed"); }
        }

        IEnumerator Inner()
        {
            try { yield return null; }
            finally { _diary.Add("inner closed"); }
        }
    }

    [Fact]
    public void AnErrorTravelsUpAndIsReportedOnce()
    {
        var parent = Start(Parent());
        Assert.Empty(_unhandled);
        _frames.Next();
        Assert.Equal("bad", Assert.Single(_unhandled).Error);
        Assert.Matches("Child.* < .*Parent", _unhandled[0].Stack);
        Assert.Equal("bad", parent.Error!.Message);
        Assert.Equal("", Diary);

        Start(Odd()); // a value that nobody understands
        Assert.Contains("unexpected value: 5", _unhandled[1].Error);

        IEnumerator Parent()
        {
            yield return Child();
            _diary.Add("never");
        }

        IEnumerator Child()
        {
            yield return null;
            throw new InvalidOperationException("bad");
        }

        IEnumerator Odd()
        {
            yield return 5;
        }
    }

    [Fact]
    public void TasksAndRunningRoutinesAreWaitedFor()
    {
        var work = new TaskCompletionSource();
        var shared = Start(Work());
        Start(Waiter("x"));
        Start(Waiter("y"));
        Assert.Equal("", Diary);
        work.SetResult();
        Assert.Equal("done", _diary[0]);
        Assert.Equal(["x", "y"], _diary[1..].Order());

        IEnumerator Work()
        {
            yield return work.Task;
            _diary.Add("done");
        }

        IEnumerator Waiter(string name)
        {
            yield return shared;
            _diary.Add(name);
        }
    }

    [Fact]
    public void AConditionIsAskedInEachTurnAndItsErrorEndsTheRoutine()
    {
        var door = new Door();
        Start(Visitor("in"));
        _frames.Next();
        Assert.Equal("", Diary);
        door.IsOpen = true;
        Assert.Equal("", Diary);
        _frames.Next();
        Start(Visitor("too")); // a condition that is met already costs no frame
        Assert.Equal("in too", Diary);

        door.IsOpen = false;
        var left = Start(Visitor("never"));
        door.IsOpen = null;
        _frames.Next();
        Assert.NotNull(left.Error);
        Assert.Single(_unhandled);
        Assert.Equal("in too", Diary);

        IEnumerator Visitor(string name)
        {
            yield return door;
            _diary.Add(name);
        }
    }

    [Fact]
    public void WaitingFramesAllocatesNothing()
    {
        Start(Forever());
        for (var i = 0; i < 100; i++) _frames.Next();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) _frames.Next();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        static IEnumerator Forever()
        {
            while (true) yield return null;
        }
    }

    private string Diary => string.Join(' ', _diary);

    private CustomRoutine Start(IEnumerator steps) => _routines.Begin(CustomRoutine.Wrap(steps))!;

    private sealed class Door : RoutineCondition
    {
        public bool? IsOpen { get; set; } = false;
        public override bool IsMet => IsOpen!.Value;
    }

    /// <summary>Gives null the meaning of "the next frame".</summary>
    private sealed class Frames : IRoutineAdapter, IRoutineWaitWithCRObject
    {
        private List<CustomRoutine> _waiting = [];
        private List<CustomRoutine> _resumed = [];

        public bool IsDone => false;
        public IRoutineWait? Convert(object? value) => value == null ? this : null;
        public void SetRoutineObject(CustomRoutine routine) => _waiting.Add(routine);

        public void Next()
        {
            (_waiting, _resumed) = (_resumed, _waiting);
            foreach (var routine in _resumed) routine.Step();
            _resumed.Clear();
        }

        public void Cancel()
        {
        }

        public void NotifyWhenDone(Action callback, ThreadDispatcherBase dispatcher)
        {
        }

        public void Dispose()
        {
        }
    }
}
