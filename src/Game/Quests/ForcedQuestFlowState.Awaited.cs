/// <summary>Leads the player to one thing after another and lets him touch nothing else.</summary>
public static class ForcedQuestFlowState
{
    public enum TargetElementType
    {
        HUDElem = 1,
    }

    public static TargetElementType? elemType => null;
}
