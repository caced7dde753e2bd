using Stage;
using Xunit;

namespace Tests;

/// <summary>What features all over the game borrow: chance with weights, texts in many languages, objects by their names.</summary>
public class SmallHelperTests : GameTest
{
    [Fact]
    public void ObjectsAreFoundByNameOrByTheEndOfTheirPath()
    {
        var house = new SceneObject("House(Clone)", new("Street"));
        var door = new SceneObject("Door(Clone)", house);
        var shed = new SceneObject("Shed");
        var other = new SceneObject("Door", shed);
        Assert.Equal([other, door, other, null], ((string[])["Door", "House/Door", "Shed/Door", "Street/Door"]).Select(GameActionUtils.FindObjectByName));
        Assert.Equal("Door(Clone)->House(Clone)", GameHelper.GameObjectHierarchy(door, 1));
        Assert.Equal("/Street/House(Clone)/Door(Clone)", GameHelper.TraceSource(door).ToString());

        shed.Layer = 5;
        GameHelper.SetLayer(shed, 7, 5);
        Assert.Equal((5, 7), (shed.Layer, other.Layer)); // who is passed over passes it on
    }
}
