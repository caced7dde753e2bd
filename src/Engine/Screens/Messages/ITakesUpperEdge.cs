/// <summary>A HUD that shows something at the window's upper edge, such as the player's stars: notices hang below it.</summary>
public interface ITakesUpperEdge
{
    float TakenAtTop { get; }
}
