public class RoomSpeechBubbleManager : Component
{
    public static RoomSpeechBubbleManager? Instance => null;
    public void SetupMarzelSpeechBubble(WaypointPathFollower follower) { }
}
