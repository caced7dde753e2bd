using Stage;
using Stage.Tests;
using Xunit;

public class EntityEventTests : StageTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void AListenerCountsOnceAndMayLeaveWhileItListens()
    {
        var events = new SceneObject("Thing").Add<EventComponent>();
        void Hear(EntityEvent happening)
        {
            _heard.Add(happening.Value);
            events.RemoveListener("Moved", Hear);
        }
        events.AddListener("Moved", Hear);
        events.AddListener("Moved", Hear);
        Assert.True(events.HasListener("Moved", Hear));
        events.FireEvent(new EntityEvent { Name = "Moved", Value = "here" });
        events.FireEvent(new EntityEvent { Name = "Moved", Value = "there" });
        Assert.Equal(["here"], _heard);
        Assert.False(events.HasListener("Moved"));
    }

    [Fact]
    public void AllAboveTheSourceHearTheNearestFirst()
    {
        var thing = Family(out var parent, out var root);
        foreach (var listener in new[] { thing, parent, root })
            listener.Add<EventComponent>().AddListener("Moved", _ => _heard.Add(listener.Name));
        EventComponent.FireParentsEvent(thing, new EntityEvent { Name = "Moved" });
        Assert.Equal(["Parent", "Root"], _heard);
    }

    private static SceneObject Family(out SceneObject parent, out SceneObject root)
    {
        root = new SceneObject("Root");
        parent = root.AddChild("Parent");
        return parent.AddChild("Thing");
    }
}
