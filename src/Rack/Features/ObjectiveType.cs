namespace CoreRack;

/// <summary>What a goal is for the statistics.</summary>
public enum ObjectiveType
{
    Main = 0,
    Sub = 1,
}
