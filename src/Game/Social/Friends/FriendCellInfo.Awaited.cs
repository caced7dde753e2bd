public class FriendCellInfo
{
    public int Id;
    public Friend Friend = new();
}
