/// <summary>A thing of the scene speaks. Said once more, it falls silent.</summary>
[StringReferenceValidator("Dialogs")]
public class SpeechBubbleAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (FTUEManager.Instance.OrNull() is not { } lessons || GameActionUtils.FindObjectByName(GetText(2)) is not { } speaker) return;
        if (SpeechBubble.IsOpen) SpeechBubble.Close();
        lessons.TempBubbleAnchor.OrNull()?.Destroy();
        lessons.TempBubbleAnchor = new SceneObject("TempBubbleAnchor", speaker) { Layer = speaker.Layer };
        lessons.TempBubbleAnchor.Add<SpeechBubbleAnchor>(anchor =>
        {
            anchor.ArrowOffset = new(-GetFloat(4), 0, 0);
            anchor.PortraitOffset = new(GetFloat(4), GetFloat(5), GetFloat(6));
            anchor.LandscapeOffset = new(GetFloat(7), GetFloat(8), GetFloat(9));
        }).SetPosition();
        SpeechBubble.Toggle(GetText(1), GetInt(3));
    }
}
