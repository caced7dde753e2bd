namespace CoreRack;

public sealed class RackPlay
{
    public void ApplyOneMove() { }
}
