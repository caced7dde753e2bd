namespace CoreRack;

/// <summary>Shows which pieces the player has chosen.</summary>
public interface ISelectionHighlight
{
    void PreStart(RackView rackView);

    void NewSelectedCoord(Vector2 coord);

    /// <summary>All lines and marks of the selection go.</summary>
    void ClearConnectors();

    void RemoveLastSelectedCoords(int count);

    /// <summary>The line to it fades in so many seconds.</summary>
    void RemoveLastSelectedCoord(float dieTime);

    void RemoveFirstSelectedCoord(float dieTime);

    void RemoveFruitHighlight(Fruit? fruit, bool immediate);

    /// <summary>Another visual has taken its place.</summary>
    void RemoveFromConnectedFruits(Fruit fruit);

    Template? GetRackItemSelectedPreExplosionTemplate();
}
