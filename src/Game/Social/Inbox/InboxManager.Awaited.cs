public class InboxManager : Component
{
    public int GetUnprocessedCount(bool raiseChanged) => 0;
}
