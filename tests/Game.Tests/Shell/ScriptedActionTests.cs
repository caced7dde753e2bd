using MarzelMatch.Data;
using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

/// <summary>Scripts in the game's data, run step by step.</summary>
public class ScriptedActionTests : StageTest
{
    private static readonly List<string> _done = [];

    private readonly HeadlessHost _host = new();
    private readonly JXActionManager _manager;

    public ScriptedActionTests()
    {
        _done.Clear();
        var managers = new SceneObject("Managers");
        _manager = managers.Add<JXActionManager>();
        JXGlobals.Register(managers);
        ProtoExpression.RegisterFunction("note", null, static (_, a) =>
        {
            _done.Add((string)a[0]!);
            return true;
        });
        _host.Run(1);
    }

    private static JXProtoAction Step(string type, bool nonBlocking = false, params string[] condition) =>
        new() { actionType = type, nonBlocking = nonBlocking, expression = new ProtoExpression { rpnStream = condition } };

    private static JXProtoAction Note(string text, bool nonBlocking = false) => Step(nameof(ExpressionAction), nonBlocking, "'" + text, "1", "note", "()");

    [Fact]
    public void AScriptWaitsForTheGameAndThenForEachStepThatBlocks()
    {
        var script = _manager.Execute("lesson", [Note("a", true), Step(nameof(LevelLoaded)), Note("b")], null)!;
        _host.Run(2);
        Assert.Empty(_done);

        JXEngineNotifications.RaiseMainHudReady();
        _host.Run(5);
        Assert.Equal(["a"], _done.Distinct());

        var quest = new ProtoQuest { onStartActions = [], onStartActionSequence = script };
        Assert.Equal(nameof(LevelLoaded), quest.GetFirstActiveStartAction()!.actionType);

        _manager.RemoveSequence(script); // the lesson is skipped: what comes later is done with, too
        _host.Run(5);
        Assert.Equal(["a"], _done.Distinct());
        Assert.False(_manager.HasActiveSequence(script));
        Assert.Null(quest.GetFirstActiveStartAction());
    }

    [Fact]
    public void AStepWhoseConditionFailsIsPassedOver()
    {
        JXEngineNotifications.RaiseMainHudReady();
        var script = _manager.Execute("lesson", [Step(nameof(LevelLoaded), false, "false"), Note("b")], null)!;
        _host.Run(3);
        Assert.Equal(["b"], _done.Distinct());
        Assert.False(_manager.HasActiveSequence(script));

        script.Restart(); // it has ended: it runs anew
        _host.Run(3);
        Assert.Equal(4, _done.Count);
        Assert.Null(_manager.Execute("nothing", [], null));
    }
}
