/*
 * Holds a reference to one pattern set, null until it is assigned.
 */
namespace CoreRack;

public class PatternBase
{
    public PatternSet? Patterns;
}
