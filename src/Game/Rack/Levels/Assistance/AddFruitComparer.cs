using System.Numerics;

namespace CoreRack;

/// <summary>Orders cells so that the pieces least useful for the goals are replaced first.</summary>
public sealed class AddFruitComparer(RackTarget? target) : IComparer<Vector2>
{
    public PiecePriority GetPriority(RackPiece piece) => throw new NotImplementedException($"{target}");
    public int Compare(Vector2 a, Vector2 b) => throw new NotImplementedException();
}
