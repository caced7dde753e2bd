/// <summary>Something that may end while others still hold a reference to it.</summary>
public interface ICanBeGone
{
    bool IsGone { get; }
}
