/// <summary>Whatever follows this thing on the screen keeps this distance.</summary>
public class JXUIFollowTargetUIOverride : Component
{
    public int X;
    public int Y;
}
