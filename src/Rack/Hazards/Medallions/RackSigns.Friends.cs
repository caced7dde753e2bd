namespace CoreRack;

public partial class RackSigns
{
    /// <summary>That friend will come in this level: he is made now, so that nothing stops when he does.</summary>
    public event Action<string>? FriendExpected;
    public void RaiseFriendExpected(string template) => FriendExpected.Tell(template);
}
