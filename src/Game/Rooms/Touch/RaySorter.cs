/// <summary>Who is asked first when a finger lies on several things: the one on the higher layer, then the nearer one.</summary>
public sealed class RaySorter : IComparer<Hit>
{
    int IComparer<Hit>.Compare(Hit x, Hit y) => Compare(x, y);

    public static int Compare(Hit x, Hit y) => x.Object.Layer != y.Object.Layer ? y.Object.Layer.CompareTo(x.Object.Layer) : x.Distance.CompareTo(y.Distance);
}
