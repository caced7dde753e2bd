namespace CoreRack;

/// <summary>Shows which pieces the player has chosen.</summary>
public interface ISelectionHighlight
{
    void PreStart(RackView rackView);

    void NewSelectedCoord(Vector2 coord);

    /// <summary>Ends all of it.</summary>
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
