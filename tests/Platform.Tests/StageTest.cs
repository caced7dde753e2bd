using Xunit;

namespace Stage.Tests;

/// <summary>A test on an empty stage. An error that nobody expected fails it, also one that the stage has survived.</summary>
public abstract class StageTest : IDisposable
{
    private readonly List<string> _errors = [];

    protected StageTest() => StartAfresh();

    /// <summary>As in a new process.</summary>
    protected void StartAfresh()
    {
        FreshStart.Run();
        StageLog.Written += (kind, message, error) =>
        {
            if (kind == LogKind.Error) _errors.Add(error == null ? message : $"{message}: {error}");
        };
    }

    /// <summary>Takes the errors so far; the test then answers for them.</summary>
    protected string[] TakeErrors()
    {
        string[] errors = [.. _errors];
        _errors.Clear();
        return errors;
    }

    protected static void Tick(int times = 1)
    {
        for (var i = 0; i < times; i++) World.Tick();
    }

    /// <summary>Until another thread has done its part, however busy the machine is.</summary>
    protected static void TickUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        World.Tick();
        return condition();
    }, 60_000));

    public virtual void Dispose()
    {
        World.Close();
        if (_errors.Count > 0) Assert.Fail(string.Join(Environment.NewLine, _errors));
        GC.SuppressFinalize(this);
    }
}
