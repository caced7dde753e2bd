namespace CoreRack;

/// <summary>How strong the pieces are that a machine has made. One that nobody has built yet makes the weakest.</summary>
internal static class MachineLevel
{
    public const int Highest = 3;

    public static int Current => Math.Clamp(RackHost.Game.MachineLevel, 0, Highest);
}
