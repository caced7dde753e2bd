/// <summary>For a text that depends on what the player has already. All have the same so far.</summary>
public sealed class OverrideSpeechBubbleAction(JXProtoAction data) : SpeechBubbleAction(data);
