/// <summary>The friends whose turn it is at a level.</summary>
public sealed class LevelFriendWidget : FriendFaces
{
    private string _level = "";

    public static Element Layout(float size, int most) => Layout<LevelFriendWidget>(size, most, null, false);

    public void Setup(string level)
    {
        _level = level;
        Show(friend => friend.Level == level);
        if (IsAnybodyHere) TrackStat("view_pathfriends");
    }

    protected override void Count(Friend? chosen, bool expanded) => TrackStat(expanded ? "click_stackfriends" : "click_pathfriends");

    private void TrackStat(string phylum) => StatManager.TrackCount("dialog", "pre_level_dialog", phylum, "", "", _level, 1);
}
