/// <summary>
/// What Marzel explains in passing, in a bubble at home: a quest that begins with his words. It stays idle, and in nobody's way, until the player stands before
/// him and has a moment. Words that are cut off are said again another time.
/// </summary>
public static class SpokenLessons
{
    /// <summary>The player's next moment at home belongs to one of them.</summary>
    public static bool IsOneWaiting => JXQuestManager.Instance.OrNull()?.GetAllQuests().Exists(static quest =>
        quest is { IsIdle: true, autoStart: true } && IsOne(quest) && quest.requirements.EvaluateOrDefault(true)) == true;

    public static bool IsOne(ProtoQuest quest) => quest.onStartActions is [{ actionType: nameof(ShowMarzelSpeechBubbleAction) }, ..];

    /// <summary>It may begin, or goes on.</summary>
    public static bool IsItsMoment(ProtoQuest quest) => RoomSpeechBubbleManager.Instance.OrNull() is { } marzel
        && (quest.IsActive
            ? marzel.IsSpeaking && TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == false
            : marzel.CanSpeak && !Greeting.ComesFirst);
}
