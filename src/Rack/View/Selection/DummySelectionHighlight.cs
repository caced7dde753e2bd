namespace CoreRack;

/// <summary>Where nobody looks.</summary>
public sealed class DummySelectionHighlight : ISelectionHighlight
{
    public void PreStart(RackView rackView) { }
    public void NewSelectedCoord(Vector2 coord) { }
    public void ClearConnectors() { }
    public void RemoveLastSelectedCoords(int count) { }
    public void RemoveLastSelectedCoord(float dieTime) { }
    public void RemoveFirstSelectedCoord(float dieTime) { }
    public void RemoveFruitHighlight(Fruit? fruit, bool immediate) { }
    public void RemoveFromConnectedFruits(Fruit fruit) { }
    public Template? GetRackItemSelectedPreExplosionTemplate() => null;
}
