/// <summary>A property of the host; an index of 0 or more picks an element of its list.</summary>
public class BindPropertyIndexPair(string bindProperty, int bindIndex = -1)
{
    public string bindProperty = bindProperty;
    public int bindIndex = bindIndex;
}
