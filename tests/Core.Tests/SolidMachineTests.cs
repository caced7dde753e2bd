using Xunit;

namespace Tests;

public class SolidMachineTests
{
    [ThreadStatic] private static SolidMachine<Signal>? Current;

    private readonly List<string> _diary = [];
    private readonly SolidMachine<Signal> _machine;

    public SolidMachineTests()
    {
        Current = _machine = new SolidMachine<Signal>(_diary);
        _machine.State<Waiting>().On(Signal.Go).GoesTo<Running>();
        _machine.State<Running>().On(Signal.Halt).GoesTo<Waiting>().On(Signal.Go).GoesTo<Hurrying>();
        _machine.State<Hurrying>().On(Signal.Halt).GoesTo<Waiting>();
        _machine.Transitioned += (_, e) => _diary.Add($"{e.SourceState?.Name}>{e.TargetState.Name}");
    }

    [Fact]
    public void ATriggerFiredOnEntryRunsAfterTheTransition()
    {
        _machine.Start();
        _machine.Trigger(Signal.Go);
        _machine.Trigger(Signal.Go); // hurrying halts by itself
        Assert.Equal(
            "+Waiting >Waiting -Waiting +Running Waiting>Running -Running +Hurrying Running>Hurrying -Hurrying +Waiting Hurrying>Waiting",
            string.Join(' ', _diary));
        Assert.Equal([Signal.Go], _machine.ValidTriggers);
        _machine.Stop();
        Assert.Equal("-Waiting", _diary[^1]);
        Assert.Null(_machine.CurrentState);
    }

    [Fact]
    public void ASavedStateIsEnteredFromStorage()
    {
        _machine.SetStateFromStorage(typeof(Running).FullName);
        _machine.SetStateFromStorage("Some.Class.Gone"); // changes nothing
        _machine.Start();
        Assert.Equal(["*Running"], _diary);
    }

    [Fact]
    public void WhatIsNotConfiguredIsRefused()
    {
        Assert.Equal("State machine is not started!", Assert.ThrowsAny<Exception>(() => _machine.Trigger(Signal.Go)).Message);
        _machine.Start();
        Assert.Equal("Trigger Halt is not valid for state Waiting!", Assert.ThrowsAny<Exception>(() => _machine.Trigger(Signal.Halt)).Message);
        var refused = "";
        _machine.OnInvalidTrigger((state, trigger) => refused = state.Name + trigger);
        _machine.Trigger(Signal.Halt);
        Assert.Equal("WaitingHalt", refused);
        _machine.Trigger(Signal.Go); // the refusal left it working
        Assert.IsType<Running>(_machine.CurrentState);
        Assert.ThrowsAny<Exception>(() => _machine.State<Waiting>().On(Signal.Go));
        Assert.ThrowsAny<Exception>(() => _machine.State<Waiting>().IsInitialState().IsInitialState());
        Assert.ThrowsAny<Exception>(() => new SolidMachine<Signal>().Start());
    }

    private enum Signal
    {
        Go,
        Halt,
    }

    private abstract class Noted : ISolidState
    {
        public void EnteringFromStorage(object? context) => ((List<string>)context!).Add("*" + GetType().Name);
        public virtual void Entering(object? context) => ((List<string>)context!).Add("+" + GetType().Name);
        public void Exiting(object? context) => ((List<string>)context!).Add("-" + GetType().Name);
    }

    private sealed class Waiting : Noted;

    private sealed class Running : Noted;

    private sealed class Hurrying : Noted
    {
        public override void Entering(object? context)
        {
            base.Entering(context);
            Current!.Trigger(Signal.Halt);
        }
    }
}
