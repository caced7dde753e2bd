using System.Collections;
using System.Numerics;
using Xunit;

namespace Stage.Tests;

public class SceneTests : StageTest
{
    [Fact]
    public void CallsComeInOneOrder()
    {
        var diary = new List<string>();
        var thing = new SceneObject("thing");
        thing.Add<Diarist>(d => d.Diary = diary);
        Assert.Equal("created enabled", string.Join(' ', diary));
        Tick();
        thing.IsActive = false;
        Tick();
        thing.IsActive = true;
        thing.Destroy();
        Tick();
        Assert.Equal("created enabled first-run fixed frame late disabled enabled disabled destroyed", string.Join(' ', diary));
    }

    [Fact]
    public void ATemplateWakesWhenItsWholeTreeStands()
    {
        var diary = new List<string>();
        Templates.Add("Things/Lamp", root =>
        {
            root.Add<Diarist>(d => d.Diary = diary).Name = "root:";
            root.AddChild("bulb").Add<Diarist>(d => d.Diary = diary).Name = "bulb:";
            diary.Add("built");
        });
        var copy = Templates.Copy("Things/Lamp");
        Assert.Equal("Lamp(Clone)", copy.Name);
        Assert.Equal("built root:created root:enabled bulb:created bulb:enabled", string.Join(' ', diary));
    }

    [Fact]
    public void WhatNobodyBuildsYetIsSeenAsABox()
    {
        var warnings = 0;
        StageLog.Written += (kind, _, _) => warnings += kind == LogKind.Warning ? 1 : 0;
        Assert.Null(Templates.Find("Things/Nothing"));
        Assert.NotNull(Templates.Copy("Things/Nothing").Get<SpriteRenderer>()?.Picture);
        var screen = new SceneObject("screen") { Layer = Layers.Index(UiRoot.LayerName) };
        Assert.NotNull(Templates.Copy("Things/Nothing", screen).Get<PictureWidget>()?.Picture);
        Assert.Equal(1, warnings);
    }

    [Fact]
    public void TheDestroyedIsGoneAtOnceWithAllBelow()
    {
        var thing = new SceneObject("thing");
        var child = thing.AddChild("child");
        var part = child.Add<Diarist>();
        child.Destroy();
        Assert.False(child.Exists());
        Assert.False(part.Exists());
        Assert.Null(thing.GetBelow<Diarist>());
        Assert.Empty(thing.Children);
        Assert.DoesNotContain("destroyed", part.Diary);
        Tick();
        Assert.Contains("destroyed", part.Diary);
    }

    [Fact]
    public void AnErrorInOneComponentLeavesTheRestRunning()
    {
        new SceneObject("bad").Add<Failing>();
        var good = new SceneObject("good").Add<Diarist>();
        Tick(2);
        Assert.Equal(2, good.Diary.Count(d => d == "frame"));
        Assert.All(TakeErrors(), e => Assert.Contains("Failing on bad", e));
    }

    [Fact]
    public void APlaceInTheWorldSurvivesANewParent()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(3, 2, 0), LocalScale = new(2, 2, 0), Angle = 90 };
        var child = new SceneObject("child") { LocalPosition = new(5, 5, 1) };
        child.SetParent(parent, keepWorldPlace: true);
        Assert.Equal(new Vector3(5, 5, 1), child.Position, Near);
        Assert.Equal(new Vector3(1.5f, -1, 1), child.LocalPosition, Near);
        child.SetParent(null);
        Assert.Equal(new Vector3(1.5f, -1, 1), child.Position, Near);
    }

    [Fact]
    public void RoutinesNestWaitAndEndWithTheirObject()
    {
        var owner = new SceneObject("owner").Add<Diarist>();
        var said = new List<string>();
        var routine = owner.StartRoutine(Outer());
        Assert.Equal("begin inner", string.Join(' ', said));
        Tick();
        Assert.Equal("begin inner inner-done", string.Join(' ', said));
        Tick(5);
        Assert.DoesNotContain("waited", said);
        Tick();
        Assert.Contains("waited", said);
        Assert.False(routine.IsDone);
        owner.Object.Destroy();
        Tick();
        Assert.True(routine.IsDone);
        Assert.Equal("cleaned", said[^1]);

        IEnumerator Outer()
        {
            try
            {
                said.Add("begin");
                yield return Inner();
                yield return Wait.Seconds(.1f);
                said.Add("waited");
                while (true) yield return null;
            }
            finally
            {
                said.Add("cleaned");
            }
        }

        IEnumerator Inner()
        {
            said.Add("inner");
            yield return null;
            said.Add("inner-done");
        }
    }

    /// <summary>What it would touch has gone, too.</summary>
    [Fact]
    public void ARoutineTakesNoStepOnceItsOwnerHasGone()
    {
        var owner = new SceneObject("owner").Add<Diarist>();
        var steps = 0;
        owner.StartRoutine(Count());
        Tick();
        owner.Object.Destroy();
        Tick(2);
        Assert.Equal(2, steps);

        IEnumerator Count()
        {
            while (true)
            {
                steps++;
                yield return null;
            }
        }
    }

    /// <summary>A sheet may close while a second's listeners are told, and be the next of them.</summary>
    [Fact]
    public void WhoIsGoneHearsNothing()
    {
        var calls = 0;
        var thing = new SceneObject("thing");
        Action heard = thing.Destroy;
        heard += () => calls++;
        var late = thing.Add<Clerk>();
        heard += late.Write;
        heard.Tell();
        Assert.Equal((1, 0), (calls, late.Lines));
    }

    [Fact]
    public void AFailingRoutineEndsAlone()
    {
        var owner = new SceneObject("owner").Add<Diarist>();
        var bad = owner.StartRoutine(Bad());
        Tick(3);
        Assert.IsType<InvalidOperationException>(bad.Error);
        Assert.Equal(3, owner.Diary.Count(d => d == "frame"));
        Assert.Contains("Diarist on owner", Assert.Single(TakeErrors()));

        static IEnumerator Bad()
        {
            yield return null;
            throw new InvalidOperationException("bad");
        }
    }

    [Fact]
    public void ScenesReplaceEachOtherOrStandSideBySide()
    {
        Scenes.Add("Map", () => new SceneObject("map"));
        Scenes.Add("Hud", () => new SceneObject("hud"));
        Scenes.Add("Level", () => new SceneObject("level"));
        Scenes.Load("Map");
        Tick();
        Scenes.LoadBeside("Hud");
        Tick();
        Assert.Equal("map hud", Roots());
        var load = Scenes.Load("Level");
        Assert.False(load.IsDone);
        Tick();
        Assert.True(load.IsDone);
        Assert.Equal("level", Roots());

        static string Roots() => string.Join(' ', World.Roots.Select(r => r.Name));
    }

    [Fact]
    public void DelayedCallsComeInTimeAndCanBeCancelled()
    {
        var owner = new SceneObject("owner").Add<Diarist>();
        int once = 0, often = 0;
        owner.CallLater(.5f, () => once++);
        owner.CallEvery(0, .1f, () => often++);
        Tick(60);
        Assert.Equal(1, once);
        Assert.Equal(11, often); // at 0.0, 0.1 ... 1.0
        owner.CancelCalls();
        Tick(60);
        Assert.Equal(11, often);
        for (var i = 0; i < 3; i++) owner.CallEvery(.1f, .1f, Count); // as one that begins each time he is switched on
        Tick(60);
        Assert.Equal(21, often);

        void Count() => often++;
    }

    [Fact]
    public void ACopyOfALiveThingLeadsIntoItself()
    {
        var thing = new SceneObject("thing") { LocalPosition = new(1, 2, 3) };
        var outside = new SceneObject("outside");
        var hand = thing.AddChild("arm").AddChild("hand");
        var pointer = thing.Add<Pointer>(p => (p.Target, p.Other, p.Reach) = (hand, outside, 5));
        pointer.All.AddRange([hand, outside]);
        var copy = thing.Copy();
        Assert.Equal("thing(Clone)", copy.Name);
        Assert.Equal(thing.LocalPosition, copy.LocalPosition);
        var copied = copy.Get<Pointer>()!;
        Assert.Equal(5, copied.Reach);
        Assert.Same(copy.Child("arm/hand"), copied.Target);
        Assert.Same(outside, copied.Other);
        Assert.Equal([copied.Target!, outside], copied.All);
    }

    [Fact]
    public void AMessageReachesWhoeverHasAMethodOfThatName()
    {
        var thing = new SceneObject("thing");
        var below = thing.AddChild("below").Add<Pointer>();
        Assert.False(thing.Send("Grow", 2f));
        Assert.True(thing.SendBelow("Grow", 2f));
        Assert.Equal(2, below.Reach);
        Assert.True(below.Object.Send("Fail"));
        Assert.Contains("Pointer on thing/below", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void AFreshStartLeavesNothingBehind()
    {
        new SceneObject("left over");
        Layers.Index("Left over");
        Tick(3);
        FreshStart.Run();
        Assert.Empty(World.Roots);
        Assert.Equal(0, StageClock.Ticks);
        Assert.Equal("", Layers.Name(1));
    }

    /// <summary>A thread that isn't done yet when its game ends does no harm to the next one.</summary>
    [Fact]
    public void AThreadMayOutliveItsGame()
    {
        var isOver = false;
        Exception? fault = null;
        var late = new Thread(() =>
        {
            while (!Volatile.Read(ref isOver) && fault == null)
                try { MainThread.Post(static () => { }); }
                catch (Exception error) { fault = error; }
        });
        late.Start();
        for (var i = 0; i < 100; i++) FreshStart.Run();
        Volatile.Write(ref isOver, true);
        late.Join();
        Assert.Null(fault);
    }

    [Fact]
    public void WhatTheGameLogsIsHeardHereOnce()
    {
        Debug.LogException(new InvalidOperationException("bad"), "somewhere");
        Assert.StartsWith("somewhere: System.InvalidOperationException: bad", Assert.Single(TakeErrors()));
    }

    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 1e-4f;

    private sealed class Pointer : Component
    {
        public SceneObject? Target;
        public SceneObject? Other { get; set; }
        public float Reach { get; set; }
        public List<SceneObject> All { get; } = [];
        private void Grow(float by) => Reach += by;
        private void Fail() => throw new InvalidOperationException("bad");
    }

    private sealed class Failing : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("bad");
    }

    private sealed class Clerk : Component
    {
        public int Lines { get; private set; }

        public void Write() => Lines++;
    }

    private sealed class Diarist : Component
    {
        public string Name = "";
        public List<string> Diary = [];
        protected override void OnCreated() => Diary.Add(Name + "created");
        protected override void OnEnabled() => Diary.Add(Name + "enabled");
        protected override void OnFirstRun() => Diary.Add("first-run");
        protected override void OnFixedStep() => Diary.Add("fixed");
        protected override void OnFrame() => Diary.Add("frame");
        protected override void OnLateFrame() => Diary.Add("late");
        protected override void OnDisabled() => Diary.Add("disabled");
        protected override void OnDestroyed() => Diary.Add("destroyed");
    }
}
