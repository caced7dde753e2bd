public class W2EErrorTooltip : Component
{
    public static W2EErrorTooltip? Instance => null;
}
