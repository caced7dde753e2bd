/// <summary>On a thing of the world: a tap on it leads to the errands.</summary>
public class TapOpenQuestLog : JXTouchBehavior
{
    public override bool OnTouch(JXGestureEvent? gesture)
    {
        if (gesture is not JXTapEvent) return false;
        QuestLog.Open();
        return true;
    }
}
