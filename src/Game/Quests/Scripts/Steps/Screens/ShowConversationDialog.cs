/// <summary>
/// Neighbours talk, as soon as no other dialog is open. "thing" stands for what was touched last in the room, and "room" for the room itself: few
/// things have a talk of their own, and a room only when it is finished. "again" brings all that were kept for the player, whatever he has touched
/// since. These belong to the house: whoever has gone into a level meanwhile hears them when he is back.
/// </summary>
public sealed class ShowConversationDialog(JXProtoAction data) : JXProtoActionController(data)
{
    /// <summary>The sheet of a level closes a moment before the player is gone.</summary>
    private const float QuietSeconds = .3f;

    private float _quietFor;

    private bool BelongsToTheHouse => GetText(1) is "thing" or "room" or "again";

    private static bool IsAtHome => GlobalHelper.IsInRoomState() && TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() != true;

    public override void Start() => _quietFor = 0;

    public override void Update()
    {
        _quietFor = DialogManager.Instance.OrNull()?.AnyQueuedDialogs() == true ? 0 : _quietFor + Time.deltaTime;
        if (_quietFor < QuietSeconds) return;
        Complete();
        if (BelongsToTheHouse && !IsAtHome) return;
        foreach (var talk in GetText(1) == "again" ? [.. TalksToCome.All] : (ProtoConversation?[])[TalksToCome.Find(GetText(1))]) talk?.ShowConversation();
    }
}
